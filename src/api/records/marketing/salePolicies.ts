import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { PayTerm } from '@/vocabulary/orders';
import type { PolicyType } from '@/vocabulary/policies';
import type { OfferedProduct } from '../purchasing/demands';
import type { Id, PageQuery } from '@/api/endpoint';

/** A product for which a policy holds, or a group of them. The product "-1" stands for all. */
export interface PolicyProduct extends OfferedProduct {
  productGroupId?: Id;
  productGroupName?: string;
}

/** A customer for which a policy holds, or a group of them. On the buying side they are suppliers. */
export interface PolicyParty {
  customerInfoId?: Id;
  customerInfoName?: string;
  /** The customer's company. */
  companyId?: Id;
  isCustomer?: boolean;
}

/** What only policies of the buying side say. */
interface PurchasePolicy {
  payTerms?: PayTerm;
  /** After the goods have come. */
  delayDays?: number;
  /** 1: it was entered elsewhere, and comes here to be approved. */
  addType?: number;
  /** It may be deleted. */
  deleteSign?: boolean;
  /** Whether it can be cancelled and approved by now. */
  isStart?: boolean;
  isAudit?: boolean;
}

export interface SalePolicy extends PolicyParty, PurchasePolicy {
  policyId?: Id;
  policyType?: PolicyType;
  basePolicyName?: string;
  /** The numbers under which it is approved. */
  approveNo?: string;
  dispatchNo?: string;
  authorizationStatus?: string;
  /** The customers, where there are several. */
  companyInfoDtos?: { customerId?: Id; companyId?: Id; companyName?: string }[];
  productList?: PolicyProduct[];
  /** What it grants: a rate in percent, or the steps of a ladder. */
  rebate?: Amount;
  /** The same in words. */
  policyDesc?: string;
  /** Who gets a commission, and in which way. */
  profitCustomerId?: Id;
  profitCustomerName?: string;
  cashEnum?: string;
  startDate?: WrittenDate;
  endDate?: WrittenDate;
  createDate?: WrittenDate;
}

export interface PolicySearch extends PageQuery<'current' | 'size'> {
  policyType: PolicyType;
  source?: 'Purchase';
  authorizationStatus: string;
  customerName?: string;
  startTime?: string;
  endTime?: string;
}

/** One policy, by the number of its approval or by its name. */
export interface PolicyDetailQuery {
  basePolicyDTO: Pick<SalePolicy, 'authorizationStatus' | 'policyType' | 'approveNo' | 'basePolicyName'>;
  basePolicyCustomerInfo: Record<string, never>;
  basePolicyProductInfo: Record<string, never>;
}

/** A policy as it is entered. One that has an id already is changed. */
export interface PolicyEntry extends Pick<
  SalePolicy,
  'policyId' | 'rebate' | 'profitCustomerId' | 'cashEnum' | 'startDate' | 'endDate' | 'payTerms'
> {
  /** None where nothing is paid after delivery. */
  delayDays?: number | null;
  policyType: PolicyType;
  source?: 'Purchase';
  moduleId?: number;
  systemId?: number;
  isAllCustomer?: boolean;
  isAllProduct?: boolean;
  customer?: { customerId?: Id; customerName?: string };
  customerGroup?: { customerGroupId?: Id; customerGroupName?: string };
  /** The customers, or one group of them. */
  customerDTOList?: {
    customerId?: Id;
    customerEnterpriseId?: Id;
    customerName?: string;
    customerGroupId?: Id;
    customerGroupName?: string;
  }[];
  productList?: PolicyProduct[];
  productGroupList?: { productGroupId?: Id }[];
}

export interface PolicyApproval {
  policyId: (Id | undefined)[];
  policyType?: PolicyType;
  /** "0" agrees, "1" refuses, "2" sends it back. */
  approvalResult: '0' | '1' | '2';
  approvalRemark: string;
}

/** Which products of a group a customer, or a group of customers, may buy. */
export interface GroupProductQuery {
  isCustomer: boolean;
  isAllCustomer: false;
  isAllProduct: false;
  productGroupId?: Id;
  customer?: { customerId?: Id };
  customerGroup?: { customerGroupId?: Id };
}
