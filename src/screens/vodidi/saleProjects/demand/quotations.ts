import { call } from '@/api/endpoint';
import type { QuotationState } from '@/api/records/saleProjects/quotations';
import { vodidiOrder } from '@/api/vodidiOrder';
import type { FormField } from '@/components/form/formField';
import { choices } from '@/components/form/lookup';
import { knownPriceDecimals, unitPriceDecimal } from '@/components/page/companySettings';
import { unit } from '@/core/unit';
import { getDistinctProductName } from '@/core/productTexts';
import { approvedKind, onceSigned } from '@/documents/approvedKind';
import { customerOwner } from '@/documents/owners';
import { tab } from '@/documents/kind';
import { searchFields } from '@/orders/tradeFields';
import { add, edit, histories, numbers, quote, toOrder } from './quotationOperations';

const searchOf = (workflowFlag: QuotationState) => (): FormField[] => {
  const asked = () => ({ workflowFlag });
  const customers = choices(vodidiOrder.saleQueryCustomerDown, 'purchaseEnterpriseName', 'purchaseEnterpriseId', asked);
  const products = choices(vodidiOrder.saleQueryGoodsDown, getDistinctProductName, 'materialId', asked);
  return searchFields(
    { placeholder: '客户名称', searchName: 'purchaseEnterpriseName', list: customers },
    { title: '商品信息', customerId: 'purchaseEnterpriseId', attr: { searchName: 'productName', list: products } },
  );
};

const inState = (title: string, state: QuotationState) =>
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
        productName: getDistinctProductName(quotation),
        picture: unit.getUploadUrl(quotation.pic1),
        price: quotation.unitPrice,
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
  });

/** The server's names for the decisions on a price. */
const verdicts = { Already_Ratify: 'Approval_Agree', Already_Fail: 'Already_Fail', ALREADY_REJECT: 'Reject' } as const;

/** The prices that customers would pay for a product, and those at which it is offered to them. */
export const quotations = approvedKind({
  title: '需求报价',
  detailTitle: '需求报价详情',
  prepare: (page) => unitPriceDecimal(page.permissions.perSearchRel),
  tabs: [
    inState('待提交', 'Submit_Wait'),
    inState('待报价', 'Cost_Accounting'),
    inState('待审批', 'Approval_Wait'),
    inState('已报价', 'HAS_QUOTED_PRICE'),
    inState('已转订单', 'Transfer_Order'),
    inState('已失效', 'Already_Fail'),
  ],
  stateName: 'state',
  states: { entered: ['Submit_Wait'], waiting: 'Approval_Wait', passed: 'HAS_QUOTED_PRICE', failed: 'Already_Fail' },
  canReject: true,
  steps: {
    submit: { needed: 'never', point: '新增', ask: '您确认要提交吗？' },
    cancel: { needed: 'never', point: '修改' },
    remove: { needed: 'never', ...onceSigned },
  },
  add,
  edit,
  submit: (quotation) => call(vodidiOrder.submitDemand, numbers(quotation)),
  cancel: (quotation) => call(vodidiOrder.saleOrderDemandPriceCancel, numbers(quotation)),
  approve: ({ id }, { result, remark }) =>
    call(vodidiOrder.orderDemandPriceApprove, { ids: [id], workflowFlag: verdicts[result], approvalRemark: remark }),
  remove: (quotation) => call(vodidiOrder.saleOrderDemandPriceDelete, numbers(quotation)),
  operations: ({ cancel, approve }) => ({
    Cost_Accounting: [cancel, quote, ...histories],
    Approval_Wait: [approve],
    HAS_QUOTED_PRICE: [toOrder],
  }),
});
