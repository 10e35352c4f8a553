/*
 * Answers requests about customer relations tasks: their lists, goals, products, areas, routes,
 * budgets and results. A handler first finds the task, through `findTask` or `activityOf`, then
 * picks the entries with that `taskId` through `within`, and lets `page` cut the result. Leads,
 * orders, purchases and expenses are kept in shared arrays beside the tasks, so totals are
 * recalculated from them at each request. Only `signActivityCustomer` and `handling` change stored
 * entries, and both check the state of the task before they do. Some rows leave a field undefined
 * by their place in the list, so screens have to cope with missing values.
 */
import type { ActivityDetail, ActivityEntry, ActivityGoods, Assessment } from '@/api/records/crm/tasks';
import { dayAfter, inDays } from '../../world/dates';
import { findGoods } from '../../world/goods';
import { findPartner } from '../../world/partners';
import { at } from '../../world/record';
import {
  activityOf,
  findTask,
  serviceStaff,
  type StoredTask,
  sumOf,
  taskCustomers,
  taskExpenses,
  taskFiles,
  taskLeads,
  taskOrders,
  taskProjects,
  taskPurchases,
  tasks,
  currentUses,
} from '../../world/crm/tasks';
import { opportunities } from '../../world/crm/opportunities';
import { findStaff } from '../../world/staff';
import { search, unique } from '../collection';
import { type Body, type Handlers, refuse } from '../handler';
import { page } from '../page';

/** The entries that were made in a task. */
const within = <Entry extends { taskId: string }>(entries: Entry[], taskId: unknown): Entry[] =>
  entries.filter((entry) => entry.taskId === String(taskId));

/**
 * Takes the type, customers, products and people off a stored task, so lists carry only the
 * remaining fields.
 */
const toRow = ({ type: _type, customerIds: _customers, productIds: _products, people: _people, ...task }: StoredTask) => task;

/** Everybody who worked in a task: the people who were assigned, and others who made entries. */
const workersIn = ({ people }: StoredTask, entries: { staffId?: string }[]): string[] => [
  ...new Set([...people.map(({ staffId }) => staffId), ...entries.flatMap(({ staffId }) => (staffId ? String(staffId) : []))]),
];

/**
 * Compares the aims of each worker with the leads and new orders they brought in. Assigned people
 * come first, followed by others who made entries.
 */
const aimsIn = (task: StoredTask) => {
  const found = within(taskLeads, task.taskId);
  // Only orders with the aim NEW_SALES count as orders from new customers.
  const orders = within(taskOrders, task.taskId).filter(({ aim }) => aim === 'NEW_SALES');
  return workersIn(task, [...found, ...orders]).map((staffId, place) => {
    // Ids are compared as text, because `workersIn` turns the ids of entries into strings.
    const own = (entries: { staffId?: string }[]): number => entries.filter((entry) => String(entry.staffId) === staffId).length;
    return {
      staffId,
      marketingAimList: [
        { checkName: '线索客户', checkAim: place === 2 ? undefined : 10 - place, trueAim: own(found) },
        { checkName: '新客户订单', checkAim: 3, trueAim: own(orders) },
      ],
    };
  });
};

/** The products of a task, with their ordered quantity and amount. */
const productsIn = (task: StoredTask) => {
  // Orders may come without product lines, and these add nothing.
  const lines = within(taskOrders, task.taskId).flatMap(({ orderMerchandiseDTO }) => orderMerchandiseDTO ?? []);
  // Combines the planned products with those that were ordered, so a product that was sold without
  // being planned still gets a row. Ids become text first, or the same product could appear twice.
  const ids = [...new Set([...task.productIds, ...lines.map(({ materialId }) => String(materialId))])];
  return ids.map((id, place) => {
    const { productName, pic1 } = findGoods(id)!;
    // A product can occur in several orders, so all its lines are added up.
    const own = lines.filter(({ materialId }) => String(materialId) === id);
    const orderNumber = own.reduce((sum, { orderQuantity }) => sum + Number(orderQuantity), 0);
    // A product without orders gets undefined instead of 0 for quantity and sales.
    // `getProductCount` allows for that with `?? 0`.
    return { productName, picture: place === 2 ? undefined : pic1, orderNumber: orderNumber || undefined, sales: sumOf(own) || undefined };
  });
};

