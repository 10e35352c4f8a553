import { detailOf, listOf } from '@/documents/screens';
import {
  baseAuthorizations,
  basePolicies,
  checkInPromotions,
  commissions,
  flashSalePolicies,
  fullDiscounts,
  paymentDiscounts,
  quantityDiscounts,
  tyingDiscounts,
} from './salePolicies';

export const VodidiSalePolicyBaseAuthorization = listOf(baseAuthorizations);
export const VodidiSalePolicyBaseAuthorizationDetail = detailOf(baseAuthorizations);
export const VodidiSalePolicyBase = listOf(basePolicies);
export const VodidiSalePolicyBaseDetail = detailOf(basePolicies);
export const VodidiSalePolicyTying = listOf(tyingDiscounts);
export const VodidiSalePolicyTyingDetail = detailOf(tyingDiscounts);
export const VodidiSalePolicyQuantity = listOf(quantityDiscounts);
export const VodidiSalePolicyQuantityDetail = detailOf(quantityDiscounts);
export const VodidiSalePolicyFullDiscount = listOf(fullDiscounts);
export const VodidiSalePolicyFullDiscountDetail = detailOf(fullDiscounts);
export const VodidiSalePolicyComeAccount = listOf(paymentDiscounts);
export const VodidiSalePolicyComeAccountDetail = detailOf(paymentDiscounts);
export const VodidiSalePolicyCommission = listOf(commissions);
export const VodidiSalePolicyCommissionDetail = detailOf(commissions);
export const VodidiSalePolicyCheckIn = listOf(checkInPromotions);
export const VodidiSalePolicyCheckInDetail = detailOf(checkInPromotions);
export const VodidiSalePolicySeckillGroup = listOf(flashSalePolicies);
export const VodidiSalePolicySeckillGroupDetail = detailOf(flashSalePolicies);
