import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { PayTerm } from '@/vocabulary/orders';
import type { PolicyType } from '@/vocabulary/policies';
import type { OfferedProduct } from '../purchasing/demands';
import type { Id, PageQuery } from '@/api/endpoint';

/** A product or a group of products to which a policy applies. The product "-1" means all products. */
export interface PolicyProduct extends OfferedProduct {
  productGroupId?: Id;
  productGroupName?: string;
}

/** A customer or a group of customers to which a policy applies. For purchases, these are suppliers. */
export interface PolicyParty {
  customerInfoId?: Id;
  customerInfoName?: string;
  /** The id of the customer's company. */
  companyId?: Id;
  isCustomer?: boolean;
}

/** The fields that only policies for purchases have. */
interface PurchasePolicy {
  payTerms?: PayTerm;
  /** Days from the arrival of the goods to the payment. */
  delayDays?: number;
  /** 1: the policy was entered in another system, and is only approved here. */
  addType?: number;
  /** Whether the policy may be deleted. */
  deleteSign?: boolean;
  /** Whether the policy can be cancelled now. `isAudit`: whether it can be approved. */
  isStart?: boolean;
  isAudit?: boolean;
}

export interface SalePolicy extends PolicyParty, PurchasePolicy {
  policyId?: Id;
  policyType?: PolicyType;
  basePolicyName?: string;
  /** The numbers of the approval. */
  approveNo?: string;
  dispatchNo?: string;
  authorizationStatus?: string;
  /** The customers, if there are several. */
  companyInfoDtos?: { customerId?: Id; companyId?: Id; companyName?: string }[];
  productList?: PolicyProduct[];
  /** What the policy grants: a rate in percent, or the steps of a ladder. */
  rebate?: Amount;
  /** What the policy grants, in words. */
  policyDesc?: string;
  /** The customer who gets a commission. `cashEnum` is the way of payment. */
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

/** Asks for one policy, by the number of its approval or by its name. */
export interface PolicyDetailQuery {
  basePolicyDTO: Pick<SalePolicy, 'authorizationStatus' | 'policyType' | 'approveNo' | 'basePolicyName'>;
  basePolicyCustomerInfo: Record<string, never>;
  basePolicyProductInfo: Record<string, never>;
}

/** A policy that is entered. If it already has an id, the existing policy is changed. */
export interface PolicyEntry extends Pick<
  SalePolicy,
  'policyId' | 'rebate' | 'profitCustomerId' | 'cashEnum' | 'startDate' | 'endDate' | 'payTerms'
> {
  /** Null if nothing is paid after the delivery. */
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
  /** "0": approved, "1": refused, "2": sent back. */
  approvalResult: '0' | '1' | '2';
  approvalRemark: string;
}

/** Asks which products of a group may be bought by a customer or a group of customers. */
export interface GroupProductQuery {
  isCustomer: boolean;
  isAllCustomer: false;
  isAllProduct: false;
  productGroupId?: Id;
  customer?: { customerId?: Id };
  customerGroup?: { customerGroupId?: Id };
}