/**
 * Divides the customers among the people in pairs: the first person gets customers 0 and 1, the
 * second 2 and 3. Customers beyond two per person are not listed, and people beyond the last pair
 * get an empty list.
 */
const areasIn = ({ people, customerIds }: StoredTask) =>
  people.map(({ staffName, picture }, place) => ({
    staffName,
    picture,
    areaList: customerIds.slice(2 * place, 2 * place + 2).map((id) => {
      // The first person's entries have a province but no area.
      const { provinceName: province, areaName: area } = findPartner(id)!;
      return { province, area: place ? area : undefined };
    }),
  }));

const goals = ['让三百位到场客户了解新品', '收集五十条有效线索', '与五家设计公司签订合作意向'];

/** The details of an activity, by the type in the request. */
const detailsOf: Record<ActivityDetail, (task: StoredTask) => (ActivityEntry & Assessment & ActivityGoods)[]> = {
  // The `Record` type demands an entry for each `ActivityDetail`, so a new detail type does not
  // compile until it is handled here. In this list the third person has no phone number.
  JOIN_USER: ({ people }) =>
    people.map(({ staffId, staffName, departmentName: departName, phone }, place) => ({
      staffId,
      staffName,
      departName,
      phone: place === 2 ? undefined : phone,
    })),
  ACTIVITY_CUSTOMER: ({ taskId }) => within(taskCustomers, taskId),
  // The goals do not depend on the task, so all activities show the same three.
  ACTIVITY_GOAL: () => goals.map((checkName) => ({ checkName })),
  // The first person is assessed by two positive checks, the others by one negative check.
  CHECK_WAY: ({ people, createDate }) =>
    people.map(({ staffId }, place) => ({
      staffId,
      createDate,
      dtoList: place
        ? [{ checkName: '线索客户', checkType: 'NEGATIVE_CHECK', checkKpi: 5, checkMoney: 100 }]
        : [
            { checkName: '销售额', checkType: 'POSITIVE_CHECK', checkKpi: 5e4, checkMoney: 800 },
            { checkName: '新客户', checkType: 'POSITIVE_CHECK', checkKpi: 3, checkMoney: 300 },
          ],
    })),
  USER_DISTRIBUTION: ({ taskId }) => within(taskProjects, taskId),
  // All products share the period of the task as their order period. The first one has no brand
  // name.
  ACTIVITY_GOODS: ({ productIds, startTime, endTime }) =>
    productIds.map((id, place) => {
      const { productName, brandName, className, pic1: pic } = findGoods(id)!;
      return { productName, brandName: place ? brandName : undefined, className, pic, orderStartDate: startTime, orderEndDate: endTime };
    }),
};

/**
 * Returns the falsy budget itself if the task has none, which `getActivityGoodsBudget` turns into
 * undefined. Otherwise it lists at most three products, each with the budget of the whole task as
 * `sumMoney`.
 */
const budgetOf = ({ budget, productIds }: StoredTask) =>
  budget && {
    addCostList: productIds.slice(0, 3).map((id, place) => {
      const { productName, brandName, className, baseUnitName, unitPrice } = findGoods(id)!;
      // Quantities are 10, 20 and 30. With a unit price of 25 the first two products cost 250 and
      // 500, and the third has no `money`.
      const quantity = 10 * (place + 1);
      return {
        productName,
        brandName,
        className,
        baseUnitName,
        quantity,
        money: place === 2 ? undefined : Number(unitPrice) * quantity,
        sumMoney: budget,
        activitySubsidy: 600,
        goodsSupport: 401.4,
      };
    }),
  };

/**
 * Pages the entries of the task named by `projectId`. That id is removed from the conditions
 * before the search, since entries know their task as `taskId`.
 */
const won = <Entry extends { taskId: string }>(entries: Entry[], { projectId, ...asked }: Body, ids: Record<string, string> = {}) =>
  page(search(within(entries, findTask({ taskId: projectId }).taskId), asked, ids), asked);

/**
 * Builds a handler for a fixed array. The array is bound when `ofActivity` is called, so it suits
 * lists that are changed in place, but not those that are calculated anew.
 */
const ofActivity =
  <Entry extends { taskId: string }>(entries: Entry[]) =>
  (asked: Body) =>
    page(within(entries, activityOf(asked).taskId), asked);

/**
 * Requests say `approveNo` where a stored purchase has `dispatchNo`, so the condition is renamed
 * before the search.
 */
