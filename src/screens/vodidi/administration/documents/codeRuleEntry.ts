import type { CodeSegment, CodeType, NumberingRule, NumberingRuleEntry } from '@/api/records/administration/codeRules';
import { isSame } from '@/core/trees';
import { labelOf, textOf } from '@/components/form/entries';
import type { FormField, UploadEntry, GivenValues } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { filePaths } from '@/components/form/uploads';
import { documentUpload } from '@/components/form/uploadFields';

/** The types of rules that can be entered here. Rules for documents are made on a computer. */
export type ContractCodeType = Extract<CodeType, `CONTRACT_${string}`>;

/** The values of a rule's form. The rows for the parts of a number have the same order as the parts. */
export interface RuleForm {
  contractType?: Choice;
  fileName?: Choice;
  codeVersion?: Choice;
  prefix?: Choice;
  letter?: Choice;
  timeField?: Choice;
  draftUser?: Choice;
  indexNumber?: Choice;
  uploadFile?: UploadEntry[];
  startLetter?: Choice;
  firstNumber?: Choice;
  decimalPlaces?: Choice;
  revisionRule?: Choice;
}

export const contractTypes: Choice[] = [
  { label: '劳动合同', value: 'LABOUR' },
  { label: '其他合同', value: 'OTHER' },
];

const timeFields: Choice[] = [
  { label: '年月', value: 'YEAR_MONTH' },
  { label: '年月日', value: 'YEAR_MONTH_DAY' },
];

const pinyin: Choice[] = ['启用', '不启用'].map((name) => ({ label: name, value: name }));
const numbers = (from: number, to: number, unit = ''): Choice[] =>
  Array.from({ length: to - from + 1 }, (_each, index) => ({ label: `${from + index}${unit}`, value: from + index }));

const revision = '顺位自然数递增';

/** The server's name for the part of a number that stands in each row. */
const segments: Record<ContractCodeType, [row: keyof RuleForm, type: string][]> = {
  CONTRACT_NUMBER: [
    ['prefix', 'PREFIX'],
    ['letter', 'FIXED_LETTER'],
    ['timeField', 'TIME_FIELD'],
    ['draftUser', 'DRAFTING_PERSON_PINYIN'],
  ],
  CONTRACT_VERSION_NUMBER: [['startLetter', 'START_LETTER']],
};

/** The part of a rule that stands in a row. If the server has another name for it, it is found by its place. */
const segmentOf = ({ codeSegmentsList = [] }: NumberingRule, type: string, index: number): CodeSegment | undefined =>
  codeSegmentsList.find(({ segmentsType }) => segmentsType === type) ??
  codeSegmentsList.find(({ segmentsNumber }) => isSame(segmentsNumber, index + 1));

const ownRows: Record<ContractCodeType, FormField<RuleForm>[]> = {
  CONTRACT_NUMBER: [
    { type: 'input', title: '固定前缀', name: 'prefix', required: true, attr: { maxLen: 10 } },
    { type: 'input', title: '固定字母', name: 'letter', attr: { maxLen: 10 } },
    { type: 'picker', title: '时间字段', name: 'timeField', attr: { items: timeFields } },
    { type: 'picker', title: '起草人拼音', name: 'draftUser', required: true, attr: { items: pinyin } },
    { type: 'picker', title: '流水号位数', name: 'indexNumber', required: true, attr: { items: numbers(2, 6, '位') } },
    { type: 'upload', title: '附件', name: 'uploadFile', attr: documentUpload },
  ],
  CONTRACT_VERSION_NUMBER: [
    { type: 'input', title: '起始字母', name: 'startLetter', required: true, attr: { maxLen: 5 } },
    { type: 'picker', title: '首位数字', name: 'firstNumber', required: true, attr: { items: numbers(0, 9) } },
    { type: 'picker', title: '小数位数', name: 'decimalPlaces', required: true, attr: { items: numbers(0, 2, '位') } },
    { type: 'input', title: '修订规则', name: 'revisionRule', disabled: true },
  ],
};

