import { account } from '@/api/account';
import { pagedAs } from '@/api/endpoint';
import type { CostUnit } from '@/api/records/administration/expenses';
import { namedChoice } from '@/components/form/entries';
import type { Chosen } from '@/components/form/formField';
import type { ChoiceLoader } from '@/components/picker/choice';
import { choiceField, type Named } from '@/components/form/lookup';
import { readPage } from '@/components/list/readPage';

/** A person or company that is paid. `label` marks foreign ones, `unitName` is the plain name. */
export type Counterparty = Chosen<{ unitName: string; customerType?: string }>;

/** A counterparty as a choice. Those without a name or a number cannot be chosen. */
export const partyChoice = ({ label, value, customerType }: CostUnit): Counterparty | undefined => {
  const named = value ? namedChoice(label, value) : undefined;
  return named && { ...named, label: `${label}${customerType === 'INTERNATIONAL' ? '(G)' : ''}`, unitName: label ?? '', customerType };
};

export function counterpartyField<Name extends string>(name: Name): Named<Name> {
  const load: ChoiceLoader = pagedAs(account.unitListSearchAccordingTypesPage, async (query) => {
    const { rows, page, pages, total } = readPage(await account.unitListSearchAccordingTypesPage(query));
    const itemList = rows.flatMap((unit) => partyChoice(unit) ?? []);
    return { itemList, currentPage: page, totalPage: pages, totalNum: total };
  });
  return choiceField('往来单位', name, 'unitName', load);
}

export const partyEntry = ({ value, unitName = '' }: Counterparty) => ({ customerId: value, customerName: unitName });