const purchasesOf = ({ approveNo: dispatchNo, ...asked }: Body) => search(within(taskPurchases, activityOf(asked).taskId), { dispatchNo });

/** Tasks of customer relations, and their results. */
export const crmTasks = {
  crmCustomerVisit: {
    // Both type and status have to match exactly; leaving one out does not widen the list.
    getCrmTaskPage: ({ taskType, status, ...asked }) =>
      page(tasks.filter((task) => task.type === taskType && task.status === status).map(toRow), asked),
    // Marketing
    getProduct: ({ projectId, ...asked }) => page(productsIn(findTask({ taskId: projectId })), asked),
    // `orderNumber` is the number of products here, whereas in the rows of `productsIn` it is the
    // ordered quantity. Sales are added in cents and rounded at each step, so 0.1 and 0.2 give
    // 0.3.
    getProductCount: ({ projectId }) => {
      const products = productsIn(findTask({ taskId: projectId }));
      return {
        orderNumber: products.length,
        sales: products.reduce((sum, { sales }) => Math.round(100 * sum + 100 * (sales ?? 0)) / 100, 0),
      };
    },
    getMarketingArea: ({ projectId, ...asked }) => page(areasIn(findTask({ taskId: projectId })), asked),
    // Counts entries and not different areas: two people with three customers give 2 + 1 = 3, even
    // if two customers share an area.
    getMarketingAreaCount: ({ projectId }) => ({
      count: areasIn(findTask({ taskId: projectId })).flatMap(({ areaList }) => areaList).length,
    }),
    getMarketingAim: ({ projectId, ...asked }) => page(aimsIn(findTask({ taskId: projectId })), asked),
    // Gives the planned route of a development and the part already travelled.
    getTaskLine: ({ developmentId }) => {
      const { customerIds, status } = findTask({ taskId: developmentId });
      const places = customerIds.map((id) => findPartner(id)!.cityName);
      // Three stages link four customers in their stored order, and `inDays` gets -6, -3 and 0.
      // With fewer customers the later places are undefined.
      const stages = [0, 1, 2].map((stage) => ({ from: places[stage], to: places[stage + 1], day: inDays(3 * stage - 6) }));
      return {
        planLine: stages.map(({ from, to, day: startTime }) => ({
          startTime,
          endTime: dayAfter(startTime),
          startLocation: from,
          endLocation: to,
        })),
        // The trip has not started yet.
        trueLine:
          status === 'APPROVAL'
            ? undefined
            : stages
                .slice(0, 2)
                .map(({ from, to, day: trueStartTime }, stage) => ({
                  trueStartTime,
                  trueEndTime: dayAfter(trueStartTime),
                  trueStartLocation: from,
                  trueEndLocation: stage ? undefined : to,
                })),
      };
    },
    // Compares fixed aims with the leads and orders of the task. `trueSales` is in units of ten
    // thousand: 123456.7 is rounded to 123457 and becomes 12.3457.
    getTaskAim: ({ developmentId }) => {
      const { taskId } = findTask({ taskId: developmentId });
      const money = within(taskOrders, taskId).reduce((sum, { orderDealTotalPrice }) => sum + Number(orderDealTotalPrice), 0);
      return {
        lineNumber: 12,
        newSales: 20,
        trueNumber: within(taskLeads, taskId).length || undefined,
        trueSales: Math.round(money) / 10_000,
      };
    },
    getOpportunityForPage: ({ projectId, ...asked }) =>
      page(
        opportunities.filter(({ relationId }) => relationId === projectId),
        asked,
      ),
    // Results
    getCluePage: ({ customerId: companyId, ...asked }) => won(taskLeads, { ...asked, companyId }),
    // `campaignAim` is renamed to `aim`, the field that orders have.
    getOrder: ({ campaignAim: aim, ...asked }) => won(taskOrders, { ...asked, aim }),
    getOrderDetails: (asked) => won(taskOrders, asked),
    // Lists the customers behind the orders of a task, each once. The name is searched last, on
    // rows that have the same shape whether they come from leads or from orders.
    getOrderCustomer: ({ projectId, campaignAim, customerName, ...asked }) => {
      const { taskId, type } = findTask({ taskId: projectId });
      // Without a `campaignAim` the orders of all aims count.
      const orders = within(taskOrders, taskId).filter(({ aim }) => !campaignAim || aim === campaignAim);
      // A market development has no old customers, so its leads are given instead.
      const found =
        type === 'MARKET_DEVELOPMENT' && campaignAim === 'OLD_SALES'
          ? within(taskLeads, taskId).map(({ companyId: customerId, companyName }) => ({ customerId, customerName: companyName }))
          : orders.map(({ customerId, purchaseEnterpriseName }) => ({ customerId, customerName: purchaseEnterpriseName }));
      return page(search(unique(found, 'customerId'), { customerName }), asked);
    },
    // Returns a plain list without paging, and the company name has to match completely.
    getCluePageListByStaffIdsDetail: ({ marketActivityId, companyName }) =>
      within(taskLeads, marketActivityId).filter((lead) => lead.companyName === companyName),
    // Activities
    getActivityUserPageList: ({ detailType, ...asked }) => page(detailsOf[detailType](activityOf(asked)), asked),
    // Shows which customers and projects each person looks after. Customers are divided in pairs
    // as in `areasIn`, except that the third person gets undefined instead of a list.
    getActivityUserDisPageList: (asked) => {
      const { people, customerIds, createDate } = activityOf(asked);
      const names = customerIds.map((id) => findPartner(id)!.companyName);
      const divided = people.map(({ staffId }, place) => ({
        staffId,
        createDate,
        customerList: place === 2 ? undefined : names.slice(2 * place, 2 * place + 2),
        projectList: at([['布置展台', '接待客户'], ['回访客户'], []], place),
      }));
      return page(divided, asked);
    },
    getActivityGoodsBudget: ({ marketingActivityId }) => budgetOf(findTask({ taskId: marketingActivityId })) || undefined,
    // Files without the flag count as not planned. The comparison is strict, so the request has to
    // carry a real boolean.
    getActivityFilePage: ({ isPlanned, ...asked }) =>
      page(
        within(taskFiles, activityOf(asked).taskId).filter((file) => Boolean(file.isPlanned) === isPlanned),
        asked,
      ),
    // Both checks come before the change, so a refused request leaves the entry as it was. The
    // entry is changed in place, and the ACTIVITY_CUSTOMER details show it from then on.
    signActivityCustomer: ({ id }) => {
      const customer = taskCustomers.find((entry) => entry.id === id) ?? refuse('该客户不在活动名单中');
      if (findTask(customer).status !== 'Have_inHand') refuse('活动未在进行中，不能签到');
      customer.signinType = 'signed_in';
    },
    // `currentUses` is called at each request, unlike the expenses below, whose array is bound
    // once.
    getMarketTaskUseByNo: (asked) => ofActivity(currentUses())(asked),
    getMarketTaskBuyByNoForApp: (asked) => page(purchasesOf(asked), asked),
    // Gives the first matching purchase, or undefined if there is none.
    getMarketTaskBuyDetailByNoForApp: ({ marketActivityId, approveNo }) =>
      purchasesOf({ marketingActivityId: marketActivityId, approveNo })[0],
    // Turns the names back: `dispatchNo` goes out as `approveNo`, so a chosen value can be sent to
    // `purchasesOf` again.
    getApproveCustomerDown: (asked) =>
      page(
        purchasesOf(asked).map(({ dispatchNo, customerName }) => ({ approveNo: dispatchNo, supplierName: customerName })),
        asked,
      ),
    getMarketTaskExpensePageList: ofActivity(taskExpenses),
    // Services
    getOtherServiceStaffPage: ({ otherServiceId, type, ...asked }, userName) => {
      // `type` '1' limits the list to the entries of the user who asks.
      const own = type === '1' ? { staffId: findStaff(userName)?.staffId } : {};
      return page(search(serviceStaff, { otherServiceId, ...own }), asked);
    },
    // The entry has to belong to the given service as well as have the given id. Its result is
    // stored only while the service is in progress, and a later call replaces it.
    handling: ({ serviceStaffId, serviceId, handlingResult }) => {
      const entry = serviceStaff.find(({ id, otherServiceId }) => id === serviceStaffId && otherServiceId === serviceId);
      if (!entry) refuse('该记录不存在或已被删除');
      if (findTask({ taskId: serviceId }).status !== 'Have_inHand') refuse('服务未在进行中，不能办理');
      entry.handlingResult = handlingResult;
    },
  },
} satisfies Handlers;
