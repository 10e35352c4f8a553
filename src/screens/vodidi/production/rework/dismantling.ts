import { isYes } from '@/core/flags';
import { call } from '@/api/endpoint';
import type { DismantlingTask, ReworkProgress } from '@/api/records/production/rework';
import { vodidiProduction } from '@/api/vodidiProduction';
import type { ProductLine } from '@/components/card/KtProductItem';
import type { FormField } from '@/components/form/formField';
import { choiceField, choices } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { getUnitName } from '@/core/productTexts';
import { dialog } from '@/documents/ask';
import { type Kind, tab } from '@/documents/kind';
import { makerOf, withMakers } from '@/documents/makers';
import { type Operation, operation, readNow } from '@/documents/operation';
import { adding, cancelling, closing, deleting, editing } from '@/documents/usual';
import { dispatchBody, dispatchFacts, withPositions } from '../../afterSale/repairs/dispatch';
import { askDispatch } from '../../afterSale/repairs/DispatchDialog';
import { dismantledBody, nextScrap } from './dismantled';
import { DismantleDialog } from './DismantleDialog';
import { labelOf, linesOf, shownGoods, type WorkLine } from './workGoods';
import { WorkGoodsDialog } from './WorkGoodsDialog';
import { firstFilled } from '@/core/firstFilled';
import { shownQuantity } from '@/vocabulary/quantities';

const idOf = ({ dismantlingId }: DismantlingTask) => ({ dismantlingId });

// Entering

const askGoods = (title: '新增' | '修改', given?: WorkLine[]) => {
  const goods = choices(vodidiProduction.getProductList, labelOf, 'productId');
  return dialog(WorkGoodsDialog, {
    title,
    given,
    refusal: '请先添加废品信息',
    product: choiceField('废品信息', 'product', 'productName', goods),
  });
};

const orderBody = (lines: WorkLine[]) => ({ orderDTO: lines.map(({ quantity, ...line }) => ({ ...line, planNum: quantity })) });

const add = adding({
  needed: 'never',
  ask: () => askGoods('新增'),
  send: (lines) => call(vodidiProduction.dismantlingAdd, orderBody(lines)),
});

const edit = editing({
  needed: 'never',
  ask: ({ productBOS }: DismantlingTask) => askGoods('修改', linesOf(productBOS)),
  send: (task, lines) => call(vodidiProduction.dismantlingEdit, { ...orderBody(lines), ...idOf(task) }),
});

// Operations. The menu has no permissions for most of them.

const cancel = operation({
  ...cancelling,
  point: '修改',
  needed: 'never',
  title: '取消',
  allows: ({ isStart }: DismantlingTask) => isYes(isStart),
  send: (task) => call(vodidiProduction.dismantlingCancel, idOf(task)),
});

const duties = ['storage', 'qualityControl'] as const;

const dispatch = operation({
  point: '修改',
  needed: 'never',
  title: '派工',
  ask: ({ productBOS }: DismantlingTask, page) => askDispatch({ goods: productBOS, duties, isOwnGroup: true }, page),
  send: ({ productBOS }, values) =>
    call(vodidiProduction.dispatched, {
      ...dispatchBody(values),
      products: (productBOS ?? []).map(({ dismantlingProductId }) => dismantlingProductId),
    }),
});

const dismantle = operation({
  point: '修改',
  needed: 'never',
  title: '拆解',
  ask: (task: DismantlingTask, page) => dialog(DismantleDialog, { next: nextScrap(task), readTask: () => readNow(task, page) }),
  send: (task, entered) => call(vodidiProduction.dismantling, dismantledBody(task, entered)),
});

const close = operation({
  ...closing,
  point: '修改',
  needed: 'never',
  title: '结案',
  type: 'white',
  send: (task: DismantlingTask) => call(vodidiProduction.dismantlingClosed, idOf(task)),
});

const remove = operation({
  ...deleting,
  needed: 'never',
  allows: ({ deleteSign }: DismantlingTask) => isYes(deleteSign),
  send: (task) => call(vodidiProduction.dismantlingDelete, idOf(task)),
});

// What is shown

const linesIn = ({ product, productBOS }: DismantlingTask): ProductLine[] =>
  firstFilled(product, productBOS).map((line) => {
    const counted = (quantity: typeof line.planNum): string => shownQuantity(quantity, getUnitName(line));
    const steps = [
      { label: '已出库', value: counted(line.receiveNum) },
      { label: '已拆解', value: counted(line.produceNum) },
    ];
    return { ...shownGoods(line), ...(product?.length && { expandList: steps }) };
  });

const nameDuties = withPositions(duties);

const search: FormField[] = [{ type: 'input', title: '拆解单号', name: 'dismantlingNo' }, periodField];

const inState = (title: string, tabValue: ReworkProgress, operations: Operation<DismantlingTask>[]) => {
  const facts = (task: DismantlingTask) => (task.groupId ? dispatchFacts(task, duties) : []);
  return tab({
    title,
    value: tabValue,
    list: call(vodidiProduction.dismantlingPage, { tabValue }),
    complete: withMakers,
    detail: ({ dismantlingId }) => call(vodidiProduction.dismantlingDetail, { dismantlingId }),
    search: () => search,
    owner: makerOf,
    caption: ({ dismantlingNo }) => ({ left: `拆解单号：${dismantlingNo ?? ''}` }),
    lines: linesIn,
    facts: (task) => facts(task).slice(0, 4),
    onDetail: { facts, complete: async (found, page) => nameDuties(await withMakers(found), page) },
    showsRow: true,
    operations,
  });
};

/** Scrap that a team takes apart for parts that can be used again. */
export const dismantlingTasks: Kind<DismantlingTask> = {
  title: '拆解任务',
  detailTitle: '详情',
  listRoute: 'VodidiProdTaskDismantling',
  stateName: 'tabValue',
  tabs: [
    inState('待派工', 'WAIT_DISPATCHED', [cancel, edit, dispatch]),
    inState('已派工', 'DISPATCHED', [close, dismantle]),
    inState('已结案', 'CLOSED', []),
    inState('已失效', 'INVALID', [remove]),
  ],
  add,
};
