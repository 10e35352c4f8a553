import type { AccessorySale, AccessoryState } from '@/api/records/afterSale/afterSale';
import { call } from '@/api/endpoint';
import { vodidiOrder } from '@/api/vodidiOrder';
import type { ProductLine } from '@/components/card/KtProductItem';
import type { FormField } from '@/components/form/formField';
import { periodField } from '@/components/form/periodField';
import { type Point, switchPoints } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import { approvalState } from '@/documents/approvalState';
import { approval, approvalEnum, dialog } from '@/documents/ask';
import { customerOwner } from '@/documents/owners';
import { type Fact, type Kind, tab } from '@/documents/kind';
import { type Operation, operation } from '@/documents/operation';
import { approving, cancelling, deleting, submitting } from '@/documents/usual';
import { checkPlan, defining, listedPlan, namedPlan, type Plan, termsFact, termText, totalOf } from '../kit/instalments';
import { AccessoryDialog } from './AccessoryDialog';
import { accessoryBody } from './accessoryEntry';

const approvalType = 'AFTER_SALE_ACCESSORIES';

/** What tells the two menus apart under which these sales stand. */
interface Menu {
  /** Who may move a sale on, as the menu grants it. */
  points: Record<'cancel' | 'approve', Point | readonly Point[]> & { define: Point };
  plan: Plan;
  /** An approver can send it back to its author. */
  canReject?: boolean;
  /** There is no place for one that waits to be submitted. */
  appliesAtOnce?: boolean;
  /** What the user reads while something is sent. */
  wait?: string;
  tabs: (operations: ReturnType<typeof movingOn>) => [title: string, state: AccessoryState, operations: Operation<AccessorySale>[]][];
}

const edit = operation({
  ...{ point: '修改', type: 'white', stays: true, done: '修改成功' },
  ask: (sale: AccessorySale, { permissions }) => dialog(AccessoryDialog, { sale, rel: permissions.perSearchRel }),
  send: ({ id, approveNo }, entered) => call(vodidiOrder.updateAfterSale, { ...accessoryBody(entered), id, approveNo }),
});

const submit = operation({
  ...{ ...submitting, ask: '您确认要提交吗？' },
  send: (sale: AccessorySale, _answer, { pageId }) => {
    checkPlan(sale);
    return call(vodidiOrder.submit, { ids: [sale.id], moduleId: pageId });
  },
});

const remove = operation({
  ...deleting,
  send: ({ id }: AccessorySale) => call(vodidiOrder.deleteByIdsAfterSale, { ids: [id] }),
});

const movingOn = ({ points, canReject }: Menu) => ({
  cancel: operation({
    ...{ ...cancelling, point: points.cancel, title: '取消' },
    send: ({ id }: AccessorySale) => call(vodidiOrder.cancelByIdAfterSale, { id }),
  }),
  approve: operation({
    ...{ ...approving, point: points.approve, title: '审批' },
    ask: (_sale: AccessorySale) => approval({ canReject }),
    send: ({ approveNo }, { result, remark }, { pageId }) =>
      call(vodidiOrder.afterSaleApproveAfterSale, {
        ...{ approveNos: [approveNo], moduleId: pageId, approvalRemark: remark },
        approvalEnum: approvalEnum[result],
      }),
  }),
});

const search: FormField[] = [{ type: 'input', title: '客户名称', name: 'purchaseEnterpriseName' }, periodField];

const linesOf = ({ itemDTOS }: AccessorySale): ProductLine[] =>
  (itemDTOS ?? []).map((line) => {
    const { className, productName, brandName, specificationName, stardName, modelName, unitPrice, orderQuantity, taxRate } = line;
    return {
      ...{ productName, stardName: specificationName || stardName, modelName },
      // Most names begin with the brand.
      brandName: productName?.includes(brandName ?? '') ? '' : brandName,
      className: productName || className,
      picture: unit.getUploadUrl(line.picturePath || line.productImg || line.pic),
      ...{ price: unitPrice ?? '', quantity: `${orderQuantity ?? ''}${line.unitName ?? ''}`, taxRate: taxRate ?? undefined },
    };
  });

/** What nobody knows is no 0. */
function sumOf(sale: AccessorySale): string | undefined {
  const amounts = (sale.itemDTOS ?? []).map(({ businessDealTotalPrice }) => businessDealTotalPrice ?? undefined);
  if (!amounts.length) return undefined;
  return `合计：${amounts.includes(undefined) ? '--' : unit.currency(totalOf(sale), { format: true })}`;
}

const numbersOf = ({ orderNo, maintenanceNo, sourceProductName }: AccessorySale): Fact[] => [
  ['订单号', orderNo || maintenanceNo],
  ['产品名称', sourceProductName],
];

const accessorySales = (menu: Menu): Kind<AccessorySale> => {
  const { points, plan, wait } = menu;
  const define = { ...defining(plan, points.define), wait };
  const inState = ([title, state, operations]: ReturnType<Menu['tabs']>[number]) =>
    tab({
      ...{ title, value: state, operations: operations.map((each) => ({ ...each, wait })) },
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
  return {
    title: '售后配件销售',
    detailTitle: '详情',
    subject: { value: approvalType, approvalType },
    add: operation({
      point: '新增',
      done: '新增成功',
      ask: (_nothing: undefined, { permissions }) => dialog(AccessoryDialog, { rel: permissions.perSearchRel }),
      send: (_nothing, entered) =>
        call(vodidiOrder.saveAfterSaleAfterSale, {
          ...accessoryBody(entered),
          ...(menu.appliesAtOnce && { businessStatus: 'Approval_Wait' }),
        }),
    }),
    stateOf: ({ businessStatus }, route) =>
      approvalState({ waiting: 'Approval_Wait', passed: 'Approval_Agree', failed: 'Already_Fail' }, businessStatus, route),
    tabs: menu.tabs(movingOn(menu)).map(inState),
  };
};

/** Under 售后维修服务, where they are written and submitted. */
export const serviceAccessories = accessorySales({
  points: { cancel: switchPoints, approve: switchPoints, define: '修改' },
  plan: listedPlan,
  canReject: true,
  tabs: ({ cancel, approve }) => [
    ['待提交', 'Wait_Submit', [cancel, edit, submit]],
    ['待修改', 'Wait_Edit', [cancel, edit, submit]],
    [
      '待审批',
      'Approval_Wait',
      [
        { ...cancel, allows: ({ isStart }) => isStart !== false },
        { ...approve, done: '审批成功', allows: ({ isAudit }) => isAudit !== false },
      ],
    ],
    ['已批准', 'Approval_Agree', [cancel]],
    ['已失效', 'Already_Fail', [{ ...remove, allows: ({ deleteSign }) => Boolean(deleteSign) }]],
  ],
});

/** Under their own menu, where they are applied for. */
export const appliedAccessories = accessorySales({
  points: { cancel: '取消', approve: '审批', define: '分期付款' },
  plan: namedPlan,
  appliesAtOnce: true,
  wait: '正在加载中...',
  tabs: ({ cancel, approve }) => [
    ['待审批', 'Approval_Wait', [approve, edit, cancel]],
    ['已批准', 'Approval_Agree', [cancel]],
    ['已失效', 'Already_Fail', [remove]],
  ],
});
