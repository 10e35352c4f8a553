/*
 * Holds the companies with accounts on the platform, one of which owns this world, and finds them
 * by id. The entries are filled in to different degrees, and one still waits for its examination,
 * so a reader can count only on the fields that the type requires. Lookups hand out the stored
 * objects themselves, not copies, so a change to one is seen everywhere.
 */
import type { CompanyRecord } from '@/api/records/account/companyRecord';
import type { UserInfo } from '@/core/store/records';

/** A company that uses the platform. */
export interface OwnCompany extends CompanyRecord {
  companyId: string;
  companyName: string;
  registrationType: UserInfo['registrationType'];
}

/**
 * The same codes as those of 上海市 in the table of cities. They are spread into one entry, while the
 * others state their own or have none.
 */
const shanghai = { province: '310000', city: '310100', area: '310114' };

/** The id of the company to which this world belongs. */
export const ownCompany = '1001';

/**
 * Ids must stay unique, because a lookup stops at the first match.
 */
export const companies: OwnCompany[] = [
  {
    companyId: ownCompany,
    companyName: '上海筑和建材有限公司',
    shortname: '筑和建材',
    registrationType: 'PLATFORM',
    companyStatus: 'examine_pass',
    phone: '021-59570118',
    socalCode: '91310114MA1GW8QX3T',
    ...shanghai,
    address: '安亭镇米泉路118号',
    toExamine: true,
  },
  {
    companyId: '1002',
    companyName: '杭州筑和贸易有限公司',
    shortname: '筑和贸易',
    registrationType: 'PLATFORM',
    companyStatus: 'examine_pass',
    phone: '0571-88230216',
    address: '仓前街道文一西路998号',
    toExamine: true,
  },
  {
    companyId: '1003',
    companyName: '苏州锦程五金商行',
    shortname: '锦程五金',
    registrationType: 'COMMERCIAL',
    companyStatus: 'examine_pass',
    phone: '0512-65210377',
    address: '相城区元和街道建材路26号',
    toExamine: true,
  },
  {
    companyId: '1004',
    companyName: '宁波新岸门窗有限公司',
    shortname: '新岸门窗',
    registrationType: 'INDUSTRY',
    companyStatus: 'wait_examine',
    companyRateType: 'NOT_ZERO_TAX_RATE',
    phone: '0574-87120045',
    socalCode: '91330204MA2H5KLP8C',
    province: '330000',
    city: '330200',
    area: '330205',
    address: '洪塘街道长兴路199号',
    companyType: 'limited_company',
    companyNature: 'private_enterprise',
    taxPersonType: 'common_tax_person',
    taxRate: 13,
    microType: 'small',
    legalPerson: '潘晓峰',
    toExamine: true,
  },
  // Partners of the first company, with trading accounts of their own
  {
    companyId: '2001',
    companyName: '杭州青禾建材有限公司',
    shortname: '青禾建材',
    registrationType: 'PLATFORM',
    companyStatus: 'examine_pass',
    toExamine: true,
  },
  {
    companyId: '2101',
    companyName: '上海春晖装饰有限公司',
    shortname: '春晖装饰',
    registrationType: 'PLATFORM',
    companyStatus: 'examine_pass',
    toExamine: true,
  },
];

/**
 * The id is compared as text, so 1001 and '1001' find the same company. An undefined id matches
 * nothing and gives undefined.
 */
export const findCompany = (id: unknown): OwnCompany | undefined => companies.find(({ companyId }) => companyId === String(id));
