import { isSame } from '@/core/trees';
import { isNo, isYes } from '@/core/flags';
import { call } from '@/api/endpoint';
import { crmCustomerVisit } from '@/api/crmCustomerVisit';
import type { Visit, VisitRecord, VisitReport } from '@/api/records/crm/visits';
import { telling } from '@/components/form/LinesForm';
import type { GivenValues } from '@/components/form/formField';
import { appStore } from '@/core/store/appStore';
import { unit } from '@/core/unit';
import { dialog, form, type Question } from '@/documents/ask';
import { operation, type Page } from '@/documents/operation';
import { editing } from '@/documents/usual';
import { type ReportForm, reportFields, reportOf, timesOf } from './reports';
import { ofVisits } from './signing';
import { VisitRecordDialog } from './VisitRecordDialog';

const notOwn = '不属于本账号拜访任务';

/** Whether the user made the visit. Only the visitor writes about it. */
export const isOwnVisit = ({ staffId }: Visit): boolean => {
  const { staffInfo } = appStore.getState().account;
  return staffId !== undefined && isSame(staffId, staffInfo.staffId);
};

const simple =
  (title: string, values: GivenValues<ReportForm>): Question<VisitReport> =>
  ({ onSubmit, close }) => {
    const question = form<ReportForm>(title, (held) => reportFields(Boolean(values.result), held), values);
    return question({ onSubmit: (entered) => telling(() => onSubmit(reportOf(entered))), close });
  };

const momentOf = (time: Visit['signInTime'], pattern = 'YYYY-MM-DD HH:mm'): string => (time ? unit.formatDate(time, pattern) : '');

/** Asks for a new record, which starts with the known values of the visit. The company decides whether it is simple or detailed. */
async function newReport(visit: Visit, page: Page): Promise<Question<VisitReport>> {
  if (!isOwnVisit(visit)) throw notOwn;
  const { id: visitId, interviewee, signInTime, signOutTime, customerName, customerId } = visit;
  const template = await page.read(call(crmCustomerVisit.queryAttrVisitTemplate, {}));
  if (template === 'DETAILED') {
    const recordNumber = await page.read(call(crmCustomerVisit.getVisitRecordNumber, { visitId }));
    return dialog(VisitRecordDialog, { title: '新增', record: { customerName, recordNumber }, customerId });
  }
  const dataStr = momentOf(signInTime, 'YYYY-MM-DD');
  return simple('新增', { interviewee, dataStr, timeStart: momentOf(signInTime), timeEnd: momentOf(signOutTime) });
}

export const writeRecord = operation({
  ...ofVisits,
  title: '填写拜访记录',
  done: '新增成功',
  stays: true,
  isFor: ({ isVisitResult }: Visit) => !isYes(isVisitResult),
  ask: newReport,
  send: ({ id: visitId }, report) => call(crmCustomerVisit.addVisitResult, { ...report, visitId }),
});

/** The visit whose records a screen shows. The screen was opened with it. */
export const visitOf = (page: Page): Visit => page.routeParams as Visit;

/** The whole record. Lists leave out most of it. */
export const readRecord = async (record: VisitRecord, page: Page): Promise<VisitRecord> => ({
  ...record,
  ...(await page.read(call(crmCustomerVisit.getVisitResultDetail, { id: record.id }))),
});

async function changedReport(record: VisitRecord, page: Page): Promise<Question<VisitReport>> {
  const visit = visitOf(page);
  if (!isOwnVisit(visit)) throw notOwn;
  if (record.templateType === 'DETAILED') {
    return dialog(VisitRecordDialog, { title: '修改', record: await readRecord(record, page), customerId: visit.customerId });
  }
  const { result, interviewee, info, dataStr } = record;
  return simple('修改', { result, interviewee, info, dataStr: unit.formatDate(dataStr), ...timesOf(record) });
}

export const changeRecord = editing({
  ...ofVisits,
  title: '修改',
  done: '修改成功',
  allows: ({ updateFlag, templateType }: VisitRecord, page) =>
    !isNo(updateFlag) && (templateType !== 'DETAILED' || isOwnVisit(visitOf(page))),
  ask: changedReport,
  send: ({ id, visitId, recordNumber }, report) => call(crmCustomerVisit.updateVisitResult, { recordNumber, ...report, id, visitId }),
});
