import React from 'react';
import { crmCustomerVisit } from '@/api/crmCustomerVisit';
import type { Call } from '@/api/endpoint';
import type { CustomerClass, CustomerPolicy, CustomerStaff, DefinedCustomer } from '@/api/records/crm/customerRecords';
import { KtTextList } from '@/components/card/KtTextList';
import { readPage } from '@/components/list/readPage';
import { tellUnread } from '@/core/overlay/unread';
import { toRow } from '@/documents/facts';
import type { Fact } from '@/documents/kind';

/** A customer with everything that the details show. */
export interface CustomerDetail extends DefinedCustomer {
  policies?: CustomerPolicy[];
  classified?: CustomerClass;
  staff?: CustomerStaff[];
}

/** If a part can't be read, the user is told, and the customer is shown without that part. */
const orTold = <Answer,>(answer: Promise<Answer>): Promise<Answer | undefined> =>
  // oxlint-disable-next-line local/unknown-is-not-none -- the user is told.
  answer.catch((reason) => {
    tellUnread(reason);
    return undefined;
  });

export const customerDetail = ({ companyId }: DefinedCustomer): Call<CustomerDetail | undefined> => ({
  method: async (asked) => {
    const [found, policies, classes, staff] = await Promise.all([
      crmCustomerVisit.selectCrmCompanyList(asked),
      orTold(crmCustomerVisit.selectCompanyPolicyList(asked)),
      orTold(crmCustomerVisit.getCrmCompanyClassifyPageList(asked)),
      orTold(crmCustomerVisit.getCustomerStaffRolePage(asked)),
    ]);
    const customer = found?.[0];
    return (
      customer && { ...customer, policies: readPage(policies).rows, classified: readPage(classes).rows[0], staff: readPage(staff).rows }
    );
  },
  body: { current: 1, size: 20, companyId },
});

const types: Record<string, string> = {
  SEED_CUSTOMER: '种子客户',
  TARGET_CUSTOMER: '目标客户',
  COOPERATION_CUSTOMER: '合作客户',
  BIG: '大',
  MEDIUM: '中',
  SMALL: '小',
};

const getType = (type?: string): string => types[type ?? ''] ?? '';

/** The company's classification of a customer, and its agreements with them. */
export function Classification({ customer, children }: React.PropsWithChildren<{ customer: CustomerDetail }>): React.ReactNode {
  const { classified = {}, policies = [], customerIdentityType } = customer;
  const facts: Fact[] = [
    ['客户类型', classified.crmCustomerType],
    ['客户身份', customerIdentityType],
    ['客户阶段', getType(classified.customerLifeStatus)],
    ['客户规模', getType(classified.customerSizeType)],
    ['销售政策', policies.flatMap(({ policyName }) => policyName ?? []).join('、')],
  ];
  return (
    <KtTextList title="客户分类" list={facts.map(toRow)}>
      {children}
    </KtTextList>
  );
}
