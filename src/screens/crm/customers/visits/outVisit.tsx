import React from 'react';
import { crmCustomerVisit } from '@/api/crmCustomerVisit';
import type { CrmCustomer } from '@/api/records/crm/customers';
import type { OutVisit } from '@/api/records/crm/visits';
import { joinedChoice, textOf, unlessTyped } from '@/components/form/entries';
import type { Chosen, FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { choiceField, choices } from '@/components/form/lookup';
import { AddressMapView } from '@/components/map/AddressMapView';
import { phoneField } from '@/components/form/phoneField';
import { KtDialog } from '@/components/form/KtDialog';
import { regexp } from '@/core/regexp';
import { loadRegions, regionName } from '@/core/regions';
import type { Asked, Question } from '@/documents/ask';
import { mapText } from './VisitAddress';

export interface OutVisitForm {
  customerName?: Chosen<CrmCustomer>;
  concatPerson?: Choice;
  phone?: Choice;
  /** Province, city and district. */
  address?: { value?: Choice[] };
  detailAddress?: Choice;
  purpose?: Choice;
}

const fields = ({ customerName: chosen }: Partial<OutVisitForm>): FormField<OutVisitForm>[] => [
  {
    ...choiceField('客户名称', 'customerName', 'companyName', choices(crmCustomerVisit.getVisitCustomerDown, 'companyName', 'companyId'), {
      showAdd: true,
      placeholder: '请选择或输入客户名称',
    }),
    required: true,
    empties: unlessTyped(chosen, ['concatPerson', 'phone', 'address', 'detailAddress']),
    propose: ({ customerName }) => knownOf(customerName),
    together: [
      ['concatPerson', 'phone'],
      ['address', 'detailAddress'],
    ],
  },
  { type: 'input', title: '受访人', name: 'concatPerson', required: true, attr: { maxLen: 20 } },
  { ...phoneField('联系电话', 'phone'), required: true },
  { type: 'city', title: '拜访地区', name: 'address', required: true, attr: { placeholder: '请选择拜访地区' } },
  { type: 'input', title: '详细地址', name: 'detailAddress', required: true, attr: { maxLen: 100 } },
  { type: 'input', title: '拜访目的', name: 'purpose', required: true, attr: { numberOfLines: 3, maxLen: 200 } },
];

/** The known data of a chosen customer. For a customer that was only typed, the user fills in the rows. */
async function knownOf({ concatName, phone, address, province, city, area }: Chosen<CrmCustomer> = {}) {
  await loadRegions();
  const regions = [province, city, area].flatMap((code) => ({ label: regionName(code) ?? '', value: code })).filter(({ label }) => label);
  return {
    ...(concatName && { concatPerson: concatName }),
    ...(phone && { phone }),
    ...(address && { detailAddress: address }),
    ...(regions.length && { address: joinedChoice(regions) }),
  };
}

/** Asks for a visit outside of a business trip, and shows its place on a map. */
export const askForVisit = (): Question<OutVisitForm> => (asked: Asked<OutVisitForm>) => (
  <KtDialog<OutVisitForm>
    {...asked}
    title="新增"
    list={fields}
    below={({ address, detailAddress }) => (
      <AddressMapView
        keywords={mapText(
          (address?.value ?? []).map(({ label = '' }) => label),
          textOf(detailAddress),
        )}
      />
    )}
  />
);

/** A visit as the server takes it. Throws what is wrong. */
export function outVisitOf({ customerName, concatPerson, phone, address, detailAddress, purpose }: OutVisitForm): OutVisit {
  const number = textOf(phone);
  if (!regexp.phone.test(number)) throw '请输入正确的电话格式';
  const [province, city, area] = address?.value ?? [];
  const { companyId, crmCompanyId, label = '' } = customerName ?? {};
  return {
    customerName: label,
    interviewee: textOf(concatPerson),
    phone: number,
    purpose: textOf(purpose),
    province: province?.label,
    provinceCode: province?.value,
    city: city?.label,
    cityCode: city?.value,
    area: area?.label,
    areaCode: area?.value,
    addressDetail: textOf(detailAddress),
    ...(companyId ? { visitAddType: 'SELECT', crmCompanyId, customerId: companyId } : { visitAddType: 'ADD' }),
  };
}
