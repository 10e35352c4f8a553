import type { HandleState, OfficialDocument, PublishState } from '@/api/records/administration/officialDocuments';
import { adminRecords } from './adminRecords';
import { passTo, tellAsked } from '../approvals';
import { companies } from '../companies';
import { billNumber, daysAgo } from '../dates';

/** The group's official documents, and the copies that this company has to handle. */

const record = adminRecords<OfficialDocument>({ prefix: 'GWSQ', id: 'publishId', billNo: 'applyNo', state: 'status' }, 85_000);

export const officialNumber = ({ publishId }: OfficialDocument, days = 0): string =>
  billNumber('GW', String(publishId).slice(-4), daysAgo(days));

const content =
  '各成员企业：\n\n为保障夏季高温期间的生产安全，请各单位于本月底前完成配电、消防和通风设施的检查，并将检查结果报送集团安全管理部。\n\n特此通知。';
const receivers = companies.map(({ companyName }, index) => ({ companyName, isRead: index === 0 }));

/** An unsigned document was read by no company. */
const unread = receivers.map(({ companyName }) => ({ companyName, isRead: false }));

const documentOf = (
  title: string,
  officialDocumentType: string,
  status: PublishState | HandleState,
  days: number,
  own: Partial<OfficialDocument> = {},
) => {
  const receiveCompanyList = status === 'WAIT_APPROVE' || status === 'PASS_APPROVE' ? unread : receivers;
  const named = { title, officialDocumentType, status, content, fileUrl: 'sample.pdf', receiveCompanyList, ...own };
  const document = record(named, 'shenguoping', days);
  return Object.assign(document, { billNo: status === 'WAIT_APPROVE' ? undefined : officialNumber(document, days) });
};

export const officialDocuments = [
  documentOf('关于开展夏季安全生产大检查的通知', '通知', 'WAIT_APPROVE', 1),
  documentOf('关于调整集团差旅住宿标准的请示', '请示', 'WAIT_APPROVE', 2, { receiveCompanyList: unread.slice(0, 1), fileUrl: undefined }),
  Object.assign(documentOf('关于统一采购办公设备的函', '函', 'WAIT_APPROVE', 2), { isAudit: false }),
  documentOf('关于表彰年度先进集体和先进个人的决定', '决定', 'PASS_APPROVE', 4),
  documentOf('关于印发集团档案管理办法的通知', '通知', 'PASS_SIGNED', 9, { receiveCompanyList: undefined, content: undefined }),
];

for (const document of officialDocuments) tellAsked(document, document.applyNo!);

/** The copy for this company, with an id of its own. */
const received = (document: OfficialDocument): OfficialDocument => Object.assign(document, { dealWithId: `D${document.publishId}` });

/** Sends a signed document to this company. */
export const deliver = (document: OfficialDocument): void => void receivedDocuments.unshift(received({ ...document, status: 'WAIT_EDIT' }));

export const receivedDocuments: OfficialDocument[] = (
  [
    ['关于报送三季度用工情况的通知', 'WAIT_EDIT', 2, {}],
    ['关于做好台风防御工作的紧急通知', 'WAIT_EDIT', 1, { fileUrl: undefined }],
    ['关于集团统一结算系统上线的通知', 'WAIT_SIGN', 6, { dealWithContent: '财务部已安排培训，下周完成切换' }],
    ['关于国庆节放假安排的通知', 'DEAL_WITH', 30, { dealWithContent: '已阅', receiveCompanyList: undefined }],
  ] as const
).map(([title, status, days, own]) => {
  const document = documentOf(title, '通知', status, days, own as Partial<OfficialDocument>);
  passTo('Already_Ratify', document.applyNo!, days);
  return received(document);
});
