import { call } from '@/api/endpoint';
import type { CodeType, NumberingRule, ReleaseState } from '@/api/records/administration/codeRules';
import { vodidiControl } from '@/api/vodidiControl';
import { labelOf } from '@/components/form/entries';
import { choices, select } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { approvedKind } from '@/documents/approvedKind';
import { approvalOperate, form } from '@/documents/ask';
import { type Fact, type Kind, tab } from '@/documents/kind';
import { makerOf, withMakers } from '@/documents/makers';
import { operation, type Page } from '@/documents/operation';
import { adding, editing } from '@/documents/usual';
import { fileFact } from '../../people/kit/fileFact';
import { denied } from '../kit/denied';
import { adminRules, approvedBySearch } from '../kit/adminRules';
import {
  type ContractCodeType,
  contractTypes,
  firstVersion,
  freshRule,
  ruleEntry,
  type RuleForm,
  ruleForm,
  ruleRows,
  ruleText,
} from './codeRuleEntry';
import { publishing, releaseStates, releaseTabs } from './publishing';

const idsOf = ({ codeRuleId }: NumberingRule) => ({ ids: [codeRuleId] });

const publish = operation({ ...publishing, send: (rule: NumberingRule) => call(vodidiControl.updateCodeRuleRelease, idsOf(rule)) });

/** The operations for rules that can be entered on a phone: those for contracts. */
const entering = (codeType: ContractCodeType) => ({
  add: adding({
    denied,
    ask: () => form<RuleForm>('新增', ruleRows(codeType), freshRule[codeType]),
    send: (values, { pageId }) => call(vodidiControl.saveCodeRule, ruleEntry(codeType, values, pageId)),
  }),
  edit: editing({
    ask: (rule: NumberingRule) => form<RuleForm>('修改', ruleRows(codeType), ruleForm(codeType, rule)),
    send: (rule, values, { pageId }) =>
      call(vodidiControl.updateCodeRule, { ...ruleEntry(codeType, values, pageId, rule), codeRuleId: rule.codeRuleId }),
  }),
});

interface Settings {
  title: string;
  codeType: CodeType;
  /** The title of the documents for which a rule is made. */
  category: '文档类别' | '文档名称';
  /** Describes how the numbers are made. */
  rule: (rule: NumberingRule) => string;
  entering?: ReturnType<typeof entering>;
}

/** The rules for numbers of one type. */
function ruleKind({ title, codeType, category, rule: describe, entering: entered }: Settings): Kind<NumberingRule> {
  const approvalType = `${codeType}_RULE_APPROVAL`;
  const isApproved = (state?: ReleaseState): boolean => state === 'WAIT_RELEASE' || state === 'ALREADY_RELEASE';

  const facts = (rule: NumberingRule, { isDetail }: Page): Fact[] => {
    const { codeStatus, approvalNo, billNo, ruleScopeList, codeCategoryName, codeCategory, codeVersion, codeUrl } = rule;
    const name = (category === '文档类别' && ruleScopeList?.[0]?.typeName) || codeCategoryName;
    const type: Fact = ['类型', labelOf(contractTypes, codeCategory)];
    return [
      isApproved(codeStatus) ? ['批准单号', approvalNo] : ['申请单号', billNo],
      ...(category === '文档名称' ? [type] : []),
      ...([
        [category, name],
        ['版本号', codeVersion],
        ['文档编号规则', describe(rule)],
      ] satisfies Fact[]),
      ...(isDetail && codeUrl ? [fileFact('附件', codeUrl)] : []),
    ];
  };

  const inState = (tabTitle: string, codeStatus: ReleaseState) =>
    tab<NumberingRule>({
      title: tabTitle,
      value: codeStatus,
      list: call(vodidiControl.listCodeRulePage, { codeType, codeStatus }),
      complete: withMakers,
      search: () => [
        select(
          category,
          'codeCategoryName',
          'codeCategoryName',
          choices(vodidiControl.listCodeRuleByTypeNamePage, 'codeCategoryName', 'codeCategoryName', { codeType, codeStatus }),
        ),
        { ...periodField, title: '时间' },
      ],
      detail: ({ codeRuleId, sourceFromId }) => call(vodidiControl.getCodeRuleById, { codeRuleId: codeRuleId ?? sourceFromId }),
      approvals: ({ billNo }) => ({ billNo: billNo ?? '', approvalType }),
      owner: makerOf,
      facts,
    });

  return approvedKind({
    ...adminRules,
    steps: { ...adminRules.steps, ...approvedBySearch },
    title,
    detailTitle: title,
    subject: { value: codeType, approvalType, has: (rule) => rule.codeType === codeType },
    tabs: Object.entries(releaseTabs).map(([tabTitle, state]) => inState(tabTitle, state)),
    stateName: 'codeStatus',
    states: releaseStates,
    ...entered,
    submit: (rule, { pageId }) => call(vodidiControl.updateCodeRuleSubmit, { ...idsOf(rule), moduleId: pageId }),
    cancel: ({ codeRuleId }) => call(vodidiControl.updateCodeRuleByStatus, { codeRuleId }),
    approve: ({ codeRuleId }, { result, remark }) =>
      call(vodidiControl.updateApprovalCodeRule, { approvalOperate: approvalOperate[result], approvalRemark: remark, codeRuleId }),
    remove: (rule) => call(vodidiControl.updateBatchDeleteCodeRule, idsOf(rule)),
    operations: ({ cancel }) => ({ WAIT_RELEASE: [cancel, publish] }),
  });
}

const versionText = (rule: NumberingRule): string => `${firstVersion(rule)}起，顺位自然数递增`;

/** The rules by which the server makes the numbers of documents and contracts. */
export const codeRules = [
  ruleKind({ title: '文档编号规则', codeType: 'DOCUMENT_CODE', category: '文档类别', rule: ruleText }),
  ruleKind({ title: '文档版本规则', codeType: 'DOCUMENT_VERSION_CODE', category: '文档类别', rule: versionText }),
  ruleKind({
    title: '合同编号规则',
    codeType: 'CONTRACT_NUMBER',
    category: '文档名称',
    rule: ruleText,
    entering: entering('CONTRACT_NUMBER'),
  }),
  ruleKind({
    title: '合同版本规则',
    codeType: 'CONTRACT_VERSION_NUMBER',
    category: '文档名称',
    rule: versionText,
    entering: entering('CONTRACT_VERSION_NUMBER'),
  }),
];
