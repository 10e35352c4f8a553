/*
 * Answers requests about the stages a customer passes through, working on the lists and maps of
 * the world modules. Lists are filtered and searched first and cut into pages last. Stage changes
 * go through move, which compares the current stage with the expected one before it writes.
 * Settling target products checks the products, moves the customer, then stores the products under
 * the customer's id as text. Expectations, chances and interactions share progress, where a field
 * filled in later marks a record as completed.
 */
import type { Adjustment, WantedProduct } from '@/api/records/crm/lifeCycle';
import type { LifeStage } from '@/api/records/crm/customers';
import { crmCustomers, type CrmRecord, findCrmCustomer, knownCrmCustomer, leads } from '../../world/crm/customers';
import {
  addChance,
  addDefinition,
  addExpectations,
  addInteraction,
  chances,
  cooperating,
  customersIn,
  definitions,
  expectationGroups,
  interactions,
  namedGoods,
  offeredGoods,
  peopleOf,
  problemCustomers,
  stageOf,
  targetChanges,
  targets,
} from '../../world/crm/lifeCycle';
import { goods } from '../../world/goods';
import { findStaff } from '../../world/staff';
import { collection, isWithin, search, unique } from '../collection';
import { type Body, type Handlers, refuse } from '../handler';
import { page } from '../page';

/** The stages before and after each adjustment. */
const adjustments: Record<Adjustment, [from: LifeStage, to: LifeStage]> = {
  TARGET_TO_INTEREST: ['TARGET_CUSTOMER', 'SEED_CUSTOMER'],
  EARLY_TO_STABLE: ['EARLY_DEVELOPMENT_CUSTOMER', 'STABLE_COOPERATIVE_CUSTOMER'],
  STABLE_TO_STRATEGIC: ['STABLE_COOPERATIVE_CUSTOMER', 'STRATEGIC_COOPERATION_CUSTOMER'],
  STABLE_TO_EARLY: ['STABLE_COOPERATIVE_CUSTOMER', 'EARLY_DEVELOPMENT_CUSTOMER'],
  STRATEGIC_TO_STABLE: ['STRATEGIC_COOPERATION_CUSTOMER', 'STABLE_COOPERATIVE_CUSTOMER'],
};

/** Moves a customer to another stage. It is refused if somebody else has already done so. */
function move(customer: CrmRecord, from: LifeStage, to: LifeStage): void {
  // refuse does not return, so the stage is written only if the customer still stands where the
  // client believes. A second STABLE_TO_EARLY finds EARLY_DEVELOPMENT_CUSTOMER instead of
  // STABLE_COOPERATIVE_CUSTOMER and ends here.
  if (stageOf(customer) !== from) refuse('客户阶段已变更，请刷新后重试');
  customer.customerLifeStatus = to;
}

const nameOf = (userName: string): string => findStaff(userName)?.staffName ?? userName;

/**
 * Purchase intention and order time are taken from the first entry and hold for the whole list;
 * those of later entries are not read.
 */
const targetsOf = (entries: WantedProduct[], customerAnalysisDetailId: string) => {
  const [first] = entries;
  // An empty list and a single entry without a product both refuse the whole choice. Past this
  // line first is certain to exist, which the destructuring relies on.
  if (!first || entries.some(({ productId }) => !productId)) refuse('请选择目标商品');
  const { purchaseIntention, estimatedOrderTime } = first;
  return {
    customerAnalysisDetailId,
    purchaseIntention,
    estimatedOrderTime,
    targetProductList: entries.map(({ productId }) => namedGoods(productId)),
  };
};

/** The open (0) or completed (1) records of one customer, or of all. */
const progress = <Row extends { crmCompanyId: string }>(rows: Row[], isDone: (row: Row) => boolean, asked: Body) =>
  page(
    rows.filter(
      (row) => (!asked['customerId'] || row.crmCompanyId === String(asked['customerId'])) && isDone(row) === Boolean(asked['state']),
    ),
    asked,
  );

/**
 * Expectation groups are found and changed by operateFlag, the three collections below by id, so a
 * change must carry that key along with the new values.
 */
const groups = collection(expectationGroups, 'operateFlag');
const knownChances = collection(chances, 'id');
const plans = collection(interactions, 'id');
const problems = collection(problemCustomers, 'id');

