import type { DocumentState, DocumentType, ManagedDocument } from '@/api/records/administration/documents';
import { adminRecords } from './adminRecords';
import { findStaff } from '../staff';

export const documentTypes: DocumentType[] = ['作业指导书', '质量记录', '管理制度', '图纸'].map((documentTypeName, index) => ({
  typeId: String(301 + index),
  documentTypeName,
}));

export const documentRecord = adminRecords<ManagedDocument>(
  { prefix: 'WJGL', id: 'managementId', billNo: 'billNo', state: 'documentStatus' },
  83_000,
);

const publisherOf = (userName: string) => {
  const { staffId: publisherId, staffName: publisherName, staffNo: publisherNo } = findStaff(userName)!;
  return { publisherId, publisherName, publisherNo };
};

const stationOf = (userName: string) => {
  const { departmentId: deptId, departmentName: deptName, positionId: stationId, positionName: stationName } = findStaff(userName)!;
  return { deptId, deptName, stationId, stationName };
};

const documentOf = (documentName: string, documentStatus: DocumentState, days: number, own: Partial<ManagedDocument> = {}) =>
  documentRecord(
    {
      managementType: 'FILE',
      documentName,
      documentStatus,
      documentType: '作业指导书',
      versionNumber: 'V1.0',
      documentCode: `QS-WJ-${String(days).padStart(4, '0')}`,
      confidentialityLevel: 'INTERNAL',
      ...publisherOf('zhoujianguo'),
      sourceType: 'LOCAL_UPLOAD',
      documentUrl: 'sample.docx',
      stationList: ['zhaomingxuan', 'yaojinlong'].map(stationOf),
      ...own,
    },
    'wangfang',
    days,
  );

const system = { managementType: 'SYSTEM', documentType: '管理制度' } as const;
const published = documentOf('瓷砖切割作业指导书', 'ALREADY_RELEASE', 30);
const publishedRule = documentOf('员工考勤与休假管理制度', 'ALREADY_RELEASE', 60, {
  ...system,
  documentUrl: 'sample.pdf',
  versionNumber: 'V2.1',
});

/** A change that begins with the data of its document. */
const changeOf = (
  { managementId, managementType, documentName, documentCode, documentType }: ManagedDocument,
  documentStatus: DocumentState,
  days: number,
  own = {},
) =>
  documentOf(documentName!, documentStatus, days, {
    oldId: managementId,
    managementType,
    documentCode,
    documentType,
    versionNumber: 'V1.1',
    modifyContent: '补充安全防护要求',
    ...own,
  });

export const managedDocuments = [
  documentOf('涂料配色记录表', 'WAIT_SUBMIT', 0, { documentType: '质量记录' }),
  documentOf('仓库防潮巡检作业指导书（含雨季与台风期间的特别要求）', 'ALREADY_REJECT', 3),
  documentOf('设备点检作业指导书', 'WAIT_AUDIT', 1),
  Object.assign(documentOf('来料检验记录', 'WAIT_AUDIT', 2), { isStart: false, isAudit: false }),
  documentOf('包装作业指导书', 'WAIT_RELEASE', 4),
  published,
  // A document on paper, without a position or a level of secrecy
  documentOf('旧版安全手册', 'ALREADY_RELEASE', 300, {
    sourceType: 'PAPER',
    documentUrl: undefined,
    stationList: undefined,
    confidentialityLevel: undefined,
    publisherName: undefined,
    documentCode: undefined,
  }),
  documentOf('叉车操作规程', 'INVALID', 50),
  documentOf('办公用品管理制度', 'WAIT_SUBMIT', 1, system),
  documentOf('差旅费报销制度', 'WAIT_AUDIT', 2, system),
  publishedRule,
];

export const documentChanges = [
  changeOf(published, 'CHANGE_WAIT_EDIT', 0),
  changeOf(published, 'CHANGE_WAIT_AUDIT', 1, {
    differenceList: [
      { position: '第null页 第3行', differenceTypeName: '新增', content: '切割时必须佩戴护目镜' },
      { position: '第4页', differenceTypeName: '删除', content: undefined },
    ],
  }),
  changeOf(published, 'CHANGE_WAIT_RELEASE', 2),
  changeOf(published, 'CHANGE_ALREADY_AUDIT', 20),
  changeOf(published, 'CHANGE_INVALID', 22),
  changeOf(publishedRule, 'CHANGE_WAIT_AUDIT', 1),
];
