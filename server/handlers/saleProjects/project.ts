import type { WrittenDate } from '@/core/unit/dates';
import type {
  ApplicationApproval,
  PoolQuery,
  ProjectApplicationEntry,
  ProjectKind,
  ProjectOrderQuery,
  QuoteEntry,
} from '@/api/records/saleProjects/saleProjects';
import { askFor, decide, requireAsked } from '../../world/approvals';
import { checkBom } from '../../world/saleProjects/boms';
import { contracts } from '../../world/saleProjects/contract';
import { billNumber, daysAgo } from '../../world/dates';
import { goods } from '../../world/goods';
import { customers } from '../../world/partners';
import {
  addDocument,
  addStageFile,
  addToPool,
  apply,
  approve,
  attributeNames,
  attributesOf,
  bookOf,
  changeApplication,
  currentApplications,
  currentOrders,
  documents,
  findApplication,
  goodTypeOf,
  goodTypes,
  pool,
  productsOf,
  quote,
  tasks,
} from '../../world/saleProjects/project';
import { collection, search, unique } from '../collection';
import type { Body, Handlers } from '../handler';
import { page } from '../page';

type Side = ProjectKind['projectManageType'];

/** The rows that were created in the given period. */
const within = <Row extends { createDate?: WrittenDate }>(
  rows: Row[],
  { startTime, endTime }: Pick<PoolQuery, 'startTime' | 'endTime'>,
): Row[] => rows.filter(({ createDate }) => (!startTime || (createDate ?? '') >= startTime) && (!endTime || (createDate ?? '') <= endTime));

const find =
  <Row extends object>(rows: Row[]) =>
  (asked: ProjectKind & Pick<PoolQuery, 'startTime' | 'endTime'>) =>
    page(within(search(rows, asked), asked), asked);

const poolNames = (projectManageType: Side) => (asked: Body) =>
  page(search(pool, { projectManageType, applyFlag: false, projectName: asked['projectName'] }), asked);

const products =
  (side: Side) =>
  ({ condition = '', ...asked }: Body) =>
    page(
      productsOf[side].filter(({ productName }) => productName?.includes(condition)),
      asked,
    );

/** The products that a project needs, with later changes. */
const needed = ({ approveNo, condition = '', ...asked }: Body) =>
  page(
    (pool.find((project) => project.approveNo === approveNo)?.poolProductDTOS ?? []).filter(({ productName }) =>
      productName?.includes(condition),
    ),
    asked,
  );

const save =
  (projectManageType: Side) =>
  ({ moduleId: _page, ...entry }: ProjectApplicationEntry, userName: string): void =>
    void apply({ ...entry, projectManageType }, userName);

const change = ({ moduleId: _page, ...entry }: ProjectApplicationEntry, userName: string): void => changeApplication(entry, userName);

/** Saves the user's own decision. Decisions of others in the request are ignored. */
const decideOn = ({ projectApplyId, projectApprovalType, projectApplyApprovalDTOS }: ApplicationApproval, userName: string): void => {
  const own = projectApplyApprovalDTOS.find(
    (each) => each.userName === userName && each.approvalType === projectApprovalType && each.isApprove,
  );
  approve(findApplication(projectApplyId), projectApprovalType, { ...own, userName });
};

const offer = (entry: QuoteEntry, userName: string): void => quote(findApplication(entry.projectApplyId), entry, userName);

const quotes = ({ projectApplyId, ...asked }: Body) => page(findApplication(projectApplyId).projectQuateDTOS ?? [], asked);

/** The different customers or projects that have an application. */
const applied =
  (name: 'customerName' | 'projectName') =>
  ({ workflowFlag, ...asked }: Body) => {
    const found = search(currentApplications(), { projectManageType: 'SERVICE_PROJECT', workflowFlag, [name]: asked[name] });
    return page(unique(found, name), asked);
  };

const ordersIn = ({ statusList, ...asked }: ProjectOrderQuery) =>
  page(within(search(currentOrders(), { ...asked, orderStatus: statusList }), asked), asked);

const documentsById = collection(documents, 'id');
const documentsByNumber = collection(documents, 'approveNo');

/** The states in which the author can change a document. */
const entered = ['WAIT_SUBMIT', 'ALREADY_REJECT'];

const documentResults = {
  APPROVED: ['APPROVED', 'Already_Ratify'],
  INVALID: ['INVALID', 'Already_Fail'],
  Reject: ['ALREADY_REJECT', 'Already_Reject'],
} as const;

