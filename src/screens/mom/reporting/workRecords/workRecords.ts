import { isYes } from '@/core/flags';
import { call } from '@/api/endpoint';
import { momProduction } from '@/api/momProduction';
import type { WorkRecord, WorkRecordState } from '@/api/records/mom/workRecords';
import { unit } from '@/core/unit';
import { dialog } from '@/documents/ask';
import { type Kind, noDetail, tab } from '@/documents/kind';
import { type Operation, operation, type Page } from '@/documents/operation';
import { reportList } from '../lists/reportTabs';
import { replacement, type ShownRecord, storedRecord } from './recordFields';
import { type RecordAnswer, type RecordMode, WorkRecordDialog } from './WorkRecordDialog';

/** The settings by which a menu entry selects its kind of records. */
export interface RecordSettings {
  menuName?: string;
  /** The title of the button, such as "记事". */
  buttonName?: string;
  reportName?: string;
}

const isRejected = ({ taskStatus }: WorkRecord): boolean => taskStatus === 'REJECTED';

const stored = async ({ id }: WorkRecord, page: Page): Promise<ShownRecord> =>
  storedRecord(await page.read(call(momProduction.toView, { id })));

async function template({ reportName, reportId }: WorkRecord, page: Page): Promise<ShownRecord> {
  const { fieldDtoList, ...component } = (await page.read(call(momProduction.remember, { reportName, reportId }))) ?? {};
  return { fields: fieldDtoList ?? [], component };
}

/** Notes about the work in production, which somebody else reviews. One screen serves every kind of record. */
export function workRecords({ menuName = '作业记录', buttonName = '', reportName }: RecordSettings): Kind<WorkRecord> {
  const hasComponent = reportName === replacement;

  const opening = (title: string, mode: RecordMode, more: Partial<Operation<WorkRecord, RecordAnswer>> = {}) =>
    operation<WorkRecord, RecordAnswer>({
      point: '查询',
      needed: 'never',
      title,
      type: 'white',
      ask: async (row, page) => {
        const record = await (mode === 'write' ? template : stored)(row, page);
        return dialog(WorkRecordDialog, { title, mode, row, record, hasComponent, page });
      },
      send: ({ id }, answer) => {
        if (answer === 'reviewed') return call(momProduction.review, { id });
        return answer === 'rejected' ? call(momProduction.rejectRecord, { id }) : call(momProduction.submit, answer);
      },
      ...more,
    });

  const write = opening(buttonName, 'write', { allows: ({ flag }) => isYes(flag) });
  const correct = opening('修改', 'correct', { isFor: isRejected, allows: ({ statusEnum }) => statusEnum !== 'UN_ABLE' });
  const view = opening('查看', 'view', { changesNothing: true, isFor: (row) => !isRejected(row) });
  const review = opening('检阅', 'review', { allows: (row) => isYes(row.flag) && !isRejected(row) });

  const inState = (title: string, taskStatus: WorkRecordState, operations: Operation<WorkRecord>[]) =>
    tab<WorkRecord>({
      title,
      value: taskStatus,
      detail: noDetail,
      operations,
      list: call(momProduction.workRecordPage, { taskStatus, reportName }),
      owner: ({ staffName, departmentName, operateDate }) => ({
        person: { staffName: staffName ?? '-', departmentName: departmentName ?? '', date: unit.formatDate(operateDate, 'YYYY-MM-DD') },
      }),
      facts: ({ productName, sortNo, procedureName }) => [
        ['产品信息', productName],
        ['产品序列号', sortNo],
        ['工序名称', procedureName],
      ],
    });

  return {
    title: menuName,
    paging: reportList.paging,
    tabs: [
      inState('作业中', 'WAIT_INSPECT', [write]),
      inState(`已${buttonName}`, 'WAIT_REVIEW', [correct, view, review]),
      inState('已检阅', 'ALREADY_REVIEW', [correct, view]),
    ],
  };
}
