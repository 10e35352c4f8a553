import React from 'react';
import type { DepartmentNode } from '@/api/records/people/departments';
import type { LineDevice, ProductionLine } from '@/api/records/production/lines';
import { vodidiProduction } from '@/api/vodidiProduction';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { LinesDialog } from '@/components/form/LinesDialog';
import { choiceField, choices } from '@/components/form/lookup';
import type { Asked } from '@/documents/ask';
import { addDevice, checkCapacity, type DeviceValues, type EnteredLine, type LineHead, teamsOf, toLineEntry } from './lineEntry';

interface Props extends Asked<EnteredLine> {
  /** The production departments with their teams. */
  tree: DepartmentNode[];
  /** The line that is changed. Its name and its class of goods stay. */
  given?: ProductionLine;
}

const deviceFields = (): FormField<DeviceValues>[] => {
  const names = choices(vodidiProduction.productionLineDeviceNamePull, 'assetsName', 'assetsName');
  const numbers = choices(vodidiProduction.productionLineDevicePull, 'assetsNo', 'assetsNo');
  return [
    { ...choiceField('关联设备', 'deviceName', 'assetsName', names), isMarked: true },
    {
      ...choiceField('编号', 'deviceNum', 'assetsNo', numbers),
      isMarked: true,
      within: { row: 'deviceName', as: 'assetsName', isNeeded: true },
    },
  ];
};

/** Asks for the teams, the capacity and the devices of a production line. */
export function LineDialog({ tree, given, onSubmit, close }: Props): React.ReactNode {
  const made = choices(vodidiProduction.productionLineClassifyPull, 'classifyName', 'classifyId');
  const head = ({ head: held, lines }: EnteredLine): FormField<LineHead>[] => [
    ...(given
      ? []
      : ([
          // The class of goods is locked, since the devices were chosen for it.
          { type: 'input', title: '生产线名称', name: 'prodLineName', required: true, disabled: lines.length > 0, attr: { maxLen: 50 } },
          {
            ...choiceField('生产分类', 'productionClassify', 'classifyName', made),
            required: true,
            disabled: lines.length > 0,
            empties: ['productionCapacity'],
          },
        ] satisfies FormField<LineHead>[])),
    {
      type: 'input',
      title: '产能',
      name: 'productionCapacity',
      isMarked: true,
      number: 'byScreen',
      attr: { suffix: (given ? given.capacityUnit : held.productionClassify?.unitName) ?? '' },
    },
    {
      type: 'cascader',
      title: '部门',
      name: 'department',
      isMarked: true,
      attr: { data: tree as Choice[], changeOnSelect: true },
      propose: ({ department }) => {
        const teams = teamsOf(tree, department, given);
        return teams.length === 1 ? { group: teams } : undefined;
      },
    },
    {
      type: 'select',
      title: '班组',
      name: 'group',
      isMarked: true,
      within: { row: 'department', as: 'department', isNeeded: true },
      attr: { multiple: true, showSearchBar: false, list: teamsOf(tree, held.department, given) },
    },
  ];
  return (
    <LinesDialog<LineHead, LineDevice, DeviceValues>
      title={given ? '修改' : '新增'}
      head={head}
      checkHead={checkCapacity}
      fields={() => deviceFields()}
      add={addDevice}
      titleOf={(index) => `设备${index + 1}`}
      describe={({ deviceName, deviceNum, departmentName }) => [
        { label: '设备名称', value: deviceName ?? '' },
        { label: '编号', value: deviceNum ?? '' },
        { label: '部门', value: departmentName ?? '' },
      ]}
      given={given && toLineEntry(given, tree)}
      refusal="请添加数据"
      onSubmit={onSubmit}
      close={close}
    />
  );
}
