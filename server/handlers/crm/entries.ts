/*
 * Stores what people enter during a task, such as leads, orders, used goods, purchases, expenses
 * and files, and handles business opportunities. An entry first finds its task, then checks and
 * converts its lines, and is then put at the front of a shared list in memory, so the newest comes
 * first. Orders also go through the general ordering, and leads through the general list of leads.
 * Orders of a task later decide which customers count as old ones. An opportunity can be changed,
 * deleted or used only while it is released.
 */
import type { ActivityLine, TaskLeadEntry, TaskOrderEntry } from '@/api/records/crm/taskEntries';
import type { TaskGoods, TaskOrderLine } from '@/api/records/crm/tasks';
import { crmCustomers, leads } from '../../world/crm/customers';
import { addLead } from '../../world/crm/leads';
import { opportunities } from '../../world/crm/opportunities';
import {
  activityOf,
  findTask,
  nextTaskRecord,
  sumOf,
  taskExpenses,
  taskFiles,
  taskLeads,
  taskOrders,
  taskProjects,
  taskPurchases,
  taskUses,
  toOrderLine,
} from '../../world/crm/tasks';
import { billNumber } from '../../world/dates';
import { planLine, planStockOut } from '../../world/issuing/stockOut';
import { findGoods, goods, type Goods } from '../../world/goods';
import { addCustomer, findPartner, suppliers } from '../../world/partners';
import { placeOrder } from '../../world/ordering/orders';
import { priceOrder } from '../../world/ordering/pricing';
import { findStaff } from '../../world/staff';
import { search } from '../collection';
import { type Handlers, refuse } from '../handler';
import { page } from '../page';

/** Adds a lead that was found during a task. It is also listed with all other leads. */
export function addTaskLead(entry: TaskLeadEntry, userName: string): void {
  const { activityId, companyName, customerType, socalCode, concatName, phone, companyMobile, source, recommendPerson, logoUrl } = entry;
  const { province, city, area, address, industrySubdivision, market, providerName, providerNo } = entry;
  // The task is looked up before addLead runs, and the source is checked while its argument is
  // built. If either fails, no list has changed yet.
  const { taskId } = findTask({ taskId: activityId });
  addLead(
    {
      companyName,
      customerType: customerType as 'COMPANY_CUSTOMER',
      clientType: '',
      creditCode: socalCode,
      concatName,
      phone,
      province,
      city,
      area,
      address,
      industrySubdivision,
      market,
      recommendPerson,
      ...(logoUrl && { logoUrl }),
      source: source || refuse('请选择来源'),
    },
    userName,
  );
  // Relies on addLead putting the new lead at the front, so nothing may be inserted between the
  // two calls. The row is a copy with the task and the finder added. Fields that are later set on
  // the lead itself don't reach it.
  taskLeads.unshift({ ...leads[0]!, taskId, staffId: findStaff(userName)?.staffId, companyMobile, providerName, providerNo });
}

/** The ids of customers who ordered before the task. */
const oldCustomers = (id?: string) =>
  taskOrders.filter(({ taskId, aim }) => taskId === id && aim === 'OLD_SALES').map(({ customerId }) => customerId);

/** A line of an order. The price is for one piece, so the quantity is converted from packs into pieces. */
function orderedLine({ productId, planVolume, planPrice, producePackageJson }: TaskOrderEntry['productList'][number]): TaskOrderLine {
  // Without any packing the list is empty and the factor stays 1, so the quantity already counts
  // pieces.
  const packings: { packageValue?: number }[] = JSON.parse(producePackageJson || '[]');
  // Nested packs multiply. Values of 10 and 12 give 120 pieces, so a planned volume of 2 becomes
  // 240. A missing value or 0 counts as 1, as it would otherwise wipe out the whole quantity.
  const pieces = packings.reduce((factor, { packageValue }) => factor * (packageValue || 1), 1);
  const product = findGoods(productId) ?? refuse('商品不存在或已下架，请重新选择');
  // The price from the entry must come after the spread, since it replaces a price that the line
  // may bring along.
  return { ...toOrderLine(product, Number(planVolume) * pieces), unitPrice: planPrice };
}

