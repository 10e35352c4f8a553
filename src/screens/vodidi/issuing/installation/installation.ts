import { call } from '@/api/endpoint';
import type { InstallationProject, ProjectItem, ProjectSource, ProjectState } from '@/api/records/issuing/installationProjects';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { ProductLine } from '@/components/card/KtProductItem';
import type { FormField } from '@/components/form/formField';
import { choices, select } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import type { RouteParams } from '@/components/page/pageProps';
import { unit } from '@/core/unit';
import type { Amount } from '@/core/unit/money';
import type { Fact, Kind, Owner } from '@/documents/kind';
import { withMakers } from '@/documents/makers';
import { productNatureMap } from '@/vocabulary/orders';
import { productLabel } from '@/stock/productLabel';
import { Movement } from '../Movement';
import { counts, movedSoFar } from '../stockOutLines';
import { customer, stockOutTabs, withCompanies } from '../stockOutTabs';
import { add, approve, callOff, cancel, close, edit, issueLocal, issueOnSite, remove, returning } from './projectOperations';
import { ProjectDelivery } from './ProjectDelivery';
import { shownQuantity } from '@/vocabulary/quantities';

/**
 * Projects in one state. Approvals and work tasks know a project by its number alone. After a decision or a change it may be in any
 * state.
 */
const projectsIn = (status: ProjectState, source: ProjectSource = {}) => ({
  value: status,
  list: call(vodidiStorage.selectInstallationProjectPage, { ...source, status }),
  detail: ({ installationId, storageOutId, _sourceType, dispatchNo, auditState = '', tabValue }: InstallationProject & RouteParams) =>
    call(
      vodidiStorage.getInstallationProjectItem,
      _sourceType !== 'approval' && (installationId || storageOutId)
        ? { ...source, installationId, storageOutId, ...(tabValue && { status }) }
        : { billNo: dispatchNo, ...(/^wait/i.test(auditState) && { status: 'WAIT_APPROVE' }) },
    ),
  searchNames: { date: ['startTime', 'endTime'] as const },
  search: (): FormField[] => {
    const query = () => ({ ...source, status });
    const products = choices(vodidiStorage.getInstallationPutDown, productLabel, 'productId', query);
    return [select('商品信息', 'productId', 'productName', products), periodField];
  },
});

const numbered =
  (name: string, field: 'billNo' | 'outBillNo' | 'sourceFromNumber' = 'billNo') =>
  (project: InstallationProject): [string, string] => [name, project[field] ?? ''];

const requisitionNumber = numbered('申请单号');
const useNumber = numbered('领用单号', 'sourceFromNumber');

// Requisitions of the warehouse itself

/** Adds who has made the projects. Some say that only in their lines. */
const withProjectMakers = (found: InstallationProject[]): Promise<InstallationProject[]> =>
  withMakers(found.map((project) => ({ ...project, createUser: project.createUser || project.outItemList?.[0]?.createUser })));

const local = {
  complete: withProjectMakers,
  owner: ({ staff, createDate }: InstallationProject): Owner => ({
    person: { ...staff, date: unit.formatDate(createDate, 'YYYY-MM-DD HH:mm') },
  }),
  facts: ({ projectName, batch, projectNo, customer: name }: InstallationProject): Fact[] => [
    ['项目名称', [projectName, batch].filter(Boolean).join(' ')],
    ['项目单号', projectNo],
    ['客户名称', name],
  ],
  approvals: ({ billNo }: InstallationProject, { dispatchNo }: RouteParams) => ({
    billNo: billNo ?? dispatchNo,
    approvalType: 'PROJECT_INSTALLATION_OUT',
  }),
};

/** Who moves the goods isn't shown: nobody has moved them yet, or it no longer matters. */
const onDetail = { Extra: undefined };
const lapsed = ({ loseCount }: ProjectItem): Amount => loseCount;

