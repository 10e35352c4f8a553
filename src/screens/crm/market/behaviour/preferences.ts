import { call } from '@/api/endpoint';
import { crmCustomer } from '@/api/crmCustomer';
import type { BuyPreference } from '@/api/records/crm/behaviour';
import { namedChoice } from '@/components/form/entries';
import type { Chosen, FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { choiceField, choices } from '@/components/form/lookup';
import { unit } from '@/core/unit';
import { form } from '@/documents/ask';
import { type Kind, noDetail, tab } from '@/documents/kind';
import { adding, editing } from '@/documents/usual';
import { categoryField } from './analyses';

type Preferred = NonNullable<BuyPreference['customerPreferencesList']>[number];

export interface PreferenceValues {
  customerName?: Choice;
  className?: Choice;
  preferences?: { value?: Chosen<Preferred>[] };
}

const customerField = () =>
  choiceField('客户名称', 'customerName', 'companyName', choices(crmCustomer.getCustomerPageDown, 'companyName', 'companyId'));

/** The rows of a preference. The customer and the category can't change once the preference was entered. */
const fields = (disabled = false): FormField<PreferenceValues>[] => {
  const settled = [customerField(), categoryField('className')].map((field) => ({ ...field, required: true, disabled }));
  const offered = choices(crmCustomer.getPreferenceDown, 'preferences', 'preferences');
  return [
    ...settled,
    {
      ...choiceField('购买偏好', 'preferences', 'preferences', offered, { multiple: true }),
      required: true,
      within: { row: 'className', as: 'classId', isNeeded: true },
    },
  ];
};

export const preferenceOf = ({ customerName, className, preferences }: PreferenceValues): BuyPreference => ({
  customerId: customerName?.value ?? '',
  customerName: customerName?.label ?? '',
  classId: className?.value ?? '',
  className: className?.label ?? '',
  customerPreferencesList: preferences?.value ?? [],
});

const add = adding({
  needed: 'never',
  ask: () => form('新增购买偏好', fields()),
  send: (values: PreferenceValues) => call(crmCustomer.getBuyPreferenceAdd, preferenceOf(values)),
});

const edit = editing({
  needed: 'never',
  ask: (preference: BuyPreference) =>
    form<PreferenceValues>('修改', fields(true), {
      customerName: namedChoice(preference.customerName, preference.customerId),
      className: namedChoice(preference.className, preference.classId),
      preferences: {
        value: (preference.customerPreferencesList ?? []).map((entry) => ({
          ...entry,
          label: entry.preferences ?? '',
          value: entry.preferences ?? '',
        })),
      },
    }),
  send: (_preference, values: PreferenceValues) => call(crmCustomer.getBuyPreferenceUpdate, preferenceOf(values)),
});

/** What customers prefer, by category. */
export const preferences: Kind<BuyPreference> = {
  title: '购买偏好',
  add,
  tabs: [
    tab<BuyPreference>({
      title: '购买偏好',
      detail: noDetail,
      operations: [edit],
      list: call(crmCustomer.getListBuyPreference, {}),
      search: () => [customerField(), categoryField('className')],
      searchNames: { customerName: 'customerId', className: 'classId' },
      total: (count) => `共有${count}个客户信息`,
      owner: ({ customerName, logoUrl, time, createDate }) => ({
        company: { name: customerName || '--', avatar: logoUrl, date: unit.formatDate(time || createDate, 'YYYY.MM.DD HH:mm') },
      }),
      facts: ({ className, customerPreferencesList }) => [
        ['品类', className || '--'],
        ['购买偏好', (customerPreferencesList ?? []).flatMap((entry) => entry.preferences || []).join(' ') || '--'],
      ],
    }),
  ],
};
