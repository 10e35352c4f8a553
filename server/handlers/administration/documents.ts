/*
 * Takes code rules, managed documents and other contracts from saving through submission to a
 * verdict, and rules and documents on to their release. Courses from approvedBills carry the
 * changes of state; the handlers drop fields that aren't to be stored, refuse taken numbers and
 * pass on the rest. Documents have two courses, one for new documents and one for changes, and
 * courseOf picks between them by id. A released change is copied into the original that its oldId
 * names.
 */
import type { ContractCompany } from '@/api/records/administration/contracts';
import type { DocumentState } from '@/api/records/administration/documents';
import { codeRules, approvalNumber, countOn, ruleRecord } from '../../world/administration/codeRules';
import { documentChanges, documentRecord, documentTypes, managedDocuments as originals } from '../../world/administration/documents';
import { otherContractRecord, otherContracts } from '../../world/administration/contracts';
import { partners } from '../../world/partners';
import { departments, staff } from '../../world/staff';
import { approvedBills } from '../approvedBills';
import { billList } from '../billList';
import { search, unique, withRejected } from '../collection';
import { type Body, type Handlers, refuse } from '../handler';
import { page } from '../page';

const moved = '单据状态已变更，请刷新后重试';
/**
 * Shared by code rules and new documents. Approval leads only to WAIT_RELEASE, as a separate
 * release has to follow.
 */
const releaseStates = { entered: 'WAIT_SUBMIT', waiting: 'WAIT_AUDIT', passed: 'WAIT_RELEASE', failed: 'INVALID' };
/**
 * The rules of all types lie in one array, and has tells which of them belong to a kind.
 */
const codeRuleKind = (codeType: string, name: string) => ({
  type: `${codeType}_RULE_APPROVAL`,
  name,
  path: 'VodidiControlCodeRule',
  has: (rule: { codeType?: string }) => rule.codeType === codeType,
});
const codeRuleKinds = [
  codeRuleKind('DOCUMENT_CODE', '文档编号规则'),
  codeRuleKind('DOCUMENT_VERSION_CODE', '文档版本规则'),
  codeRuleKind('CONTRACT_NUMBER', '合同编号规则'),
  codeRuleKind('CONTRACT_VERSION_NUMBER', '合同版本规则'),
];
const rulesCourse = approvedBills({
  rows: codeRules,
  id: 'codeRuleId',
  billNo: 'billNo',
  state: 'codeStatus',
  states: releaseStates,
  kind: codeRuleKinds,
});

/**
 * Both document courses spread these names, so new documents and changes keep their id, number and
 * state in the same fields.
 */
const document = { id: 'managementId', billNo: 'billNo', state: 'documentStatus' } as const;
/**
 * FILE gives the type DOCUMENT_FILE_MANAGEMENT_APPROVAL. The same kinds serve new documents and
 * changes.
 */
const documentKind = (managementType: string, name: string) => ({
  type: `DOCUMENT_${managementType}_MANAGEMENT_APPROVAL`,
  name,
  path: 'VodidiControlDocumentManagement',
  has: (record: { managementType?: string }) => record.managementType === managementType,
});
const documentKinds = [documentKind('FILE', '文件管理'), documentKind('SYSTEM', '制度管理')];
/**
 * The originals alone. Changes wait in their own array until publish copies them over.
 */
const newCourse = approvedBills({ ...document, rows: originals, states: releaseStates, kind: documentKinds });
const changeCourse = approvedBills({
  ...document,
  rows: documentChanges,
  states: { entered: 'CHANGE_WAIT_EDIT', waiting: 'CHANGE_WAIT_AUDIT', passed: 'CHANGE_WAIT_RELEASE', failed: 'CHANGE_INVALID' },
  kind: documentKinds,
});
/** Finds out whether an id belongs to a change or to a new document. Their states differ. */
const courseOf = (id: unknown) =>
  documentChanges.some(({ managementId }) => String(managementId) === String(id)) ? changeCourse : newCourse;

/**
 * The spelling of the states is uneven, and the contract row of verdictStates must repeat it
 * exactly.
 */
const contractCourse = approvedBills({
  rows: otherContracts,
  id: 'contractId',
  billNo: 'billNo',
  state: 'status',
  states: { entered: 'WAIT_SUBMIT', waiting: 'Wait_Audit', passed: 'Already_Audit', failed: 'Invalid' },
  kind: { type: 'CONTRACT_OTHER_APPROVAL', name: '其他合同', path: 'VodidiControlContract' },
});

