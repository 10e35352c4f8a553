import type { NonContractPurchase, OfficeSupplies, RequestLabel, RequestState } from '@/api/records/administration/purchases';
import { approvalsOf } from '../../world/approvals';
import {
  delivered,
  officeSupplies,
  orderPurchase,
  orderSupplies,
  purchases,
  requestedBy,
  type StoredPurchase,
  type StoredSupplies,
  worthOf,
} from '../../world/administration/purchases';
import { billNumber, dateTime, daysAgo } from '../../world/dates';
import { priceOrder } from '../../world/ordering/pricing';
import { projects } from '../../world/projects';
import { findStaff, staff } from '../../world/staff';
import { approvedBills } from '../approvedBills';
import { isWithin, search, unique } from '../collection';
import type { Body, Handlers } from '../handler';
import { page } from '../page';

const states = { entered: 'WAIT_SUBMIT', waiting: 'Wait_Audit', passed: 'Already_Ratify', failed: 'Already_Fail' } as const;
const purchaseCourse = approvedBills({
  rows: purchases,
  id: 'id',
  billNo: 'dispatchNo',
  state: 'status',
  states,
  kind: { type: 'NotTreatyPurchase', name: '非合同采购', path: 'VodidiControlNoContract' },
});
const suppliesCourse = approvedBills({
  rows: officeSupplies,
  id: 'id',
  billNo: 'applyNo',
  state: 'status',
  states,
  kind: { type: 'Office_Supplies_Purchase', name: '办公用品采购', path: 'VodidiControlOfficeSupplies' },
});

export const labels: Record<RequestState, RequestLabel> = {
  WAIT_SUBMIT: '待提交',
  ALREADY_REJECT: '已驳回',
  Wait_Audit: '待审批',
  Already_Ratify: '已批准',
  Already_Fail: '已失效',
};

/** Whether a record belongs to a state. Returned ones are listed with the new ones. */
export const inState =
  (asked?: string) =>
  ({ status }: { status: string }): boolean =>
    !asked || asked === 'total' || status === asked || (asked === 'WAIT_SUBMIT' && status === 'ALREADY_REJECT');

/** A request as lists show it. The server gives its state as a text or as a code. */
const purchaseRow = ({ status, ...purchase }: StoredPurchase): NonContractPurchase => ({
  ...purchase,
  auditState: Number(purchase.id) % 2 ? labels[status] : status,
});
const suppliesRow = ({ status, ...application }: StoredSupplies): OfficeSupplies => ({ ...application, businessStatus: status });

function purchasesFor({ auditState, classId, ...asked }: Body): StoredPurchase[] {
  const hasClass = ({ notTreatyShopList }: StoredPurchase): boolean =>
    !classId || (notTreatyShopList ?? []).some((line) => String(line.classId) === String(classId));
  return search(purchases.filter(inState(auditState)).filter(isWithin(asked)).filter(hasClass), asked);
}

const supplierSearch = ({ customerName, ...asked }: Body) => ({
  itemList: page(
    unique(
      search(
        purchasesFor(asked).filter((row) => row.customerName),
        { customerName },
      ),
      'customerId',
    ),
    asked,
  ),
});
const classSearch = ({ className, ...asked }: Body) => {
  const lines = purchasesFor(asked).flatMap(({ notTreatyShopList }) => notTreatyShopList ?? []);
  const found = unique(search(lines, { className }), 'classId');
  return {
    itemList: page(
      found.map((line) => ({ lable: line.className ?? '', value: line.classId })),
      asked,
    ),
  };
};

const categories = ['OrderCategory_No_Contract_Order', 'OrderCategory_Office_Supplies_Order'];

/** The orders for approved requests, by category or by number. Undefined if other orders are asked for. */
export function purchasedOrdersFor({ orderCategory, orderNo, paymentStatus, classId, supplierEnterpriseId, staffId, ...asked }: Body) {
  const named = delivered().filter((order) => order['orderNo'] === orderNo);
  if (!categories.includes(orderCategory) && !named.length) return undefined;
  return (named.length ? named : delivered().filter((order) => order['orderCategory'] === orderCategory))
    .filter(isWithin(asked))
    .filter(
      (order) =>
        (paymentStatus !== 'Paid' || order['isPayed'] === 'PAYED') &&
        (!staffId || order['staffId'] === String(staffId)) &&
        (!supplierEnterpriseId || order['supplierEnterpriseId'] === String(supplierEnterpriseId)) &&
        (!classId || order['orderMerchandiseDTO'].some((line: Body) => line['classId'] === String(classId))),
    );
}

const named = ({ paymentState, relationTypeEnum, ...entry }: Body): Body => ({
  ...entry,
  paymentState: { 1: '垫付', 2: '货到付款', 3: '预付' }[String(paymentState)],
  relationTypeEnum: { OTHERNO: '其他事务单号', CONSTRUCTION_PROGRESS: '在建工程', RESEARCH: '研发' }[String(relationTypeEnum)],
  money: worthOf(entry['notTreatyShopList']),
});

/** Empties the values of the old payment terms when others are chosen. */
const noTerms = { maxPayDayAfterReceipt: undefined, advanceStaffId: undefined, advanceStaffName: undefined, advanceStaffNo: undefined };

