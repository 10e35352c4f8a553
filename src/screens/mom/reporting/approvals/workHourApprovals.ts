import { isNo } from '@/core/flags';
import { type Call, call } from '@/api/endpoint';
import { momProduction } from '@/api/momProduction';
import type { HourApproval } from '@/api/records/mom/hourApprovals';
import type { PageAnswer } from '@/components/list/readPage';
import { unit } from '@/core/unit';
import { approval } from '@/documents/ask';
import { type Kind, noDetail, tab } from '@/documents/kind';
import { operation } from '@/documents/operation';
import { timeUnitName } from '@/vocabulary/manufacturing';
import { withUnitName } from '@/vocabulary/quantities';
import { orderCaption } from '../../kit/caption';
import { hoursVerdict } from '../../kit/procedureFacts';
import { lineNameOf, procedureOf } from '../../kit/rows';
import { lineSearch } from '../../kit/search';
import { reportList } from '../lists/reportTabs';

const approve = operation({
  point: '查询',
  needed: 'never',
  title: '审批',
  isVerdict: true,
  allows: ({ isAudit }: HourApproval) => !isNo(isAudit),
  ask: () => approval(),
  send: ({ id }, { result, remark }) => call(momProduction.approveProcessHours, { id, approvalResult: result, approvalRemark: remark }),
});

const inState = (value: 'Wait_Audit' | 'Already_Audit', list: Call<PageAnswer<HourApproval>>) =>
  tab<HourApproval>({
    value,
    list,
    detail: noDetail,
    search: lineSearch,
    ...(value === 'Wait_Audit' ? { title: '待审批', operations: [approve] } : { title: '已审批' }),
    total: (count) => `共有${count}条信息`,
    owner: ({ staffName, departmentName, operateDate }) => ({
      person: { staffName: staffName ?? '-', departmentName: departmentName ?? '', date: unit.formatDate(operateDate, 'YYYY-MM-DD') },
    }),
    facts: (row) => [
      [orderCaption(), row.manufactureSn],
      ['产品名称', row.productName],
      ['工序名称', procedureOf(row)],
      ['生产线名称', lineNameOf(row)],
      ['额定工时', withUnitName(row.workingHours, timeUnitName(row.timeUnit))],
      ['报工工时', withUnitName(row.reportWorkTime, timeUnitName(row.timeUnit))],
      ...hoursVerdict(row),
    ],
  });

/** The approvals of reported hours. `approvelState` is the server's spelling. */
const reportedHours: Kind<HourApproval> = {
  ...reportList,
  title: '工序工时审批',
  subject: { value: 'hours' },
  tabs: [
    inState('Wait_Audit', call(momProduction.queryListByProdProcessHourApproval, { approvelState: 'Wait_Audit' })),
    inState('Already_Audit', call(momProduction.queryListByProdProcessHourApproval, { approvelState: 'Already_Audit' })),
  ],
};

/** The approvals of the hours that procedures are planned to take. */
const plannedHours: Kind<HourApproval> = {
  ...reportList,
  title: '工序审批',
  subject: { value: 'procedures' },
  tabs: [
    inState('Wait_Audit', call(momProduction.queryListProc, { approveState: 'WAIT_APPROVAL' })),
    inState('Already_Audit', call(momProduction.queryListProc, { approveState: 'APPROVED' })),
  ],
};

/** The two lists of approvals. The header switches between them. */
export const workHourApprovals = [reportedHours, plannedHours];
