import React from 'react';
import type { MaintenanceOrder, SparePart } from '@/api/records/equipment/spareParts';
import { vodidiProduction } from '@/api/vodidiProduction';
import { QuantityLines } from '@/components/business/QuantityLines';
import { textOf } from '@/components/form/entries';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { type Entered, LinesDialog } from '@/components/form/LinesDialog';
import { choiceField, choices } from '@/components/form/lookup';
import { isSame } from '@/core/trees';
import { unit } from '@/core/unit';
import type { Asked } from '@/documents/ask';
import { enteredName, type WithChosen } from '@/stock/productLabel';
import { quantityFault } from '@/vocabulary/quantities';

export interface PartsHead {
  /** The repair or upkeep for which the parts are needed. */
  repairNo?: Chosen<MaintenanceOrder>;
}

/** A part with its quantity, while it is entered. */
export type PartLine = SparePart & WithChosen & { quantity?: number | string };

interface PartValues {
  part?: Chosen<SparePart>;
  quantity?: Choice;
}

interface Props extends Asked<Entered<PartsHead, PartLine>> {
  title: '新增' | '修改';
  given?: Entered<PartsHead, PartLine>;
}

/** The lines with one more. If the part is listed already, its quantity grows. Throws what is wrong. */
export function addPart(lines: PartLine[], { part, quantity }: PartValues): PartLine[] {
  if (!part?.value) throw '请选择备件';
  const text = textOf(quantity);
  const fault = quantityFault(text, part.unitType, '领用数量');
  if (fault) throw fault;
  const { productId, productName, unitId, unitName, unitType } = part;
  const same = lines.find((line) => isSame(line.productId, productId));
  if (!same) return [...lines, { productId, productName, unitId, unitName, unitType, quantity: Number(text), chosen: part }];
  return lines.map((line) => (line === same ? { ...line, quantity: unit.math.add(line.quantity ?? 0, text) } : line));
}

const orderLabel = ({ comeNo, equipmentName }: MaintenanceOrder): string => unit.getFormatShowName([comeNo, equipmentName]);

/** Asks for spare parts, and for the repair or upkeep that needs them. */
export const PartsDialog = ({ title, given, onSubmit, close }: Props): React.ReactNode => (
  <LinesDialog<PartsHead, PartLine, PartValues>
    title={title}
    head={() => [
      {
        ...choiceField('维保单号', 'repairNo', 'condition', choices(vodidiProduction.partsManagerReceiveOrderPull, orderLabel, 'comeNo')),
        required: true,
      },
    ]}
    // The parts don't depend on the order, which can be chosen later.
    fields={({ begun }) => [
      {
        ...choiceField(
          '备件名称',
          'part',
          'productName',
          choices(vodidiProduction.partsManagerReceiveProductPull, 'productName', 'productId'),
        ),
        isMarked: true,
        empties: ['quantity'],
      },
      {
        type: 'input',
        title: '领用数量',
        name: 'quantity',
        isMarked: true,
        number: 'byScreen',
        attr: { suffix: begun.part?.unitName ?? '' },
      },
    ]}
    add={addPart}
    given={given}
    renderLines={(lines, _remove, replace) => (
      <QuantityLines
        lines={lines}
        show={(line) => ({ productName: enteredName(line) })}
        noun="领用数量"
        unitOf={({ unitName }) => unitName ?? ''}
        faultOf={({ quantity, unitType }) => quantityFault(String(quantity ?? ''), unitType, '领用数量')}
        onChange={replace}
      />
    )}
    refusal="请添加数据"
    onSubmit={onSubmit}
    close={close}
  />
);
