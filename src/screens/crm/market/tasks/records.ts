/*
 * Builds the tabs for leads, orders and purchases, given a `TaskKind` that says which route
 * parameter holds the task's id and which source or activity type to send. A list reads the task
 * from its page. An opened record has a page of its own, so it carries the task's parameters in
 * `routeData`, and `routeOf` turns them back into the shape that `taskOf` and `taskIdOf` accept.
 * Orders and purchases share `toLine` and `totals` for their goods.
 */
import { type Call, call } from '@/api/endpoint';
import { crmCustomerVisit } from '@/api/crmCustomerVisit';
import type { OrderAim, TaskLead, TaskOrder, TaskPurchase, TaskPurchaseLine } from '@/api/records/crm/tasks';
import type { ProductLine } from '@/components/card/KtProductItem';
import type { FormField } from '@/components/form/formField';
import { choiceField, choices } from '@/components/form/lookup';
import { loadRegions, regionNames } from '@/core/regions';
import { unit } from '@/core/unit';
import { knownCurrency } from '@/core/unit/money';
import { type Drawing, firstOf, type Tab, tab } from '@/documents/kind';
import type { Page } from '@/documents/operation';
import { companyOwner } from '@/documents/owners';
import { withUnitName } from '@/vocabulary/quantities';
import { categoryOf, phoneText, sourceText } from '../../customers/kit/CustomerCard';
import { CustomerHead } from '../../customers/kit/CustomerHead';
import { addLead, addOrder, buyGoods } from '../entries/entries';
import { type RecordParams, routeOf, taskIdOf, taskOf } from './kit';
import type { TaskKind } from './taskKinds';

/*
 * Leads, orders and purchases of all tasks. Each has a tab. Its details open under the route for the kind of tasks.
 */

/** The quantity of a line, which has another name in member activities. */
const quantityOf = ({ orderQuantity, shopNum }: TaskPurchaseLine) => orderQuantity ?? shopNum;

/**
 * The quantity is added up from the lines, but the amount is the one stored in the record; it is
 * not calculated from prices. Lines of 2 and 3 pieces count as 5, whatever `total` says. An
 * unknown amount shows as `--`.
 */
const totals = (lines: TaskPurchaseLine[], total: TaskOrder['orderDealTotalPrice']): string => {
  const quantity = unit.currency(unit.math.add(...lines.map(quantityOf)), { prefix: '' });
  return `共${quantity}件商品 总额：${knownCurrency(total, { format: true }) ?? '--'}`;
};

/**
 * The spread keeps the other fields of the line, and the fields after it replace those that need a
 * fallback. `||` is used for names and pictures so that an empty text also falls through to the
 * next field.
 */
const toLine = (line: TaskPurchaseLine): ProductLine => ({
  ...line,
  className: line.productName || line.className,
  picture: unit.getUploadUrl(line.productImg || line.pic || line.shopPic),
  price: line.unitPrice,
  quantity: withUnitName(quantityOf(line), line.unitName || line.baseUnitName),
});

// Leads