/** Publishes a new document, or replaces the content of the original by that of its change. */
function publish(id: unknown): void {
  const record = courseOf(id).find(id);
  // Only these two states have a successor. A document in another state, for example one that is
  // already released, is refused.
  const next: Partial<Record<DocumentState, DocumentState>> = {
    WAIT_RELEASE: 'ALREADY_RELEASE',
    CHANGE_WAIT_RELEASE: 'CHANGE_ALREADY_AUDIT',
  };
  record.documentStatus = next[record.documentStatus!] ?? refuse(moved);
  // Takes out what belongs to the change itself: its id, number, state, author and date. The
  // original keeps its own values for these.
  const { managementId: _id, billNo: _billNo, oldId, documentStatus: _state, createUser: _user, createDate: _date, ...content } = record;
  // A new document has no oldId, so nothing is found and only its state changes. Ids are compared
  // as texts, so 7 and '7' are the same.
  const changed = originals.find(({ managementId }) => oldId && String(managementId) === String(oldId));
  // The two cleared fields come last, since content may bring the change's values for them.
  if (changed) Object.assign(changed, content, { modifyContent: undefined, differenceList: undefined });
}

/**
 * Translates the client's verdict into the state to set. Agree means WAIT_RELEASE for a new
 * document but CHANGE_WAIT_RELEASE for a change. Code rules use the document row.
 */
const verdictStates = {
  document: { Agree: releaseStates.passed, Refuse: releaseStates.failed, ALREADY_REJECT: 'ALREADY_REJECT' },
  change: { Agree: 'CHANGE_WAIT_RELEASE', Refuse: 'CHANGE_INVALID' },
  contract: { Agree: 'Already_Audit', Refuse: 'Invalid', ALREADY_REJECT: 'ALREADY_REJECT' },
} as const;

/** Refuses a contract number that another contract already has. */
function refuseTaken({ contractId, contractCode }: Body): void {
  // The contract itself is left out, so that it can be saved again with an unchanged number.
  const others = otherContracts.filter((contract) => String(contract.contractId) !== String(contractId));
  if (others.some((contract) => contract.contractCode === contractCode)) refuse('合同编号已存在，请修改后提交');
}

/** Refuses a number that another document of the family already has. A change keeps that of its document. */
function refuseTakenCode({ managementId, oldId, managementType, documentCode }: Body): void {
  // A family goes by the id of its original. Document 7 and its change 12 with oldId 7 both give
  // '7' and may share a number, while document 9 may not take it.
  const own = String(oldId ?? managementId);
  // Numbers collide only within one managementType, so a FILE and a SYSTEM document can have the
  // same one.
  const taken = [...originals, ...documentChanges].some(
    (other) =>
      other.managementType === managementType && other.documentCode === documentCode && String(other.oldId ?? other.managementId) !== own,
  );
  if (taken) refuse('文档编号已存在，请修改后提交');
}

/**
 * Positions are gathered from the staff who hold them, each once per department. A chosen
 * department without a match stays in the result with an empty list.
 */
const positions = (departmentIdList: unknown[] = [], positionName = '') =>
  departments
    .filter(({ departmentId }) => departmentIdList.map(String).includes(String(departmentId)))
    .map(({ departmentId, departmentName }) => ({
      departmentId,
      departmentName,
      positionVOList: unique(
        staff.filter((person) => person.departmentId === departmentId && person.positionName.includes(positionName)),
        'positionId',
      ).map(({ positionId, positionName: name }) => ({ positionId, positionName: name })),
    }));

