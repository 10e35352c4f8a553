import { dateText } from '@/core/unit/dates';
import { call } from '@/api/endpoint';
import type { LineJob, LineJobState } from '@/api/records/production/lines';
import { vodidiHuman } from '@/api/vodidiHuman';
import { vodidiProduction } from '@/api/vodidiProduction';
import { departmentField } from '@/components/business/staffFields';
import type { FormField } from '@/components/form/formField';
import { choices, select } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { dialog } from '@/documents/ask';
import { type Kind, noDetail, tab } from '@/documents/kind';
import { operation } from '@/documents/operation';
import { shownQuantity } from '@/vocabulary/quantities';
import { AlarmList } from './AlarmList';

const makers = call(vodidiHuman.selectDepartmentNameListByOrganizationStructure, { departmentPropertyEnum: 'product' });

/** Shows the alarms of a line. Nothing is sent. */
const alarms = operation({
  point: '查询',
  needed: 'never',
  title: '报警信息',
  changesNothing: true,
  ask: ({ productionLineId }: LineJob, { read }) =>
    dialog(AlarmList, { load: () => read(call(vodidiProduction.productionLineAlarmList, { productionLineId })) }),
});

const search = (state: LineJobState) => (): FormField[] => {
  const lines = choices(vodidiProduction.getProductionLineList, 'productionLineName', 'productionLineId', { jobStatusEnum: state });
  const field = select('生产线名称', 'prodLine', 'productionLineName', lines);
  return [field, departmentField('部门', 'department', makers), periodField];
};

const inState = (title: string, state: LineJobState) =>
  tab<LineJob>({
    title,
    value: state,
    list: call(vodidiProduction.productionLineJobPage, { jobStatusEnum: state }),
    detail: noDetail,
    search: search(state),
    searchNames: { prodLine: 'productionLineId', department: 'departmentId' },
    facts: (job) => [
      ['生产线', job.productionLineName],
      ['制令单号', job.manufactureSn],
      ['班组', job.groupName],
      ['班次', job.schedulingName],
      ['作业时间', [job.startWorkTime, job.endWorkTime].map(dateText).filter(Boolean).join(' ~ ')],
      ...(job.items ?? []).map(({ productName, scheduleQuantity, productionQuantity, unitName }): [string, string] => [
        productName ?? '',
        state === 'WAIT_START'
          ? shownQuantity(scheduleQuantity, unitName)
          : `${shownQuantity(productionQuantity)} / ${shownQuantity(scheduleQuantity, unitName)}`,
      ]),
    ],
    operations: state === 'UNDER_WAY' ? [alarms] : [],
  });

/** The work on the production lines, with the teams. */
export const lineJobs: Kind<LineJob> = {
  title: '产线作业',
  tabs: [inState('待作业', 'WAIT_START'), inState('作业中', 'UNDER_WAY'), inState('已完成', 'FINISHED')],
};
