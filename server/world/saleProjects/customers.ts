import type { SaleCustomer } from '@/api/records/saleProjects/saleCustomers';
import { daysAgo } from '../dates';
import { addCustomer, customers, type PartnerRecord, switchCustomer } from '../partners';

/** Companies on the platform that are no customers yet. */
export const strangers: SaleCustomer[] = [
  ['4801', '常州锐进机电有限公司', '郭立新', '13800004801', '320000', '320400', '320411', '通江中路88号'],
  ['4802', '嘉兴远帆家居有限公司', '沈晓洁', '13800004802', '330000', '330400', '330402', '中环南路1882号'],
  ['4803', '芜湖同兴建筑有限公司', '汪涛', '13800004803', '340000', '340200', '340207', '弋江北路16号'],
  // A company without an address
  ['4804', '绍兴柯桥布艺商行'],
].map(([companyId, companyName, concatName, phone, province, city, area, address]) => ({
  companyId,
  companyName,
  concatName,
  phone,
  province,
  city,
  area,
  address,
  logoUrl: undefined,
}));

/** Adds private customers, and a blocked company. They come after the others. */
function enter(companyName: string, phone: string, more: Partial<PartnerRecord>): void {
  const region = { province: '310000', city: '310100', area: '310114' };
  const customer = addCustomer({ companyName, concatName: companyName, phone, ...region, address: '安亭镇墨玉南路888弄12号' });
  Object.assign(customer, { createDate: daysAgo(60).getTime() }, more);
  customers.push(customers.shift()!);
}

enter('钱伟民', '13800005601', { customerType: 'SELF_CUSTOMER' });
enter('施小燕', '13800005602', { customerType: 'SELF_CUSTOMER', address: '' });
enter('旧友装饰', '13800005603', {});
switchCustomer(customers.at(-1)!.companyId, true);
