import type { PayTerm } from '@/vocabulary/orders';
import type { PolicyType } from '@/vocabulary/policies';
import type { OfferedProduct } from '../purchasing/demands';
import type { Id, PageQuery } from '@/api/endpoint';

type Text = string | null;

/** A product for which a policy holds, or a group of them. The product "-1" stands for all. */
export interface PolicyProduct extends OfferedProduct {
  productGroupId?: Id | null;
  productGroupName?: Text;
}

/** A customer for which a policy holds, or a group of them. On the buying side they are suppliers. */
export interface PolicyParty {
  customerInfoId?: Id | null;
  customerInfoName?: Text;
  /** The customer's company. */
  companyId?: Id | null;
  isCustomer?: boolean | null;
}

/** What only policies of the buying side say. */
interface PurchasePolicy {
  payTerms?: PayTerm | null;
  /** After the goods have come. */
  delayDays?: number | null;
  /** 1: it was entered elsewhere, and comes here to be approved. */
  addType?: number | null;
  /** It may be deleted. */
  deleteSign?: boolean | null;
  /** Whether it can be cancelled and approved by now. */
  isStart?: boolean;
  isAudit?: boolean;
}

export interface SalePolicy extends PolicyParty, PurchasePolicy {
  policyId?: Id;
  policyType?: PolicyType;
  basePolicyName?: Text;
  /** The numbers under which it is approved. */
  approveNo?: Text;
  dispatchNo?: Text;
  authorizationStatus?: string;
  /** The customers, where there are several. */
  companyInfoDtos?: { customerId?: Id; companyId?: Id; companyName?: Text }[] | null;
  productList?: PolicyProduct[] | null;
  /** What it grants: a rate in percent, or the steps of a ladder. */
  rebate?: Id | null;
  /** The same in words. */
  policyDesc?: Text;
  /** Who gets a commission, and in which way. */
  profitCustomerId?: Id | null;
  profitCustomerName?: Text;
  cashEnum?: Text;
  startDate?: Id | null;
  endDate?: Id | null;
  createDate?: Id | null;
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
  'policyId' | 'rebate' | 'profitCustomerId' | 'cashEnum' | 'startDate' | 'endDate' | 'payTerms' | 'delayDays'
> {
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
    customerId?: Id | null;
    customerEnterpriseId?: Id | null;
    customerName?: Text;
    customerGroupId?: Id | null;
    customerGroupName?: Text;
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
