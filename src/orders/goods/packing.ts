import type { OrderLine, PackingUnit } from '@/api/records/ordering/orders';
import { unit } from '@/core/unit';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';

/** "10个/箱" */
export const getPackingUnit = ({ packageValue = '', smallUnitName = '', bigUnitName = '' }: PackingUnit = {}): string =>
  packageValue || smallUnitName || bigUnitName ? `${packageValue}${smallUnitName}/${bigUnitName}` : '';

/** Whether a packing holds as much as fits. Nothing can be counted in such a one. */
export const isIndefinite = ({ packingConfirm }: PackingUnit): boolean => packingConfirm === 'Indefinite_Packing';

const packingText = (packing: PackingUnit): string => (isIndefinite(packing) ? '不定包装' : getPackingUnit(packing));

/** A packing as a picker shows it, with the larger ones that are made of it. */
export type PackingChoice = Chosen<PackingUnit> & { children?: PackingChoice[] };

export const packingChoices = (packings: PackingUnit[] = []): PackingChoice[] =>
  packings.map((packing, place) => {
    const text = packingText(packing);
    // A box and a crate may hold as much: their own names tell them apart.
    const isAlone = packings.every((other) => other === packing || packingText(other) !== text);
    const label = isAlone || !packing.packingName ? text : `${text}（${packing.packingName}）`;
    return { ...packing, label, value: isAlone ? text : `${label}${place}`, children: packingChoices(packing.childList) };
  });

/** What a picker of packings offers: goods can be ordered in any of them, and not only in the largest. */
export const anyPacking = (data: PackingChoice[]) => ({ data, changeOnSelect: true, ...(!data.length && { placeholder: '无' }) });

/** The chain that leaves no choice: a single packing, alone or with the single one that is made of it. */
export function onlyPacking(choices: PackingChoice[]): PackingChoice[] {
  const [packing] = choices;
  if (!packing || choices.length > 1) return [];
  const [larger, ...more] = packing.children ?? [];
  if (more.length) return [];
  return larger ? [packing, larger] : [packing];
}

/** The chosen levels with all their fields: what a picker hands back lacks the fields that it did not need. */
export function chosenPackings(choices: PackingChoice[], path: Choice[] = []): PackingChoice[] {
  const [level, ...rest] = path;
  const packing = level && choices.find(({ value }) => value === level.value);
  return packing ? [packing, ...chosenPackings(packing.children ?? [], rest)] : [];
}

/** The chosen levels as the server takes them, without what pickers added. */
export const getSelectedPackage = (chain: PackingChoice[] = []): PackingUnit[] =>
  chain.map(({ children: _children, label: _label, value: _value, ...packing }) => packing);

/** How many base units one piece of the chain's last packing holds. */
export const packingFactor = (chain: PackingUnit[] = []): number =>
  chain.reduce<number>((factor, { packageValue }) => unit.math.multiply(factor, Number(packageValue) || 1), 1);

const packingFields: readonly (keyof PackingUnit)[] = [
  'bigUnitId',
  'bigUnitName',
  'bigUnitType',
  'childList',
  'classId',
  'companyName',
  'enterpriseId',
  'packageValue',
  'packingConfirm',
  'packingId',
  'packingInfoId',
  'packingName',
  'packingUnitId',
  'productId',
  'shortName',
  'smallUnitId',
  'smallUnitName',
  'smallUnitType',
  'statusFlag',
  'supplierCompanyId',
  'supplierPackingId',
  'type',
  'volumeUnitId',
  'volumeValue',
  'weightUnitId',
  'weightValue',
];

/** The record of one packing in an order line. */
export function getPackingUnitDTOList(packing?: PackingUnit): PackingUnit[] {
  if (!packing) return [];
  const present = packingFields.filter((field) => packing[field] !== undefined);
  return [{ sort: '0', ...Object.fromEntries(present.map((field) => [field, packing[field]])) }];
}

/** The fields with which an order line says how it is packed. */
export function packingOfLine(chain: PackingChoice[]) {
  const packingUnitDTOList = getSelectedPackage(chain).flatMap(getPackingUnitDTOList);
  return {
    packageValueList: chain.map(({ label }) => label).join(' '),
    packingUnitDTOList,
    producePackageJson: packingUnitDTOList.length ? JSON.stringify(packingUnitDTOList) : '',
  };
}

/** Packing records, which may travel as JSON text. */
export function parsePackings(text?: string | PackingUnit[]): PackingUnit[] {
  if (Array.isArray(text)) return text;
  try {
    const packings: unknown = JSON.parse(text || '[]');
    return Array.isArray(packings) ? packings : [];
  } catch {
    return [];
  }
}

/** Packing records as people read them. Some answers have this text in place of the records. */
export const textOfPackings = (text = ''): string => (text.startsWith('[') ? parsePackings(text).map(getPackingUnit).join(' ') : text);

/** A line of the server's answer, and its gifts, with their packings as records and as text, however these came. */
export function withPackings(line: OrderLine): OrderLine {
  const packings = line.packageJsonValue ? parsePackings(line.packageJsonValue) : (line.packingUnitDTOList ?? []);
  return {
    ...line,
    packingUnitDTOList: packings,
    producePackageJson: line.producePackageJson || (packings.length ? JSON.stringify(packings) : ''),
    orderMerchandiseDTOList: (line.orderMerchandiseDTOList ?? []).map(withPackings),
  };
}
