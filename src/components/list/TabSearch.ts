import type { Params } from '@/api/endpoint';
import { unit } from '@/core/unit';
import type { FormField, FormValues } from '../form/formField';
import { type SearchNames, searchParams } from './searchParams';

/** A list with a search sheet. */
export interface Searched {
  searchList: FormField[];
  searchNames: SearchNames;
  /** The conditions by which it is searched, as its sheet holds them. */
  searchedBy: FormValues;
}

const isPeriod = ({ type }: FormField): boolean => type === 'daterange' || type === 'month';

/** Only these are looked for in one tab after the other. Goods and numbers may have another id there, or stand in a single tab. */
export const goesAlong = (field: FormField): boolean =>
  isPeriod(field) || /客户|供应商|往来单位|公司名称|员工|人$|部门|生产线/.test(field.title ?? '');

/** What tells a condition from those of other tabs. The same partner may be sent by name in one tab, and by id in another. */
const conditionOf = (field: FormField, names: SearchNames): string =>
  JSON.stringify([field.type, field.name, field.title, isPeriod(field) || names[field.name]]);

/** Whether these values look for a partner or a colleague in a tab. */
const isNamed = ({ searchList, searchNames }: Searched, by: FormValues): boolean => {
  const named = searchList.filter((field) => goesAlong(field) && !isPeriod(field));
  return Object.keys(searchParams(by, named, searchNames)).length > 0;
};

/** The search that goes along from tab to tab: for a partner or a colleague, and for days together with them. */
export class TabSearch {
  private inFront?: Searched;
  private conditions = new Map<string, FormValues[string]>();

  /** A tab has come to the front: gives what to search it by. Undefined if it is searched so already. */
  take(tab: Searched): FormValues | undefined {
    const { inFront } = this;
    this.inFront = tab;
    if (inFront) this.keep(inFront);
    const values = this.valuesFor(tab);
    // Whoever looks at days of the past in one tab still sees what waits in the others.
    if (!isNamed(tab, values)) return isNamed(tab, tab.searchedBy) ? {} : undefined;
    const asked = (by: FormValues): Params => searchParams(by, tab.searchList.filter(goesAlong), tab.searchNames);
    return unit.isEqual(asked(values), asked(tab.searchedBy)) ? undefined : values;
  }

  private valuesFor({ searchList, searchNames }: Searched): FormValues {
    return Object.fromEntries(
      searchList.filter(goesAlong).map((field) => [field.name, this.conditions.get(conditionOf(field, searchNames))]),
    );
  }

  /** A tab whose sheet lacks a condition hands it on. So does one that can't be searched for the partner: its days are its own. */
  private keep(tab: Searched): void {
    const isAboutPartner = isNamed(tab, tab.searchedBy) || isNamed(tab, this.valuesFor(tab));
    tab.searchList.forEach((field) => {
      if (isAboutPartner || !isPeriod(field)) this.conditions.set(conditionOf(field, tab.searchNames), tab.searchedBy[field.name]);
    });
  }
}
