import { call } from '@/api/endpoint';
import type { Quotation, QuotationState } from '@/api/records/saleProjects/quotations';
import { vodidiOrder } from '@/api/vodidiOrder';
import type { FormField } from '@/components/form/formField';
import { choices } from '@/components/form/lookup';
import { knownPriceDecimals, unitPriceDecimal } from '@/components/page/companySettings';
import { withRel } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import { getFullProductName } from '@/core/productTexts';
import { customerOwner } from '@/documents/owners';
import { type Kind, tab } from '@/documents/kind';
import type { Operation, Page } from '@/documents/operation';
import { searchFields } from './lookups';
import { add, approve, cancel, edit, histories, quote, remove, submit, toOrder } from './quotationOperations';

const searchOf =
  (workflowFlag: QuotationState) =>
  ({ permissions: { perSearchRel } }: Page): FormField[] => {
    const asked = () => withRel({ workflowFlag }, perSearchRel);
    const customers = choices(vodidiOrder.saleQueryCustomerDown, 'purchaseEnterpriseName', 'purchaseEnterpriseId', asked);
    const products = choices(vodidiOrder.saleQueryGoodsDown, getFullProductName, 'materialId', asked);
    return searchFields(
      { placeholder: '客户名称', searchName: 'purchaseEnterpriseName', list: customers },
      { title: '商品信息', customerId: 'purchaseEnterpriseId', attr: { searchName: 'productName', list: products } },
    );
  };

const inState = (title: string, state: QuotationState, operations: Operation<Quotation>[]) =>
  tab({
    title,
    value: state,
    list: call(vodidiOrder.saleOrderDemandPricePage, { workflowFlag: state }),
    detail: ({ orderPriceNo, dispatchNo }) => call(vodidiOrder.saleOrderDemandPriceDetail, { orderPriceNo: orderPriceNo ?? dispatchNo }),
    search: searchOf(state),
    searchNames: { customer: 'purchaseEnterpriseId', product: 'materialId' },
    owner: ({ purchaseEnterpriseName, createDate }) => customerOwner(purchaseEnterpriseName, createDate),
    lines: (quotation) => [
      {
        productName: getFullProductName(quotation),
        picture: unit.getUploadUrl(quotation.pic1),
        price: quotation.unitPrice ?? undefined,
        unitPriceDecimal: knownPriceDecimals(),
        quantity: quotation.orderQuantity ? `${quotation.orderQuantity}${quotation.unitName ?? ''}` : undefined,
      },
    ],
    facts: ({ orderPriceNo, priceAnalysis, orderNo }) => [
      ['报价单号', orderPriceNo],
      ['价格分析', priceAnalysis],
      ...(orderNo ? [['订单号', orderNo] as [string, string]] : []),
    ],
    approvals: ({ orderPriceNo }) => ({ billNo: orderPriceNo, approvalType: 'SALE_DEMAND_PRICE_APPROVE' }),
    showsRow: true,
    operations,
  });

/** What customers would pay for a product, and at what it is offered to them. */
export const quotations: Kind<Quotation> = {
  title: '需求报价',
  detailTitle: '需求报价详情',
  add,
  prepare: (page) => unitPriceDecimal(page.permissions.perSearchRel),
  stateOf: ({ state }, { tabValue }) => state ?? tabValue ?? 'Approval_Wait',
  tabs: [
    inState('待提交', 'Submit_Wait', [cancel, edit, submit]),
    inState('待报价', 'Cost_Accounting', [cancel, quote, ...histories]),
    inState('待审批', 'Approval_Wait', [approve]),
    inState('已报价', 'HAS_QUOTED_PRICE', [toOrder]),
    inState('已转订单', 'Transfer_Order', []),
    inState('已失效', 'Already_Fail', [remove]),
  ],
};
