import type { StaffRecord } from '@/api/records/people/staff';
import type { SecrecyExemption, SecrecyRule, SecrecyRuleEntry, SecretInformation } from '@/api/records/issuing/storageRules';
import { labelOf } from '@/components/form/entries';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { staffLabel } from '@/vocabulary/staff';

/** The information that can be kept secret, and from which work. */
export const secrets: (Choice & { value: SecretInformation; scopes: Choice[] })[] = [
  { label: '供应商发货信息', value: 'SUPPLIER_SHIPPING_INFORMATION', scopes: [{ label: '入库管理', value: 'COMMODITY_STORAGE' }] },
  { label: '客户收货信息', value: 'CUSTOMER_RECEIVING_INFORMATION', scopes: [{ label: '销售出库', value: 'SALES_ORDER' }] },
];

const allScopes = secrets.flatMap(({ scopes }) => scopes);

export const scopeOf = (secrecy?: string): string => labelOf(allScopes, secrecy);

/** Whether an entry names somebody. One without a person says that nobody is exempt. */
const isPerson = ({ staffId, staffName, staffNo }: SecrecyExemption): boolean => Boolean(staffId || staffName || staffNo);

/** Who is exempt, or that nobody is. */
export const exemptLabel = (entry: SecrecyExemption): string => (isPerson(entry) ? staffLabel(entry) || '-' : '无');

/** The choice "无": nobody is exempt. */
export const nobody: Choice = { label: '无', value: 'NONE' };
const isNobody = ({ value }: Choice): boolean => value === nobody.value;

/** "无" and people exclude each other: the last press counts. */
export const afterTick = (ticked: Choice[], pressed: Choice): Choice[] => ticked.filter((choice) => isNobody(choice) === isNobody(pressed));

/** The values of the rule's dialog. */
export interface Secrecy {
  dataType?: Choice;
  secrecy?: Choice;
  staff?: { label?: string; value?: Chosen<StaffRecord>[] };
  /** Who has been added so far. */
  exempt: SecrecyExemption[];
}

export const isForNobody = ({ staff }: Pick<Secrecy, 'staff'>): boolean => (staff?.value ?? []).some(isNobody);

/** Adds the chosen people, each once for one scope. */
export function addExempt({ exempt, secrecy, staff }: Secrecy): SecrecyExemption[] {
  const scope: string | undefined = secrecy?.value;
  const added = (staff?.value ?? [])
    .filter((person) => !exempt.some((entry) => entry.secrecy === scope && String(entry.staffId) === String(person.value)))
    .map(({ value: staffId, staffNo, staffName }) => ({ secrecy: scope, staffId, staffNo, staffName }));
  return [...exempt, ...added];
}

/** An existing rule, as the dialog holds it. */
export function toSecrecy({ dataType, itemDTOList }: SecrecyRule): Secrecy {
  const secret = secrets.find(({ value }) => value === dataType);
  const exempt = (itemDTOList ?? []).filter(isPerson);
  return {
    dataType: secret,
    secrecy: secret?.scopes[0],
    staff: exempt.length ? undefined : { label: nobody.label, value: [nobody] },
    exempt,
  };
}

const fields = ['secrecy', 'staffId', 'staffNo', 'staffName'] as const;
const write = (entries: SecrecyExemption[]): string => JSON.stringify(entries.map((entry) => fields.map((name) => entry[name] ?? '')));

/** Whether a rule has these entries already. */
export const isUnchanged = ({ itemDTOList }: SecrecyRule, { storageSecrecyItems }: SecrecyRuleEntry): boolean =>
  write(itemDTOList ?? []) === write(storageSecrecyItems);

/** The rule as it is sent. Throws what is wrong: it must keep its information secret from somebody. */
export function secrecyBody(entered: Secrecy, staffCount: number): SecrecyRuleEntry {
  const storageSecrecyItems = isForNobody(entered) ? [{ secrecy: entered.secrecy?.value as string | undefined }] : entered.exempt;
  if (!storageSecrecyItems.length) throw '请添加数据';
  if (staffCount && storageSecrecyItems.length >= staffCount) throw '无需保密人员不能全部添加';
  return { dataType: entered.dataType?.value, storageSecrecyItems };
}
