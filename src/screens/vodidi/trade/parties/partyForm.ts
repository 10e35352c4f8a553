import type { StaffRecord } from '@/api/records/people/staff';
import type { Country, PartyType, TradeParty } from '@/api/records/trade/foreignTrade';
import { staffChoice } from '@/components/business/staffFields';
import { textOf } from '@/components/form/entries';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';

/** The values of the form for a company abroad. */
export interface PartyForm {
  ccustomer?: Choice;
  ecustomer?: Choice;
  cconnect?: Choice;
  econnect?: Choice;
  phone?: Choice;
  email?: Choice;
  country?: Chosen<Country>;
  address?: Choice;
  director?: Chosen<StaffRecord>;
}

/** The settings in which customers and suppliers differ. */
export interface PartySide {
  companyType: PartyType;
  title: string;
  wrongEnglishName: string;
  /** The characters that the names of contacts may have. */
  chineseContact: RegExp;
  englishContact: RegExp;
}

export const customerSide: PartySide = {
  companyType: 'CUSTOMER',
  title: '国外客户',
  wrongEnglishName: '不能填写中文且最长120个字',
  chineseContact: /^[\u4e00-\u9fa5\s]{1,16}$/,
  englishContact: /^[a-zA-Z\s'.-]{1,64}$/,
};

export const supplierSide: PartySide = {
  companyType: 'SUPPLIER',
  title: '国外供应商',
  wrongEnglishName: '请输入英文且最长120个字',
  chineseContact: /^[\u4e00-\u9fa5]{1,16}$/,
  englishContact: /^[a-zA-Z\s.]{1,64}$/,
};

const withoutChinese = (longest: number): RegExp => new RegExp(`^[^\\u4e00-\\u9fa5]{0,${longest}}$`);

/** A company abroad as it is sent. Throws its first fault. */
export function partyBody(side: PartySide, values: PartyForm): TradeParty {
  const { country, director } = values;
  const [customerName, customerEnglishName] = [textOf(values.ccustomer), textOf(values.ecustomer)];
  const [contact, englishContact] = [textOf(values.cconnect), textOf(values.econnect)];
  const [tel, address] = [textOf(values.phone), textOf(values.address)];
  if (!withoutChinese(120).test(customerEnglishName)) throw side.wrongEnglishName;
  if (!/^[\u4e00-\u9fa5]{1,20}$/.test(customerName)) throw '请输入中文且最长20个字';
  if (!side.chineseContact.test(contact)) throw '请输入中文且最长16个字';
  if (!side.englishContact.test(englishContact)) throw '请输入英文且最长64个字';
  if (!/^[\d()+-]+$/.test(tel)) throw '联系方式格式不正确';
  if (tel.length > 20) throw '联系方式最长20位';
  if (!withoutChinese(200).test(address)) throw '联系地址不能填写中文且最长200个字';
  return {
    companyType: side.companyType,
    customerName,
    customerEnglishName,
    contact,
    englishContact,
    tel,
    email: textOf(values.email),
    address,
    areaValue: country?.label,
    areaId: country?.value,
    businessManId: director?.value,
    businessManName: director?.staffName,
    businessManNumber: director?.staffNo,
    department: director?.departmentName,
    departmentId: director?.departmentId,
  };
}

/** An existing company, as the form holds it. */
export const toForm = (party: TradeParty) => ({
  ccustomer: party.customerName,
  ecustomer: party.customerEnglishName,
  cconnect: party.contact,
  econnect: party.englishContact,
  phone: party.tel,
  email: party.email,
  address: party.address,
  country: party.areaId ? { label: party.areaValue ?? '', value: party.areaId } : undefined,
  director: party.businessManId
    ? staffChoice({
        staffId: party.businessManId,
        staffName: party.businessManName,
        staffNo: party.businessManNumber,
        departmentName: party.department,
        departmentId: party.departmentId,
      })
    : undefined,
});
