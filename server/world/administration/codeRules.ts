import type { CodeType, NumberingRule } from '@/api/records/administration/codeRules';
import type { CodeQuery, CodeRule, IssuedCode } from '@/api/records/saleProjects/contracts';
import { adminRecords, type StoredRecord } from './adminRecords';
import { billNumber, inDays } from '../dates';
import { people } from '../staff';

/** Rules by which the server makes the numbers of documents and contracts. */

/** A rule with the count of numbers that it has given. */
type StoredRule = StoredRecord<NumberingRule> & { given?: number };

export const ruleRecord = adminRecords<NumberingRule>({ prefix: 'BMGZ', id: 'codeRuleId', billNo: 'billNo', state: 'codeStatus' }, 82_000);

/** The number that a rule gets when it is approved. */
export const approvalNumber = ({ codeRuleId }: NumberingRule): string => billNumber('BMPZ', String(codeRuleId).slice(-4));

const text = (segmentsNumber: number, segmentsType: string, segmentsName: string) => ({ segmentsNumber, segmentsType, segmentsName });
const month = (place: number) => text(place, 'TIME_FIELD', 'YEAR_MONTH');
const version = { codeSegmentsList: [text(1, 'START_LETTER', 'V')], suffixPlaces: 1, suffixDecimalPlaces: 1 };

const ruleOf = (codeType: CodeType, codeStatus: NumberingRule['codeStatus'], days: number, own: Partial<StoredRule> = {}): StoredRule => {
  const rule = ruleRecord({ codeType, codeStatus, codeVersion: 'V1.0', ...own }, 'linjianjun', days);
  const isApproved = codeStatus === 'WAIT_RELEASE' || codeStatus === 'ALREADY_RELEASE';
  return Object.assign(rule, { approvalNo: isApproved ? approvalNumber(rule) : undefined });
};

const files = { codeCategory: 'FILE', codeCategoryName: '文件编码规则' } as const;
const regulations = { codeCategory: 'SYSTEM', codeCategoryName: '制度编码规则' } as const;
const others = { codeCategory: 'OTHER', codeCategoryName: '其他编码规则' } as const;
const scope = (...types: string[]) => ({ ruleScopeList: types.map((typeName) => ({ typeName })) });

export const codeRules: StoredRule[] = [
  ruleOf('DOCUMENT_CODE', 'ALREADY_RELEASE', 40, {
    ...files,
    ...scope('作业指导书', '质量记录'),
    suffixPlaces: 4,
    given: 12,
    codeSegmentsList: [text(1, 'PREFIX', 'QS'), text(2, 'FIXED_LETTER', 'WJ'), month(3), text(4, 'DRAFTING_PERSON_PINYIN', '启用')],
  }),
  ruleOf('DOCUMENT_CODE', 'ALREADY_RELEASE', 38, {
    ...regulations,
    ...scope('管理制度'),
    suffixPlaces: 3,
    given: 5,
    codeSegmentsList: [text(1, 'PREFIX', 'QS'), text(2, 'FIXED_LETTER', 'ZD'), text(3, 'TIME_FIELD', 'YEAR_MONTH_DAY')],
  }),
  ruleOf('DOCUMENT_CODE', 'WAIT_SUBMIT', 2, { ...files, ...scope('图纸'), codeSegmentsList: [text(1, 'PREFIX', 'TZ')], suffixPlaces: 4 }),
  // A rule without the parts of its numbers
  ruleOf('DOCUMENT_CODE', 'WAIT_AUDIT', 1, {
    codeCategory: undefined,
    codeCategoryName: undefined,
    codeSegmentsList: undefined,
    suffixPlaces: undefined,
  }),
  ruleOf('DOCUMENT_VERSION_CODE', 'ALREADY_RELEASE', 40, { ...files, ...scope('作业指导书', '质量记录'), ...version }),
  ruleOf('DOCUMENT_VERSION_CODE', 'WAIT_RELEASE', 3, { ...regulations, ...scope('管理制度'), ...version }),
  ruleOf('CONTRACT_NUMBER', 'ALREADY_RELEASE', 60, {
    ...others,
    suffixPlaces: 4,
    given: 8,
    codeUrl: 'sample.pdf',
    codeSegmentsList: [text(1, 'PREFIX', 'QTHT'), text(2, 'FIXED_LETTER', ''), month(3), text(4, 'DRAFTING_PERSON_PINYIN', '不启用')],
  }),
  ruleOf('CONTRACT_NUMBER', 'ALREADY_REJECT', 4, {
    codeCategory: 'LABOUR',
    codeCategoryName: '劳动合同编码规则',
    suffixPlaces: 3,
    codeSegmentsList: [text(1, 'PREFIX', 'LD'), text(3, 'TIME_FIELD', 'YEAR_MONTH_DAY'), text(4, 'DRAFTING_PERSON_PINYIN', '启用')],
  }),
  ruleOf('CONTRACT_NUMBER', 'INVALID', 90, { ...others, codeSegmentsList: [text(1, 'PREFIX', 'HT')], suffixPlaces: 6 }),
  ruleOf('CONTRACT_VERSION_NUMBER', 'ALREADY_RELEASE', 60, { ...others, ...version }),
  ruleOf('CONTRACT_VERSION_NUMBER', 'WAIT_AUDIT', 1, { ...others, ...version, suffixDecimalPlaces: 2, codeVersion: 'V2.0' }),
];

/** The latest published rule for a document. Rules for managed documents also name their types. */
const ruleFor = ({ codeType, codeCategory, codeCategoryName }: CodeQuery): StoredRule | undefined =>
  codeRules.find(
    (rule) =>
      rule.codeStatus === 'ALREADY_RELEASE' &&
      rule.codeType === codeType &&
      rule.codeCategory === codeCategory &&
      (!rule.ruleScopeList || rule.ruleScopeList.some(({ typeName }) => typeName === codeCategoryName)),
  );

/** The next number by the company's rule. Undefined if there is no rule. */
export function issueCode(asked: CodeQuery): IssuedCode | undefined {
  const rule = ruleFor(asked);
  if (!rule) return undefined;
  const { codeRuleId, codeSegmentsList, suffixPlaces, suffixDecimalPlaces, given = 0 } = rule;
  const today = inDays(0).replaceAll('-', '');
  const parts = (codeSegmentsList ?? []).map(({ segmentsType, segmentsName }) => {
    if (segmentsType === 'TIME_FIELD') return segmentsName === 'YEAR_MONTH' ? today.slice(0, 6) : segmentsName && today;
    if (segmentsType !== 'DRAFTING_PERSON_PINYIN') return segmentsName;
    const drafter = people.find(({ staffName }) => staffName === asked.publisherName);
    return segmentsName === '启用' && drafter?.userName.slice(0, 4).toUpperCase();
  });
  const isVersion = asked.codeType.includes('VERSION');
  const serial = isVersion ? Number(suffixPlaces).toFixed(suffixDecimalPlaces ?? 0) : String(given + 1).padStart(suffixPlaces ?? 0, '0');
  const serialNumber = isVersion ? parts.join('') + serial : [...parts, serial].filter(Boolean).join('-');
  return { codeRuleId, currentPlaces: given + 1, serialNumber };
}

/** Counts on after the numbers that a saved record uses. */
export function countOn(taken: (CodeRule | undefined)[]): void {
  for (const { codeRuleId, currentPlaces } of taken.filter((each) => each !== undefined)) {
    const rule = codeRules.find((each) => String(each.codeRuleId) === String(codeRuleId));
    if (rule) rule.given = Math.max(rule.given ?? 0, Number(currentPlaces ?? 0));
  }
}