/** A product for tasks. Every other one has a lowest price. */
const toTaskProduct = ({
  productId,
  productCode,
  productName,
  brandName,
  className,
  classId,
  unitType,
  baseUnitName,
  unitPrice,
}: Goods) => ({
  product: {
    productId,
    productCode,
    productName,
    brandName,
    className,
    classId,
    unitType,
    baseUnitName,
    commodityType: 'SELF',
    minPrice: Number(productId) % 2 ? Number(unitPrice) / 2 : undefined,
  },
  packingUnitDTO: undefined,
});

/**
 * A function and not a constant, so that goods which are forbidden later disappear from the lists.
 */
const offered = (): Goods[] => goods.filter(({ isForbidden }) => !isForbidden);

/**
 * Leaves out packings and policies, and gives the picture and the price the names that these lists
 * use. The field unitPrice is gone afterwards.
 */
const toActivityGoods = ({ packings: _packings, policies: _policies, pic1, unitPrice: price, ...product }: Goods) => ({
  ...product,
  pic: pic1,
  pic1,
  price,
  baseUnitId: `u${product.classId}`,
  smallUnitName: product.baseUnitName,
  subjectId: '1405',
  subjectName: '库存商品',
});

/** A product of a supplier. Some are only sold in packs, and none names its base unit. */
const toSupplied = (product: Goods) => {
  // The unit's name is still there as smallUnitName, which toActivityGoods has filled.
  const { baseUnitName: _unit, ...supplied } = toActivityGoods(product);
  // Reads the packing from the original product, because toActivityGoods has removed the packings.
  // Goods with another type of unit get undefined.
  return { ...supplied, packingUnitDTO: product.unitType === 'Weight_Unit' ? product.packings[0] : undefined };
};

/**
 * Picks these fields one by one, so that nothing else from the client's line gets into the stored
 * row.
 */
const namesOf = ({ productName, brandName, className, gradeName, stardName, modelName, colorName }: ActivityLine): TaskGoods => ({
  productName,
  brandName,
  className,
  gradeName,
  stardName,
  modelName,
  colorName,
});

/**
 * Refuses a missing list as well as an empty one. Callers can use the lines afterwards without
 * another check.
 */
const checkedLines = <Line>(lines?: Line[]): Line[] => (lines?.length ? lines : refuse('请添加商品'));

const find = (id?: string) => opportunities.find((opportunity) => opportunity.id === id) ?? refuse('该商机不存在或已被删除');

/** Finds an opportunity that is still unused. Others can't be changed. */
const findOpen = (id?: string) => {
  // A missing opportunity is refused in find, a used one here, so the callers receive one that is
  // in the list and released.
  const opportunity = find(id);
  return opportunity.opportunityStatus === 'RELEASED' ? opportunity : refuse('该商机已使用，请刷新后重试');
};