const localProjects: Kind<InstallationProject> = {
  title: '安装出库',
  subject: { value: 'local', approvalType: 'PROJECT_INSTALLATION_OUT' },
  stateName: 'status',
  keepsTab: true,
  add,
  tabs: stockOutTabs({ ...local, onDetail }, [
    {
      ...projectsIn('WAIT_APPROVE'),
      title: '待审批',
      documentOf: requisitionNumber,
      picksLines: false,
      operations: [cancel, edit, approve],
    },
    {
      ...projectsIn('CAR_NOT_ARRIVED'),
      title: '待出库',
      documentOf: useNumber,
      lineOf: movedSoFar,
      countsOf: [counts.issued, counts.returned],
      operations: [close, issueLocal],
    },
    {
      ...projectsIn('OUT_OF_STORAGE'),
      title: '已出库',
      documentOf: numbered('出库单号', 'outBillNo'),
      quantityOf: ({ outPlanCount }) => outPlanCount,
      countsOf: [counts.planned, counts.warehouse],
      onDetail: { Extra: Movement },
      operations: [returning],
    },
    {
      ...projectsIn('RETURNED'),
      title: '已退回',
      documentOf: numbered('入库单号', 'outBillNo'),
      quantityOf: ({ untreadCount }) => untreadCount,
      countsOf: [counts.warehouse],
      onDetail: { Extra: Movement },
    },
    { ...projectsIn('COLSED'), title: '已结案', documentOf: useNumber, countsOf: [counts.planned, counts.returned] },
    {
      ...projectsIn('INVALID'),
      title: '已失效',
      documentOf: requisitionNumber,
      quantityOf: lapsed,
      countsOf: [(item) => ({ label: '失效量', value: shownQuantity(lapsed(item)) })],
      picksLines: false,
      operations: [remove],
    },
  ]),
};

// Goods that are delivered to the place where they are installed

/** "10片/3.6平方米": goods that are counted otherwise where they are installed. */
function inBothUnits(item: ProjectItem, quantity: Amount, converted: Amount): string {
  const { convertRatio, unitName, convertUnitName } = item;
  const own = shownQuantity(quantity, unitName);
  return convertRatio && Number(quantity) > 0 && Number(converted) > 0 ? `${own}/${converted}${convertUnitName ?? ''}` : own;
}

const issuedOnSite = (item: ProjectItem) => ({ label: '出库量', value: inBothUnits(item, item.outPlanCount, item.convertOutPlanCount) });

const onSite = {
  complete: withCompanies,
  owner: (project: InstallationProject) => customer({ ...project, customerName: project.customer }),
  lineOf: (item: ProjectItem): ProductLine => ({
    className: item.productName || item.className,
    quantity: inBothUnits(item, item.planCount, item.convertPlanNum),
  }),
  countsOf: [issuedOnSite, ({ productNature }: ProjectItem) => ({ label: '性质', value: productNatureMap[productNature ?? ''] ?? '' })],
  onDetail: { Extra: ProjectDelivery },
};

const facts =
  (name: string, field: 'billNo' | 'sourceFromNumber') =>
  ({ projectNo, belongProductName, quantity, ...project }: InstallationProject): Fact[] => [
    [name, project[field]],
    ['项目单号', projectNo],
    ['所属产品', belongProductName],
    ['数量', quantity],
  ];

const source: ProjectSource = { sourceType: 'PROJECT_INSTALLATION_INSTALL' };

const onSiteProjects: Kind<InstallationProject> = {
  title: '现场安装',
  subject: { value: 'onSiteInstall' },
  tabs: stockOutTabs(onSite, [
    {
      ...projectsIn('CAR_NOT_ARRIVED', source),
      title: '待出库',
      documentOf: useNumber,
      lineOf: (item: ProjectItem) => ({ ...onSite.lineOf(item), expandList: Number(item.outPlanCount) > 0 ? [issuedOnSite(item)] : [] }),
      facts: facts('托运单号', 'sourceFromNumber'),
      operations: [callOff, issueOnSite],
    },
    {
      ...projectsIn('OUT_OF_STORAGE', source),
      title: '已出库',
      documentOf: numbered('出库单号', 'outBillNo'),
      facts: facts('移库单号', 'billNo'),
    },
  ]),
};

/** Goods for installation projects: those that the warehouse was asked for, and those that go to the customer's site. */
export const installation = [localProjects, onSiteProjects];
