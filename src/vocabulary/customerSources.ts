/** The source of those who were recommended by a customer. Only they have a recommender. */
export const introduced = 'CUSTOMER_INTRODUCTION';

/** Where customers and leads come from. */
export const customerSources = [
  { label: '客户介绍', value: introduced },
  { label: '展会', value: 'EXHIBITION' },
  { label: '电话咨询', value: 'TELEPHONE' },
  { label: '网络推广', value: 'NETWORK' },
  { label: '其他', value: 'OTHER' },
];