/** The stages of customers, and the steps that lead to the next ones. */
export const crmLifeCycle = {
  crmCompany: {
    pageQueryLifeCustomer: ({ customerLifeStatus, ...asked }) =>
      page(
        search(customersIn(customerLifeStatus).filter(isWithin(asked)), asked, { customerName: 'companyName', customerId: 'crmCompanyId' }),
        asked,
      ),
    getCustomerProductForPage: ({ customerLifeStatus, customerName, ...asked }) =>
      page(search(customersIn(customerLifeStatus!), { companyName: customerName }), asked),
    pageQueryTargetCustomer: ({ customerLifeStatus, customerName, ...asked }) =>
      page(
        search(customersIn(customerLifeStatus), { companyName: customerName }).map(({ companyName, crmCompanyId }) => ({
          customerName: companyName,
          customerId: crmCompanyId,
        })),
        asked,
      ),
    // Customers without a department are dropped before unique runs; otherwise they would share
    // one entry with no departmentId.
    pageQueryDepartmentName: ({ customerLifeStatus, departmentName, ...asked }) =>
      page(
        unique(
          search(customersIn(customerLifeStatus), { departmentName }).filter(({ departmentId }) => departmentId),
          'departmentId',
        ),
        asked,
      ),
    customerLifeCycleAdjustment: ({ customerIds, lifeAdjustmentType }) => {
      // The pair is spread into move as from and to: EARLY_TO_STABLE expects
      // EARLY_DEVELOPMENT_CUSTOMER and writes STABLE_COOPERATIVE_CUSTOMER.
      for (const id of customerIds) move(knownCrmCustomer(id), ...adjustments[lifeAdjustmentType]);
    },

    getCustomerSupplierForPage: ({ customerSupplierName, ...asked }) => {
      const suppliers = ['宏达瓷业', '远东建材集团华东销售有限公司', '金顺涂料', '恒业五金'].map((name) => ({
        customerSupplierName: name,
      }));
      return page(search(suppliers, { customerSupplierName }), asked);
    },
    // The null is added after the search, so even a productName that matches nothing yields a list
    // of one.
    getProductForPage: ({ productName, ...asked }) => {
      const found = search(goods, { productName }).filter(({ isForbidden }) => !isForbidden);
      // The null stands for a deleted product, as in real answers.
      return page([...found.map(offeredGoods), null], asked);
    },
    addCustomerVieProductAnalysis: ({ crmCompanyId, customerSizeType, customerProductDTOs }, userName) =>
      addDefinition(knownCrmCustomer(crmCompanyId), 'Vie_Product_Analysis', nameOf(userName), {
        customerSizeType,
        vieProductList: customerProductDTOs,
      }),
    // Fields sent by the client win over those from namedGoods, because product is spread last.
    addCustomerDemandSurvey: ({ crmCompanyId, customerAnalysisDetailId, demandDocument, customerProductDTOs }, userName) =>
      addDefinition(knownCrmCustomer(crmCompanyId), 'Demand_Survey', nameOf(userName), {
        ...(customerAnalysisDetailId && { customerAnalysisDetailId }),
        demandDocument,
        demandProductList: customerProductDTOs.map((product) => ({ ...namedGoods(product.productId), ...product })),
      }),
    pageQuerySeedCustomerAnalysisDetail: ({ customerId, analysisType, ...asked }) => {
      const found = definitions.filter((each) => each.crmCompanyId === String(customerId) && each.analysisType === analysisType);
      const { companyName, logoUrl } = findCrmCustomer(customerId) ?? {};
      // Index 0 is falsy, so the first record alone is given the company name and logo. This
      // happens before paging, so later pages are not given them.
      return page(
        found.map((each, index) => (index ? each : { ...each, companyName, logoUrl })),
        asked,
      );
    },
    addCustomerTargetCommodity: ({ crmCompanyId, customerAnalysisDetailId, customerProductDTOs }) => {
      // Checked before the move, since a refusal after it would leave the customer in
      // TARGET_CUSTOMER with no products stored. The map is written last, so a refused move leaves
      // it untouched.
      const settled = targetsOf(customerProductDTOs, customerAnalysisDetailId);
      move(knownCrmCustomer(crmCompanyId), 'SEED_CUSTOMER', 'TARGET_CUSTOMER');
      targets.set(String(crmCompanyId), settled);
    },
    // Replaces the products of a customer who is already a target, without a move. Both checks
    // come before the first write, so a refusal changes neither the map nor the list of changes,
    // which unshift keeps newest first.
    updateCustomerTargetCommodity: ({ crmCompanyId, customerAnalysisDetailId, customerProductDTOs }, userName) => {
      const settled = targetsOf(customerProductDTOs, customerAnalysisDetailId);
      if (stageOf(knownCrmCustomer(crmCompanyId)) !== 'TARGET_CUSTOMER') refuse('客户阶段已变更，请刷新后重试');
      targets.set(String(crmCompanyId), settled);
      targetChanges.unshift({ crmCompanyId: String(crmCompanyId), updateDate: Date.now(), operateStaffName: nameOf(userName), ...settled });
    },
    getCustomerContractForPage: ({ customerId, ...asked }) => {
      const targetProductChangeDTOS = targetChanges.filter(({ crmCompanyId }) => crmCompanyId === String(customerId));
      // Three changes give one row with a list of three; none gives an empty page rather than a
      // row with an empty list.
      return page(targetProductChangeDTOS.length ? [{ targetProductChangeDTOS }] : [], asked);
    },

    // A group counts as completed once improveMethod is filled, so improveCustomerExpectation is
    // what takes it off the open list.
    getCustomerExpectationForPage: (asked) => progress(expectationGroups, ({ improveMethod }) => Boolean(improveMethod), asked),
    addCustomerExpectationInfo: ({ customerExpectationDTOS }) =>
      addExpectations(knownCrmCustomer(customerExpectationDTOS[0]?.customerId).crmCompanyId, { customerExpectationDTOS }),
    modifyCustomerExpectationInfo: ({ operateFlag, customerExpectationDTOS }) => groups.change({ operateFlag, customerExpectationDTOS }),
    improveCustomerExpectation: ({ operateFlag, improveMethod }) => groups.change({ operateFlag, improveMethod }),

    getSuccessChanceForPage: ({ customerLifeStatus, ...asked }) =>
      progress(search(chances, { customerLifeStatus }), ({ utilizationType }) => Boolean(utilizationType), asked),
    addSuccessChanceInfo: ({ customerId, customerLifeStatus, chanceName, explanation }) =>
      addChance(knownCrmCustomer(customerId).crmCompanyId, customerLifeStatus, { chanceName, explanation }),
    // customerId is taken out so that it is not written onto the chance, whose customer is held in
    // crmCompanyId.
    updateSuccessChanceInfo: ({ customerId: _customerId, ...changed }) => knownChances.change(changed),

    pageQueryExchangesCustomerLeader: ({ customerId, leaderName, ...asked }) => {
      const customers = customerId ? [knownCrmCustomer(customerId)] : crmCustomers();
      const leaders = customers.flatMap(peopleOf).map((person) => ({ leaderId: person.staffId, leaderName: person.staffName }));
      return page(search(leaders, { leaderName }), asked);
    },
    getExecutiveInteractionForPage: (asked) => progress(interactions, ({ contactStartTime }) => Boolean(contactStartTime), asked),
    saveExecutiveInteractionInfo: ({ customerId, leaderId, leaderName, activityPlan }) =>
      addInteraction(knownCrmCustomer(customerId), { leaderId, leaderName, activityPlan }),
    modifyExecutiveInteractionInfo: ({ customerId: _customerId, ...changed }) => plans.change(changed),

    // Clues are counted from the separate list of leads, not from a customer stage.
    getCustomerFunnel: () => {
      const count = (stage: LifeStage): number => customersIn(stage).length;
      return [
        { layer: 'CLUE', num: leads.length },
        { layer: 'SEED', num: count('SEED_CUSTOMER') },
        { layer: 'TARGET', num: count('TARGET_CUSTOMER') },
        { layer: 'COOPERATION', num: cooperating().length },
        { layer: 'LOST', num: count('LOST_CUSTOMER') },
      ];
    },

    getProblemCustomerForPage: (asked) => page(search(problemCustomers.filter(isWithin(asked)), asked), asked),
    handleProblemCustomer: ({ id, handlerName, handlingResult }) => {
      // Checked first so that a second handler cannot overwrite the name, result and date of an
      // earlier one.
      if (problems.find(id).status === 'ASSIGNED') refuse('该客户已被处理');
      problems.change({ id, handlerName, handlingResult, handleDate: Date.now(), status: 'ASSIGNED' });
    },
  },
} satisfies Handlers;
