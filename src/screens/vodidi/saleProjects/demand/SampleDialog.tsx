import React from 'react';
import { QuantityLines } from '@/components/business/QuantityLines';
import { KtProductListBottomQuantity } from '@/components/card/KtProductListBottom';
import { textOf } from '@/components/form/entries';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { type Entered, LinesDialog } from '@/components/form/LinesDialog';
import { getBaseUnitName } from '@/core/productTexts';
import { unit } from '@/core/unit';
import type { Asked } from '@/documents/ask';
import { buyerPicker, productPicker } from '@/orders/tradeFields';
import { addSample, attributeId, enteredIn, lineFault, type SampleForm, type SampleLine, type Samples, shownSample } from './sampleLines';

interface Props extends Asked<Samples> {
  /** The application that is changed. Its customer stays as long as it has a product. */
  given?: Samples;
}

interface Head extends Pick<Samples, 'customer'> {
  comments?: Choice;
}

const commentFields: FormField<Head>[] = [{ type: 'input', title: '备注', name: 'comments', attr: { numberOfLines: 3, maxLen: 100 } }];

/** Asks which products a customer gets as samples. */
export function SampleDialog({ given, onSubmit, close }: Props): React.ReactNode {
  const customerFields = ({ lines }: Entered<Head, SampleLine>): FormField<Head>[] => {
    const disabled = Boolean(given?.customer) && lines.length > 0;
    return [{ type: 'select', title: '客户名称', name: 'customer', required: true, disabled, attr: buyerPicker() }];
  };

  const lineFields = ({ head, begun }: Entered<Head, SampleLine> & { begun: SampleForm }): FormField<SampleForm>[] => {
    const isReady = Boolean(head.customer?.value);
    const placeholder = isReady ? '请选择样品名称' : '请先选择客户名称';
    return [
      {
        type: 'select',
        title: '样品名称',
        name: 'product',
        required: true,
        disabled: !isReady,
        attr: { ...productPicker(undefined, attributeId), placeholder },
        empties: ['orderNum'],
      },
      { type: 'input', title: '数量', name: 'orderNum', required: true, number: 'byScreen', attr: { suffix: enteredIn(begun.product) } },
    ];
  };

  const renderLines = (lines: SampleLine[], _remove: unknown, change: (lines: SampleLine[]) => void): React.ReactNode => {
    if (!lines.length) return null;
    const total = unit.math.add(...lines.map(({ quantity }) => quantity));
    return (
      <>
        <QuantityLines lines={lines} show={shownSample} unitOf={getBaseUnitName} faultOf={lineFault} onChange={change} />
        <KtProductListBottomQuantity totalQuantity={unit.currency(total, { prefix: '' })} />
      </>
    );
  };

  return (
    <LinesDialog<Head, SampleLine, SampleForm>
      title={given ? '修改' : '新增'}
      given={given && { head: { customer: given.customer, comments: given.comments }, lines: given.lines }}
      head={customerFields}
      foot={commentFields}
      fields={lineFields}
      add={addSample}
      renderLines={renderLines}
      onSubmit={({ head: { customer, comments }, lines }) => onSubmit({ customer, lines, comments: textOf(comments) })}
      close={close}
    />
  );
}
