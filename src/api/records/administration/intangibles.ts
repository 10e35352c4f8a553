import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Id, Typed } from '../../endpoint';
import type { OwnedBill, OwnedQuery, OwnedState } from './owned';

export type IntangibleType = 'Brand' | 'Patent' | 'Copyright' | 'Goodwill' | 'Software';

/** Once it is registered, its renewals go through states of their own until they are paid for. */
export type IntangibleState = OwnedState | 'Wait_Up_Audit' | 'Register' | 'Split' | 'Split_Invalid' | 'pay_wait';

/** What is to be paid for an asset, and how much of it was. */
export interface IntangiblePayment {
  paymentType?: '注册费' | '代理费' | (string & {});
  payState?: string;
  registerMoney?: Amount;
  agentMoney?: Amount;
  moneySum?: Amount;
  moneyPayment?: Amount;
}

interface IntangibleAsset extends OwnedBill {
  propertyRightId?: Id;
  state?: IntangibleState;
  type?: IntangibleType;
  propertyRightName?: string;
  /** Of the certificate. */
  propertyRightNo?: string;
  registerStartTime?: WrittenDate;
  registerEndTime?: WrittenDate;
  /** Of a brand its class, of a patent its kind. */
  registerType?: string;
  /** Who registers it, or sees to that. */
  registerCompanyId?: Id;
  registerCompanyName?: string;
}

/** An asset of the company's own, which it has registered. */
export interface Registration extends IntangibleAsset, Omit<IntangiblePayment, 'paymentType'> {
  paymentList?: IntangiblePayment[];
}

/** An asset that is bought from others. */
export interface IntangiblePurchase extends IntangibleAsset {
  /** The seller. */
  customerId?: Id;
  customerName?: string;
  money?: Amount;
  contractNo?: string;
  /** Months over which software is written off. */
  periods?: Amount;
}

/** What both are entered with. */
type Entered = Pick<IntangibleAsset, 'type' | 'propertyRightName' | 'registerType' | 'registerCompanyId' | 'registerCompanyName'> & {
  subjectId: Id | number;
  subjectName: string;
};
export type RegistrationEntry = Entered & Pick<Registration, 'registerMoney' | 'agentMoney'>;
export type PurchaseEntry = Entered & Pick<IntangiblePurchase, 'customerId' | 'customerName' | 'money'>;

type Named = Pick<IntangibleAsset, 'propertyRightId'>;
type Period = Pick<IntangibleAsset, 'registerStartTime' | 'registerEndTime'>;

export type Certificate = Named & Period & Pick<IntangibleAsset, 'propertyRightNo'>;
export type Renewal = Named & Period & { registerMoney: Typed };
/** The server's method for bought ones writes these names so. */
export type BoughtRenewal = Named & { money: Typed; RegisterStartTime: string; RegisterEndTime: string };
export type Bought = Certificate | (Named & { type: 'Software'; periods: Typed; contractNo: string });

export type IntangibleQuery = OwnedQuery<'propertyRightId', 'state'>;

export interface IntangibleNameQuery {
  type?: IntangibleType;
  state?: string;
  selectData?: string;
}