/** Projects for selling services and products. */
export const saleProjects = {
  vodidiSale: {
    getSaleCompanyPolicyStaff: ({ customerName = '', ...asked }) =>
      page(
        customers
          .filter(({ companyName, shortname }) => (companyName + shortname).includes(customerName))
          .map(({ companyId, companyName, shortname }) => ({ companyId, companyName, shortname, crmCompanyId: `C${companyId}` })),
        asked,
      ),
    getProjectProductPolicyStaff: products('SERVICE_PROJECT'),
    getMrpProductPolicyStaff: products('PRODUCT_PROJECT'),

    getProjectPoolPage: find(pool),
    saveProjectPool: (entry) => addToPool(entry),
    updateProjectPool: collection(pool, 'projectPoolId').change,
    deleteProjectPool: collection(pool, 'projectPoolId').remove('ids'),
    getProjectNameDown: poolNames('SERVICE_PROJECT'),
    getNameDown: poolNames('PRODUCT_PROJECT'),
    getProjectProductDown: needed,
    getProductDown: needed,

    getProjectApplyPage: (asked) => find(currentApplications())(asked),
    getProjectDetail: ({ projectApplyId }) => findApplication(projectApplyId),
    getProjectApplyBook: ({ projectApplyId }) => bookOf(findApplication(projectApplyId)),
    getApplyCustomerDown: applied('customerName'),
    getApplyNameDown: applied('projectName'),
    saveApply: save('SERVICE_PROJECT'),
    projectSaveApply: save('PRODUCT_PROJECT'),
    updateApply: change,
    projectUpdateApply: change,
    projectApplyApprove: decideOn,
    projectProjectApplyApprove: decideOn,
    getPrice: quotes,
    getProjectPrice: quotes,
    savePrice: offer,
    projectSavePrice: offer,

    queryProjectTechPage: ordersIn,
    queryProjectTechDeatil: ({ orderNo }) => currentOrders().find((order) => order.orderNo === orderNo),

    getProjectTaskPage: find(tasks),
    getProjectTaskDetail: ({ projectTaskId }) => tasks.find((task) => task.projectTaskId === String(projectTaskId)),
    saveTaskStageFile: ({ projectTaskStageId, ...file }) => addStageFile(projectTaskStageId, file),

    getDocumentPage: find(documents),
    getDocumentDetail: ({ id, approveNo }) =>
      documents.find((document) => (id ? document.id === String(id) : document.approveNo === approveNo)),
    saveDocument: (entry) => void addDocument(entry),
    updateDocument: (entry) => void Object.assign(documentsById.one({ id: entry.id, documentStatus: entered }), entry),
    documentSubmit: (body) => {
      documentsByNumber.move('approveNos', { documentStatus: 'WAIT_APPROVAL' }, { documentStatus: entered })(body);
      for (const approveNo of body.approveNos) askFor(approveNo!);
    },
    batchApproveDocument: (body, userName) => {
      const [documentStatus, result] = documentResults[body.approvalStatusEnum];
      for (const approveNo of body.approveNos) requireAsked(documentsByNumber.find(approveNo));
      documentsByNumber.move('approveNos', { documentStatus }, { documentStatus: 'WAIT_APPROVAL' })(body);
      for (const approveNo of body.approveNos) decide(approveNo!, userName, result, new Date(), body.approvalRemark);
    },
    cancelDocument: documentsById.move('id', { documentStatus: 'INVALID' }, { documentStatus: [...entered, 'WAIT_APPROVAL', 'APPROVED'] }),
    deleteDocument: documentsById.remove('ids', { documentStatus: 'INVALID', deleteSign: true }),
  },
  vodidiOrder: {
    // Existing customers may have contracts that are still valid.
    projectContractList: ({ customerId, contractTypeEnum, ...asked }) => {
      const old = Number(customerId) % 2 ? [1, 2].map((serial) => billNumber('HT', serial, daysAgo(625))) : [];
      const signed = search(contracts, { customerId, contractTypeEnum }).map(({ contractNo }) => contractNo ?? '');
      return page(
        (contractTypeEnum ? signed : old).map((contractNo) => ({ contractNo })),
        asked,
      );
    },
  },
  product: {
    checkProductBom: ({ productId }) => checkBom(productId),
    getAttributeInfo: () => attributeNames,
    getClassBasicAttr: ({ classId }) => attributesOf(goods.find((product) => product.classId === String(classId))?.className ?? ''),
    getOpenCustomClassForPage: ({ className = '', ...asked }) =>
      page(
        unique(goods, 'classId')
          .filter((product) => product.className.includes(className))
          .map((product) => ({ classId: product.classId, className: product.className })),
        asked,
      ),
    queryDecodeGroupAttr: () => goodTypes,
    matchProductQueryDecodeAttr: ({ productId, classId }) => {
      const own = productsOf.PRODUCT_PROJECT.find((product) => product.productId === String(productId))?.classId ?? classId;
      return { decodeGroupAttr: goodTypeOf(String(own)) };
    },
  },
} satisfies Handlers;
