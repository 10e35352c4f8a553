import { call } from '@/api/endpoint';
import { crmCompany } from '@/api/crmCompany';
import type { ProblemCustomer, ProblemState } from '@/api/records/crm/lifeCycle';
import type { StaffRecord } from '@/api/records/people/staff';
import { staffField } from '@/components/business/staffFields';
import { textOf } from '@/components/form/entries';
import type { Chosen, FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { periodField } from '@/components/form/periodField';
import { unit } from '@/core/unit';
import { form } from '@/documents/ask';
import { type Fact, type Kind, noDetail, type Tab, tab } from '@/documents/kind';
import { operation } from '@/documents/operation';
import { supervisorFact } from '../kit/saleManager';

interface HandlingValues {
  handler?: Chosen<StaffRecord>;
  result?: Choice;
}

const handle = operation({
  point: '修改',
  needed: 'never',
  title: '处理',
  ask: () =>
    form<HandlingValues>('处理', [
      staffField('处理人', 'handler'),
      { type: 'input', title: '处理办法', name: 'result', required: true, attr: { numberOfLines: 3, maxLen: 200 } },
    ]),
  send: ({ id }: ProblemCustomer, { handler, result }: HandlingValues) =>
    call(crmCompany.handleProblemCustomer, {
      id,
      handlerId: handler?.value,
      handlerName: handler?.staffName ?? '',
      handlingResult: textOf(result),
    }),
});

const search: FormField[] = [{ type: 'input', title: '客户名称', name: 'companyName' }, periodField];

const facts = ({ problemType, problemInfo, saleSupervisorDTOS }: ProblemCustomer): Fact[] => [
  ['问题类型', problemType],
  ['问题描述', problemInfo],
  supervisorFact({ saleSupervisorDTOS }),
];

const inState = (title: string, status: ProblemState, own: Partial<Tab<ProblemCustomer>>) =>
  tab<ProblemCustomer>({
    title,
    value: status,
    detail: noDetail,
    list: call(crmCompany.getProblemCustomerForPage, { status }),
    search: () => search,
    owner: ({ companyName, logoUrl, phone, createDate }) => ({
      company: { name: companyName, avatar: logoUrl, tel: phone, date: unit.formatDate(createDate, 'YYYY.MM.DD HH:mm') },
    }),
    facts,
    ...own,
  });

/** Customers with problems, until a colleague is assigned to them. */
export const problemCustomers: Kind<ProblemCustomer> = {
  title: '问题客户管理',
  tabs: [
    inState('待处理', 'TO_BE_ALLOCATED', { operations: [handle] }),
    inState('已处理', 'ASSIGNED', {
      facts: (customer) => [
        ...facts(customer),
        ['处理人', customer.handlerName],
        ['处理办法', customer.handlingResult],
        ['处理时间', unit.formatDate(customer.handleDate, 'YYYY-MM-DD HH:mm')],
      ],
    }),
  ],
};