export const leads = (task: TaskKind, more: Pick<Tab<TaskLead>, 'search'> = {}): Tab<any> =>
  tab<TaskLead>({
    title: '线索客户',
    // The `!` is not checked at run time, so `task` must have a `source`. `memberActivity` has
    // none and does not fit here.
    list: (page: Page) => call(crmCustomerVisit.getCluePage, { projectId: taskIdOf(page, task), activitySource: task.source! }),
    total: (count) => `共有${count}个线索客户信息`,
    add: addLead(task),
    ...more,
    owner: ({ companyName, logoUrl }) => ({ company: { name: companyName, avatar: logoUrl } }),
    facts: (lead) => [['来源', sourceText(lead)]],
    // Reads the lead again when it is opened. `lead` is the listed row together with the route
    // parameters added by `subjectOf`.
    detail: (lead: TaskLead & RecordParams) => {
      const page = routeOf(lead);
      // The activity type goes first because it can differ from the source: a market activity
      // sends `MARKET_ACTIVITY` here, though its source is `MARKET_ACTIVITIES`. A marketing
      // activity has no type and sends its source.
      const activityType = task.activityType ?? task.source;
      const named = { activityNo: taskOf(page).activityNo, activityType, marketActivityId: taskIdOf(page, task) };
      // The request names the activity and the task, not the lead. So the lead is found by its name.
      return firstOf(call(crmCustomerVisit.getCluePageListByStaffIdsDetail, { ...named, companyName: lead.companyName }), {
        companyName: ['companyName'],
      }) as Call<TaskLead>;
    },
    onDetail: {
      // The lead has codes of regions, whose names must be loaded.
      complete: async (found) => {
        // Must finish before the facts are drawn, since `regionNames` is called there
        // synchronously and cannot wait for the names.
        await loadRegions();
        return found;
      },
      owner: undefined,
      // Called as a plain function because a `.ts` file cannot contain JSX. Any hooks in
      // `CustomerHead` would therefore run as hooks of `Extra`.
      Extra: ({ doc }) => CustomerHead({ customer: doc }),
      facts: (lead) => [
        ['客户名称', lead.companyName],
        ['客户类别', categoryOf(lead)],
        ['联系方式', phoneText(lead.companyMobile)],
        ['来源', sourceText(lead)],
        ['联系人', lead.concatName],
        ['手机号', phoneText(lead.phone)],
        ['推荐人', lead.recommendPerson],
        ['行业细分', lead.industrySubdivision],
        ['所在市场', lead.market],
        ['线索推荐人', unit.getFormatShowName([lead.providerName, lead.providerNo])],
        ['地址信息', regionNames(lead.province, lead.city, lead.area).join(' ')],
        ['详细地址', lead.address],
        ['添加日期', unit.formatDate(lead.createDate, 'YYYY.MM.DD')],
      ],
    },
  });

// Orders

const orderDrawing: Drawing<TaskOrder> = {
  owner: ({ purchaseEnterpriseName, createDate }) => companyOwner(purchaseEnterpriseName, createDate, 'YYYY-MM-DD HH:mm'),
  caption: ({ orderNo, bossName }) => ({ left: `订单号：${orderNo ?? ''}`, right: `主管：${bossName ?? ''}` }),
  lines: ({ orderMerchandiseDTO }) => (orderMerchandiseDTO ?? []).map(toLine),
  sum: ({ orderMerchandiseDTO, orderDealTotalPrice }) => totals(orderMerchandiseDTO ?? [], orderDealTotalPrice),
};

/** The search for customers who have ordered in a task. For the development of a market, `OLD_SALES` stands for its leads. */
export const buyerSearch =
  (task: TaskKind, campaignAim?: OrderAim) =>
  (page: Page): FormField[] => {
    const projectId = taskIdOf(page, task);
    // A task with an activity type is named again as `marketingActivityId`, and a customer
    // activity also sends its source. Other tasks send the aim instead: the development of a
    // market with `OLD_SALES` gives `{ projectId, campaignAim: 'OLD_SALES' }`.
    const more = task.activityType
      ? { marketingActivityId: projectId, ...(task.activityType === 'CUSTOMER_ACTIVITY' && { activitySource: task.source }) }
      : { campaignAim };
    const list = choices(crmCustomerVisit.getOrderCustomer, 'customerName', 'customerId', { projectId, ...more });
    return [choiceField('客户名称', 'customerId', 'customerName', list, { placeholder: '请选择客户名称' })];
  };