const linkedProject = (projectName: string, staffName: string, applyDate: string) => ({
  projectName,
  staffName,
  applyDate,
  remark: '按计划推进，材料分批采购',
  fileUrl: 'goods/paint.png,files/plan.pdf',
  approvalList: approvalsOf('').map((step) => ({ ...step, auditState: 'ALREADY_RATIFY' })),
});

/** Office purchases from suppliers without a contract. */
export const administrativePurchases = {
  vodidiControl: {
    checkIsRelated: () => false,
    notTreatyPurchaseList: (asked: Body) => page(purchasesFor(asked).map(purchaseRow), asked),
    notTreatyCustomerSearch: supplierSearch,
    allCustomerSearch: supplierSearch,
    classSearch,
    allClassSearch: classSearch,
    searchApprovalDetailsById: ({ dispatchNo, stateEnum }) =>
      purchases.filter((row) => row.dispatchNo === dispatchNo && inState(stateEnum)(row)).map(purchaseRow)[0],
    searchApprovalDetails: ({ dispatchNo }) => purchases.filter((row) => row.dispatchNo === dispatchNo).map(purchaseRow)[0],
    dispatchNoByCorrelationOrderNo: ({ orderNo }) => delivered().find((order) => order['orderNo'] === orderNo)?.['requestNo'],
    notTreatyPurchaseSubmitInsert: (entry, userName) => {
      const request = requestedBy(userName, 'WAIT_SUBMIT');
      const own = { ...request, dispatchNo: billNumber('FHT', request.id), billNo: '' };
      purchaseCourse.add({ ...named(entry), ...own });
    },
    notTreatyPurchaseSubmitUpdate: (entry) => purchaseCourse.change({ ...noTerms, ...named(entry) }),
    notTreatyPurchaseSubmit: ({ id }) => purchaseCourse.submit(id),
    notTreatyPurchaseSubmitCancel: ({ id }) => purchaseCourse.cancel(id),
    notTreatyPurchaseCancel: ({ id }) => purchaseCourse.cancel(id),
    notTreatyPurchaseDelete: ({ id }) => purchaseCourse.remove(id),
    notTreatyBatchApproval: ({ ids, auditState, approvalRemark }, userName) => {
      purchaseCourse.decide(ids, auditState, userName, approvalRemark);
      if (auditState === 'Already_Ratify') ids.forEach((id) => orderPurchase(purchaseCourse.find(id)));
    },

    listOfficeSupplies: ({ businessStatus, ...asked }: Body) =>
      page(search(officeSupplies.filter(inState(businessStatus)).filter(isWithin(asked)), asked).map(suppliesRow), asked),
    getOfficeSupplies: ({ applyNo }) => officeSupplies.filter((row) => row.applyNo === applyNo).map(suppliesRow)[0],
    addOfficeSupplies: (entry, userName) => {
      const request = requestedBy(userName, 'WAIT_SUBMIT');
      suppliesCourse.add({ ...entry, ...request, applyNo: billNumber('BG', request.id) });
    },
    editOfficeSupplies: (entry) => suppliesCourse.change({ ...noTerms, ...entry }),
    submitOfficeSupplies: ({ ids }) => suppliesCourse.submit(ids),
    cancelOfficeSupplies: ({ id }) => suppliesCourse.cancel(id),
    deleteOfficeSupplies: ({ id }) => suppliesCourse.remove(id),
    approveOfficeSupplies: ({ applyNoList, businessStatus, approvalRemark }, userName) => {
      const asked = officeSupplies.filter(({ applyNo }) => applyNoList.includes(applyNo));
      suppliesCourse.decide(
        asked.map(({ id }) => id),
        businessStatus,
        userName,
        approvalRemark,
      );
      if (businessStatus === 'Already_Ratify') for (const application of asked) orderSupplies(application);
    },
  },
  vodidiOrder: {
    addNonContractOrder: ({ customerId, orderMerchandiseDTO }) => priceOrder({ customerId, orderMerchandiseDTO }, 'Purchase', 'worked'),
    getCustomerOrSupplierInfo: ({ companyName, ...asked }) => {
      const found = (purchasedOrdersFor(asked) ?? []).map((order) => ({
        companyName: order['supplierName'],
        companyId: order['supplierEnterpriseId'],
      }));
      return page(search(unique(found, 'companyId'), { companyName }), asked);
    },
    getMerchandiseInfo: ({ className, ...asked }) => {
      const lines = (purchasedOrdersFor(asked) ?? []).flatMap((order) => order['orderMerchandiseDTO'] as Body[]);
      return page(search(unique(lines, 'classId'), { className }), asked);
    },
  },
  vodidiTechnology: {
    queryProjectProposalByProjectNo: ({ researchNo }) => {
      const { staffName } = staff[Number(researchNo.slice(-4)) - 1] ?? findStaff('chenyu')!;
      return { ...linkedProject('低气味涂料配方改进', staffName, dateTime(daysAgo(30))), researchNo };
    },
  },
  vodidiFixedAssets: {
    task: {
      getSonProjectInfoBySonProjectNo: ({ projectNo }) => {
        const project = projects.find((each) => each.projectNo === projectNo);
        return project && { ...linkedProject(project.projectName, '周建国', dateTime(daysAgo(40))), projectNo };
      },
    },
  },
} satisfies Handlers;
