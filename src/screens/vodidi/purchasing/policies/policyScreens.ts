import { detailOf, listOf } from '@/documents/screens';
import { paymentPolicies } from './paymentPolicies';
import { quantityDiscounts } from './quantityDiscounts';

export const VodidiPurchasePaymentPolicy = listOf(paymentPolicies);
export const VodidiPurchasePaymentPolicyDetail = detailOf(paymentPolicies);
export const VodidiPurchaseQuantityDiscount = listOf(quantityDiscounts);