export const orders = (task: TaskKind, title: string, campaignAim?: OrderAim): Tab<any> =>
  tab<TaskOrder>({
    title,
    // Only a marketing activity filters its list by `campaignAim`, which separates its tabs for
    // new and old customers. For other tasks the aim reaches just the search and the form for a
    // new order.
    list: (page: Page) =>
      call(crmCustomerVisit.getOrder, {
        projectId: taskIdOf(page, task),
        activitySource: task.source!,
        ...(task.idName === 'marketingCampaignId' && { campaignAim }),
      }),
    search: buyerSearch(task, campaignAim),
    total: (count) => `共有${count}个${title}`,
    add: addOrder(task, campaignAim),
    ...orderDrawing,
    // The endpoint is paged even for one order. The order number narrows the result, and `firstOf`
    // takes the record from it.
    detail: (order: TaskOrder & RecordParams) =>
      firstOf(
        call(crmCustomerVisit.getOrderDetails, {
          currentPage: 1,
          pageSize: 20,
          projectId: taskIdOf(routeOf(order), task),
          activitySource: task.source!,
          orderNo: order.orderNo,
        }),
      ) as Call<TaskOrder>,
  });

// Purchases

const purchaseSearch =
  (task: TaskKind) =>
  (page: Page): FormField[] => {
    const { activityNo } = taskOf(page);
    // The label combines the number of the request and the supplier, while the number alone is the
    // value that is searched for.
    const list = choices(
      crmCustomerVisit.getApproveCustomerDown,
      ({ approveNo, supplierName }) => unit.getFormatShowName([approveNo, supplierName]),
      'approveNo',
      () => ({ activityNo, taskType: 'Sample_Buy' as const, marketingActivityId: taskIdOf(page, task) }),
    );
    return [choiceField('申购单号', 'approveNo', 'approveNo', list, { placeholder: '请选择申购单号' })];
  };

/** The person who is responsible for a purchase. Each kind of activity stores them in another field. */
const bossOf: Record<NonNullable<TaskKind['activityType']>, (purchase: TaskPurchase) => string | undefined> = {
  // Several people may be responsible here, so their names are combined into one text. The
  // `Record` type forces a new activity type to get an entry in this table.
  MARKET_ACTIVITY: ({ auditStaffDTOS }) => unit.getFormatShowName(auditStaffDTOS?.map(({ staffName }) => staffName)),
  CUSTOMER_ACTIVITY: ({ bossName }) => bossName,
  MEMBER_ACTIVITY: ({ staffName }) => staffName,
};

/**
 * Fits only kinds with an `activityType`. Without one the tab could still be built, but drawing
 * the caption would fail, as `bossOf` has no function for `undefined`.
 */
export function purchases(task: TaskKind): Tab<any> {
  const activityType = task.activityType!;
  return tab<TaskPurchase>({
    title: '物品申购',
    list: (page: Page) =>
      call(crmCustomerVisit.getMarketTaskBuyByNoForApp, {
        marketingActivityId: taskIdOf(page, task),
        activityType,
        activityNo: taskOf(page).activityNo,
        taskType: 'Sample_Buy',
      }),
    search: purchaseSearch(task),
    total: (count) => `共有${count}个申购信息`,
    add: buyGoods(task),
    owner: ({ customerName, createDate }) => companyOwner(customerName, createDate, 'YYYY-MM-DD HH:mm'),
    caption: (purchase) => ({ left: `订单号：${purchase.dispatchNo ?? ''}`, right: `主管：${bossOf[activityType](purchase) ?? ''}` }),
    lines: ({ notTreatyShopList }) => (notTreatyShopList ?? []).map(toLine),
    sum: ({ notTreatyShopList, money }) => totals(notTreatyShopList ?? [], money),
    // The row's `dispatchNo` is sent as `approveNo`. The rest of the row still holds `routeData`,
    // from which the task is found.
    detail: ({ dispatchNo, ...opened }: TaskPurchase & RecordParams) => {
      const page = routeOf(opened);
      return call(crmCustomerVisit.getMarketTaskBuyDetailByNoForApp, {
        activityNo: taskOf(page).activityNo,
        activityType,
        detailType: 'USER_DISTRIBUTION',
        marketActivityId: taskIdOf(page, task),
        approveNo: dispatchNo,
      });
    },
  });
}
