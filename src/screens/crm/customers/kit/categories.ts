/** The category of companies, which have a credit code. The other category is for persons. */
export const companyCategory = 'COMPANY_CUSTOMER';

export const customerCategories = [
  { label: '企业客户', value: companyCategory },
  { label: '个人客户', value: 'SELF_CUSTOMER' },
];
