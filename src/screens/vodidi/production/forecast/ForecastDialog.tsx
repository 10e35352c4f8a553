import React from 'react';
import type { Forecast, ForecastPart } from '@/api/records/production/forecasts';
import { vodidiMrp } from '@/api/vodidiMrp';
import { textOf } from '@/components/form/entries';
import type { FormField } from '@/components/form/formField';
import { LinesDialog } from '@/components/form/LinesDialog';
import { choiceField, choices } from '@/components/form/lookup';
import type { Asked } from '@/documents/ask';
import { addPart, checkQuantity, forecastBody, type ForecastHead, type PartValues, scheduledOf } from './forecastParts';
import { PartTable } from './PartTable';

interface Props extends Asked<ReturnType<typeof forecastBody>> {
  /** The forecast that is changed. */
  forecast?: Forecast;
}

const headOf = ({ productId, productName, unitName, unitType, number }: Forecast) => ({
  product: { label: productName ?? '', value: productId, unitName, unitType },
  quantity: String(number ?? ''),
});

/** Asks how much of a product will be sold, and which common parts are needed for it. */
export function ForecastDialog({ forecast, onSubmit, close }: Props): React.ReactNode {
  const head = ({ head: { product }, lines }: { head: ForecastHead; lines: ForecastPart[] }): FormField<ForecastHead>[] => {
    const disabled = lines.length > 0;
    const products = choices(vodidiMrp.querySaveProduct, 'productName', 'productId');
    return [
      { ...choiceField('产品信息', 'product', 'staffName', products), required: true, disabled, empties: ['quantity'] },
      {
        type: 'input',
        title: '数量',
        name: 'quantity',
        required: true,
        disabled,
        number: 'byScreen',
        attr: { suffix: product?.unitName ?? '' },
      },
    ];
  };
  const fields = ({ head: { product, quantity }, begun }: { head: ForecastHead; begun: PartValues }): FormField<any>[] => {
    const { semiProduct } = begun;
    const parts = choices(vodidiMrp.querySaveSemiProduct, 'semiProductName', 'semiProductId', { productId: product?.value });
    const refusal = (): string | undefined => (product?.value ? undefined : '请先选择产品信息');
    const scheduled = semiProduct?.value ? `${scheduledOf(semiProduct, textOf(quantity))}${semiProduct.dosageUnit ?? ''}` : '';
    return [
      { ...choiceField('通用件', 'semiProduct', 'staffName', parts, { refusal, emptyText: '该产品没有通用件' }), required: true },
      // The quantity follows from the other rows.
      { type: 'text', title: '排产量', name: 'number', value: scheduled, disabled: true },
    ];
  };
  return (
    <LinesDialog<ForecastHead, ForecastPart, PartValues>
      title={forecast ? '修改' : '新增'}
      head={head}
      decisive={['product']}
      checkHead={checkQuantity}
      fields={fields}
      add={addPart}
      renderLines={(parts, remove) => <PartTable parts={parts} onRemove={remove} />}
      given={forecast && { head: headOf(forecast), lines: forecast.items ?? [] }}
      refusal="请先添加通用件"
      onSubmit={({ head: product, lines }) => onSubmit(forecastBody(product, lines))}
      close={close}
    />
  );
}