/** Documents and contracts that the administration keeps, and the rules for their numbers. */
export const managedDocuments = {
  account: {
    getCustomerSupplierByCompanyId: ({ companyName = '', ...asked }) => {
      const found: ContractCompany[] = partners.filter((partner) => partner.companyName.includes(companyName));
      return page(found, asked);
    },
  },
  vodidiHuman: {
    getPositionListByDepartmentId: ({ departmentIdList, positionName, ...asked }) => page(positions(departmentIdList, positionName), asked),
  },
  vodidiControl: {
    listCodeRulePage: billList(codeRules, 'codeStatus'),
    listCodeRuleByTypeNamePage: ({ codeStatus, ...asked }: Body) => {
      // Rules without a category name are dropped first, as they would give the list a nameless
      // entry.
      const named = search(codeRules, { ...asked, codeStatus: withRejected(codeStatus) }).filter(
        ({ codeCategoryName }) => codeCategoryName,
      );
      // Repeated names go before the page is cut, so they take up no places on it.
      return page(unique(named, 'codeCategoryName'), asked);
    },
    getCodeRuleById: ({ codeRuleId }) => rulesCourse.find(codeRuleId),
    // Here and in the handlers below, moduleId is taken out so that it isn't stored with the
    // record.
    saveCodeRule: ({ moduleId: _moduleId, ...body }, userName) => rulesCourse.add(ruleRecord(body, userName)),
    updateCodeRule: ({ moduleId: _moduleId, ...body }) => rulesCourse.change(body),
    updateCodeRuleSubmit: ({ ids }) => rulesCourse.submit(ids),
    updateCodeRuleByStatus: ({ codeRuleId }) => rulesCourse.revoke(codeRuleId),
    updateApprovalCodeRule: ({ codeRuleId, approvalOperate, approvalRemark }, userName) => {
      // The cast concerns the types alone: Refuse and ALREADY_REJECT are looked up in the same
      // row.
      rulesCourse.decide(codeRuleId, verdictStates.document[approvalOperate as 'Agree'], userName, approvalRemark);
      const rule = rulesCourse.find(codeRuleId);
      // Only an approved rule gets a number, and only after decide has gone through.
      if (approvalOperate === 'Agree') rule.approvalNo = approvalNumber(rule);
    },
    updateCodeRuleRelease: ({ ids }) => {
      for (const rule of ids.map(rulesCourse.find)) {
        // The course's table has no state for released rules, so the state is checked and set
        // here.
        if (rule.codeStatus !== 'WAIT_RELEASE') refuse(moved);
        rule.codeStatus = 'ALREADY_RELEASE';
      }
    },
    updateBatchDeleteCodeRule: ({ ids }) => rulesCourse.remove(ids),

    listFileTypeNamePage: ({ documentTypeName, ...asked }) => page(search(documentTypes, { documentTypeName }), asked),
    // Both arrays are joined anew for each request. A joined copy made once would miss records
    // that are added later.
    listDocumentManagementPage: (asked) => billList([...originals, ...documentChanges], 'documentStatus')(asked),
    getDocumentManagementById: ({ managementId }) => courseOf(managementId).find(managementId),
    saveDocumentManagement: ({ moduleId: _moduleId, codeRuleList, ...body }, userName) => {
      // The check comes first, so that a refused number leaves the rules uncounted and the
      // document unsaved.
      refuseTakenCode(body);
      countOn(codeRuleList);
      // An oldId marks the body as a change of an existing document.
      (body.oldId ? changeCourse : newCourse).add(documentRecord(body, userName));
    },
    updateDocumentManagement: ({ moduleId: _moduleId, codeRuleList, ...body }) => {
      refuseTakenCode(body);
      countOn(codeRuleList);
      courseOf(body.managementId).change(body);
    },
    // One batch may mix new documents and changes, so the course is chosen for each id.
    updateDocumentManagementSubmit: ({ ids }) => ids.forEach((id) => courseOf(id).submit(id)),
    updateBatchApprovalDocument: ({ ids, approvalOperate }, userName) => {
      for (const id of ids) {
        const course = courseOf(id);
        // The course also decides the row of verdictStates, since the states of changes have their
        // own names.
        course.decide(id, verdictStates[course === changeCourse ? 'change' : 'document'][approvalOperate], userName);
      }
    },
    updateDocumentManagementByStatus: ({ managementId }) => courseOf(managementId).revoke(managementId),
    updateBatchDeleteDocument: ({ ids }) => ids.forEach((id) => courseOf(id).remove(id)),
    updateDocumentRelease: ({ ids }) => ids.forEach(publish),
    // Changes nothing: it only returns the address kept in the record.
    updateDocumentUrlById: ({ managementId }) => courseOf(managementId).find(managementId).documentUrl,

    listContractPage: billList(otherContracts),
    saveContract: ({ moduleId: _moduleId, codeRuleDTO, sourceType: _source, ...body }, userName) => {
      refuseTaken(body);
      // A contract has a single rule, while countOn takes a list.
      countOn([codeRuleDTO]);
      contractCourse.add(otherContractRecord(body, userName));
    },
    updateContract: ({ moduleId: _moduleId, codeRuleDTO, sourceType: _source, ...body }) => {
      refuseTaken(body);
      countOn([codeRuleDTO]);
      contractCourse.change(body);
    },
    updateContractSubmit: ({ ids }) => contractCourse.submit(ids),
    updateContractByState: ({ contractId }) => contractCourse.cancel(contractId),
    updateBatchApprovalContract: ({ ids, approvalOperate, approvalRemark }, userName) =>
      contractCourse.decide(ids, verdictStates.contract[approvalOperate as 'Agree'], userName, approvalRemark),
    updateBatchDeleteContract: ({ ids }) => contractCourse.remove(ids),
  },
} satisfies Handlers;
