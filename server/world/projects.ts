import { billNumber, daysAgo } from './dates';
import { customers } from './partners';

const kinds = ['大堂翻新', '旗舰店装修', '厂房改造', '样板间', '外墙翻新', '办公楼装修'];

/** Projects for the company's customers. */
export const projects = customers.slice(0, 48).map(({ companyId: customerId, shortname: customerName, address }, index) => ({
  projectId: String(6100 + index),
  projectNo: billNumber('XM', index + 1, daysAgo(6 * index + 4)),
  projectName: `${customerName}${kinds[index % kinds.length]}`,
  customerId,
  customerName,
  address,
  /** The instalment to which the next part of the project belongs. */
  payBatch: `第${(index % 3) + 1}批`,
}));
