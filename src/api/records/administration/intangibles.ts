import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Id, Typed } from '../../endpoint';
import type { OwnedBill, OwnedQuery, OwnedState } from './owned';

export type IntangibleType = 'Brand' | 'Patent' | 'Copyright' | 'Goodwill' | 'Software';

/** The state of an intangible asset. Once it is registered, its renewals have states of their own until they are paid. */
export type IntangibleState = OwnedState | 'Wait_Up_Audit' | 'Register' | 'Split' | 'Split_Invalid' | 'pay_wait';

/** A payment for an asset, and how much of it was paid. */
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
  /** The number of the certificate. */
  propertyRightNo?: string;
  registerStartTime?: WrittenDate;
  registerEndTime?: WrittenDate;
  /** For a brand its class, for a patent its type. */
  registerType?: string;
  /** The office that registers the asset, or the agency that arranges it. */
  registerCompanyId?: Id;
  registerCompanyName?: string;
}

/** An asset that the company itself has registered. */
export interface Registration extends IntangibleAsset, Omit<IntangiblePayment, 'paymentType'> {
  paymentList?: IntangiblePayment[];
}

/** An asset that the company buys from others. */
export interface IntangiblePurchase extends IntangibleAsset {
  /** The seller. */
  customerId?: Id;
  customerName?: string;
  money?: Amount;
  contractNo?: string;
  /** Months over which software is written off. */
  periods?: Amount;
}

/** The fields that registered and bought assets have in common. */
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
/** The server's method for bought assets spells these names like this. */
export type BoughtRenewal = Named & { money: Typed; RegisterStartTime: string; RegisterEndTime: string };
export type Bought = Certificate | (Named & { type: 'Software'; periods: Typed; contractNo: string });

export type IntangibleQuery = OwnedQuery<'propertyRightId', 'state'>;

export interface IntangibleNameQuery {
  type?: IntangibleType;
  state?: string;
  selectData?: string;
}
