/*
 * Describes the customer list as one tab for each of five life stages, with the search, facts and
 * operations that suit the stage. `inStage` supplies the common parts and each tab overrides what
 * differs. Operations either change a customer, such as confirming targets or moving to another
 * stage, or open a screen of records through `records`. What such a screen knows about its
 * customer is what `records` puts into the route parameters.
 */
import { call } from '@/api/endpoint';
import { crmCompany } from '@/api/crmCompany';
import type { LifeStage } from '@/api/records/crm/customers';
import type { LifeCustomer } from '@/api/records/crm/lifeCycle';
import type { FormField } from '@/components/form/formField';
import { choiceField, choices } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { getDistinctProductName } from '@/core/productTexts';
import { unit } from '@/core/unit';
import { type Fact, type Kind, noDetail, type Tab, tab } from '@/documents/kind';
import { operation } from '@/documents/operation';
import { customerOwner } from '../kit/CustomerCard';
import { supervisorFact } from '../kit/saleManager';
import { adjustTo, adjustUpOrDown } from './adjusting';
import { changeTargets, confirmTargets } from './targets';

/**
 * Shared by both pickers of `targetSearch`, so departments and customers are looked up under the
 * same conditions.
 */
const unsigned = { signType: 'UNSIGNED', customerLifeStatus: 'TARGET_CUSTOMER' } as const;

/**
 * The choices use the company name as both label and value, so this search goes by name. That is
 * why the seed tab maps `seedCustomer` to `customerName`, where other stages map to an id.
 */
function seedSearch(): FormField[] {
  const customers = choices(crmCompany.pageQueryLifeCustomer, 'companyName', 'companyName', { customerLifeStatus: 'SEED_CUSTOMER' });
  return [choiceField('客户信息', 'seedCustomer', 'customerName', customers), periodField];
}

function targetSearch(): FormField[] {
  const granted = () => unsigned;
  const departments = choices(crmCompany.pageQueryDepartmentName, 'departmentName', 'departmentId', granted);
  const customers = choices(crmCompany.pageQueryTargetCustomer, 'customerName', 'customerId', granted);
  return [
    choiceField('部门名称', 'departName', 'departmentName', departments),
    choiceField('客户信息', 'customerName', 'customerName', customers),
    periodField,
  ];
}

/**
 * Takes the stage first and returns the function that builds the fields, which is the form
 * `search` has in the other tabs.
 */
const cooperationSearch = (customerLifeStatus: LifeStage) => (): FormField[] => {
  const customers = choices(crmCompany.getCustomerProductForPage, 'companyName', 'crmCompanyId', { customerLifeStatus });
  return [choiceField('客户名称', 'customerName', 'customerName', customers)];
};

/** The facts on a customer's card. They are also shown above the records of a target customer. */
export const customerFacts = (customer: LifeCustomer): Fact[] => [
  ['联系人', customer.concatName],
  supervisorFact(customer, { hasFormer: true }),
];

/**
 * Also used for the head above a target customer's records, where the row may be empty, so each
 * product list is read with `?.`.
 */
export const targetFacts = (customer: LifeCustomer): Fact[] => [
  ...customerFacts(customer),
  ['部门名称', customer.departmentName],
  ['购买意愿', customer.purchaseIntention],
  ['预计下单时间', unit.formatDate(customer.estimatedOrderTime)],
  ['目标商品', customer.targetProductList?.map(getDistinctProductName).join('\n')],
];

/** Opens the records of a customer. Those screens take the customer's id in customer relations as `companyId`. */
const records = (title: string, route: string, more: (customer: LifeCustomer) => object = () => ({})) =>
  operation<LifeCustomer>({
    point: '查询',
    needed: 'never',
    title,
    type: 'white',
    // Passes on the current screen's `authorityId` and `pointList` along with the customer. `more`
    // is spread last; the target stage uses it to send the whole row as `targetItem`, which the
    // head of the opened screen reads.
    opens: (customer, { routeParams: { authorityId, pointList } }) => [
      route,
      { authorityId, pointList, companyId: customer.crmCompanyId, companyName: customer.companyName, ...more(customer) },
    ],
  });

/**
 * `operations` is required because there is no default for it. An override replaces a default as a
 * whole: a tab that gives its own `searchNames` must list every field of its search, as the target
 * tab does with both department and customer.
 */
const inStage = (title: string, stage: LifeStage, own: Pick<Tab<LifeCustomer>, 'operations'> & Partial<Tab<LifeCustomer>>) =>
  tab<LifeCustomer>({
    title,
    value: stage,
    list: call(crmCompany.pageQueryLifeCustomer, { customerLifeStatus: stage }),
    search: cooperationSearch(stage),
    searchNames: { customerName: 'customerId' },
    detail: noDetail,
    owner: customerOwner,
    facts: customerFacts,
    ...own,
  });

/** Customers at all stages, from the first contact to the closest cooperation. */
export const lifeCycle: Kind<LifeCustomer> = {
  title: '客户生命周期',
  tabs: [
    inStage('种子客户', 'SEED_CUSTOMER', {
      search: seedSearch,
      searchNames: { seedCustomer: 'customerName' },
      operations: [confirmTargets, records('客户定义', 'CrmCustomerSeedDefine')],
    }),
    inStage('目标客户', 'TARGET_CUSTOMER', {
      search: targetSearch,
      searchNames: { departName: 'departmentId', customerName: 'customerId' },
      facts: targetFacts,
      operations: [
        changeTargets,
        records('查看', 'CrmCustomerLifeCycleView', (targetItem) => ({ targetItem })),
        adjustTo('种子客户', 'TARGET_TO_INTEREST'),
      ],
    }),
    inStage('初期发展客户', 'EARLY_DEVELOPMENT_CUSTOMER', {
      operations: [
        records('客户期望', 'CrmCustomerEarlyExpectation'),
        records('成功机会', 'CrmCustomerEarlyChance'),
        adjustTo('稳定合作客户', 'EARLY_TO_STABLE'),
      ],
    }),
    inStage('稳定合作客户', 'STABLE_COOPERATIVE_CUSTOMER', {
      operations: [records('高层交往', 'CrmCustomerStableInteraction'), records('成功机会', 'CrmCustomerStableChance'), adjustUpOrDown],
    }),
    inStage('战略合作客户', 'STRATEGIC_COOPERATION_CUSTOMER', {
      operations: [records('成功机会', 'CrmCustomerStrategyChance'), adjustTo('稳定合作客户', 'STRATEGIC_TO_STABLE')],
    }),
  ],
};
