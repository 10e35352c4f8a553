import type { WrittenDate } from '@/core/unit/dates';
import type { Shift } from '@/api/records/people/departments';
import type { LineTeam } from '@/api/records/production/lines';
import type { LineDispatch, ReformDispatch } from '@/api/records/production/reforms';
import type { Warehouse, WarehouseCondition } from '@/api/records/receiving/warehouses';
import { vodidiProduction } from '@/api/vodidiProduction';
import { textOf } from '@/components/form/entries';
import type { Chosen, FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { choices } from '@/components/form/lookup';
import { unit } from '@/core/unit';
import { type Amount, isKnown } from '@/core/unit/money';
import { dialog, type Question } from '@/documents/ask';
import type { Fact } from '@/documents/kind';
import { LeftDialog, type OfLeft } from '@/documents/LeftDialog';
import { type Page, readNow } from '@/documents/operation';
import { quantityFault } from '@/vocabulary/quantities';
import { workTimes } from '@/vocabulary/shifts';
import { findByCondition } from '@/stock/placing/warehouseLookups';
import { lineTeamField, shiftField } from '../kit/lineFields';

/** The reform that is given to a production line, from any kind of document. */
export interface DispatchedWork {
  /** The class of goods, which decides on the possible lines. */
  classifyId?: string;
  quantity?: Amount;
  /** The quantity that lines have got already. */
  dispatched?: Amount;
  unitName?: string;
  unitType?: string;
  /** The goods for which a warehouse must have room. */
  goods: Pick<WarehouseCondition, 'productId' | 'goodsId' | 'subjectId' | 'bindingStock'>[];
}

export interface DispatchValues {
  dispatchDate?: Choice;
  productionLineName?: Choice;
  groupName?: Chosen<LineTeam>;
  workShiftTime?: Chosen<Shift>;
  productNumber?: Choice;
  warehouse?: Chosen<Warehouse>;
}

/** The quantity that no line has got yet. */
export const undispatched = ({ quantity, dispatched }: DispatchedWork): number =>
  unit.math.subtract(Number(quantity) || 0, Number(dispatched) || 0) || 0;

const rows = (work: DispatchedWork, warehouses: Choice[]): FormField<DispatchValues>[] => {
  const { classifyId, unitName } = work;
  const lines = choices(vodidiProduction.productionLineByGroupId, 'productionLineName', 'productionLineId', { classifyId });
  return [
    // Line, team and shift aren't required, since there may be none for these goods.
    { type: 'date', title: '派工时间', name: 'dispatchDate', isMarked: true },
    {
      type: 'select',
      title: '生产线',
      name: 'productionLineName',
      // The server sends all lines at once. It takes neither a page nor a permission.
      attr: { showSearchBar: false, emptyText: '没有可选的生产线', list: classifyId ? () => lines({}) : [] },
    },
    { ...lineTeamField('groupName', 'productionLineName'), required: false },
    { ...shiftField('workShiftTime', 'groupName'), required: false },
    { type: 'input', title: '派工量', name: 'productNumber', required: true, number: 'byScreen', attr: { suffix: unitName ?? '' } },
    {
      type: 'select',
      title: '入库仓库',
      name: 'warehouse',
      required: warehouses.length > 0,
      attr: { showSearchBar: false, emptyText: '没有可选的仓库', list: warehouses },
    },
  ];
};

/** Asks for the line, the day, the team and the shift of a reform, and for the warehouse that gets the product. */
export async function askForLine<Doc>(
  doc: Doc,
  workOf: (doc: Doc) => DispatchedWork,
  page: Page,
): Promise<Question<OfLeft<DispatchValues, DispatchedWork>>> {
  const work = workOf(doc);
  const conditions = work.goods.map(({ productId, goodsId, subjectId, bindingStock }) => ({
    goodsId: goodsId ?? '',
    productId,
    sourceProductId: productId,
    subjectId: subjectId ?? 58,
    bindingStock: bindingStock ?? '',
    hasChildren: false,
    parentWarehouse: '1',
    searcherWarehouseParent: 'PRODUCE',
    sourceRelationOrderType: 'STOCK',
  }));
  const warehouses = (await findByCondition(conditions, page.permissions.perSearchRel)) ?? [];
  return dialog(LeftDialog<DispatchValues, DispatchedWork>, {
    title: '派工',
    left: work,
    readAgain: async () => workOf(await readNow(doc, page)),
    fields: (left) => rows(left, warehouses),
    proposed: (left) => ({ productNumber: String(undispatched(left)), warehouse: warehouses.length === 1 ? warehouses[0] : undefined }),
  });
}

/** The dispatched work as the server takes it. Throws what is wrong. */
export function dispatchBody(work: DispatchedWork, values: DispatchValues, today = new Date()): LineDispatch {
  const { dispatchDate, productionLineName: line, groupName: team, workShiftTime: shift, productNumber, warehouse } = values;
  if (!dispatchDate?.value) throw '派工时间不能为空';
  const quantity = textOf(productNumber);
  const left = undispatched(work);
  const fault = quantityFault(quantity, work.unitType, '派工量', { wholes: [left] });
  if (fault) throw fault;
  if (isKnown(work.quantity) && Number(quantity) > left) throw `派工量不能大于剩余量${left}${work.unitName ?? ''}`;
  // The server expects the times of the shift on the present day.
  const times = shift?.value ? workTimes(unit.formatDate(today, 'YYYY-MM-DD'), shift) : { startWorkTime: '', endWorkTime: '' };
  return {
    dispatchDate: unit.formatDate(dispatchDate.value, 'YYYY-MM-DD'),
    quantity,
    ...times,
    prodLineId: line?.value ?? '',
    prodLineName: line?.label ?? '',
    groupId: team?.groupId ?? '',
    groupName: team?.groupName ?? '',
    departmentId: team?.departmentId ?? '',
    departmentName: team?.departmentName ?? '',
    schedulingId: shift?.shiftTimeId ?? '',
    schedulingName: shift?.currentShift ?? '',
    warehouseId: warehouse?.warehouseId ?? '',
    warehouseName: warehouse?.warehouseName ?? '',
  };
}

/** The line, the team, the shift and the warehouse. */
export const placeFacts = ({ prodLineName, groupName, schedulingName, warehouseName }: ReformDispatch): Fact[] => [
  ['生产线名称', prodLineName],
  ['班组名称', groupName],
  ['班次名称', schedulingName],
  ['入库仓库', warehouseName],
];

export const day = (date?: WrittenDate): string => unit.formatDate(date, 'YYYY-MM-DD');
