/*
 * Derives approval rows for working hours from reports and procedures at each call, and applies
 * decisions to them. A decision on reported hours is written into the report, while one on planned
 * hours goes into a map that is merged in at the next read. Both kinds share one row shape and one
 * decision function, which tells them apart by whether a report has the id. On loading, one
 * decision of each kind is made as a start.
 */
import { dateText } from '@/core/unit/dates';
import type { HourApproval, HourVerdict } from '@/api/records/mom/hourApprovals';
import type { LineProcedureRow } from '@/api/records/mom/lineProcedures';
import { math } from '@/core/unit/money';
import { approver, askedBy, decide, isAsked, requireAsked } from '../approvals';
import { byThen } from '../dates';
import { procedures, reports } from './production';
import { countTasks } from './tasks';
import { refuse } from '../record';
import { departmentAt } from '../staff';

/** Working hours that need an approval: reported ones, and planned ones of procedures. */

export interface StoredHours extends HourApproval {
  id: string;
  row: LineProcedureRow;
  createUser: string;
}

/** The decisions on planned hours. Those on reported hours are saved in the reports. */
const plannedVerdicts = new Map<string, Pick<HourApproval, 'approvalResult' | 'approvalRemark'>>();

function hoursOf(id: string, row: LineProcedureRow, createUser: string): StoredHours {
  const { staffName, operateDate, manufactureSn, productName, procedureName, procedureNo } = row;
  const { productionLineName, workingHours, reportWorkTime, timeUnit, approvalResult, approvalRemark } = row;
  return {
    id,
    row,
    createUser,
    isAudit: isAsked(createUser),
    staffName,
    operateDate,
    manufactureSn,
    productName,
    procedureName,
    procedureNo,
    departmentName: departmentAt(row.departmentId).departmentName,
    productionLineName,
    workingHours,
    reportWorkTime,
    timeUnit,
    approvalResult,
    approvalRemark,
  };
}

export const reportedHours = (): StoredHours[] =>
  reports.filter(({ procedure }) => procedure.reportedBy === 'hours').map((entry) => hoursOf(entry.id, entry, entry.createUser));

/** The planned hours of procedures. */
export const plannedHours = (): StoredHours[] =>
  procedures
    .filter(({ reportedBy }) => reportedBy === 'hours')
    .map((procedure) => {
      const operateDate = procedure.startWorkTime && byThen(dateText(procedure.startWorkTime));
      // The prefixed id is also the key in plannedVerdicts: procedure 12 is decided on, and found
      // again, as G12.
      const id = `G${procedure.id}`;
      // The verdict is spread last so that it replaces the approval fields of the procedure.
      // Without a verdict, the spread adds nothing.
      return hoursOf(
        id,
        { ...procedure, staffName: '汪洋', operateDate, reportWorkTime: undefined, ...plannedVerdicts.get(id) },
        'wangyang',
      );
    });

export const isDecided = ({ approvalResult }: HourApproval): boolean => Boolean(approvalResult);

export function decideHours({ id, approvalResult, approvalRemark }: HourVerdict, userName: string): void {
  const found = [...reportedHours(), ...plannedHours()].find((each) => each.id === id) ?? refuse('审批单不存在');
  // A second decision must stop here, or refused hours would be subtracted twice.
  if (isDecided(found)) refuse('该单据已审批，请刷新列表');
  requireAsked(found);
  decide(found.id, userName, approvalResult, new Date(), approvalRemark);
  const report = reports.find((each) => each.id === found.id);
  // Planned rows are built anew at each call, so a decision written to the row itself would be
  // lost.
  if (!report) return void plannedVerdicts.set(found.id, { approvalResult, approvalRemark });
  Object.assign(report, { approvalResult, approvalRemark });
  // A result other than Already_Ratify lowers the total of the procedure: 8 hours with a refused
  // report of 3 become 5.
  const { procedure, reportWorkTime } = report;
  // Refused hours are subtracted.
  if (approvalResult !== 'Already_Ratify') procedure.reportWorkTime = math.subtract(procedure.reportWorkTime, reportWorkTime);
}

// The oldest reported and the first planned hours are already decided on.
const [oldest] = reportedHours().slice(-1);
if (oldest) decideHours({ id: oldest.id, approvalResult: 'Already_Ratify', approvalRemark: '' }, approver);
const [first] = plannedHours();
if (first) decideHours({ id: first.id, approvalResult: 'Already_Fail', approvalRemark: '额定工时偏高' }, approver);

const waitsFor = (userName: string) => (hours: StoredHours) => !isDecided(hours) && askedBy(hours.createUser).includes(userName);
// Planned hours that wait for a decision are not part of this count.
countTasks('工序工时审批', (userName) => reportedHours().filter(waitsFor(userName)).length);
