import { momProduction } from '@/api/momProduction';
import type { ScheduledItem } from '@/api/records/mom/lineShifts';
import type { LineTeam } from '@/api/records/mom/rework';
import type { Chosen, FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { choiceField, choices } from '@/components/form/lookup';
import { unit } from '@/core/unit';
import { lineField } from '../../kit/search';

export interface DispatchForm {
  line?: Choice;
  manufacture?: Chosen<{ manufactureSn: string }>;
  order?: Choice;
  product?: Chosen<ScheduledItem>;
  /** The line that takes over the production, and the team of that line. */
  target?: Choice;
  team?: Chosen<LineTeam>;
}

const today = (): string => unit.formatDate(Date.now(), 'YYYY-MM-DD');

/** The rows of a dispatch. Each offers what fits the rows above it, or tells which row comes first. */
export function dispatchFields(held: Partial<DispatchForm>): FormField<DispatchForm>[] {
  const { line, manufacture, order, product, target } = held;
  const prodLineId: string | undefined = line?.value;
  const manufactureSn = manufacture?.manufactureSn;
  const orderSn: string | undefined = order?.value;
  const prodLineSchedulingId = product?.prodLineSchedulingId;
  const noLine = prodLineId ? undefined : '请先选择生产线名称';
  const noManufacture = manufactureSn ? undefined : '请先选择制令单号';
  const noOrder = orderSn ? undefined : '请先选择订单号';
  const once = { showSearchBar: false };
  const rows: FormField<DispatchForm>[] = [
    lineField('生产线名称', 'line'),
    {
      ...choiceField(
        '制令单号',
        'manufacture',
        'manufactureSn',
        choices(momProduction.getAppProdLineSchedulingNew, 'manufactureSn', 'manufactureId', { prodLineId, jobDate: today() }),
        { refusal: () => noLine },
      ),
      within: { row: 'line', as: 'prodLineId' },
    },
    {
      ...choiceField(
        '订单号',
        'order',
        'orderSn',
        choices(momProduction.getAppProdLineSchedulingByZl, 'orderSn', 'orderSn', { manufactureSn }),
        { ...once, refusal: () => noManufacture },
      ),
      within: { row: 'manufacture', as: 'manufactureSn' },
    },
    {
      ...choiceField(
        '产品名称',
        'product',
        'productName',
        choices(momProduction.getProductList, 'productName', 'productId', { prodLineId, manufactureSn, orderSn }),
        { ...once, refusal: () => noLine ?? noManufacture ?? noOrder },
      ),
      within: { row: 'order', as: 'orderSn' },
    },
    {
      ...choiceField(
        '调度至生产线名称',
        'target',
        'prodLineName',
        choices(momProduction.getSameDayProdLineLineschedulingId, 'prodLineName', 'prodLineId', { prodLineSchedulingId }),
        { ...once, refusal: () => (prodLineSchedulingId ? undefined : '请先选择产品名称'), emptyText: '当日没有其他生产线可以生产该产品' },
      ),
      within: { row: 'product', as: 'productId' },
    },
    {
      ...choiceField(
        '班组',
        'team',
        'groupName',
        choices(momProduction.getSameDayGroupIdAdnScheduingId, 'groupName', 'groupId', {
          prodLineSchedulingId,
          prodLineId: target?.value,
          orderDate: today(),
        }),
        { ...once, refusal: () => (target?.value && prodLineSchedulingId ? undefined : '请先选择调度至生产线名称') },
      ),
      within: { row: 'target', as: 'prodLineId' },
    },
  ];
  return rows.map((row) => ({ ...row, required: true }));
}
