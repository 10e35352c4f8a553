import { call, prepared } from '@/api/endpoint';
import { lesNon } from '@/api/lesNon';
import type { DeliveryTarget, DemandLine, DemandPlan, PlanState } from '@/api/records/les/plans';
import type { FormField } from '@/components/form/formField';
import { unit } from '@/core/unit';
import { dialog } from '@/documents/ask';
import { type Fact, type Kind, tab } from '@/documents/kind';
import { operation, type Page, readNow } from '@/documents/operation';
import { free } from '@/documents/usual';
import { withUnitName } from '@/vocabulary/quantities';
import { CallDialog, type Called } from '../kit/CallDialog';
import { type CallLine, checkedLines, requireUncalled } from '../kit/callLines';
import { headed, type LineTable, linesBody, orNone, type TipFact } from '../kit/linesBody';
import { hasteFault } from '../kit/urgency';

type CalledLine = DemandLine & CallLine;

const left = ({ residuePlanQuantity }: DemandLine): number => residuePlanQuantity ?? 0;

/** The lines that can still be called, each with its whole remaining quantity. Lines that were delivered completely are left out. */
const openLines = (lines: DemandLine[]): CalledLine[] =>
  lines
    .filter((line) => left(line) > 0)
    .map((line) => {
      const waiting = unit.math.add(line.undeliveredQuantity, line.quantityInDelivery);
      return { ...line, num: String(left(line)), ...(waiting > 0 && { note: `已呼叫未送达${withUnitName(waiting, line.unitName)}` }) };
    });

/** How much was called altogether. */
const calledQuantity = ({ deliveredAchieveQuantity, quantityInDelivery, undeliveredQuantity }: DemandLine): number =>
  unit.math.add(deliveredAchieveQuantity, quantityInDelivery, undeliveredQuantity);

/** The chosen lines that can still be called. Throws if there are none. */
export function callable(chosen: DemandLine[]): CalledLine[] {
  if (!chosen.length) throw '请选择！';
  const open = openLines(chosen);
  if (!open.length) throw '剩余计划量为0，请去补料！';
  return open;
}

const malformed = {
  PRODUCTION_LINE: '数量单位只能输入正整数,非数量单位只能保留4位小数!',
  PROCESSES: '数量单位输入正整数,非数量单位大于零保留4位小数!',
};

/** A call as it is sent. Throws what is wrong with it. */
export function callOf(type: DeliveryTarget, plan: DemandPlan, { lines, haste }: Called<CalledLine>) {
  const checked = checkedLines(lines, { limitOf: left, excess: () => '输入数量不能超过带出数量!', malformed: malformed[type] });
  const fault = hasteFault(haste);
  if (fault) throw fault;
  const { distributionPlanId, manufactureInformationId } = plan;
  return {
    distributionPlanId,
    manufactureInformationId,
    type,
    urgent: haste.urgent?.value,
    requiredArrivalTimeQuantity: Number(haste.minutes?.value),
    adjustmentDTOList: checked.map(({ distributionPlanItemId, productName, materialDetailsId, productId, quantity }) => ({
      distributionPlanItemId,
      productName,
      materialDetailsId,
      productId,
      demandQuantity: quantity,
    })),
  };
}

const callMaterial = (type: DeliveryTarget) =>
  operation({
    ...free,
    title: '要料呼叫',
    isFor: (_plan: DemandPlan, page) => page.isDetail,
    ask: (plan: DemandPlan, page) => {
      const chosenOf = ({ demandPlanItem }: DemandPlan): DemandLine[] => page.chosen(demandPlanItem ?? []);
      // Colleagues may have called everything meanwhile.
      const readLines = async () => openLines(chosenOf(await readNow(plan, page)));
      return dialog(CallDialog<CalledLine>, {
        title: '要料呼叫',
        lines: callable(chosenOf(plan)),
        readLines,
        id: 'distributionPlanItemId',
        haste: {},
      });
    },
    send: (plan, called: Called<CalledLine>, page) => {
      const body = callOf(type, plan, called);
      return prepared(async () => {
        const { demandPlanItem } = await readNow(plan, page);
        requireUncalled(called.lines, demandPlanItem ?? [], 'distributionPlanItemId', calledQuantity);
        return call(lesNon.saveNeedMaterialCall, body);
      });
    },
  });

