import { group, json } from './endpoint';

export const crmSatisfaction = group('crmSatisfaction', {
  getComprehensiveValueCustomerPage: json(),
  getCustomerComprehensiveValue: json(),
  getLoyaltyCustomerComplainProportion: json(),
  addMemberWelfare: json(),
  updateMemberWelfare: json(),
});
