/*
 * Shows the dialog in which a requisition is created or changed: one order number at the head, and
 * under it product lines with their planned quantities. An entered product passes through
 * `addMaterial`, which appends it or raises the quantity of the line that already has it, while
 * `changeQuantity` edits a listed line in place. Both throw a text on faulty input. Head and lines
 * leave through `onSubmit`, so saving is up to the caller.
 */
import React from 'react';
import type { MaterialLine, MaterialRequisition } from '@/api/records/administration/upkeep';
import { vodidiControl } from '@/api/vodidiControl';
import { QuantityLines } from '@/components/business/QuantityLines';
import { knownText } from '@/components/form/entries';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { type Entered, LinesDialog } from '@/components/form/LinesDialog';
import { choiceField, choices } from '@/components/form/lookup';
import { getDistinctProductName } from '@/core/productTexts';
import type { Asked } from '@/documents/ask';
import { addMaterial, changeQuantity, type MaterialForm, shownMaterial } from './materialLines';

export interface SourceForm {
  /**
   * `entryOf` in materials.ts sends the label of this choice, not its value.
   */
  comeNo?: Choice;
}

interface Props extends Asked<Entered<SourceForm, MaterialLine>> {
  /** The requisition that is changed. The work for which it is made stays. */
  requisition?: MaterialRequisition;
}

/** Asks for material for work on a building. */
export function MaterialsDialog({ requisition, onSubmit, close }: Props): React.ReactNode {
  // The voucher number serves as both the text and the value of a choice.
  const works = choices(vodidiControl.receiveComeNoList, 'voucherNo', 'voucherNo');
  const products = choices(vodidiControl.receiveGoodsList, getDistinctProductName, 'productId');

  // Depends on what is entered so far, because the unit behind the quantity follows the chosen
  // product. Another product empties `planNum`, since the old number was meant in the old
  // product's unit.
  const fields = ({ product }: Partial<MaterialForm>): FormField<MaterialForm>[] => [
    {
      ...choiceField('货品信息', 'product', 'productName', products, { placeholder: '请选择货品信息', showSearchBar: true }),
      required: true,
      empties: ['planNum'],
    },
    {
      type: 'input',
      title: '数量',
      name: 'planNum',
      required: true,
      number: 'byScreen',
      attr: { placeholder: '请填写', suffix: product?.baseUnitName ?? '' },
    },
  ];

  // The order number is locked for an existing requisition, and for a new one as soon as a line is
  // listed, so the lines can't end up under another order. `quantity` and `quantityLabel` are
  // blanked because `QuantityLines` already shows the planned quantity as an editable text.
  return (
    <LinesDialog<SourceForm, MaterialLine, MaterialForm>
      title={requisition ? '修改' : '新增'}
      head={({ lines }) => [
        {
          ...choiceField('维保单号', 'comeNo', 'comeNo', works, { placeholder: '请选择维保单号', showSearchBar: true }),
          required: true,
          disabled: Boolean(requisition) || lines.length > 0,
        },
      ]}
      fields={({ begun }) => fields(begun)}
      add={addMaterial}
      given={requisition && { head: { comeNo: knownText(requisition.receiveInfo?.comeNo) }, lines: requisition.goodsList ?? [] }}
      renderLines={(lines, _remove, replace) => (
        <QuantityLines<MaterialLine>
          lines={lines}
          show={(line) => ({ ...shownMaterial(line, 'WAIT_SUBMIT'), quantity: undefined, quantityLabel: undefined })}
          noun="计划量"
          unitOf={({ unitName }) => unitName ?? ''}
          textOf={({ planNum }) => String(planNum ?? '')}
          enter={changeQuantity}
          onChange={replace}
        />
      )}
      refusal="请先添加数据货品信息"
      onSubmit={onSubmit}
      close={close}
    />
  );
}
