import { common } from '@/api/common';
import { call, prepared } from '@/api/endpoint';
import type { TradeParty } from '@/api/records/trade/foreignTrade';
import { vodidiInternational } from '@/api/vodidiInternational';
import { staffField } from '@/components/business/staffFields';
import type { FormField } from '@/components/form/formField';
import { choiceField } from '@/components/form/lookup';
import { matching } from '@/components/picker/choice';
import { phoneField } from '@/components/form/phoneField';
import { switchPoints, withRel } from '@/components/page/permissions';
import { form } from '@/documents/ask';
import { type Kind, noDetail, tab } from '@/documents/kind';
import { type Operation, operation, type Page } from '@/documents/operation';
import { adding, editing } from '@/documents/usual';
import { withDepartment } from '@/documents/withDepartment';
import { partyBody, type PartyForm, type PartySide, toForm } from './partyForm';

const fields = ({ permissions: { perSearchRel } }: Page): FormField<PartyForm>[] => [
  { type: 'input', title: '中文名称', name: 'ccustomer', required: true },
  { type: 'input', title: '英文名称', name: 'ecustomer' },
  { type: 'input', title: '联系人中文名', name: 'cconnect', required: true },
  { type: 'input', title: '联系人英文名', name: 'econnect', required: true },
  { ...phoneField('联系方式', 'phone'), required: true },
  { type: 'input', title: '邮箱', name: 'email', attr: { keyboardType: 'email-address' } },
  {
    ...choiceField('国家', 'country', 'areaValue', async ({ areaValue }) => {
      const countries = (await common.getCountry(withRel({}, perSearchRel))) ?? [];
      return matching(
        countries.map((country) => ({ ...country, label: country.areaValue, value: country.areaId })),
        areaValue,
      );
    }),
    required: true,
  },
  { type: 'input', title: '联系地址', name: 'address', attr: { numberOfLines: 2 } },
  staffField('负责人', 'director'),
];

const search: FormField[] = [
  { type: 'input', title: '中文名称', name: 'customerName' },
  { type: 'input', title: '英文名称', name: 'customerEnglishName' },
];

const switching = (title: string, status: TradeParty['status']) =>
  operation({
    point: switchPoints,
    needed: 'never',
    title,
    type: status === 'NOTUSE' ? 'white' : undefined,
    send: ({ customerId }: TradeParty) => call(vodidiInternational.internationalCustomerUseModify, { customerId, status }),
  });

const bothNames = (chinese: TradeParty['contact'], english: TradeParty['contact']): string => [chinese, english].filter(Boolean).join(' ');

/** Customers or suppliers abroad. */
export function tradeParties(side: PartySide): Kind<TradeParty> {
  const { companyType, title } = side;
  const bodyOf = async (values: PartyForm, read: Page['read']): Promise<TradeParty> =>
    partyBody(side, { ...values, director: await withDepartment(values.director, read) });
  const edit = editing({
    needed: 'never',
    ask: (party: TradeParty, page) => form('修改', fields(page), toForm(party)),
    send: ({ customerId }, values, { read }) =>
      prepared(async () => call(vodidiInternational.internationalCustomerModify, { ...(await bodyOf(values, read)), customerId })),
  });
  const inState = (name: string, status: TradeParty['status'], operations: Operation<TradeParty>[]) =>
    tab({
      title: name,
      value: status,
      list: call(vodidiInternational.internationalCustomerPage, { companyType, status }),
      detail: noDetail,
      search: () => search,
      owner: ({ customerName, customerEnglishName }) => ({ company: { name: customerName, staffName: customerEnglishName } }),
      facts: (party) => [
        ['联系人', bothNames(party.contact, party.englishContact)],
        ['联系方式', party.tel],
        ['邮箱', party.email],
        ['国家', party.areaValue],
        ['联系地址', party.address],
        ['负责人', bothNames(party.businessManName, party.department)],
      ],
      operations,
    });
  return {
    title,
    add: adding({
      needed: 'never',
      ask: (page) => form('新增', fields(page)),
      send: (values, { read }) => prepared(async () => call(vodidiInternational.internationalCustomerCreate, await bodyOf(values, read))),
    }),
    tabs: [inState('已启用', 'USE', [edit, switching('停用', 'NOTUSE')]), inState('已停用', 'NOTUSE', [edit, switching('启用', 'USE')])],
  };
}
