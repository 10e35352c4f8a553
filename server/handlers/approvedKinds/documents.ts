/*
 * Lists seal uses, managed documents, contracts, numbering rules and official documents as bills
 * to approve. `kindOf` gets a function for the rows and the names of their id, number and state,
 * and builds the bills when asked. States go through `auditState`, which judges them by their
 * endings. Code rules share one table, from which four kinds are generated: DOCUMENT_CODE becomes
 * DOCUMENT_CODE_RULE_APPROVAL.
 */
import { codeRules } from '../../world/administration/codeRules';
import { documentChanges, managedDocuments } from '../../world/administration/documents';
import { officialDocuments } from '../../world/administration/official';
import { otherContracts } from '../../world/administration/contracts';
import { seals } from '../../world/administration/seals';
import type { ApprovedKind } from './kind';

/** How far the approval of a record is, by its own state. */
function auditState(state = ''): string {
  // Endings are compared without regard to case, so words with different prefixes or spelling need
  // no entries of their own. No word can end in two of the patterns, so the order of the tests
  // doesn't matter.
  if (/wait_submit$|wait_edit$/i.test(state)) return 'Wait_Submit';
  if (/reject$/i.test(state)) return 'ALREADY_REJECT';
  // The optional part lets WAIT_UP_AUDIT count as waiting just like WAIT_AUDIT.
  if (/wait_(up_)?audit$|wait_approve$/i.test(state)) return 'Wait_Audit';
  // What matches nothing, including the empty string that stands in for a missing state, counts as
  // approved.
  return /invalid$/i.test(state) ? 'Already_Fail' : 'Already_Ratify';
}

/** `id`, `billNo` and `state` are the names under which the records have them. */
const kindOf = <Row extends { createUser: string; isAudit?: boolean }>(
  [approvalType, approvalTypeName, path]: [string, string, string],
  rows: () => readonly Row[],
  [id, billNo, state]: [keyof Row & string, keyof Row & string, keyof Row & string],
): ApprovedKind => ({
  approvalType,
  approvalTypeName,
  path,
  // `rows()` runs on each call, so filters see the present tables. The number and id go through
  // String, which would turn a missing value into the word 'undefined'; the names given must be of
  // fields that are filled.
  bills: () =>
    rows().map((row) => ({
      billNo: String(row[billNo]),
      [id]: String(row[id]),
      isAudit: row.isAudit,
      createUser: row.createUser,
      status: auditState(row[state] as string | undefined),
    })),
});

/**
 * The cast keeps a writable tuple of literal names. Without it the type would be `string[]`, and
 * `as const` alone would make it readonly, which the parameter doesn't accept; that is why other
 * calls spread their constants into a new array.
 */
const documentNames = ['managementId', 'billNo', 'documentStatus'] as ['managementId', 'billNo', 'documentStatus'];
/**
 * Documents and their changes are joined anew on each call, documents first. Nothing is merged, so
 * a document and a change to it stay two bills.
 */
const documentsOf = (family: 'FILE' | 'SYSTEM') => () =>
  [...managedDocuments, ...documentChanges].filter(({ managementType }) => managementType === family);

/** Of documents, contracts and seals. */
export const documentKinds: ApprovedKind[] = [
  kindOf(['SEAL_APPROVAL', '公章使用', 'VodidiControlSeal'], () => seals, ['sealApprovalId', 'sqBillNo', 'approvalState']),
  kindOf(['DOCUMENT_FILE_MANAGEMENT_APPROVAL', '文件管理', 'VodidiControlDocumentManagement'], documentsOf('FILE'), documentNames),
  kindOf(['DOCUMENT_SYSTEM_MANAGEMENT_APPROVAL', '制度管理', 'VodidiControlDocumentManagement'], documentsOf('SYSTEM'), documentNames),
  kindOf(['CONTRACT_OTHER_APPROVAL', '其他合同', 'VodidiControlContract'], () => otherContracts, [
    ...(['contractId', 'billNo', 'contractStatus'] as const),
  ]),
  ...(
    [
      ['DOCUMENT_CODE', '文档编号规则'],
      ['DOCUMENT_VERSION_CODE', '文档版本规则'],
      ['CONTRACT_NUMBER', '合同编号规则'],
      ['CONTRACT_VERSION_NUMBER', '合同版本规则'],
    ] as const
  ).map(([type, name]) =>
    kindOf([`${type}_RULE_APPROVAL`, name, 'VodidiControlCodeRule'], () => codeRules.filter(({ codeType }) => codeType === type), [
      ...(['codeRuleId', 'billNo', 'codeStatus'] as const),
    ]),
  ),
  kindOf(['OFFICIAL_DOCUMENT_APPROVAL', '公文审批', 'VodidiControlOfficialApproval'], () => officialDocuments, [
    ...(['publishId', 'applyNo', 'status'] as const),
  ]),
];
