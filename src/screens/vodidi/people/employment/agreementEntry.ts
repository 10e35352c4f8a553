import { isSame } from '@/core/trees';
import type { Agreement, AgreementEntry, AgreementTemplate } from '@/api/records/people/employment';
import type { NamedStaff } from '@/api/records/people/hrRecord';
import type { CodeRule } from '@/api/records/saleProjects/contracts';
import { staffChoice } from '@/components/business/staffFields';
import { textOf } from '@/components/form/entries';
import type { Chosen, UploadEntry, GivenValues } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { filePaths } from '@/components/form/uploads';
import { unit } from '@/core/unit';
import { namedStaff } from '../kit/staffRecords';

/** The values of a contract's dialog. */
export interface AgreementForm extends Period {
  staffName?: Chosen<NamedStaff>;
  sourceType?: Choice;
  contractNumber?: Choice;
  signTime?: Choice;
  signAddress?: Choice;
  template?: Chosen<AgreementTemplate>;
  versionNumber?: Choice;
  file?: UploadEntry[];
}

/** The first and the last day of a contract. They are chosen with wheels, since a calendar would have to be scrolled over years. */
export interface Period {
  startDate?: Choice;
  endDate?: Choice;
}

export const sources: Choice[] = [
  { label: '本地上传', value: 'LOCAL_UPLOAD' },
  { label: '合同模板', value: 'TEMPLATE' },
];

export const isUploaded = ({ sourceType }: AgreementForm): boolean => sourceType?.value === 'LOCAL_UPLOAD';

const DAY = 86_400_000;
const midnight = (date: unknown): number => unit.timestamp(`${String(date)} 00:00:00`, true);

export function daysOf({ startDate, endDate }: Period): [first: string, last: string] {
  const [first, last] = [String(startDate?.value), String(endDate?.value)];
  if (last < first) throw '有效期的结束日期不能早于开始日期';
  return [first, last];
}

/** A contract as the server takes it. Throws what is wrong with it. */
export function agreementEntry(values: AgreementForm, pageId: number, codeRuleDTO?: CodeRule): AgreementEntry {
  const { staffName, contractNumber, signTime, signAddress, template, versionNumber, file } = values;
  const [staTime, endTime] = daysOf(values);
  if (unit.dateDiff(endTime, signTime?.value, 'day') > 0) throw '请选择有效期结束前日期';
  return {
    ...namedStaff(staffName),
    contractNumber: textOf(contractNumber),
    signTime: signTime?.value,
    signAddress: textOf(signAddress),
    staTime,
    endTime,
    ...(isUploaded(values)
      ? { sourceType: 0, agreementImg: filePaths(file)[0] ?? '', version: textOf(versionNumber) }
      : { sourceType: 1, templateId: template?.value, contractName: template?.contractName ?? '', version: template?.version ?? '' }),
    ...(codeRuleDTO && { codeRuleDTO }),
    pageId,
  };
}

export function toForm(agreement: Agreement): GivenValues<AgreementForm> {
  const { sourceType, contractNumber, signTime, signAddress, staTime, endTime, agreementImg, version, contractName, templateId } =
    agreement;
  return {
    staffName: staffChoice(agreement),
    contractNumber,
    signAddress,
    signTime: unit.formatDate(signTime),
    startDate: unit.formatDate(staTime),
    endDate: unit.formatDate(endTime),
    ...(isSame(sourceType, 1)
      ? { sourceType: 'TEMPLATE', template: { contractName, version, label: templateLabel({ contractName, version }), value: templateId } }
      : { sourceType: 'LOCAL_UPLOAD', versionNumber: version, file: agreementImg ? [agreementImg] : [] }),
  };
}

export const templateLabel = ({ contractName, version }: Partial<AgreementTemplate>): string =>
  unit.getFormatShowName([contractName, version]);

/** The day on which a renewed contract begins: the one after the last day. Noon is used, so that a change of the clocks doesn't matter. */
export const dayAfter = (endTime: Agreement['endTime']): string =>
  unit.formatDate(endTime && midnight(unit.formatDate(endTime)) + 1.5 * DAY);

/** The period of a renewal. It has to begin right after the last one. */
export function renewal(values: Period, { endTime }: Agreement): { staDate: string; endDate: string } {
  const [first, last] = daysOf(values);
  const gap = midnight(first) - unit.timestamp(endTime, true);
  if (gap < 0) throw '续签时间要大于上次合同的终止时间';
  if (gap > DAY) throw '续签日期的开始时间不能与上次合同日期的结束时间有间隔';
  return { staDate: `${first} 00:00:00`, endDate: `${last} 23:59:59` };
}
