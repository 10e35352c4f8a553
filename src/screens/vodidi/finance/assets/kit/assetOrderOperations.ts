import type { AssetOrder } from '@/api/records/issuing/assetOrders';
import { call, prepared } from '@/api/endpoint';
import { vodidiFixedAssets } from '@/api/vodidiFixedAssets';
import { vodidiOrder } from '@/api/vodidiOrder';
import { vodidiPurchase } from '@/api/vodidiPurchase';
import { textOf } from '@/components/form/entries';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { choices } from '@/components/form/lookup';
import { switchPoints, withRel } from '@/components/page/permissions';
import { approval, dialog, form } from '@/documents/ask';
import { operation } from '@/documents/operation';
import { adding, approving, cancelling, editing } from '@/documents/usual';
import { AssetOrderDialog } from './AssetOrderDialog';
import { type AssetPurchase, termsAfter, toPricing, toSubmission, withPrices } from './assetPurchase';
import { termsBody } from './assetTerms';
import { AssetTermsDialog } from './AssetTermsDialog';

/** The operations that orders for all kinds of fixed assets share. */
export function assetOrderOperations(purchase: AssetPurchase) {
  const { purchasePageId, salePageId, settlesDebts = true } = purchase;
  return {
    add: adding({
      ask: ({ permissions }) => dialog(AssetOrderDialog, { purchase, permissions }),
      send: ({ lines, values }) => call(purchase.create, { ...toSubmission(lines, values.supplier?.value, purchasePageId), salePageId }),
    }),
    edit: editing({
      ask: async (order: AssetOrder, { permissions, read }) => {
        const owed = settlesDebts && (await read(call(vodidiPurchase.selectCutBillByCondition, { customerId: String(order.supplierId) })));
        return dialog(AssetOrderDialog, { purchase, permissions, order, useCutBillFlag: owed && Number(owed.money) ? '0' : '1' });
      },
      send: (order, { lines, useCutBillFlag }, { permissions }) =>
        prepared(async () => {
          const { orderId, orderNo, supplierId } = order;
          // The order may name its lines without their amounts. Unchanged lines then have none yet.
          const isPriced = lines.every(({ dealTotalPrice }) => dealTotalPrice !== undefined);
          const pricing = withRel(toPricing(lines, supplierId), permissions.perAddRel);
          const priced = isPriced ? lines : withPrices(lines, await purchase.price(pricing));
          return call(purchase.update, {
            ...toSubmission(priced, supplierId, purchasePageId),
            paymentTerms: termsAfter(order, priced),
            salePageId,
            orderId,
            orderNo,
            useCutBillFlag,
          });
        }),
    }),
    approve: operation({
      ...approving,
      point: switchPoints,
      title: '审批',
      ofWhole: true,
      ask: () => approval(),
      send: ({ orderNo, payTerm }: AssetOrder, { result, remark }, { pageId }) =>
        call(purchase.approve, { orderDTOList: [{ orderNo }], approvalEnum: result, approvalRemark: remark, payTerms: payTerm, pageId }),
    }),
  };
}

const withdrawing = { ...cancelling, point: switchPoints, title: '取消' } as const;

export const cancel = operation({
  ...withdrawing,
  send: ({ orderNo }: AssetOrder) => call(vodidiOrder.orderMerchandiseCancelNoApproval, { orderNoList: [orderNo] }),
});

/** Cancels an approved order, of which the server expects the lines. */
export const cancelApproved = operation({
  ...withdrawing,
  send: ({ orderMerchandiseDTO }: AssetOrder) =>
    call(vodidiOrder.orderMerchandiseCancelApproval, { orderMerchandiseIdList: (orderMerchandiseDTO ?? []).map(({ id }) => id) }),
});

// Changes on the details while the order waits for its approval. The server decides who may make them

const settling = {
  point: '新增',
  needed: 'never',
  stays: true,
  overwrites: true,
  isFor: ({ orderStatus }: AssetOrder): boolean => orderStatus === 'PENDING_REVIEW_ORDER_STATUS',
} as const;

export const settleTerms = operation({
  ...settling,
  ask: async (order: AssetOrder, { read }) => {
    const { supplierEnterpriseId: supplierId, orderDealTotalPrice } = order;
    const wanted = await read(call(vodidiOrder.querySupplierPaymentAmount, { supplierId, orderAmount: Number(orderDealTotalPrice) || 0 }));
    return dialog(AssetTermsDialog, { order, firstPayment: Number(wanted?.paymentAmount) || 0 });
  },
  send: (order, values) => call(vodidiOrder.definitePayWayInDevice, termsBody(order, values)),
});

export const depositRows: FormField<{ money?: Choice }>[] = [
  {
    type: 'input',
    title: '订金',
    name: 'money',
    required: true,
    number: { decimals: 2, fault: '金额请输入最多保留两位小数的正数' },
    attr: { suffix: '元' },
  },
];

export const settleDeposit = operation({
  ...settling,
  ask: ({ earnestMoney }: AssetOrder) => form('订金', depositRows, { money: Number(earnestMoney) ? earnestMoney : undefined }),
  send: ({ orderNo }, { money }) => call(vodidiOrder.addMoneyInDevice, { orderNo, orderDeposit: textOf(money) }),
});

type ProjectNumbers = typeof vodidiFixedAssets.project.getProjectInfoNoNew;

const projectRows = (numbers: ProjectNumbers): FormField<{ projectNo?: Choice }>[] => [
  {
    type: 'select',
    title: '项目单号',
    name: 'projectNo',
    required: true,
    attr: { placeholder: '请选择项目单号', searchName: 'queryProjectNo', list: choices(numbers, 'projectNo', 'projectNo') },
  },
];

/** Links an order to the project for which it is bought. `numbers` finds the projects. */
export const linkingProject = (numbers: ProjectNumbers) =>
  operation({
    ...settling,
    ask: ({ itemNumber }: AssetOrder) => form('关联项目单号', projectRows(numbers), { projectNo: itemNumber }),
    send: ({ orderNo }, { projectNo }) => call(vodidiOrder.connectProjectInDevice, { orderNo, itemNumber: projectNo?.value }),
  });

export const linkProject = linkingProject(vodidiFixedAssets.project.getProjectInfoNoNew);
