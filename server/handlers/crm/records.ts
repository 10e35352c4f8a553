/*
 * Answers requests about customer records, nearby customers, sales plans and projects. Several
 * request names share one function, such as around, plans or names, so a change there reaches each
 * handler that points to it. A customer is merged with its definition by defined before the
 * company lists show it or search it by type.
 */
import type { DefinedCustomer } from '@/api/records/crm/customerRecords';
import { crmCustomers, type CrmRecord, knownCrmCustomer } from '../../world/crm/customers';
import { stageOf } from '../../world/crm/lifeCycle';
import {
  addProject,
  changeRole,
  commonCustomers,
  customersAround,
  customerTypes,
  defineCustomer,
  definitionOf,
  identities,
  plansFor,
  projects,
  ranked,
  rolesFor,
} from '../../world/crm/records';
import { collection, isWithin, search } from '../collection';
import { type Body, type Handlers } from '../handler';
import { page } from '../page';

function defined(record: CrmRecord): DefinedCustomer {
  // trackings is kept out of the answer. Fields from definitionOf win over those of the record,
  // being spread last.
  const { trackings: _trackings, ...customer } = record;
  return { ...customer, ...definitionOf(record) };
}

const names = (asked: Body) =>
  page(
    search(
      crmCustomers().map(({ companyId, companyName }) => ({ companyId, companyName })),
      { companyName: asked['companyName'] },
    ),
    asked,
  );

/**
 * Plain strings have no fields to search by, so they are filtered here; without a
 * customerIdentityType the empty text matches all of them.
 */
const texts = (all: string[], asked: Body) =>
  page(
    all.filter((text) => text.includes(asked['customerIdentityType'] ?? '')),
    asked,
  );

const plans = ({ startTime, endTime, ...asked }: Body) =>
  page(search(plansFor(startTime, endTime), { customerName: asked['customerName'] }), asked);

/**
 * Makes a handler for one money field. The search follows the ranking, so it narrows the ranked
 * list instead of ranking only the matches.
 */
const sales =
  (field: 'recMoney' | 'saleTotalMoney') =>
  ({ startTime, endTime, ...asked }: Body) =>
    page(search(ranked(field, startTime, endTime), { customerName: asked['customerName'] }), asked);

/**
 * A radius that is sent wins; otherwise distance is multiplied by 1000, so 3 becomes 3000. The
 * result is returned without paging.
 */
const around = ({ latitude, longitude, distance, radius = Number(distance) * 1000, customerName }: Body) =>
  customersAround({ latitude: Number(latitude), longitude: Number(longitude) }, Number(radius), customerName);

const projectRecords = collection(projects as Body[], 'projectId');

/** Customer records: people, addresses, purchases and plans. */
export const crmRecords = {
  account: { getAroundCustomersByCondition: around },
  crmCompany: { getCustomerMap: around },
  crmCustomer: {
    getCustomerPageDown: names,
    getCrmCustomerListDown: names,
    // A missing or unlisted type gives an empty page instead of an error.
    getIdentityByCustomerType: ({ crmCustomerType, ...asked }) => texts(identities[crmCustomerType ?? ''] ?? [], asked),
  },
  crmCustomerVisit: {
    getCrmCompanyPage: ({ customerType, companyId, ...asked }) =>
      page(search(crmCustomers().map(defined), { customerType, companyId }), asked),
    selectCrmCompanyList: ({ companyId }) => [defined(knownCrmCustomer(companyId))],
    // Ids divisible by 3 have no policies: 7 leaves 1 and gets both, 9 leaves 0 and gets none.
    selectCompanyPolicyList: ({ companyId, ...asked }) =>
      page(Number(companyId) % 3 ? [{ policyName: '年度返利' }, { policyName: '满额包邮' }] : [], asked),
    getCrmCompanyClassifyPageList: ({ companyId, ...asked }) => {
      const customer = knownCrmCustomer(companyId);
      const { crmCustomerType } = definitionOf(customer);
      const stage = stageOf(customer);
      // Seed and target are reported as they are; any other stage becomes COOPERATION_CUSTOMER.
      const customerLifeStatus = ['SEED_CUSTOMER', 'TARGET_CUSTOMER'].includes(stage) ? stage : 'COOPERATION_CUSTOMER';
      // Size is given only when the customer has a type, and follows the id: 7 % 3 is 1, hence
      // MEDIUM.
      const customerSizeType = crmCustomerType && ['BIG', 'MEDIUM', 'SMALL'][Number(companyId) % 3];
      return page([{ crmCustomerType, customerLifeStatus, customerSizeType }], asked);
    },
    getCustomerType: (asked: Body) => {
      const all = customerTypes.map((crmCustomerType) => ({ crmCustomerType }));
      return page(search(all, { crmCustomerType: asked['crmCustomerType'] }), asked);
    },
    getCustomerIdentityTypeAll: (asked) => texts(Object.values(identities).flat(), asked),
    updateCrmCompanyByCrmid: ({ crmCompanyId, crmCustomerType, customerIdentityType }) =>
      defineCustomer(knownCrmCustomer(crmCompanyId), { crmCustomerType, customerIdentityType }),
    // One row holds all the roles, so paging does not split them.
    getCustomerStaffRolePage: ({ companyId, ...asked }) => page([{ customerStaffRoleDTOS: rolesFor(knownCrmCustomer(companyId)) }], asked),
    updateCustomerStaffRoleByid: changeRole,
    getCustomerInfo: ({ customerQueryType, province, city, area, customerName, ...asked }) =>
      page(search(commonCustomers(customerQueryType), { province, city, area, customerName }), asked),
    getCustomerInfoMap: around,
    getCustomerSalesPlanPage: plans,
    getCustomerSalesMonthQuarterPlanPage: plans,
    getCustomerSalesMonthPlanPage: plans,
    getSaleCustomerDataList: sales('recMoney'),
    getSaleCustomerInvoiceDataList: sales('saleTotalMoney'),
    getCustomerName: ({ customerName, ...asked }) =>
      page(
        search(
          crmCustomers().map(({ companyId: customerId, companyName }) => ({ customerId, customerName: companyName })),
          { customerName },
        ),
        asked,
      ),
    getProjectName: ({ projectName, ...asked }) =>
      page(
        search(projects, { projectName }).map(({ projectId, projectName: name }) => ({ projectId, projectName: name ?? '' })),
        asked,
      ),
    // customerId is removed from the listed customers only after the filter has compared it; in
    // the other order a request for one customer would find nothing. Projects without a customer
    // list appear only when no customerId is sent.
    getCrmProjectPage: ({ customerId, projectId, startTime, endTime, ...asked }) =>
      page(
        search(projects, { projectId })
          .filter(({ projectCustomerList }) => !customerId || projectCustomerList?.some((customer) => customer.customerId === customerId))
          .filter(isWithin({ startTime, endTime }))
          .map(({ projectCustomerList = [], ...project }) => ({
            ...project,
            projectCustomerList: projectCustomerList.map(({ customerId: _id, ...customer }) => customer),
          })),
        asked,
      ),
    // rel and moduleId are dropped so that they are not stored with the project; updateCrmProject
    // does the same.
    addCrmProject: ({ rel: _rel, moduleId: _module, ...entry }: Body) => addProject(entry),
    updateCrmProject: ({ rel: _rel, moduleId: _module, ...entry }: Body) => projectRecords.change(entry),
  },
} satisfies Handlers;
