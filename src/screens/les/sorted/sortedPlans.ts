import { call } from '@/api/endpoint';
import { lesSort } from '@/api/lesSort';
import type { PlanState } from '@/api/records/les/plans';
import type { SortedCall, SortedLine, SortedPlan } from '@/api/records/les/sorted';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { choices } from '@/components/form/lookup';
import { withRel } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import { dialog } from '@/documents/ask';
import { type Fact, type Kind, tab } from '@/documents/kind';
import { LeftDialog } from '@/documents/LeftDialog';
import { operation, type Page, readNow } from '@/documents/operation';
import { free } from '@/documents/usual';
import { numberOf, shownQuantity } from '@/vocabulary/quantities';
import { headed, type LineTable, linesBody, orNone, type Quantity } from '../kit/linesBody';
import { type Haste, hasteFault, hasteFields } from '../kit/urgency';

/** The unit of a plan, which all its lines share. */
const unitOf = ({ demandPlanItem }: SortedPlan): string => demandPlanItem?.[0]?.unitName ?? '';
const measured = (plan: SortedPlan, quantity?: Quantity): string => `${orNone(quantity)}${unitOf(plan)}`;

// Calling

interface CallForm extends Haste {
  quantity?: Choice;
}

/** The sorted pieces that were neither delivered nor called yet. 0 if more pieces are on their way than were sorted. */
export function callableOf({ sortQuantity, quantityInDelivery, deliveredAchieveQuantity, undeliveredQuantity }: SortedPlan): number {
  const rest = unit.math.subtract(sortQuantity, quantityInDelivery, deliveredAchieveQuantity, undeliveredQuantity);
  return Math.max(0, Math.round(rest));
}

/** A call as it is sent. Throws what is wrong with it. */
export function sortedCallOf(plan: SortedPlan, { quantity: typed, ...haste }: CallForm): SortedCall {
  const text = String(typed?.value ?? '').trim();
  if (Number(text) === 0) throw '数量不能为空!';
  const quantity = numberOf(text, { decimals: 0, length: 11 });
  if (quantity === undefined) throw '请输入11位以下的正整数';
  if (quantity > callableOf(plan)) throw '不能超出带出数量!';
  const fault = hasteFault(haste);
  if (fault) throw fault;
  const { distributionPlanId, manufactureInformationId } = plan;
  return {
    distributionPlanId,
    manufactureInformationId,
    urgent: haste.urgent?.value,
    requiredArrivalTimeQuantity: haste.minutes?.value,
    demandQuantity: quantity,
  };
}

const callSorted = operation({
  ...free,
  title: '要料呼叫',
  ask: (plan: SortedPlan, page) => {
    if (!callableOf(plan)) throw '要料呼叫量为0！';
    const quantityField: FormField<CallForm> = {
      type: 'input',
      title: '呼叫数量',
      name: 'quantity',
      isMarked: true,
      number: 'byScreen',
      attr: { placeholder: '请填写', suffix: unitOf(plan) },
    };
    return dialog(LeftDialog<CallForm, SortedPlan>, {
      title: '要料呼叫',
      left: plan,
      readAgain: () => readNow(plan, page),
      fields: () => [quantityField, ...(hasteFields as FormField<CallForm>[])],
      proposed: (left) => ({ quantity: String(callableOf(left)) }),
    });
  },
  send: (_plan, { left, ...entered }) => call(lesSort.saveSortNeedMaterialCall, sortedCallOf(left, entered)),
});

// What is shown

const shared = {
  lines: ({ demandPlanItem }: SortedPlan) => demandPlanItem,
  name: ({ productName, productSortQuantity, unitName }: SortedLine) =>
    `${productName || '-'} ${shownQuantity(productSortQuantity, unitName)}`,
  isWhole: true,
  unitOf: ({ unitName }: SortedLine) => unitName,
};

/** The table on the details, for each state. A press on a number shows the figures of the whole plan, as a call is about all of it. */
const tables: Record<PlanState, LineTable<SortedPlan, SortedLine>> = {
  TO_BE_START: { ...shared, title: '分拣量', number: (line) => line.productSortQuantity },
  CONDUCT: {
    ...shared,
    title: '待配送量',
    number: (line) => line.undeliveredQuantity,
    tip: (_line, plan) => [
      ['计划量', orNone(plan.sortQuantity)],
      ['已配送量', orNone(plan.deliveredAchieveQuantity)],
      ['配送中数量', orNone(plan.quantityInDelivery)],
      ['待配送量', orNone(plan.undeliveredQuantity)],
    ],
  },
  CLOSED: {
    ...shared,
    title: '已配送量',
    number: (line) => line.deliveredAchieveQuantity,
    tip: (_line, plan) => [
      ['计划量', orNone(plan.planQuantity)],
      ['补料量', orNone(plan.replenishmentQuantity)],
      ['已配送量', orNone(plan.deliveredAchieveQuantity)],
    ],
  },
};

/** A field whose look-up takes the page as `pageIndex`. */
const lookup = (title: string, name: string, searchName: string, list: ReturnType<typeof choices>): FormField => ({
  type: 'select',
  title,
  name,
  attr: { searchName, showSearchBar: true, list },
});

const search =
  (status: PlanState) =>
  ({ permissions: { perAddRel } }: Page): FormField[] => [
    lookup(
      ...(['生产线名称', 'productLine', 'productionLineName'] as const),
      choices(lesSort.listSortPlanProductionLineName, 'productionLineName', 'productionLineId', { status }),
    ),
    lookup(
      ...(['产品名称', 'product', 'productName'] as const),
      choices(lesSort.listSortPlanProductName, 'productName', 'productId', () => withRel({ status }, perAddRel)),
    ),
  ];

const inState = (title: string, status: PlanState) =>
  tab<SortedPlan>({
    title,
    value: status,
    list: call(lesSort.listSortDemandPlanning, { status }),
    search: search(status),
    searchNames: { productLine: 'productionLineId', product: 'productId' },
    detail: ({ distributionPlanId }) => call(lesSort.getSortDemandPlanningById, { distributionPlanId }),
    owner: ({ productionLineName, manufactureSn }) => headed(productionLineName, '制令单号', manufactureSn),
    facts: (plan): Fact[] => [
      ['分拣量', measured(plan, plan.sortQuantity)],
      ['已配送量', measured(plan, plan.deliveredAchieveQuantity)],
      ['配送中数量', measured(plan, plan.quantityInDelivery)],
      ['待配送量', measured(plan, plan.undeliveredQuantity)],
    ],
    Body: linesBody(tables[status]),
    ...(status === 'CONDUCT' && { operations: [callSorted] }),
  });

/** Material that was sorted for an order, and is called as a whole. */
export const sortedPlans: Kind<SortedPlan> = {
  title: '配送计划',
  detailTitle: '详情',
  tabs: [inState('待开始', 'TO_BE_START'), inState('进行中', 'CONDUCT'), inState('已结案', 'CLOSED')],
};
