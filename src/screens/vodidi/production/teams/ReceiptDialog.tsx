import React from 'react';
import { call } from '@/api/endpoint';
import type { ReceivedMaterial, TeamReceipt } from '@/api/records/production/teams';
import { vodidiHuman } from '@/api/vodidiHuman';
import { vodidiProduction } from '@/api/vodidiProduction';
import { QuantityLines } from '@/components/business/QuantityLines';
import { departmentTreeField } from '@/components/business/staffFields';
import { LinesDialog } from '@/components/form/LinesDialog';
import { choiceField, choices } from '@/components/form/lookup';
import { getUnitName } from '@/core/productTexts';
import type { Asked } from '@/documents/ask';
import { enteredGoods, labelOf } from '../rework/workGoods';
import { addMaterial, faultOf, type MaterialEntry, type ReceiptEntry, type Receiver, toEntry } from './receipt';

interface Props extends Asked<ReceiptEntry> {
  /** The receipt that is changed. */
  receipt?: TeamReceipt;
}

const teams = call(vodidiHuman.selectDepartmentListByType, { departmentPropertyEnum: 'product' });

/** Asks for the production lines and the team that get auxiliary materials, and for the quantities of a shift. */
export function ReceiptDialog({ receipt, onSubmit, close }: Props): React.ReactNode {
  const productionLines = choices(vodidiProduction.receiveLinePull, 'productionLineName', 'productionLineId');
  const materials = choices(vodidiProduction.receiveProductPull, labelOf, 'productId');
  const team = { ...departmentTreeField('领用班组', 'department', teams), required: false, isMarked: true };
  return (
    <LinesDialog<Receiver, ReceivedMaterial, MaterialEntry>
      title={receipt ? '修改' : '新增'}
      // Lines and team are locked, since the materials were entered for them.
      head={({ head: { sourceNum, department }, lines }) => [
        {
          ...choiceField('领用产线', 'sourceNum', 'productionLineName', productionLines, { multiple: true }),
          required: true,
          disabled: lines.length > 0 && Boolean(sourceNum),
          empties: ['department'],
        },
        { ...team, disabled: lines.length > 0 && Boolean(department), attr: { ...team.attr, changeOnSelect: false } },
      ]}
      decisive={['sourceNum']}
      fields={({ begun: { product } }) => [
        { ...choiceField('辅料信息', 'product', 'productName', materials), isMarked: true, empties: ['planNum'] },
        {
          type: 'input',
          title: '班次用量',
          name: 'planNum',
          isMarked: true,
          number: 'byScreen',
          attr: { placeholder: '请填写', suffix: getUnitName(product) || '单位' },
        },
      ]}
      add={addMaterial}
      given={receipt && toEntry(receipt)}
      renderLines={(lines, _remove, replace) => (
        <QuantityLines<ReceivedMaterial>
          lines={lines}
          show={enteredGoods}
          noun="班次用量"
          unitOf={getUnitName}
          faultOf={faultOf}
          onChange={replace}
        />
      )}
      onSubmit={onSubmit}
      close={close}
    />
  );
}
