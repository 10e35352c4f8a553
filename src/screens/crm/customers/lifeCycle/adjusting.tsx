import React from 'react';
import { call } from '@/api/endpoint';
import { crmCompany } from '@/api/crmCompany';
import type { Adjustment, LifeCustomer } from '@/api/records/crm/lifeCycle';
import { Alert } from '@/components/overlay/alert';
import type { Question } from '@/documents/ask';
import { operation } from '@/documents/operation';

const move = (customer: LifeCustomer, lifeAdjustmentType: Adjustment) =>
  call(crmCompany.customerLifeCycleAdjustment, { customerIds: [customer.crmCompanyId], lifeAdjustmentType });

/** Moves a customer to `stage`, the only one that is next to their own. */
export const adjustTo = (stage: string, adjustment: Adjustment) =>
  operation({
    point: '修改',
    needed: 'never',
    title: '调整',
    type: 'white',
    ask: `您确定调整为${stage}吗？`,
    send: (customer: LifeCustomer) => move(customer, adjustment),
  });

const upOrDown: Question<Adjustment> = ({ onSubmit, close }) => (
  <Alert
    title="调整"
    options={[
      { text: '上调', onPress: () => onSubmit('STABLE_TO_STRATEGIC') },
      { text: '下调', onPress: () => onSubmit('STABLE_TO_EARLY') },
      { text: '取消', confirms: false },
    ]}
    cancel={close}
  />
);

export const adjustUpOrDown = operation({
  point: '修改',
  needed: 'never',
  title: '调整',
  type: 'white',
  ask: () => upOrDown,
  send: (customer: LifeCustomer, adjustment: Adjustment) => move(customer, adjustment),
});
