import React from 'react';
import { lesNon } from '@/api/lesNon';
import type { DeliveryTarget } from '@/api/records/les/plans';
import type { ReplenishRequest, RequestedMaterial } from '@/api/records/les/requests';
import type { FormField } from '@/components/form/formField';
import { type Entered, LinesDialog } from '@/components/form/LinesDialog';
import { LinesTable } from '@/components/form/LinesTable';
import { choiceField, choices } from '@/components/form/lookup';
import type { Asked } from '@/documents/ask';
import { shownQuantity } from '@/vocabulary/quantities';
import { hasteFields } from '../kit/urgency';
import { addMaterial, enteredOf, type MaterialForm, type RequestHead } from './requestEntry';

interface Props extends Asked<Entered<RequestHead, RequestedMaterial>> {
  type: DeliveryTarget;
  /** The request that is changed. */
  request?: ReplenishRequest;
}

/** The rows about the order that needs material. They are locked once there is material, as another order needs other material. */
function headFields(type: DeliveryTarget, isSettled: boolean): FormField<RequestHead>[] {
  const more = () => ({ type });
  const lines = choices(lesNon.listReplenishProductionLine, 'productionLineName', 'productionLineId', more);
  const processes = choices(lesNon.listReplenishProcess, 'processName', 'processId', more);
  const orders = choices(lesNon.listReplenishManufactureSn, 'manufactureSn', 'manufactureSn', more);
  const withinLine = { row: 'line', as: 'productionLineId', isNeeded: true };
  const withinProcess = { row: 'process', as: 'processId', isNeeded: true };
  const settled = { required: true, disabled: isSettled };
  return [
    { ...choiceField('生产线', 'line', 'productionLineName', lines), ...settled },
    ...(type === 'PROCESSES' ? [{ ...choiceField('工序', 'process', 'processName', processes), ...settled, within: withinLine }] : []),
    {
      ...choiceField('制令单号', 'order', 'manufactureSn', orders),
      ...settled,
      within: type === 'PROCESSES' ? [withinLine, withinProcess] : withinLine,
    },
    ...hasteFields,
  ];
}

function materialFields(type: DeliveryTarget, { order }: RequestHead, begun: MaterialForm): FormField<MaterialForm>[] {
  const materials = choices(lesNon.listReplenishMaterialName, 'materialName', 'materialId', { type, manufactureSn: order?.value });
  return [
    {
      ...choiceField('物料', 'material', 'materialName', materials, { placeholder: order?.value ? '请选择' : '请先选择制令单号' }),
      required: true,
      disabled: !order?.value,
      empties: ['quantity'],
    },
    {
      type: 'input',
      title: '数量',
      name: 'quantity',
      required: true,
      number: 'byScreen',
      attr: { placeholder: '请填写', suffix: begun.material?.unitName ?? '' },
    },
  ];
}

/** Asks for material that a line or a process needs beyond its plan. */
export const RequestDialog = ({ type, request, onSubmit, close }: Props): React.ReactNode => {
  const [given] = React.useState(() => request && enteredOf(request));
  return (
    <LinesDialog<RequestHead, RequestedMaterial, MaterialForm>
      title={request ? '修改' : '新增'}
      head={({ lines }) => headFields(type, lines.length > 0)}
      decisive={['line', 'process', 'order']}
      fields={({ head, begun }) => materialFields(type, head, begun)}
      add={addMaterial}
      given={given}
      renderLines={(lines, remove) => (
        <LinesTable
          columns={[
            { name: '物料信息', key: 'materialName' },
            { name: '接单量', width: 120, render: ({ row }) => shownQuantity(row.replenishQuantity, row.unitName) },
          ]}
          lines={lines}
          onRemove={remove}
        />
      )}
      onSubmit={onSubmit}
      close={close}
    />
  );
};
