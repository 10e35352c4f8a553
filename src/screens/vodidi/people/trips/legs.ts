import type { WrittenDate } from '@/core/unit/dates';
import type { EndedLeg, LegEntry, TravelType, TripLeg } from '@/api/records/people/trips';
import { labelOf, textOf } from '@/components/form/entries';
import type { Chosen, DateRange, FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { unit } from '@/core/unit';
import type { Region } from '@/core/regions';

export const travelTypes: Choice[] = [
  { label: '国内', value: 'DOMESTIC' },
  { label: '国外', value: 'ABROAD' },
];

export interface LegForm {
  travelType?: Chosen<{ value: TravelType }>;
  date: DateRange;
  startCity?: Choice;
  endCity?: Choice;
  reason: Choice;
}

/** The field for a place. In China it is chosen by region, abroad it is typed. */
const placeField = <Name extends string>(title: string, name: Name, travelType?: TravelType): FormField & { name: Name } => ({
  type: travelType === 'ABROAD' ? 'input' : 'city',
  title,
  name,
  required: Boolean(travelType),
  within: { row: 'travelType', as: 'travelType', isNeeded: true },
});

export const legFields = ({ travelType }: Partial<LegForm>): FormField<LegForm>[] => [
  { type: 'picker', title: '出差类型', name: 'travelType', isMarked: true, attr: { items: travelTypes } },
  { type: 'daterange', title: '起止日期', name: 'date', required: true },
  placeField('出发地', 'startCity', travelType?.value),
  placeField('目的地', 'endCity', travelType?.value),
  { type: 'input', title: '出差事由', name: 'reason', required: true, attr: { numberOfLines: 2, maxLen: 100 } },
];

type Node = Choice & Partial<Region>;

/** The names and the codes of a chosen place, from the province down. */
function placeOf(entry?: Choice): { name: string; code: string } {
  if (!Array.isArray(entry?.value)) return { name: textOf(entry), code: '' };
  const regions: Node[] = entry.value;
  return {
    name: regions.map(({ name, label }) => name ?? label ?? '').join(' '),
    code: regions.map(({ adCode, value }) => adCode ?? value).join(','),
  };
}

/** The place that a record names, as its field holds it. */
function placeEntry(name?: string, code?: string): Choice | undefined {
  if (!name || !code) return name ? { label: name, value: name } : undefined;
  const names = name.split(' ');
  const regions: Node[] = code.split(',').map((adCode, index) => ({ label: names[index], name: names[index], adCode, value: adCode }));
  return { label: names.join(' / '), value: regions };
}

const timeOf = (date?: string): number => unit.toDate(date).getTime();

const overlap = (leg: LegEntry, other: LegEntry): boolean =>
  timeOf(leg.endDate) > timeOf(other.staDate) && timeOf(leg.staDate) < timeOf(other.endDate);

/** The legs with the entered one. Throws what is wrong with it. */
export function addLeg(legs: LegEntry[], { travelType, date, startCity, endCity, reason }: LegForm): LegEntry[] {
  if (!travelType?.value) throw '出差类型不能为空';
  const [from, to] = [placeOf(startCity), placeOf(endCity)];
  const leg: LegEntry = {
    travelType: travelType.value,
    staDate: date.startTime ?? '',
    endDate: date.endTime ?? '',
    staCity: from.name,
    endCity: to.name,
    staCityCode: from.code,
    endCityCode: to.code,
    purpose: textOf(reason),
  };
  if (legs.some((other) => overlap(leg, other))) throw '出差时间出现交集';
  return [...legs, leg];
}

/** A leg of a record as the dialog holds it, without the record's other fields. */
export const entryOf = (leg: TripLeg): LegEntry => ({
  travelType: leg.travelType ?? 'DOMESTIC',
  staDate: leg.staDate ?? '',
  endDate: leg.endDate ?? '',
  purpose: leg.purpose ?? '',
  staCity: leg.staCity ?? '',
  endCity: leg.endCity ?? '',
  staCityCode: leg.staCityCode ?? '',
  endCityCode: leg.endCityCode ?? '',
});

export const isOpen = ({ realityEndDate }: TripLeg): boolean => !realityEndDate;
export const isUnclaimed = ({ billBxNo }: TripLeg): boolean => !billBxNo;

const join = (from?: string, to?: string): string => `${from ?? ''}~${to ?? ''}`;
const day = (date?: WrittenDate): string => unit.formatDate(date, 'YYYY-MM-DD');

export const datesOf = ({ staDate, endDate }: { staDate?: WrittenDate; endDate?: WrittenDate }): string => join(day(staDate), day(endDate));

/** "国内：上海市 嘉定区~北京市 朝阳区" */
export function placesOf({ travelType, staCity, endCity }: Pick<TripLeg, 'travelType' | 'staCity' | 'endCity'>): string {
  const type = labelOf(travelTypes, travelType);
  return `${type && `${type}：`}${join(staCity, endCity)}`;
}

/** The real dates and places of a leg, once it has ended. */
export const realityOf = ({ realityStaDate, realityEndDate, realityStaCity, realityEndCity }: TripLeg): string =>
  realityEndDate ? `${datesOf({ staDate: realityStaDate, endDate: realityEndDate })} ${join(realityStaCity, realityEndCity)}` : '';

export type EndForm = Pick<LegForm, 'date' | 'startCity' | 'endCity'>;

export const endFields = ({ travelType }: TripLeg): FormField<EndForm>[] => {
  const own = { within: undefined, required: true };
  return [
    { type: 'daterange', title: '实际日期', name: 'date', required: true },
    { ...placeField('实际出发地', 'startCity', travelType ?? 'ABROAD'), ...own },
    { ...placeField('实际目的地', 'endCity', travelType ?? 'ABROAD'), ...own },
  ];
};

/** Proposes the planned dates and places, since most legs end as planned. */
export const plannedEnd = ({ staDate, endDate, staCity, staCityCode, endCity, endCityCode }: TripLeg) => ({
  date: staDate && endDate ? [day(staDate), day(endDate)] : undefined,
  startCity: placeEntry(staCity, staCityCode),
  endCity: placeEntry(endCity, endCityCode),
});

export const endedLeg = ({ businessTripDeteilId, businessTripId }: TripLeg, { date, startCity, endCity }: EndForm): EndedLeg => ({
  businessTripDeteilId,
  businessTripId,
  status: 'CLOSING',
  realityStaDate: date.startTime ?? '',
  realityEndDate: date.endTime ?? '',
  realityStaCity: placeOf(startCity).name,
  realityEndCity: placeOf(endCity).name,
});
