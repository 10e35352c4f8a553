import { call } from '@/api/endpoint';
import { momProduction } from '@/api/momProduction';
import type { LineFault } from '@/api/records/mom/lineShifts';
import type { FormField } from '@/components/form/formField';
import { unit } from '@/core/unit';
import { type Kind, noDetail, tab } from '@/documents/kind';
import { lineSearch } from '../../kit/search';

const faultLevels: Record<string, string | undefined> = { General: '一般', IMPORTANT: '重要', Urgent: '非常重要' };

const faultSearch = (): FormField[] => [
  ...lineSearch(),
  {
    type: 'picker',
    title: '故障等级',
    name: 'faultType',
    attr: { items: Object.entries(faultLevels).map(([value, label]) => ({ label, value })) },
  },
];

/** What has gone wrong on the lines, and how bad it is. */
export const faults: Kind<LineFault> = {
  title: '产线故障',
  tabs: [
    tab<LineFault>({
      title: '产线故障',
      detail: noDetail,
      search: faultSearch,
      list: call(momProduction.getProdLineFaultPage, {}),
      caption: ({ prodLineName, createDate }) => ({ left: prodLineName || '-', right: unit.formatDate(createDate, 'YYYY.MM.DD HH:mm') }),
      facts: (fault) => [
        ['设备名称', fault.deviceName],
        ['故障等级', faultLevels[fault.faultType ?? '']],
        ['故障描述', fault.faultDesc],
        ['上报人', fault.staffName],
      ],
    }),
  ],
};