export const ruleRows = (codeType: ContractCodeType): FormField<RuleForm>[] => [
  { type: 'picker', title: '合同类型', name: 'contractType', required: true, attr: { items: contractTypes } },
  { type: 'input', title: '文档名称', name: 'fileName', required: true, attr: { maxLen: 50 } },
  { type: 'input', title: '版本号', name: 'codeVersion', required: true, attr: { maxLen: 20 } },
  ...ownRows[codeType],
];

/** The first values of a new rule. */
export const freshRule: Record<ContractCodeType, GivenValues<RuleForm>> = {
  CONTRACT_NUMBER: { draftUser: '不启用' },
  CONTRACT_VERSION_NUMBER: { startLetter: 'V', revisionRule: revision },
};

export function ruleForm(codeType: ContractCodeType, rule: NumberingRule): GivenValues<RuleForm> {
  const { codeCategory, codeCategoryName, codeVersion, suffixPlaces, suffixDecimalPlaces, codeUrl } = rule;
  const named = segments[codeType].map(([row, type], index) => [row, segmentOf(rule, type, index)?.segmentsName]);
  const counted =
    codeType === 'CONTRACT_NUMBER'
      ? { indexNumber: suffixPlaces, uploadFile: codeUrl ? [codeUrl] : [] }
      : { firstNumber: suffixPlaces, decimalPlaces: suffixDecimalPlaces, revisionRule: revision };
  return { contractType: codeCategory, fileName: codeCategoryName, codeVersion, ...Object.fromEntries(named), ...counted };
}

/** A rule as the server takes it. In a changed rule, the server's names for the parts stay. */
export function ruleEntry(codeType: ContractCodeType, values: RuleForm, moduleId: number, changed: NumberingRule = {}): NumberingRuleEntry {
  const { contractType, fileName, codeVersion, indexNumber, uploadFile, firstNumber, decimalPlaces } = values;
  const codeSegmentsList = segments[codeType].map(([row, type], index) => ({
    segmentsNumber: index + 1,
    segmentsType: segmentOf(changed, type, index)?.segmentsType ?? type,
    segmentsName: textOf(values[row] as Choice | undefined),
  }));
  return {
    codeType,
    codeCategory: contractType?.value,
    codeCategoryName: textOf(fileName),
    codeVersion: textOf(codeVersion),
    codeSegmentsList,
    moduleId,
    ...(codeType === 'CONTRACT_NUMBER'
      ? { suffixPlaces: Number(indexNumber?.value ?? 0), codeUrl: filePaths(uploadFile)[0] ?? '' }
      : { suffixPlaces: Number(firstNumber?.value ?? 0), suffixDecimalPlaces: Number(decimalPlaces?.value ?? 0) }),
  };
}

function segmentText({ segmentsType, segmentsName }: CodeSegment): string {
  if (segmentsType === 'TIME_FIELD') return labelOf(timeFields, segmentsName) || (segmentsName ?? '');
  if (segmentsType === 'DRAFTING_PERSON_PINYIN') return segmentsName === '启用' ? '起草人拼音字段' : '';
  return segmentsName ?? '';
}

/** The parts of a number, such as "HT-年月-4位". */
export function ruleText({ codeSegmentsList, suffixPlaces }: NumberingRule): string {
  const places = Number(suffixPlaces) > 0 ? `${suffixPlaces}位` : '';
  return [...(codeSegmentsList ?? []).map(segmentText), places].filter(Boolean).join('-');
}

/** The first version by a rule, such as "V1.0". Later ones count up from it. */
export function firstVersion({ codeSegmentsList, suffixPlaces, suffixDecimalPlaces }: NumberingRule): string {
  const letters = (codeSegmentsList ?? []).map(({ segmentsName }) => segmentsName ?? '').join('');
  return letters + (suffixPlaces ?? 0).toFixed(suffixDecimalPlaces ?? 0);
}
