/** Whoever was brought by a customer has a recommender. */
export const introduced = 'CUSTOMER_INTRODUCTION';

/** Where customers and leads come from. */
export const customerSources = [
  { label: '客户介绍', value: introduced },
  { label: '展会', value: 'EXHIBITION' },
  { label: '电话咨询', value: 'TELEPHONE' },
  { label: '网络推广', value: 'NETWORK' },
  { label: '其他', value: 'OTHER' },
];
