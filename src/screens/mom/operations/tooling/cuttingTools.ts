import { call } from '@/api/endpoint';
import { momTooling } from '@/api/momTooling';
import type { DueTool, ToolReplacement } from '@/api/records/mom/cuttingTools';
import { choiceField, choices } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { switchPoints } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import type { DateValue } from '@/core/unit/dates';
import { type Fact, type Kind, noDetail, tab } from '@/documents/kind';
import { operation } from '@/documents/operation';
import { companyOwner } from '@/documents/owners';
import { staffLabel } from '@/vocabulary/staff';

const time = (date: DateValue): string => unit.formatDate(date, 'YYYY-MM-DD HH:mm') || '--';

const deviceFact = ({ equipmentName, equipmentNo }: DueTool): Fact => ['设备名称', [equipmentName, equipmentNo].filter(Boolean).join(' ')];
const shiftFact = ({ startWorkTime, endWorkTime }: DueTool): Fact => ['班次', `${time(startWorkTime)}~${time(endWorkTime)}`];
const minutesFact = ({ useTime }: DueTool): Fact => ['使用时长', `${useTime || 0}分钟`];

/** The field for the names of the tools that a list holds. */
const toolSearch = (load: typeof momTooling.waitReplaceCuttingToolPull) =>
  choiceField('刀具名称', 'toolingName', 'toolingName', choices(load, 'toolingName', 'toolingName'));

const replace = operation({
  point: switchPoints,
  needed: 'never',
  title: '更换',
  type: 'white',
  wait: '正在加载中...',
  done: '更换成功',
  ask: '您确认已更换该刀具吗?',
  isFor: ({ id }: DueTool) => Boolean(id),
  send: ({ id }) => call(momTooling.cuttingToolReplace, { prodCuttingToolReplaceId: id! }),
});

const view = (value: string) =>
  ({
    subject: { value },
    // A tool must not be replaced by an outdated list.
    paging: { pageSize: 10, dropsRows: true },
  }) as const;
const total = (count: number): string => `共有${count}条数据`;

/** Cutting tools at work. */
export const dueTools: Kind<DueTool> = {
  ...view('0'),
  title: '刀具更换',
  tabs: [
    tab<DueTool>({
      title: '刀具更换',
      detail: noDetail,
      total,
      list: call(momTooling.waitReplacePageList, {}),
      search: () => [toolSearch(momTooling.waitReplaceCuttingToolPull)],
      owner: ({ toolingName }) => companyOwner(toolingName, undefined),
      facts: (tool) => [
        deviceFact(tool),
        shiftFact(tool),
        ['上次更换时间', time(tool.lastReplaceTime)],
        minutesFact(tool),
        ['产量', `${tool.yield || 0} ${tool.unitName ?? ''}`],
      ],
      operations: [replace],
    }),
  ],
};

export const toolReplacements: Kind<ToolReplacement> = {
  ...view('1'),
  title: '更换记录',
  tabs: [
    tab<ToolReplacement>({
      title: '更换记录',
      detail: noDetail,
      total,
      list: call(momTooling.replacedLogPageList, {}),
      search: () => [toolSearch(momTooling.replacedLogCuttingToolPull), periodField],
      caption: ({ toolingName }) => ({ left: toolingName || '-' }),
      facts: (tool) => [
        deviceFact(tool),
        ['操作员姓名', staffLabel(tool)],
        shiftFact(tool),
        ['更换时间', time(tool.replaceTime)],
        minutesFact(tool),
        ['产量', tool.yield || 0],
      ],
    }),
  ],
};
