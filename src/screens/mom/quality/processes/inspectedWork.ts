import type { InspectedPieceRecord, InspectionWork } from '@/api/records/mom/processInspections';
import { unit } from '@/core/unit';
import type { Drawing, Fact } from '@/documents/kind';
import { withUnitName } from '@/vocabulary/quantities';
import { orderCaption } from '../../kit/caption';
import type { Cell } from '../../kit/inspection/Items';
import { procedureOf } from '../../kit/rows';
import { deviceOf } from './bodies';

/** The number of the manufacture order. Companies that have another name for it mean the order that it belongs to. */
export const orderNumberOf = ({ manufactureSn, supportingOrderSn }: InspectionWork): string =>
  (orderCaption() === '制令单号' ? manufactureSn : supportingOrderSn || manufactureSn) || '';

export const inspectedAmount = ({ amountOfInspected, amountOfInspection }: InspectionWork): number =>
  amountOfInspected || amountOfInspection || 0;

/** "06-01 08:00 ~ 06-01 16:00". Empty if either time is missing. */
export const shiftText = ({ startWorkTime, endWorkTime }: InspectionWork = {}): string =>
  startWorkTime && endWorkTime ? [startWorkTime, endWorkTime].map((time) => unit.formatDate(time, 'MM-DD HH:mm')).join(' ~ ') : '-';

const given = (label: string, value?: string): Fact[] => (value ? [[label, value]] : []);

/** The card of goods that wait for an inspection. A piece with a number counts as one. */
export const workDrawing: Drawing<InspectionWork> = {
  caption: ({ productName }) => ({ left: productName || '-' }),
  facts: (row) => [
    [orderCaption(), orderNumberOf(row)],
    // One manufacture order may serve several customer orders.
    ...given('订单号', row.orderSn),
    ...given('工序名称', procedureOf(row)),
    ...given('序列号', row.sortNo),
    ...given('工位', deviceOf(row)),
    ['生产线名称', row.prodLineName],
    ...(row.sortNo
      ? []
      : ([
          ['待检量', withUnitName(row.quantityNotInspected ?? 0, row.unitName)],
          ['已检量', withUnitName(inspectedAmount(row), row.unitName)],
        ] as Fact[])),
  ],
};

/** The card of inspected goods, in the list of records. */
export function inspectedCard(row: InspectedPieceRecord): { name: string; list: [left?: Cell, right?: Cell][] } {
  const { equiName, equiNo, procedureName, outputProductName, productName, diameterRangeStr, lengthRangeStr, sortNo } = row;
  const names = [`${equiName ?? ''}${equiNo ?? ''}`, procedureName, outputProductName].filter(Boolean);
  return {
    name: [...new Set(names)].join(' '),
    list: [
      [
        { label: orderCaption(), value: orderNumberOf(row) },
        { label: '待检量', value: withUnitName(row.quantityNotInspected || 0, row.unitName) },
      ],
      [
        { label: '订单号', value: row.orderSn },
        { label: '已检量', value: withUnitName(inspectedAmount(row), row.unitName) },
      ],
      [{ label: '产品名称', value: [productName, diameterRangeStr, lengthRangeStr].filter(Boolean).join('\n') }],
      [{ label: '生产线名称', value: row.prodLineName }, { value: sortNo }],
    ],
  };
}