/** Entries that people make in their tasks, and the handling of business opportunities. */
export const crmTaskEntries = {
  crmCustomerVisit: {
    // Orders
    getAddCustomer: ({ projectId, campaignAim, companyName, ...asked }) => {
      const { customerIds } = findTask({ taskId: projectId });
      // Starts from the customers of the task. The comparison of two booleans covers both aims:
      // OLD_SALES keeps those who have such an order in this task, another aim keeps those who
      // have none. Without an aim, all customers of the task stay.
      const found = crmCustomers()
        .filter((customer) => customerIds.includes(customer.companyId))
        .filter((customer) => !campaignAim || oldCustomers(projectId).includes(customer.companyId) === (campaignAim === 'OLD_SALES'))
        .map((customer) => ({
          companyId: customer.companyId,
          companyName: customer.companyName,
          relationId: findPartner(customer.companyId)?.relationId,
        }));
      return page(search(found, { companyName }), asked);
    },
    pageQueryCustomerActivityProduct: ({ projectId, customerId, productName, ...asked }) => {
      if (!customerId) refuse('请先选择客户');
      // Offers just the products that belong to the task and aren't forbidden. The search runs on
      // the plain goods, since toTaskProduct moves the name one level deeper.
      const { productIds } = findTask({ taskId: projectId });
      return page(
        search(
          offered().filter(({ productId }) => productIds.includes(productId)),
          { productName },
        ).map(toTaskProduct),
        asked,
      );
    },
    // Calculates prices for the form and adds nothing to the task. The order is entered by
    // addActivityOrder.
    additionActivityOrder: ({ customerId, orderMerchandiseDTO }) => priceOrder({ customerId, orderMerchandiseDTO }, 'Sale'),
    addActivityOrder: ({ activityId, customerId, customerName, orderType, productList }, userName) => {
      const { taskId } = findTask({ taskId: activityId });
      // Converting the lines also checks that each product exists. This happens before placeOrder,
      // so one unknown product stops the whole order.
      const lines = checkedLines(productList).map(orderedLine);
      // The shown prices already include all discounts.
      const placing = { createUser: userName, pricing: 'offered' } as const;
      // The general order is placed first, because the row of the task needs its number and total
      // price.
      const { orderNo, orderDealTotalPrice } = placeOrder({ customerId, orderMerchandiseDTO: lines }, 'Sale', placing);
      // The aim decides about later choices: without an orderType the order counts as OLD_SALES,
      // and oldCustomers then finds this customer. The id is stored as a string, as it is compared
      // with company ids there.
      taskOrders.unshift({
        taskId,
        aim: orderType ?? 'OLD_SALES',
        staffId: findStaff(userName)?.staffId,
        orderNo,
        customerId: String(customerId),
        purchaseEnterpriseName: customerName,
        createDate: Date.now(),
        bossName: '王芳',
        orderMerchandiseDTO: lines,
        orderDealTotalPrice,
      });
    },
    // Goods, money and documents
    savaUseGoods: ({ detailDTOS, ...asked }, userName) => {
      const { taskId, activityNo } = activityOf(asked);
      const { staffName, departmentName } = findStaff(userName) ?? {};
      // This local list hides the imported goods within the method.
      const goods = checkedLines(detailDTOS).map(({ productId, quantity }) => planLine(String(productId), Number(quantity)));
      // The plan for the stock refers to the task by its activity number, and to the person who
      // enters the use.
      const plan = planStockOut('USE', goods, { sourceFromNumber: activityNo, staffName, departmentName });
      // Lines and planned items are matched by position. The plan must therefore hold one item for
      // each line, in the same order.
      const lines = detailDTOS.map((line, place) => ({
        taskId,
        ...namesOf(line),
        baseUnitName: line.baseUnitName,
        shopPic: line.shopPic,
        shopNum: line.quantity,
        planned: plan.storageOutPlanItemList[place]!,
      }));
      taskUses.unshift(...lines);
    },
    savaSampleBuy: ({ detailDTOS, supplierName: customerName, paymentState, ...asked }, userName) => {
      if (!paymentState) refuse('付款条件不能为空');
      const { taskId } = activityOf(asked);
      // The quantity and the picture are each stored under two names. The supplier's name likewise
      // goes into customerName below.
      const lines = checkedLines(detailDTOS).map((line) => ({
        ...namesOf(line),
        materialId: line.productId,
        shopPic: line.shopPic,
        productImg: line.shopPic,
        unitPrice: line.price,
        orderQuantity: line.quantity,
        shopNum: line.quantity,
        unitName: line.unitName,
        baseUnitName: line.baseUnitName,
      }));
      // The record number is drawn after the checks, so a refused purchase doesn't use one up. The
      // total is calculated from the lines and not taken from the client.
      taskPurchases.unshift({
        taskId,
        dispatchNo: billNumber('SG', nextTaskRecord()),
        customerName,
        createDate: Date.now(),
        bossName: '王芳',
        staffName: findStaff(userName)?.staffName,
        auditStaffDTOS: [{ staffName: '王芳' }],
        notTreatyShopList: lines,
        money: sumOf(lines),
      });
    },
    // The person comes from the entry and not from the user who is logged in, unlike in the other
    // entries. The subject's id is checked but not stored, while its name is.
    savaExpenseReimbursement: ({ customerName, subjectId, subjectName, money, invoiceNumber, staffName, ...asked }) => {
      if (!subjectId) refuse('科目不存在');
      const { taskId } = activityOf(asked);
      taskExpenses.unshift({
        taskId,
        approveNo: billNumber('BX', nextTaskRecord()),
        createDate: Date.now(),
        customerName,
        subjectName,
        money: Number(money),
        invoiceNumber: Number(invoiceNumber),
        staffName,
      });
    },
    saveActivityFile: ({ marketingActivityId, fileName, filePath, fileSize, blurb }, userName) => {
      const { taskId } = findTask({ taskId: marketingActivityId });
      // Judged by the ending of the path, without regard to case: plan.JPG is a picture, plan.pdf
      // is not. A missing path counts as no picture. Pictures alone get a fileUrl below.
      const isPicture = /\.(png|jpe?g|gif)$/i.test(filePath ?? '');
      const own = { taskId, createDate: Date.now(), staffName: findStaff(userName)?.staffName };
      taskFiles.unshift({ ...own, fileName, filePath, fileSize, blurb, ...(isPicture && { fileUrl: filePath }) });
    },
    updateByRsultById: ({ marketActivityUserId, handlingResults }) => {
      // Finds the stored project itself, so setting the result changes the shared list.
      const project = taskProjects.find((each) => each.marketActivityUserId === marketActivityUserId) ?? refuse('该项目不存在');
      project.handlingResults = handlingResults;
    },
    addOpportunity: ({ recommendPerson: recommendPeopleName, opportunitySourceEnum: _from, rel: _rel, ...entry }) => {
      // Spread after the entry, so the id, the state and the date from here win over fields of the
      // same name in the request.
      const own = { id: nextTaskRecord(), opportunityStatus: 'RELEASED', createDate: Date.now(), recommendPeopleName } as const;
      opportunities.unshift({ ...entry, ...own });
    },
  },
  crmMarket: {
    getOpportunityForPage: (asked) => page(search(opportunities, asked), asked),
    // findOpen runs before anything is assigned, so a used opportunity stays unchanged. The object
    // in the list is changed in place, and void keeps it out of the answer.
    updateOpportunity: ({ rel: _rel, ...changed }) => void Object.assign(findOpen(changed.id), changed, { updateDate: Date.now() }),
    // findOpen refuses an unknown id. Otherwise indexOf would give -1, and splice would remove the
    // last opportunity.
    deleteOpportunity: ({ id }) => void opportunities.splice(opportunities.indexOf(findOpen(id)), 1),
    // An opportunity is used in one of two ways: it becomes a customer when company data is sent,
    // or it is shared, which needs a department.
    useOpportunity: ({ id, industryInfoDTO, crmCompanyDTO }) => {
      const opportunity = findOpen(id);
      if (crmCompanyDTO) {
        const { logoUrl, ...company } = crmCompanyDTO;
        addCustomer({ ...company, customerType: 'COMPANY_CUSTOMER', ...(logoUrl && { logoUrl }) });
      } else if (!industryInfoDTO?.shareDepartment.departmentId) refuse('请选择分享部门');
      // Marked as used at the end, so after a refusal it stays released and can be tried again.
      Object.assign(opportunity, { opportunityStatus: 'USED', updateDate: Date.now() });
    },
  },
  product: {
    getTradableGoods: ({ productName, ...asked }) => page(search(offered(), { productName }).map(toActivityGoods), asked),
    getNoLinkSupplier: ({ companyName }) =>
      search(
        suppliers.filter(({ connectionFlag }) => connectionFlag === 'no_connect'),
        { companyName },
      ).map(({ companyId, relationId, ...supplier }) => ({
        companyName: supplier.companyName,
        companyId,
        relationId,
        clientId: undefined,
      })),
    queryNoConneAuthorizedProductInfo: ({ supplierId, productName, ...asked }) => {
      // Goods without a supplier are offered for each supplier, the others just for their own.
      const supplied = offered().filter((product) => !product.supplierId || product.supplierId === String(supplierId));
      return page(search(supplied, { productName }).map(toSupplied), asked);
    },
  },
} satisfies Handlers;
