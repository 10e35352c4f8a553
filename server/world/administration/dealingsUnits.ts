import type { DealingsUnit } from '@/api/records/administration/owned';
import { suppliers } from '../partners';

/** Companies and offices that can be paid: suppliers, service companies, and authorities. */
export const dealingsUnits: Record<string, DealingsUnit[]> = {
  Supplier: suppliers.map(({ companyId, shortname }) => ({ unitId: companyId, unitName: shortname, dealingsUnit: 'SUPPLIER', rate: 13 })),
  Paying_Unit: ['华智商标代理有限公司', '安居物业维修有限公司', '恒通电梯工程有限公司', '绿源防水工程有限公司'].map((unitName, index) => ({
    unitId: String(9701 + index),
    unitName,
    dealingsUnit: 'PAYING_UNIT',
    contactsType: 'COMPANY',
    rate: 6,
    invoiceType: '增值税专用发票',
  })),
  // Authorities don't write invoices.
  Government_Sector: ['自然资源和规划局', '国家知识产权局', '税务局', '住房和城乡建设局'].map((unitName, index) => ({
    unitId: String(9711 + index),
    unitName,
    dealingsUnit: 'GOVERNMENT',
    contactsType: 'GOVERNMENT',
    rate: undefined,
  })),
};
