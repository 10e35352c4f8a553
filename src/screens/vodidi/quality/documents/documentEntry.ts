import type { InspectionDocument, InspectionDocumentEntry, ProductToInspect } from '@/api/records/quality/inspectionDocuments';
import { vodidiInspection } from '@/api/vodidiInspection';
import { textOf } from '@/components/form/entries';
import type { Chosen, FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { choiceField, choices } from '@/components/form/lookup';
import { quantityRule } from '@/vocabulary/quantities';

/** The values of the form for a customer's order. */
export interface DocumentForm {
  customer: Chosen<{ companyId: string; companyName: string | null }>;
  orderNo: Choice;
  product: Chosen<ProductToInspect>;
  inspectionQuantity: Choice;
}

/** The rows for a customer's order, one of its products, and the number of samples. */
export function documentRows(product?: DocumentForm['product']): FormField<DocumentForm>[] {
  const { getInspectionCustomerPage, getInspectionOrderPage, getInspectionProductPage } = vodidiInspection;
  let chosen = product;
  /** The quantity of goods from which the samples are taken. */
  const waiting = (): string => (chosen?.quantity === undefined ? '' : `/ 待检 ${chosen.quantity}${chosen.unitName ?? ''}`);
  return [
    {
      ...choiceField('客户名称', 'customer', 'companyName', choices(getInspectionCustomerPage, 'companyName', 'companyId')),
      required: true,
    },
    {
      ...choiceField('订单号', 'orderNo', 'orderNo', choices(getInspectionOrderPage, 'orderNo', 'orderNo')),
      required: true,
      within: { row: 'customer', as: 'customerId', isNeeded: true },
    },
    {
      ...choiceField('产品名称', 'product', 'productName', choices(getInspectionProductPage, 'productName', 'productId')),
      required: true,
      within: { row: 'orderNo', as: 'orderNo', isNeeded: true },
      onChange: (entry) => void (chosen = entry),
      empties: ['inspectionQuantity'],
    },
    {
      type: 'input',
      title: '检验量',
      name: 'inspectionQuantity',
      required: true,
      number: { ...quantityRule('Quantity_Unit'), fault: '检验量请输入大于0的整数' },
      attr: { keyboardType: 'number-pad', placeholder: '请输入', suffix: waiting },
    },
  ];
}

/** The product of a document, as its row holds it. */
export const productOf = ({ productSimpleDTO, productQuantity }: InspectionDocument): DocumentForm['product'] | undefined => {
  const { productId, productName, unitName } = productSimpleDTO ?? {};
  return productName ? { label: productName, value: productId, quantity: productQuantity, unitName } : undefined;
};

/** The document as it is sent. Samples are always whole, since each has a reading for each item. Throws what is wrong with the form. */
export function documentBody({ customer, orderNo, product, inspectionQuantity }: DocumentForm): InspectionDocumentEntry {
  const samples = textOf(inspectionQuantity);
  if (Number(samples) > Number(product.quantity)) throw '检验量不能大于待检验量';
  return {
    customerId: customer.value,
    customerName: customer.label,
    orderNo: orderNo.value,
    productId: product.value,
    productName: product.label,
    productQuantity: product.quantity,
    inspectionQuantity: samples,
    businessType: 'DELIVERY_INSPECTION',
  };
}
