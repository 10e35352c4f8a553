import { call } from '@/api/endpoint';
import type { DefectiveOrder, DefectiveProduct, ReworkProgress } from '@/api/records/production/rework';
import { vodidiProduction } from '@/api/vodidiProduction';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { FormField } from '@/components/form/formField';
import { choices, select } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { isSame } from '@/core/trees';
import { dialog } from '@/documents/ask';
import { type Kind, tab } from '@/documents/kind';
import { makerOf, withMakers } from '@/documents/makers';
import { type Operation, operation } from '@/documents/operation';
import { adding, cancelling, deleting, editing } from '@/documents/usual';
import { dispatchBody, dispatchFacts, withPositions } from '../../afterSale/repairs/dispatch';
import { askDispatch } from '../../afterSale/repairs/DispatchDialog';
import { labelOf, linesOf, sentGoods, shownGoods, type WorkLine } from './workGoods';
import { WorkGoodsDialog } from './WorkGoodsDialog';

const idOf = ({ defectiveId }: DefectiveOrder) => ({ defectiveId });

// Entering

const askGoods = (title: '新增' | '修改', given?: WorkLine[]) => {
  const goods = choices(vodidiStorage.stockAllProductList, labelOf, 'productId');
  const product = select('货品信息', 'product', 'productName', goods);
  return dialog(WorkGoodsDialog, { title, product, given, refusal: '请先添加数据货品信息' });
};

/** The lines of an order as they are sent. Existing ones keep their id. */
const orderBody = (lines: WorkLine[], before: DefectiveProduct[] = []): DefectiveProduct[] =>
  lines.map((line) => {
    const own = before.find(({ productId }) => isSame(productId, line.productId));
    return {
      ...sentGoods(line),
      sourceProductId: line.productId,
      stock: line.stock,
      ...(own && { defectiveProductId: own.defectiveProductId }),
    };
  });

const add = adding({
  needed: 'never',
  ask: () => askGoods('新增'),
  send: (lines) => call(vodidiProduction.defectiveAdd, { orderDTO: orderBody(lines) }),
});

const edit = editing({
  needed: 'never',
  type: 'white',
  ask: ({ products }: DefectiveOrder) => askGoods('修改', linesOf(products)),
  send: (order, lines) => call(vodidiProduction.defectiveEdit, { ...idOf(order), orderDTO: orderBody(lines, order.products) }),
});

// Operations. The menu has no permissions for cancelling and dispatching.

const cancel = operation({
  ...cancelling,
  point: '修改',
  needed: 'never',
  title: '取消',
  send: (order: DefectiveOrder) => call(vodidiProduction.defectiveCancel, idOf(order)),
});

const remove = operation({
  ...deleting,
  needed: 'never',
  send: (order: DefectiveOrder) => call(vodidiProduction.defectiveDelete, idOf(order)),
});

const duties = ['forklift', 'maintain', 'storage', 'qualityControl'] as const;

const dispatch = operation({
  point: '修改',
  needed: 'never',
  title: '派工',
  ask: ({ products }: DefectiveOrder, page) => askDispatch({ goods: products, duties, isOwnGroup: true }, page),
  send: ({ products }, values) =>
    call(vodidiProduction.defectiveDispatched, {
      ...dispatchBody(values),
      products: (products ?? []).map(({ defectiveProductId }) => defectiveProductId),
    }),
});

// What is shown

const nameDuties = withPositions(duties);

const search: FormField[] = [{ type: 'input', title: '返工单号', name: 'defectiveNo' }, periodField];

const inState = (title: string, tabValue: ReworkProgress, operations: Operation<DefectiveOrder>[]) => {
  const facts = (order: DefectiveOrder) => (order.groupId ? dispatchFacts(order, duties) : []);
  return tab({
    title,
    value: tabValue,
    // Dispatched orders in all states: the progress of the team is shown in 次品/返修.
    holds: tabValue === 'DISPATCHED' ? ['DISPATCHED', 'PRODUCE', 'CLOSED'] : undefined,
    list: call(vodidiProduction.defectivePage, { tabValue }),
    complete: withMakers,
    detail: ({ defectiveId }) => call(vodidiProduction.defectiveDetail, { defectiveId }),
    search: () => search,
    owner: makerOf,
    caption: ({ defectiveNo }) => ({ left: `返工单号：${defectiveNo ?? ''}` }),
    lines: ({ products }) => (products ?? []).map((product) => shownGoods(product)),
    facts: (order) => facts(order).slice(0, 4),
    onDetail: { facts, complete: async (found, page) => nameDuties(await withMakers(found), page) },
    showsRow: true,
    operations,
  });
};

/** Defective goods that one of the company's own teams repairs. */
export const reworkDefective: Kind<DefectiveOrder> = {
  title: '次品返工',
  detailTitle: '详情',
  listRoute: 'VodidiProdReworkDefective',
  stateName: 'tabValue',
  tabs: [
    inState('待派工', 'WAIT_DISPATCHED', [cancel, edit, dispatch]),
    inState('已派工', 'DISPATCHED', []),
    inState('已失效', 'INVALID', [remove]),
  ],
  add,
};