const shared = {
  lines: ({ demandPlanItem }: DemandPlan) => demandPlanItem,
  name: ({ productName }: DemandLine) => productName,
  unitOf: ({ unitName }: DemandLine) => unitName,
};

/** The table on the details, for each state. */
const tables = (type: DeliveryTarget): Record<PlanState, LineTable<DemandPlan, DemandLine>> => ({
  TO_BE_START: { ...shared, title: type === 'PRODUCTION_LINE' ? '计划量' : '计划需求量', number: (line) => line.planRequirementQuantity },
  CONDUCT: {
    ...shared,
    title: '剩余计划量',
    number: (line) => line.residuePlanQuantity,
    tip: (line) => [
      ['计划需求量', orNone(line.planRequirementQuantity)],
      ['已配送量', orNone(line.deliveredAchieveQuantity)],
      ['待配送量', orNone(line.undeliveredQuantity)],
      ['配送中数量', orNone(line.quantityInDelivery)],
      ['剩余计划量', orNone(line.residuePlanQuantity)],
      // The approved quantity of a request for more material.
      ...(line.replenishmentQuantity ? [['补料量', line.replenishmentQuantity] satisfies TipFact] : []),
    ],
  },
  CLOSED: {
    ...shared,
    title: '已配送量',
    number: (line) => line.deliveredAchieveQuantity,
    tip: (line) => {
      const added: TipFact = ['补料量', orNone(line.replenishmentQuantity)];
      const rest: TipFact = ['剩余量', orNone(line.residuePlanQuantity)];
      return [
        ['计划需求量', orNone(line.planRequirementQuantity)],
        ['已配送量', orNone(line.deliveredAchieveQuantity)],
        ...(type === 'PRODUCTION_LINE' ? [added, rest] : [rest, added]),
      ];
    },
  },
});

/** "高岭土 等3种" */
const summary = (names: (string | undefined)[]): string | undefined =>
  names.length > 1 ? `${names[0] ?? '-'} 等${names.length}种` : names[0];

/** Only in lists: the forms on details are for the ticked material alone, and name it themselves. */
export const material = (lines: { productName?: string }[] = [], { isDetail }: Page): Fact[] =>
  isDetail ? [] : [['物料', summary(lines.map(({ productName }) => productName))]];

const facts = ({ productionLineName, processName, demandPlanItem }: DemandPlan, page: Page): Fact[] => [
  ['生产线', productionLineName],
  ...(processName ? [['工序', processName] satisfies Fact] : []),
  ...material(demandPlanItem, page),
];

/** The search by order and place. */
export const placeSearch = (type: DeliveryTarget): FormField[] => [
  { type: 'input', title: '制令单号', name: 'manufactureSn' },
  { type: 'input', title: '生产线', name: 'productionLineName' },
  ...(type === 'PROCESSES' ? [{ type: 'input', title: '工序', name: 'processName' } satisfies FormField] : []),
];

/** The search by order, place and product. */
export const productSearch = (type: DeliveryTarget) => (): FormField[] => [
  { type: 'input', title: '产品名称', name: 'productName' },
  ...placeSearch(type),
];

/** The material that production needs for its orders, and the calls for it. */
export function demandPlans(type: DeliveryTarget): Kind<DemandPlan> {
  const table = tables(type);
  const inState = (title: string, status: PlanState) =>
    tab<DemandPlan>({
      title,
      value: status,
      list: call(lesNon.listDemandPlanning, { type, status }),
      search: productSearch(type),
      detail: ({ distributionPlanId }) => call(lesNon.getDemandPlanningByPlanId, { distributionPlanId }),
      owner: ({ productName, manufactureSn }) => headed(productName, '制令单号', manufactureSn),
      facts,
      Body: linesBody(table[status]),
      ...(status === 'CONDUCT' && { picksLines: true, operations: [callMaterial(type)] }),
    });
  return {
    title: '需求计划',
    detailTitle: '详情',
    tabs: [inState('待开始', 'TO_BE_START'), inState('进行中', 'CONDUCT'), inState('已结案', 'CLOSED')],
  };
}
