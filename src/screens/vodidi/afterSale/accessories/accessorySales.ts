import type { AccessorySale, AccessoryState } from '@/api/records/afterSale/afterSale';
import { call } from '@/api/endpoint';
import { vodidiOrder } from '@/api/vodidiOrder';
import type { ProductLine } from '@/components/card/KtProductItem';
import type { FormField } from '@/components/form/formField';
import { periodField } from '@/components/form/periodField';
import { type Point, switchPoints } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import { type ApprovalRules, approvedKind, onceSigned } from '@/documents/approvedKind';
import { approvalEnum, dialog } from '@/documents/ask';
import { customerOwner } from '@/documents/owners';
import { type Fact, type Kind, tab } from '@/documents/kind';
import { adding, editing } from '@/documents/usual';
import { taxRateText } from '@/vocabulary/orders';
import { shownQuantity } from '@/vocabulary/quantities';
import { checkPlan, defining, listedPlan, namedPlan, type Plan, termsFact, termText, totalOf } from '../kit/instalments';
import { AccessoryDialog } from './AccessoryDialog';
import { accessoryBody } from './accessoryEntry';

const approvalType = 'AFTER_SALE_ACCESSORIES';

/** The settings in which the two menus with these sales differ. */
interface Menu extends ApprovalRules {
  tabs: [title: string, state: AccessoryState][];
  plan: Plan;
  /** The permission to define instalments. */
  definer: Point;
  /** A new sale is submitted at once, since there is no tab for waiting ones. */
  appliesAtOnce?: boolean;
}

const edit = editing({
  type: 'white',
  done: '修改成功',
  ask: (sale: AccessorySale) => dialog(AccessoryDialog, { sale }),
  send: ({ id, approveNo }, entered) => call(vodidiOrder.updateAfterSale, { ...accessoryBody(entered), id, approveNo }),
});

const search: FormField[] = [{ type: 'input', title: '客户名称', name: 'purchaseEnterpriseName' }, periodField];

const linesOf = ({ itemDTOS }: AccessorySale): ProductLine[] =>
  (itemDTOS ?? []).map((line) => {
    const { className, productName, brandName, specificationName, stardName, modelName, unitPrice, orderQuantity, taxRate } = line;
    return {
      productName,
      stardName: specificationName || stardName,
      modelName,
      brandName: productName?.includes(brandName ?? '') ? '' : brandName,
      className: productName || className,
      picture: unit.getUploadUrl(line.picturePath || line.productImg || line.pic),
      price: unitPrice ?? '',
      quantity: shownQuantity(orderQuantity, line.unitName),
      taxRate: taxRateText(taxRate),
    };
  });

/** The total of a sale. Unknown amounts don't count as 0. */
function sumOf(sale: AccessorySale): string | undefined {
  const amounts = (sale.itemDTOS ?? []).map(({ businessDealTotalPrice }) => businessDealTotalPrice);
  if (!amounts.length) return undefined;
  return `合计：${amounts.includes(undefined) ? '--' : unit.currency(totalOf(sale), { format: true })}`;
}

const numbersOf = ({ orderNo, maintenanceNo, sourceProductName }: AccessorySale): Fact[] => [
  ['订单号', orderNo || maintenanceNo],
  ['产品名称', sourceProductName],
];

function accessorySales({ tabs, plan, definer, appliesAtOnce, ...rules }: Menu): Kind<AccessorySale> {
  const define = { ...defining(plan, definer), ...rules.steps?.all };
  const inState = ([title, state]: Menu['tabs'][number]) =>
    tab({
      title,
      value: state,
      list: call(vodidiOrder.pageAfterSale, { businessStatus: state }),
      detail: ({ approveNo, dispatchNo }) => call(vodidiOrder.queryDetailByNo, { approveNo: approveNo ?? dispatchNo }),
      search: () => search,
      owner: ({ purchaseEnterpriseName, createDate }) => customerOwner(purchaseEnterpriseName, createDate),
      caption: ({ approveNo }) => ({ left: `${state === 'Approval_Agree' ? '批准单号' : '申请单号'}:${approveNo ?? ''}` }),
      lines: linesOf,
      sum: sumOf,
      facts: (sale) => [...numbersOf(sale), ['付款条件', termText(sale)]],
      onDetail: { facts: (sale, page) => [...numbersOf(sale), termsFact(sale, page, define)] },
      approvals: ({ approveNo }) => ({ billNo: approveNo, approvalType }),
      showsRow: true,
    });
  return approvedKind({
    ...rules,
    title: '售后配件销售',
    detailTitle: '详情',
    subject: { value: approvalType, approvalType },
    tabs: tabs.map(inState),
    stateName: 'businessStatus',
    states: { entered: ['Wait_Submit', 'Wait_Edit'], waiting: 'Approval_Wait', passed: 'Approval_Agree', failed: 'Already_Fail' },
    add: adding({
      needed: 'never',
      done: '新增成功',
      ask: () => dialog(AccessoryDialog, {}),
      send: (entered) =>
        call(vodidiOrder.saveAfterSaleAfterSale, { ...accessoryBody(entered), ...(appliesAtOnce && { businessStatus: 'Approval_Wait' }) }),
    }),
    edit,
    submit: (sale, { pageId }) => {
      checkPlan(sale);
      return call(vodidiOrder.submit, { ids: [sale.id], moduleId: pageId });
    },
    cancel: ({ id }) => call(vodidiOrder.cancelByIdAfterSale, { id }),
    approve: ({ approveNo }, { result, remark }, { pageId }) =>
      call(vodidiOrder.afterSaleApproveAfterSale, {
        approveNos: [approveNo],
        moduleId: pageId,
        approvalRemark: remark,
        approvalEnum: approvalEnum[result],
      }),
    remove: ({ id }) => call(vodidiOrder.deleteByIdsAfterSale, { ids: [id] }),
    operations: ({ cancel, approve }) => ({ ...(appliesAtOnce && { Approval_Wait: [cancel, edit, approve] }), Approval_Agree: [cancel] }),
  });
}

/** The sales below 售后维修服务, where they are entered and submitted. */
export const serviceAccessories = accessorySales({
  tabs: [
    ['待提交', 'Wait_Submit'],
    ['待修改', 'Wait_Edit'],
    ['待审批', 'Approval_Wait'],
    ['已批准', 'Approval_Agree'],
    ['已失效', 'Already_Fail'],
  ],
  plan: listedPlan,
  definer: '修改',
  canReject: true,
  steps: {
    submit: { ask: '您确认要提交吗？' },
    cancel: { point: switchPoints },
    approve: { point: switchPoints, done: '审批成功' },
    remove: onceSigned,
  },
});

/** The sales in a menu of their own, where they are applied for. */
export const appliedAccessories = accessorySales({
  tabs: [
    ['待审批', 'Approval_Wait'],
    ['已批准', 'Approval_Agree'],
    ['已失效', 'Already_Fail'],
  ],
  plan: namedPlan,
  definer: '分期付款',
  appliesAtOnce: true,
  steps: { all: { wait: '正在加载中...' } },
});
