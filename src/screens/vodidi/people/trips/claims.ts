import { account } from '@/api/account';
import type { ClaimBody, ClaimFile, ClaimLine, CostItem, Trip, TripLeg } from '@/api/records/people/trips';
import type { FeeUnit } from '@/api/records/trade/foreignTrade';
import { labelOf, textOf } from '@/components/form/entries';
import type { Chosen, FormField, UploadEntry } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { choiceField, choices } from '@/components/form/lookup';
import { pathOf } from '@/components/form/uploads';
import { isSame } from '@/core/trees';
import { isNumber } from '@/vocabulary/quantities';

const costs: Choice[] = [
  { label: '住宿费', value: 'accommodation' },
  { label: '业务招待费', value: 'business_entertainment' },
  { label: '交通费', value: 'car_fare' },
  { label: '补助费', value: 'subsidy' },
  { label: '快递费', value: 'courier_fee' },
  { label: '餐费', value: 'meal_expenses' },
];

export const costName = (code?: string): string => labelOf(costs, code);
const codeOf = (name?: string): string => costs.find(({ label }) => label === name)?.value ?? '';

const invoices: Choice[] = [
  { label: '增值税电子发票', value: 'Electronic' },
  { label: '增值税专用发票', value: 'Special' },
  { label: '增值税普通发票', value: 'Common' },
];

export const invoiceName = (code?: string): string => labelOf(invoices, code);

/** The kinds of costs that can be claimed for a trip: those below 差旅费, and the one beside it. */
export const travelCosts = (arranged: CostItem[]): CostItem[] => [
  ...(arranged.find(({ label }) => label === '差旅费')?.children ?? []),
  ...arranged.slice(1, 2),
];

export interface ClaimForm {
  costName: Choice;
  unitName: Chosen<FeeUnit>;
  number: Choice;
  money: Choice;
}

export const claimFields = (items: CostItem[]): FormField<ClaimForm>[] => {
  const offered = items.map(({ label }) => ({ label, value: codeOf(label) })).filter(({ value }) => value);
  const units = choices(account.getFeeUnitList, 'unitName', 'unitId');
  return [
    { type: 'picker', title: '费用名称', name: 'costName', required: true, attr: { items: offered } },
    { ...choiceField('费用单位', 'unitName', 'unitName', units), required: true, within: { row: 'costName', as: 'cost', isNeeded: true } },
    { type: 'input', title: '发票数量', name: 'number', required: true, number: 'byScreen', attr: { suffix: '张' } },
    { type: 'input', title: '金额', name: 'money', required: true, number: 'byScreen', attr: { suffix: '元' } },
  ];
};

const longest = 11;

export function addClaimLine(lines: ClaimLine[], values: ClaimForm, items: CostItem[]): ClaimLine[] {
  const [receiptCount, money] = [textOf(values.number), textOf(values.money)];
  if (!isNumber(receiptCount, { decimals: 0 })) throw '发票数量为非法字符';
  if (receiptCount.length > longest) throw '不能大于11位';
  if (!isNumber(money, { decimals: 2 })) throw '金额为非法金额';
  if (money.length > longest) throw '不能大于11位';
  const { value: unitId, label: unitName, rate: taxRate, invoiceType: receiptType } = values.unitName;
  const { value: item, label } = values.costName;
  if (lines.some((line) => isSame(line.consumptionLocationId, unitId) && line.item === item)) throw '已存在';
  const itemId = items.find((each) => each.label === label)?.value;
  const paid = { consumptionLocationId: unitId, consumptionLocationName: unitName, taxRate, receiptType };
  return [...lines, { item, itemId, ...paid, receiptCount, money }];
}

/** The lines with one for each kind of cost, which the server expects even if nothing was paid. */
export const completeLines = (lines: ClaimLine[], items: CostItem[]): ClaimLine[] => [
  ...lines,
  ...items
    .filter(({ label, value }) => codeOf(label) && !lines.some(({ itemId }) => isSame(itemId, value)))
    .map(({ label, value }) => ({
      item: codeOf(label),
      itemId: value,
      consumptionLocationName: '',
      consumptionLocationId: '',
      receiptCount: '0',
      money: '0',
      taxRate: '0',
    })),
];

export const isPaid = ({ money }: ClaimLine): boolean => Number(money) > 0;

export const fileOf = (entry: UploadEntry): ClaimFile => ({
  attName: typeof entry === 'string' ? undefined : entry.filename,
  attUrl: pathOf(entry),
});

/** Stored files, as an upload row holds them. */
export const uploadsOf = (files: Pick<Trip, 'attName' | 'attUrl'>[]): UploadEntry[] =>
  files.filter(({ attUrl }) => attUrl).map(({ attName, attUrl }) => ({ filename: attName, url: attUrl }));

export interface Claim {
  lines: ClaimLine[];
  files: UploadEntry[];
  items: CostItem[];
}

export const claimBody = ({ lines, files, items }: Claim, legs: TripLeg[]): ClaimBody => ({
  businessTripDeteilIdList: legs.map(({ businessTripDeteilId }) => businessTripDeteilId),
  businessTripWipeList: completeLines(lines, items),
  businessTripAttrList: files.map(fileOf),
});
