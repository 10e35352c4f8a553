/*
 * Answers requests about sale policies, the parties they can apply to, and the groups of customers
 * and products they use. Reads filter the shared policies or saleGroups and page the result last.
 * Changes are passed to the policy functions of the world module, which work by id. Groups take
 * two roles: they are listed as such, and they also appear among the parties of a policy beside
 * single customers or suppliers.
 */
import type { GroupQuery } from '@/api/records/marketing/saleGroups';
import type { PolicyApproval, PolicyParty, SalePolicy } from '@/api/records/marketing/salePolicies';
import { customers, findPartner, suppliers } from '../../world/partners';
import { customersOf, productsFor, saleGroups } from '../../world/marketing/groups';
import {
  approvePolicy,
  changePolicy,
  endPolicy,
  enterPolicy,
  findPolicy,
  isTaken,
  removePolicy,
  salePolicies as policies,
  submitPolicy,
  toParty,
} from '../../world/marketing/policies';
import { isWithin, search } from '../collection';
import type { Handlers } from '../handler';
import { page } from '../page';

/**
 * The filters come inside groupDTO, while the rest of the body goes to page. A groupName outside
 * groupDTO wins over the one inside.
 */
const groups = ({ groupDTO, groupName, ...body }: GroupQuery) => {
  // The tab of the client is the state of a group, and the period is taken out because isWithin
  // checks it separately from the search.
  const { pageTabQueryType: state, startTime, endTime, ...asked } = groupDTO;
  const found = search(saleGroups, { ...asked, state, groupName: groupName ?? asked.groupName });
  return page(
    found
      // Groups of one module are not offered for general policies, and general groups not for a module.
      .filter(({ groupApplicationModule }) => groupApplicationModule === asked.groupApplicationModule)
      .filter(isWithin({ startTime, endTime })),
    body,
  );
};

/** Adds the module to requests for groups of products, since that picker leaves it out. */
const named = (body: GroupQuery) =>
  groups(
    body.groupDTO.groupCategory === 'Merchandise'
      ? { ...body, groupDTO: { ...body.groupDTO, groupApplicationModule: 'sale_customer' } }
      : body,
  );

/**
 * Joins the customer's name and all company names with spaces, so that one includes call finds a
 * policy by either. Missing names add nothing but an empty string.
 */
const namesOf = ({ customerInfoName, companyInfoDtos }: SalePolicy): string =>
  [customerInfoName, ...(companyInfoDtos ?? []).map(({ companyName }) => companyName)].join(' ');

/**
 * An empty search keeps all parties that have a name. A party without customerInfoName is dropped
 * even then, since the optional call gives undefined.
 */
const byName = (parties: PolicyParty[], customerName = ''): PolicyParty[] =>
  parties.filter(({ customerInfoName }) => customerInfoName?.includes(customerName));

/**
 * Presents enabled groups as parties: the group's id and name take the customer's fields, and
 * isCustomer false tells the two apart. Supplier groups also have the category Customer, so the
 * module decides which kind is meant.
 */
const groupParties = (module: string): PolicyParty[] =>
  search(saleGroups, { groupCategory: 'Customer', state: 'ENABLE' })
    .filter(({ groupApplicationModule }) => groupApplicationModule === module)
    .map(({ groupId, groupName }) => ({ customerInfoId: groupId, customerInfoName: groupName, isCustomer: false }));

/**
 * Despite its name, policyId is a list, and the one result and remark apply to each policy in it.
 * Two methods below share this function.
 */
const approve = ({ policyId, approvalResult, approvalRemark }: PolicyApproval & { source?: 'Purchase' }, userName: string): void =>
  policyId.forEach((id) => approvePolicy(id, approvalResult, userName, approvalRemark));

/** Policies for customers and suppliers, and their groups of customers and products. */
export const salePolicies = {
  vodidiSale: {
    // The customer name is kept out of the search because it may be in any of several fields,
    // which namesOf joins. All filters run before page.
    queryBasePolicyPage: ({ policyType, authorizationStatus, customerName = '', startTime, endTime, ...body }) =>
      page(
        search(policies, { policyType, authorizationStatus })
          .filter((policy) => namesOf(policy).includes(customerName))
          .filter(isWithin({ startTime, endTime })),
        body,
      ),
    // With an approveNo the policy is found by that number alone; without one, its name within the
    // given type and status decides. If nothing fits, the answer is undefined.
    queryBasePolicyDetail: ({ basePolicyDTO: { policyType, approveNo, basePolicyName, authorizationStatus } }) =>
      search(policies, { policyType, authorizationStatus }).find((policy) =>
        approveNo ? policy.approveNo === approveNo : policy.basePolicyName === basePolicyName,
      ),
    basePolicyAdd: enterPolicy,
    basePolicyModify: changePolicy,
    isValidAdd: isTaken,
    // Suppliers come before their groups here, whereas the customer picker below puts the groups
    // first.
    getPolicySupplierPage: ({ customerName, ...body }) =>
      page(byName([...suppliers.map(toParty), ...groupParties('purchase_supplier')], customerName), body),
    approve,
    cancel: ({ policyId }) => endPolicy(policyId),
    // Each entry ends its policy in the same way as cancel; the other values of an entry are not
    // used.
    payUseModifyByIds: ({ policyPaydCreditDTO }) => policyPaydCreditDTO.forEach(({ policyId }) => endPolicy(policyId)),
    // forEach also hands over the index and the array, so a second parameter added to submitPolicy
    // would receive the index.
    submitPay: ({ approveNos }) => approveNos.forEach(submitPolicy),
    approvalBasePolicy: approve,
    // All ids are looked up before the first removal, so if findPolicy throws for one of them, no
    // policy has been removed yet.
    delBasePolicyList: ({ policyIds }) => policyIds.map(findPolicy).forEach(({ policyId }) => removePolicy(policyId)),
    getBasePolicyCustomerInfo: ({ customerName, ...body }) =>
      page(byName([...groupParties('sale_customer'), ...customers.map(toParty)], customerName), body),
    // Unlike the method above, this one offers single customers without groups.
    getBasePolicyCustomerInfoStaff: ({ customerName, ...body }) => page(byName(customers.map(toParty), customerName), body),
    queryCustomerGroupDetailList: groups,
    queryCustomerGroupInfoList: groups,
    queryMerchandiseGroupDetailList: groups,
    queryMerchandiseGroupInfoList: groups,
    mainQueryAllGroupName: groups,
    queryAllGroupName: named,
  },
  vodidiOrder: {
    productListForSelectorSearchById: ({ productGroupId, customer, customerGroup }) => {
      // A single customer takes precedence over a group. Its id has to belong to a known partner,
      // because the result is used below without a check.
      const buyers = customer ? [findPartner(customer.customerId)!] : customersOf(customerGroup?.customerGroupId);
      return productsFor(
        productGroupId,
        buyers.map(({ companyId }) => companyId),
      );
    },
  },
} satisfies Handlers;
