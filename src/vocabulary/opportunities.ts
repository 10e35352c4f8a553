import { introduced } from './customerSources';

/** Where business opportunities come from. */
export const opportunitySources = [
  { label: '会议', value: 'MEETING' },
  { label: '展会', value: 'EXHIBITION' },
  { label: '市场活动', value: 'MARKET_ACTIVITIES' },
  { label: '业务人员线索', value: 'BUSINESS_STAFF_CLUE' },
  { label: '客户主动联系', value: 'CUSTOMER_CONTACT' },
  { label: '广告', value: 'ADVERTISING' },
  { label: '客户介绍', value: introduced },
];

/** Only the first two can be used. */
export const opportunityTypes = [
  { label: '采购信息', value: 'PURCHASE_INFO' },
  { label: '行业信息', value: 'INDUSTRY_INFO' },
  { label: '其他信息', value: 'OTHER_INFO' },
];
