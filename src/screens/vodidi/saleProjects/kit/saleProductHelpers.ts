/** What the screens of other subsystems take from the sale of products. */
export { payPriceLabel } from '@/components/business/paymentTerms';
export { KtPolicyTable } from '@/components/card/KtPolicyTable';
export { getProductName, getProductSizeName, getSize, getSizeEnum } from '@/core/productTexts';
