import type { HrRecord } from '@/api/records/people/hrRecord';
import type { TradeDirection } from '@/api/records/trade/foreignTrade';
import type { OrderType } from '@/api/records/ordering/orders';
import type { RemoteTransferState } from '@/api/records/issuing/remoteTransfers';
import type { ProjectKind } from '@/api/records/saleProjects/saleProjects';
import type { PromotionId } from '@/api/records/marketing/stores';
import type { ApprovalRow, ApprovalView } from '@/api/vodidiControl';
import { authoritiesOf } from '@/core/menus/authoritiesOf';
import { accessPath, detailPath } from '@/core/menus/menu';
import { menuTables } from '@/core/menus/menuTables';
import { policyApproval, policyStates, type PolicyType } from '@/vocabulary/policies';
import { accessorySales, repairs } from '../world/afterSale';
import { applicationOf, approvalsOf } from '../world/approvals';
import { blocPurchases } from '../world/blocPurchases';
import { complaints } from '../world/complaints';
import { counts } from '../world/dayInventory';
import { fiduciaryKinds } from '../world/fiduciaryOrders';
import { subcontractKind } from '../world/subcontracts';
import { forkliftOrders } from '../world/forklifts';
import { approvalTypes, independentOrders } from '../world/independentOrders';
import { plans } from '../world/installation';
import { productionLines } from '../world/productionLines';
import { plans as localTransfers } from '../world/localTransfers';
import { leaves, rests } from '../world/leave';
import { equipmentServices } from '../world/maintenance';
import { overtimes } from '../world/overtime';
import { schedulings, shiftSystems, type Stored as StoredSchedule, workDates } from '../world/schedules';
import { agreements, borrowings, probations, resignations } from '../world/employment';
import type { Stored } from '../world/hrRecords';
import { agencyUnits, assessments, deductions, grants, staffSubsidies } from '../world/pay';
import { meetings } from '../world/meetings';
import { currentTrips } from '../world/trips';
import { boms, projects as installProjects, receipts, teams } from '../world/installManagement';
import { rules as overtimeRules, standards as overtimeStandards } from '../world/overtimePay';
import { requisitions as projectRequisitions } from '../world/installationProjects';
import { approvalTypes as changeApprovals, changes } from '../world/orderChanges';
import { customCategory } from '../world/customOrders';
import { configuredKinds } from '../world/configuredOrders';
import { purchaseCategory } from '../world/customPurchases';
import { openCustomKind } from '../world/openCustomOrders';
import { orders, partnerOrders, specialOrders, type StoredOrder } from '../world/orders';
import { exportOrders } from '../world/exportOrders';
import { importOrders } from '../world/importOrders';
import { improvements } from '../world/improvements';
import { quotations } from '../world/quotations';
import { projectDemands } from '../world/projectDemands';
import { currentTransfers, relocations, type StoredTransfer } from '../world/remoteTransfers';
import { currentReturns } from '../world/returnCourse';
import { demands } from '../world/saleDemands';
import { samples } from '../world/samples';
import { salePolicies } from '../world/salePolicies';
import { currentApplications, documents } from '../world/saleProjects';
import { promotions } from '../world/promotions';
import { materials } from '../world/studyMaterials';
import { staff } from '../world/staff';
import { repunches, systemAssessments } from '../world/staffReviews';
import { paymentRequests, purchaseRequests } from '../world/spendings';
import { adSubsidies } from '../world/subsidies';
import { teamReceipts } from '../world/teams';
import { costs, deposits } from '../world/tradeCosts';
import { researchTrainings, staffTrainings } from '../world/trainings';
import { requisitions } from './collarUse';
import { isWithin } from './collection';
import type { Body, Handlers } from './handler';
import { page } from './page';
import { reforms } from './orderSettings';
import { shelfRules } from './storageRules';

/** A bill as its details are opened with it. */
interface Bill {
  billNo: string;
  /** Its own state, or that of its approval: whichever its details read. */
  status: string;
  /** Whether the user may decide on it. Without a word: yes. */
  isAudit?: boolean | null;
  /** Who entered it, where it was there at first. */
  createUser?: string;
  [id: string]: string | boolean | null | undefined;
}

interface ApprovedKind {
  approvalType: string;
  approvalTypeName: string;
  /** The route of its list. */
  path: string;
  bills: () => Bill[];
}

const auditStates: Partial<Record<StoredOrder['orderStatus'], string>> = {
  PENDING_REVIEW_ORDER_STATUS: 'Wait_Audit',
  AGENT_APPROVAL_STATUS: 'Wait_Audit',
  INVALID_ORDER_STATUS: 'Already_Fail',
};

const orderBill = ({ orderId, orderNo, orderStatus, createUser }: StoredOrder): Bill => ({
  ...{ billNo: orderNo, orderId, orderNo, createUser },
  status: auditStates[orderStatus] ?? 'Already_Ratify',
});

const ordersOf = (type: StoredOrder['orderType']) => (): Bill[] => orders.filter(({ orderType }) => orderType === type).map(orderBill);

const independentStates: typeof auditStates = { ...auditStates, Wait_Submit: 'Wait_Submit' };

const transferStates: Partial<Record<RemoteTransferState, string>> = {
  WAIT_SUBMIT: 'WAIT_SUBMIT',
  WAIT_RELOCATION: 'WAIT_SUBMIT',
  PENDING: 'Wait_Audit',
  EXPIRED: 'Already_Fail',
};
const transferBill = ({ remoteTransferSn: billNo, remoteTransferId, status }: StoredTransfer): Bill => ({
  ...{ billNo, remoteTransferId },
  status: transferStates[status] ?? 'Already_Ratify',
});

/** Of customers' demands, and of what is done with them. */
const demandStates: Record<string, string | undefined> = {
  Submit_Wait: 'Wait_Submit',
  Cost_Accounting: 'Wait_Submit',
  Approval_Wait: 'Wait_Audit',
  Already_Fail: 'Already_Fail',
};
const afterSaleStates: Record<string, string | undefined> = {
  ...{ Wait_Submit: 'Wait_Submit', Wait_Edit: 'Wait_Submit', Already_Fail: 'Already_Fail' },
  ...{ Wait_Approval: 'Wait_Audit', Approval_Wait: 'Wait_Audit' },
};
const isDecided = (workflowFlag: string): boolean => workflowFlag === 'AGREE_APPROVAL' || workflowFlag === 'BARGAINING';

const demandKind = (type: OrderType, approvalType: string, approvalTypeName: string, path: string): ApprovedKind => ({
  ...{ approvalType, approvalTypeName, path },
  bills: () =>
    demands
      .filter(({ orderType }) => orderType === type)
      .map(({ approveNo = '', state = '', demandType = '' }) => ({
        ...{ billNo: approveNo, approveNo, type: demandType },
        status: demandStates[state] ?? 'Already_Ratify',
      })),
});

/** Applications for projects, and what is written for them. */
const projectKinds = (side: ProjectKind['projectManageType'], name: string, path: string): ApprovedKind[] => [
  {
    approvalType: `${side}_APPLY`,
    approvalTypeName: `${name}立项`,
    path: `${path}Apply`,
    bills: () =>
      currentApplications()
        .filter(({ projectManageType }) => projectManageType === side)
        .map(({ projectNo, projectApplyId, workflowFlag }) => ({
          ...{ billNo: projectNo, projectApplyId },
          status: isDecided(workflowFlag) ? 'Already_Ratify' : 'Wait_Audit',
        })),
  },
  {
    approvalType: `${side}_DOCUMENT`,
    approvalTypeName: `${name}文档`,
    path: `${path}Document`,
    bills: () =>
      documents
        .filter(({ projectManageType }) => projectManageType === side)
        .map(({ approveNo, id, documentStatus = '' }) => ({
          ...{ billNo: approveNo ?? '', id: String(id) },
          status: { WAIT_SUBMIT: 'Wait_Submit', WAIT_APPROVAL: 'Wait_Audit', APPROVED: 'Already_Ratify' }[documentStatus] ?? 'Already_Fail',
        })),
  },
];

/** What foreign trade costs beside the goods, and what secures it. */
const tradeKinds = (side: TradeDirection, name: string, path: string): ApprovedKind[] => [
  {
    approvalType: `${side}_COST_APPROVAL`,
    approvalTypeName: `${name}费用`,
    path: `${path}Cost`,
    bills: () =>
      costs.filter(({ internationalType }) => internationalType === side).map(({ billNo, costId, status }) => ({ billNo, costId, status })),
  },
  {
    approvalType: `${side}_DEPOSIT_APPROVAL`,
    approvalTypeName: `${name}订金押金`,
    path: `${path}Deposit`,
    bills: () =>
      deposits
        .filter(({ internationalType }) => internationalType === side)
        .map(({ billNo, depositId, status, isAudit }) => ({ billNo, depositId, status, isAudit })),
  },
];

/** Special orders stand apart, each kind under its own screen. */
const specialKind = ({ approvalType, orderCategory }: Record<string, string>, approvalTypeName: string, path: string): ApprovedKind => ({
  ...{ approvalType: approvalType!, approvalTypeName, path },
  bills: () =>
    specialOrders
      .filter((order) => order['orderCategory'] === orderCategory && order['approvalType'] === approvalType)
      .map(({ orderNo: billNo, orderStatus }) => ({ billNo, status: independentStates[orderStatus] ?? 'Already_Ratify' })),
});

/** Reported faults, or accessories that are sold afterwards. */
const afterSaleKind = (
  approvalType: string,
  approvalTypeName: string,
  path: string,
  records: typeof repairs | typeof accessorySales,
): ApprovedKind => ({
  ...{ approvalType, approvalTypeName, path },
  bills: () =>
    records.map(({ approveNo: billNo, businessStatus, isAudit }) => ({
      ...{ billNo, isAudit },
      status: afterSaleStates[businessStatus] ?? 'Already_Ratify',
    })),
});

/** Orders for the conventional maintenance of equipment, or for the repair of a fault. */
const maintenanceKind = (approvalType: string, type: 11 | 12): ApprovedKind => ({
  ...{ approvalType, approvalTypeName: '维修服务订单', path: 'VodidiSaleMaintenanceOrder' },
  bills: () =>
    equipmentServices
      .filter(({ billType }) => billType === type)
      .map(({ billNo, id, satus }) => ({
        ...{ billNo, id },
        status: satus === 1 ? 'Wait_Audit' : satus === -1 ? 'Already_Fail' : 'Already_Ratify',
      })),
});

/** Goods that go back. Both sides share a type. */
const returnKind = (side: 'Sale' | 'Purchase', approvalTypeName: string): ApprovedKind => ({
  ...{ approvalType: 'Order_Return_Goods', approvalTypeName, path: `Vodidi${side}Return` },
  bills: () =>
    currentReturns()
      .filter(({ orderType }) => orderType === side)
      .map(({ returnNo: billNo, state }) => ({
        ...{ billNo, returnOfGoodsBillNo: billNo },
        status: state.endsWith('_Pending') ? 'Wait_Audit' : state.endsWith('_Expired') ? 'Already_Fail' : 'Already_Ratify',
      })),
});

const policyKind = (type: PolicyType, approvalTypeName: string, path: string): ApprovedKind => ({
  ...{ approvalType: policyApproval(type), approvalTypeName, path },
  bills: () => {
    const { draft, waiting, expired } = policyStates[type];
    return salePolicies
      .filter(({ policyType }) => policyType === type)
      .map(({ approveNo, policyId, isAudit, authorizationStatus: state }) => ({
        ...{ billNo: approveNo, approveNo, policyId, isAudit },
        status: state === waiting ? 'WAIT_AUDIT' : state === expired ? 'ALREADY_FAIL' : state === draft ? 'WAIT_SUBMIT' : 'ALREADY_RATIFY',
      }));
  },
});

/** Shifts, working days, and who works when. */
const scheduleKind = (
  approvalType: string,
  approvalTypeName: string,
  path: string,
  id: string,
  rows: () => StoredSchedule[],
): ApprovedKind => ({
  ...{ approvalType, approvalTypeName, path },
  bills: () =>
    rows().map((row) => ({
      ...{ billNo: row.billNo, [id]: String(Reflect.get(row, id)), isAudit: row.isAudit },
      status:
        { CONDUCT: 'Wait_Audit', ABATE: 'Already_Fail', WAIT_SUBMIT: 'Wait_Submit', ALREADY_REJECT: 'ALREADY_REJECT' }[
          row.status as string
        ] ?? 'Already_Ratify',
    })),
});

/** What production installs, with the teams and materials for it. */
const installKind = (
  approvalType: string,
  approvalTypeName: string,
  path: string,
  id: string,
  rows: readonly { billNo: string; status?: string; isAudit?: boolean; createUser: string }[],
): ApprovedKind => ({
  ...{ approvalType, approvalTypeName, path },
  bills: () =>
    rows.map((row) => ({
      ...{ billNo: row.billNo, [id]: String(Reflect.get(row, id)), isAudit: row.isAudit, createUser: row.createUser },
      status:
        {
          ...{ PENDING_APPROVAL: 'Wait_Audit', WAIT_APPROVE: 'Wait_Audit', EXPIRED: 'Already_Fail' },
          ...{ WAIT_SUBMIT: 'Wait_Submit', ALREADY_REJECT: 'ALREADY_REJECT' },
        }[row.status ?? ''] ?? 'Already_Ratify',
    })),
});

/** Activities of one kind that stores run. */
const promotionKind = (approvalType: string, approvalTypeName: string, id: keyof PromotionId): ApprovedKind => ({
  ...{ approvalType, approvalTypeName, path: 'VodidiSaleStorePromotion' },
  bills: () =>
    promotions
      .filter((promotion) => promotion[id])
      .map(({ applyNo = '', tabValue = '' }) => ({
        billNo: applyNo,
        status: { PENDING: 'Wait_Audit', EXPIRED: 'Already_Fail' }[tabValue] ?? 'Already_Ratify',
      })),
});

/** What staff ask for, or the system finds about them. */
const reviewKind = (
  approvalType: string,
  approvalTypeName: string,
  path: string,
  records: typeof repunches | typeof systemAssessments,
): ApprovedKind => ({
  ...{ approvalType, approvalTypeName, path },
  bills: () =>
    records.map(({ billNo, id, isAudit, createUser, status }) => ({
      ...{ billNo, id: String(id), isAudit, createUser },
      status: { WAIT: 'Wait_Audit', CONDUCT: 'Wait_Audit', ABATE: 'Already_Fail' }[status as string] ?? 'Already_Ratify',
    })),
});

/** Of what the company keeps about its staff. Approved are all that stand here under no name. */
const recordStates: Record<string, string | undefined> = {
  ...{ WAIT_SUBMIT: 'Wait_Submit', SELF_REVIEW: 'Wait_Submit', MARK: 'Wait_Submit' },
  ...{ ALREADY_REJECT: 'ALREADY_REJECT', CONDUCT: 'Wait_Audit', ABATE: 'Already_Fail' },
};

/** `more` are fields that the details need to know whose screen they are on. */
const recordKind = <Row extends HrRecord<string>>(
  [approvalType, approvalTypeName, path]: [string, string, string],
  rows: Stored<Row>[],
  id: keyof Row,
  more: (row: Row) => object = () => ({}),
): ApprovedKind => ({
  ...{ approvalType, approvalTypeName, path },
  bills: () =>
    rows.map((row) => ({
      ...{ billNo: row.billNo, [id]: String(row[id]), isAudit: row.isAudit },
      ...more(row),
      status: recordStates[row.status ?? ''] ?? 'Already_Ratify',
    })),
});

interface StaffRequest {
  status?: string;
  billNo?: string | null;
  sqBillNo?: string;
  createUser: string;
  isAudit?: boolean;
}

/** What one of the staff enters about themselves or others. */
const requestKind = <Row extends StaffRequest>(
  approvalType: string,
  approvalTypeName: string,
  path: string,
  records: Row[],
  idOf: (row: Row) => { [id: string]: string },
): ApprovedKind => ({
  ...{ approvalType, approvalTypeName, path },
  bills: () =>
    records.map((row) => ({
      ...{ billNo: row.sqBillNo ?? row.billNo ?? '', ...idOf(row), isAudit: row.isAudit, createUser: row.createUser },
      status:
        { CONDUCT: 'Wait_Audit', ABATE: 'Already_Fail', WAIT_SUBMIT: 'Wait_Submit', ALREADY_REJECT: 'ALREADY_REJECT' }[
          row.status as string
        ] ?? 'Already_Ratify',
    })),
});

/** What the company is to pay for. */
const spendingKind = (
  approvalType: string,
  approvalTypeName: string,
  path: string,
  records: typeof purchaseRequests | typeof paymentRequests,
): ApprovedKind => ({
  ...{ approvalType, approvalTypeName, path },
  bills: () =>
    records.map(({ billNo, id, isAudit, createUser, status }) => ({
      ...{ billNo, id, isAudit, createUser },
      status: status === 'Already_Expense' ? 'Already_Ratify' : status,
    })),
});

/** Whatever is approved. Notices and the approval centre find the details of a new kind once it stands here. */
const kinds: ApprovedKind[] = [
  { approvalType: 'Sale_Order_Approval', approvalTypeName: '销售订单', path: 'VodidiSaleOrder', bills: ordersOf('Sale') },
  {
    ...{ approvalType: 'Agent_Order_Approval', approvalTypeName: '受托订单', path: 'ZezevaMyAgentOrder' },
    bills: () => partnerOrders.filter(({ agentCompanyId }) => agentCompanyId).map(orderBill),
  },
  { approvalType: 'Purchase_Order_Approval', approvalTypeName: '采购订单', path: 'VodidiPurchaseDomestic', bills: ordersOf('Purchase') },
  ...(
    [
      ['GENERAL_ORDER', '自主定价订单'],
      ['GRADE_GROUP', '等级定价订单'],
    ] as const
  ).map(([subject, approvalTypeName]) => ({
    ...{ approvalType: approvalTypes[subject], approvalTypeName, path: 'VodidiSaleIndependent' },
    bills: () =>
      independentOrders()
        .filter(({ pageType }) => pageType === subject)
        .map(({ sourceBillNo: billNo, orderStatus }) => ({ billNo, status: independentStates[orderStatus] ?? 'Already_Ratify' })),
  })),
  specialKind({ approvalType: 'CustomSale', orderCategory: customCategory }, '个性化定制订单', 'VodidiSalePersonalized'),
  specialKind({ approvalType: 'CustomPurchase', orderCategory: customCategory }, '客户定制采购', 'VodidiSalePersonalized'),
  specialKind({ approvalType: 'CustomPurchanse', orderCategory: purchaseCategory }, '个性化定制采购', 'VodidiPurchasePersonalized'),
  specialKind(openCustomKind, '开放定制订单', 'VodidiSaleOpenCustom'),
  specialKind(configuredKinds[0], '配置订单', 'VodidiSaleConfigOrder'),
  specialKind(configuredKinds[1], '高级配置订单', 'VodidiSaleAdvancedConfigOrder'),
  specialKind(fiduciaryKinds[0], '受托加工订单', 'VodidiSaleFiduciary'),
  specialKind(fiduciaryKinds[1], '加工定制订单', 'VodidiSaleFiduciary'),
  specialKind(subcontractKind, '委外加工订单', 'VodidiPurchaseSubcontract'),
  ...[...new Set(Object.values(changeApprovals))].map((approvalType) => ({
    ...{ approvalType, approvalTypeName: '销售订单变更', path: 'VodidiSaleOrderChange' },
    // Two subjects share a type.
    bills: () =>
      changes
        .filter(({ subject }) => changeApprovals[subject] === approvalType)
        .map(({ businessNo: billNo, tabValue: status, subject: type, isAudit }) => ({ billNo, status, type, isAudit })),
  })),
  {
    approvalType: 'STORAGE_AND_TRANSPORTATION_USE',
    approvalTypeName: '安装领用',
    path: 'VodidiInstallRequisition',
    bills: () =>
      plans
        .filter(({ sourceType }) => sourceType === 'INSTALL_REQUISITION')
        .map(({ billNo, planStatus: status, storageOutPlanId }) => ({ billNo, status, storageOutPlanId })),
  },
  {
    approvalType: 'OrderCategory_Purchase_Forklift_FixedAssets_Approval',
    approvalTypeName: '叉车采购',
    path: 'VodidiStorageForklift',
    bills: () =>
      forkliftOrders.map(({ orderNo, orderStatus }) => ({
        ...{ billNo: orderNo, orderNo },
        status: auditStates[orderStatus as StoredOrder['orderStatus']] ?? 'Already_Ratify',
      })),
  },
  {
    approvalType: 'STORAGE_SHELF_CATEGORY',
    approvalTypeName: '货架上架品类',
    path: 'VodidiStorageShelfRule',
    bills: () =>
      shelfRules.map(({ billNo, status, id, isAudit }) => ({ billNo, id, isAudit, status: status === 'PENDING' ? 'Wait_Audit' : status })),
  },
  {
    approvalType: 'COLLAR_USE',
    approvalTypeName: '领用申请',
    path: 'VodidiStorageCollarUse',
    bills: () => requisitions.map(({ billNo, status, collarUseId }) => ({ billNo, status, collarUseId })),
  },
  {
    approvalType: 'TRANSFER_APPROVAL',
    approvalTypeName: '异地移库',
    path: 'VodidiStorageTransferRemote',
    bills: () => currentTransfers().map(transferBill),
  },
  {
    approvalType: 'TRANSFER_APPROVAL_SCENE',
    approvalTypeName: '现场安装移库',
    path: 'VodidiStorageTransferRemote',
    bills: () => relocations.map(({ transfer }) => transferBill(transfer)),
  },
  {
    approvalType: 'LOCAL_TRANSFER_APPROVAL',
    approvalTypeName: '本仓移库',
    path: 'VodidiStorageTransferLocal',
    bills: () =>
      localTransfers.map(({ warehouseTransferSn = '', warehouseTransferId, status = '' }) => ({
        ...{ billNo: warehouseTransferSn, warehouseTransferId: String(warehouseTransferId) },
        status: { PENDING: 'Wait_Audit', EXPIRED: 'Already_Fail' }[status] ?? 'Already_Ratify',
      })),
  },
  {
    approvalType: 'WarehouseInventory',
    approvalTypeName: '日常盘点',
    path: 'VodidiStorageDayInventory',
    bills: () =>
      counts.map(({ inventorySn = '', id, status = '' }) => ({
        ...{ billNo: inventorySn, id: String(id) },
        status: { WAIT_SUBMIT: 'Wait_Submit', UN_APPROVAL: 'Wait_Audit', EXPIRE: 'Already_Fail' }[status] ?? 'Already_Ratify',
      })),
  },
  {
    approvalType: 'PROJECT_INSTALLATION_OUT',
    approvalTypeName: '安装出库',
    path: 'VodidiStockoutInstall',
    bills: () => projectRequisitions.map(({ billNo, status }) => ({ billNo, status: status === 'WAIT_APPROVE' ? 'WAIT_AUDIT' : status })),
  },
  demandKind('Sale', 'SALE_DEMAND_APPROVE', '客户需求', 'VodidiSaleDemand'),
  demandKind('Purchase', 'PURCHASE_DEMAND_APPROVE', '采购需求', 'VodidiPurchaseDemand'),
  {
    approvalType: 'PRODUCT_REFORM_ATTRIBUTE',
    approvalTypeName: '可改制产品设置',
    path: 'VodidiProdReformProduct',
    bills: () => reforms.map(({ billNo = '', status = '' }) => ({ billNo, status })),
  },
  {
    approvalType: 'CUSTOMER_DEMAND_APPROVE',
    approvalTypeName: '客户项目需求',
    path: 'VodidiSaleProjectDemand',
    bills: () =>
      projectDemands.map(({ approveNo = '', demandStatus = '' }) => ({
        ...{ billNo: approveNo, approveNo },
        status: demandStates[demandStatus] ?? 'Already_Ratify',
      })),
  },
  {
    approvalType: 'ORDER_BLOC_PURCHASE_APPROVAL',
    approvalTypeName: '集中采购',
    path: 'VodidiPurchaseBloc',
    bills: () =>
      blocPurchases.map(({ applyNo = '', blocPurchaseStatus }) => ({
        ...{ billNo: applyNo, applyNo },
        status: { Wait_Approval: 'Wait_Audit', Already_Fail: 'Already_Fail' }[blocPurchaseStatus as string] ?? 'Already_Ratify',
      })),
  },
  {
    approvalType: 'SALE_DEMAND_PRICE_APPROVE',
    approvalTypeName: '需求报价',
    path: 'VodidiSaleDemandQuotation',
    bills: () =>
      quotations.map(({ orderPriceNo = '', state = '', isAudit }) => ({
        ...{ billNo: orderPriceNo, orderPriceNo, isAudit },
        status: demandStates[state] ?? 'Already_Ratify',
      })),
  },
  {
    approvalType: 'SAMPLE_APPLY_REVIEW',
    approvalTypeName: '样品申请',
    path: 'VodidiSaleSampleApply',
    bills: () =>
      samples.map(({ billNo = '', id, status = '' }) => ({ billNo, id: String(id), status: demandStates[status] ?? 'Already_Ratify' })),
  },
  {
    approvalType: 'Product_Complaint_Approval',
    approvalTypeName: '采购投诉',
    path: 'VodidiPurchaseComplaint',
    bills: () =>
      complaints
        .filter(({ orderType }) => orderType === 'Purchase')
        .map(({ complaintBillNo, id, workflowFlag }) => ({
          ...{ billNo: complaintBillNo, complaintBillNo, id },
          status:
            { PURCHASE_COMPLAINTS_PENDING: 'Wait_Audit', PURCHASE_COMPLAINTS_Expired: 'Already_Fail' }[workflowFlag as string] ??
            'Already_Ratify',
        })),
  },
  returnKind('Sale', '销售退换货'),
  returnKind('Purchase', '采购退换货'),
  policyKind('Base_Authorization', '基础授权', 'VodidiSalePolicyBaseAuthorization'),
  policyKind('Base', '基础政策', 'VodidiSalePolicyBase'),
  policyKind('Tying', '搭售优惠', 'VodidiSalePolicyTying'),
  policyKind('Quantity', '数量优惠', 'VodidiSalePolicyQuantity'),
  policyKind('Full_Discount', '满折优惠', 'VodidiSalePolicyFullDiscount'),
  policyKind('Come_Account', '来款优惠', 'VodidiSalePolicyComeAccount'),
  policyKind('Commission', '佣金政策', 'VodidiSalePolicyCommission'),
  policyKind('Check_In', '签到促销', 'VodidiSalePolicyCheckIn'),
  policyKind('Sec_Kill_Group_Purchase', '秒杀团购政策', 'VodidiSalePolicySeckillGroup'),
  policyKind('Payment', '付款条件政策', 'VodidiPurchasePaymentPolicy'),
  {
    approvalType: 'IMPORT_ORDER_APPROVAL',
    approvalTypeName: '进口订单',
    path: 'VodidiInterImportOrder',
    bills: () =>
      importOrders
        .filter(({ approveNo }) => approveNo)
        .map(({ billNo, orderId, items }) => ({
          ...{ billNo, orderId },
          status: { PENGING: 'Wait_Audit', FAIL: 'Already_Fail' }[items[0]!.status as string] ?? 'Already_Ratify',
        })),
  },
  {
    approvalType: 'EXPORT_ORDER_APPROVAL',
    approvalTypeName: '出口订单',
    path: 'VodidiInterExportOrder',
    bills: () =>
      exportOrders.map(({ billNo, exportOrderId, orderItems }) => ({
        ...{ billNo, exportOrderId },
        status: { PENGING: 'Wait_Audit', CANCEL: 'Already_Fail' }[orderItems[0]!.exportOrderStatus as string] ?? 'Already_Ratify',
      })),
  },
  ...tradeKinds('IMPORTTYPE', '进口', 'VodidiInterImport'),
  ...tradeKinds('EXPORTTYPE', '出口', 'VodidiInterExport'),
  afterSaleKind('AFTER_SALE_MAINTENANCE', '售后维修服务', 'VodidiSaleAfterService', repairs),
  afterSaleKind('AFTER_SALE_ACCESSORIES', '售后配件销售', 'VodidiSaleAfterAccessory', accessorySales),
  maintenanceKind('SERVICE_ORDER_CONVENTIONAL_MAINTENANCE', 11),
  maintenanceKind('SERVICE_ORDER_FAULT_MAINTENANCE', 12),
  ...projectKinds('SERVICE_PROJECT', '服务项目', 'VodidiSaleServiceProject'),
  ...projectKinds('PRODUCT_PROJECT', '产品项目', 'VodidiSaleProductProject'),
  {
    approvalType: 'SALE_IMPROVE_APPROVE',
    approvalTypeName: '改进需求',
    path: 'VodidiSaleImprove',
    bills: () =>
      improvements.map(({ approveNo = '', id, tabValue = '', isAudit }) => ({
        ...{ billNo: approveNo, approveNo, id: String(id), isAudit },
        status: { Submit_Wait: 'Wait_Submit', WAIT_AUDIT: 'Wait_Audit', INVALID_AUDIT: 'Already_Fail' }[tabValue] ?? 'Already_Ratify',
      })),
  },
  {
    ...{ approvalType: 'OverTime', approvalTypeName: '加班申请', path: 'VodidiOvertimeManage' },
    bills: () =>
      overtimes.map(({ sqBillNo = '', overTimeId, status, isAudit, createUser }) => ({
        ...{ billNo: sqBillNo, overTimeId: String(overTimeId), isAudit, createUser },
        status:
          { CONDUCT: 'Wait_Audit', ABATE: 'Already_Fail', WAIT_SUBMIT: 'Wait_Submit', ALREADY_REJECT: 'ALREADY_REJECT' }[
            status as string
          ] ?? 'Already_Ratify',
      })),
  },
  {
    ...{ approvalType: 'PROFILE_APPROVE', approvalTypeName: '学习资料', path: 'VodidiDailyStudyMaterial' },
    bills: () =>
      materials.map(({ approveNo, id, profileStatus, isAudit }) => ({
        ...{ billNo: approveNo, approveNo, id: String(id), isAudit },
        status:
          { WAIT_AUDIT: 'Wait_Audit', ALREADY_FAIL: 'Already_Fail', WAIT_SUBMIT: 'Wait_Submit', ALREADY_REJECT: 'ALREADY_REJECT' }[
            profileStatus as string
          ] ?? 'Already_Ratify',
      })),
  },
  {
    ...{ approvalType: 'PROCESS_INGREDIENTS_RECEIVE', approvalTypeName: '班组辅料领用', path: 'VodidiProdTeamReceive' },
    bills: () =>
      teamReceipts.map(({ billNo, processIngredientsReceiveId, isAudit, createUser, status }) => ({
        ...{ billNo: String(billNo), processIngredientsReceiveId: String(processIngredientsReceiveId), isAudit },
        createUser: createUser ?? undefined,
        status: {
          WAIT_SUBMIT: 'Wait_Submit',
          WAIT_APPROVE: 'Wait_Audit',
          EXPIRED: 'Already_Fail',
          APPROVED: 'Already_Ratify',
          ALREADY_REJECT: 'ALREADY_REJECT',
        }[status!],
      })),
  },
  requestKind('StaffVacationApproval', '请假', 'VodidiUserLeave', leaves, ({ vacationId }) => ({ vacationId: String(vacationId) })),
  requestKind('EmployeeLeave', '调休申请', 'VodidiOvertimeRest', rests, ({ employeeLeaveId }) => ({
    employeeLeaveId: String(employeeLeaveId),
  })),
  requestKind('OVERTIME_STANDARD', '加班费标准', 'VodidiOvertimeStandard', overtimeStandards, ({ standardId }) => ({
    standardId: String(standardId),
  })),
  requestKind('OVERTIME_CALCULATE_RULE', '加班费取整规则', 'VodidiOvertimeStandard', overtimeRules, ({ ruleId }) => ({
    ruleId: String(ruleId),
  })),
  requestKind('StaffTraining', '员工培训', 'VodidiTrainingStaff', staffTrainings, ({ id }) => ({ staffTrainingId: id })),
  requestKind('ResearchTraining', '研发培训', 'VodidiTrainingResearch', researchTrainings, ({ id }) => ({ researchTrainingId: id })),
  spendingKind('PURCHASE_APPROVAL', '采购申请', 'VodidiDailyApprovalPurchaseList', purchaseRequests),
  spendingKind('PAY_APPROVAL', '付款申请', 'VodidiDailyApprovalPayList', paymentRequests),
  {
    ...{ approvalType: 'PRODUCTION_LINE', approvalTypeName: '生产线', path: 'VodidiProdProductionLine' },
    bills: () =>
      productionLines.map(({ billNo, productionLineId, approvalStatus, isAudit, createUser }) => ({
        ...{ billNo, productionLineId, isAudit, createUser },
        status:
          { WAIT_AUDIT: 'Wait_Audit', ALREADY_FAIL: 'Already_Fail', WAIT_SUBMIT: 'Wait_Submit', ALREADY_REJECT: 'ALREADY_REJECT' }[
            approvalStatus as string
          ] ?? 'Already_Ratify',
      })),
  },
  reviewKind('REPUNCH_APPROVAL', '补卡', 'VodidiDailyApprovalRepunchList', repunches),
  reviewKind('SYSTEM_ASSESSMENT', '系统考核', 'VodidiDailyApprovalAssessList', systemAssessments),
  scheduleKind('WorkShift', '班次设置', 'VodidiScheduleShift', 'workShiftId', () => shiftSystems),
  scheduleKind('WorkScheDate', '排班日程', 'VodidiScheduleDate', 'workScheDateId', () => workDates),
  ...(
    [
      ['WorkScheduling', '生产排班', 'PRODUCE'],
      ['WorkSchedulingNotProduct', '非生产排班', 'NOPRODUCE'],
      ['SpecialScheduling', '特殊排班', 'SPECIAL'],
    ] as const
  ).map(([approvalType, approvalTypeName, subject]) =>
    scheduleKind(approvalType, approvalTypeName, 'VodidiScheduleWork', 'workSchedulingId', () =>
      schedulings.filter((plan) => plan.subject === subject),
    ),
  ),
  recordKind(['ProbationApproval', '转正申请', 'VodidiEmployeeProbation'], probations, 'probationId'),
  recordKind(['ResignApproval', '离职申请', 'VodidiEmployeeResign'], resignations, 'resignId'),
  recordKind(['BorrowApproval', '物品借用', 'VodidiEmployeeBorrow'], borrowings, 'borrowId'),
  recordKind(['AgreementApproval', '劳动合同', 'VodidiEmployeeContract'], agreements, 'agreementId'),
  recordKind(['SpecialDeductionApproval', '专项扣除', 'VodidiSalaryDeduction'], deductions, 'specialDeductionId', ({ type }) => ({ type })),
  recordKind(['AgencyCompanyApproval', '代理企业', 'VodidiSalaryWithholdAgent'], agencyUnits, 'agencyCompanyId'),
  recordKind(['StaffSubsidyApproval', '员工补贴', 'VodidiSalarySubsidy'], staffSubsidies, 'staffSubsidyId'),
  recordKind(['StaffWealApproval', '福利发放', 'VodidiSalaryWelfare'], grants, 'staffWealId'),
  recordKind(['ExamineApproval', '考核奖惩', 'VodidiSalaryAssess'], assessments, 'examineId', ({ examineType }) => ({
    subject: examineType,
  })),
  {
    ...{ approvalType: 'BusinessTrip', approvalTypeName: '出差申请', path: 'VodidiUserTravelCost' },
    bills: () =>
      currentTrips().map(({ sqBillNo: billNo, businessTripId, status, isAudit }) => ({
        ...{ billNo, businessTripId, isAudit },
        status: { CONDUCT: 'TWAIT_AUDIT', Wait_Up_Audit: 'TWAIT_AUDIT', ABATE: 'ALREADY_FAIL' }[status as string] ?? status,
      })),
  },
  ...(
    [
      ['DAILY_CONFERENCE', '日常会议', 'VodidiMeetingDaily'],
      ['TEMPORARY_CONFERENCE', '临时会议', 'VodidiMeetingTemporary'],
      ['COMPANY_CONFERENCE', '公司会议', 'VodidiMeetingCompany'],
    ] as const
  ).map(([type, approvalTypeName, path]) => ({
    ...{ approvalType: 'Conference', approvalTypeName, path },
    bills: () =>
      meetings
        .filter(({ conferenceType }) => conferenceType === type)
        .map(({ billNo, conferenceId, status, isAudit }) => ({
          ...{ billNo, conferenceId, isAudit },
          status: { CONDUCT: 'Wait_Audit', INVALID: 'Already_Fail' }[status as string] ?? status,
        })),
  })),
  installKind('INSTALL_PROJECT', '安装项目', 'VodidiProdInstallProject', 'projectManagementId', installProjects),
  installKind('INSTALL_TEAM', '安装班组', 'VodidiProdInstallTeam', 'installTeamId', teams),
  installKind('INSTALL_BOM', '安装材料清单', 'VodidiProdInstallBom', 'installBomId', boms),
  installKind('INSTALL_RECEIVE', '安装领料单', 'VodidiProdInstallReceive', 'installReceiveId', receipts),
  promotionKind('STORE_FULL_SUBTRACT', '满减活动', 'fullSubtractId'),
  promotionKind('STORE_BUY_SEND', '买赠活动', 'buySendId'),
  promotionKind('STORE_FULL_SEND', '满赠活动', 'fullSendId'),
  {
    approvalType: 'AD_SUBSIDY_APPROVE',
    approvalTypeName: '广告补贴',
    path: 'VodidiSaleAdSubsidy',
    bills: () => adSubsidies.map(({ billNo = '', tabValue: status = '', isAudit }) => ({ billNo, status, isAudit })),
  },
];

const waits = ({ status, isAudit }: Bill): boolean => /wait_audit$/i.test(status) && isAudit !== false;

/** Somebody has decided on it. */
const isPast = ({ status }: Bill): boolean => !/wait_(audit|submit)$|reject$/i.test(status);

/** The server names a page by the number of its authority. */
const pageId = (path: string): number | undefined =>
  authoritiesOf(menuTables, [path]).find(({ authorityType }) => authorityType === 'MID_MENU')?.authorityId;

const auditStateOf = ({ status }: Bill): string =>
  /wait_audit$/i.test(status) ? 'Wait_Audit' : /fail|invalid/i.test(status) ? 'Already_Fail' : 'Already_Ratify';

/** The bills that fit, as lists of approvals name them. */
const rowsOf = (fits: (bill: Bill) => boolean): ApprovalRow[] =>
  kinds.flatMap(({ approvalType, approvalTypeName, path, bills }) => {
    const moduleId = pageId(path);
    return bills()
      .filter(fits)
      .map((bill) => {
        const { billNo } = bill;
        const [, dispatchId] = Object.entries(bill).find(([name]) => /id$/i.test(name)) ?? [];
        const { userName: createUser, date } = applicationOf(billNo, bill.createUser);
        const auditState = auditStateOf(bill);
        return {
          ...{ id: `${approvalType}-${billNo}`, ...(dispatchId && { dispatchId: String(dispatchId) }), dispatchNo: billNo },
          ...{ approvalType, approvalTypeName, moduleId, auditState, status: auditState },
          ...{ createUser, createDate: date, dispatchDate: date, auditSeeDtoList: approvalsOf(billNo) },
        };
      });
  });

const newestFirst = (dateOf: (row: ApprovalRow) => string | null | undefined) => (one: ApprovalRow, other: ApprovalRow) =>
  String(dateOf(other) ?? '').localeCompare(String(dateOf(one) ?? ''));
const appliedAt = ({ createDate }: ApprovalRow): string | null | undefined => createDate;
const decidedAt = ({ dispatchNo = '' }: ApprovalRow): string | undefined => approvalsOf(dispatchNo).at(-1)?.auditTime;

export const waitingBills = (): ApprovalRow[] => rowsOf(waits).sort(newestFirst(appliedAt));

const odd = (dispatchNo: string, approvalTypeName: string, more: Partial<ApprovalRow>): ApprovalRow => ({
  ...{ id: dispatchNo, dispatchNo, approvalTypeName, auditState: 'Wait_Up_Audit', auditSeeDtoList: [], createUser: 'system' },
  ...more,
});

/** Approvals behind which there is nothing to open, each for another reason. */
const dead = (): ApprovalRow[] => {
  const moduleId = pageId('VodidiOvertimeManage');
  return [
    odd('XT20260101001', '超标费用', { moduleId: 999_999, approvalType: 'OVER_STANDARD', createUser: '系统' }),
    odd('XT20260101002', '超标费用', { approvalType: 'OVER_STANDARD' }),
    odd('XT20260101003', '历史加班', {
      moduleId,
      approvalType: 'OVERTIME_HISTORY',
      auditState: 'Already_Ratify',
      status: 'Already_Ratify',
    }),
    odd('JBSQ20260101004', '加班申请', { moduleId, approvalType: 'OverTime', auditState: 'In_Approval', auditSeeDtoList: null }),
  ];
};

/** Somebody else of the company is to decide on these. */
const ofOthers = (): ApprovalRow[] => [
  ...rowsOf((bill) => !waits(bill) && waits({ ...bill, isAudit: true })).sort(newestFirst(appliedAt)),
  ...dead(),
];

const history = (): ApprovalRow[] => rowsOf(isPast).sort(newestFirst(decidedAt));

const lists: Record<ApprovalView, () => ApprovalRow[]> = {
  PersonalWaitAudit: waitingBills,
  BranchWaitAudit: ofOthers,
  ApprovaledHistory: history,
};

const applicantOf = ({ createUser }: ApprovalRow) => staff.find(({ userName }) => userName === createUser);

const listIn = (view: ApprovalView) => (asked: Body) => {
  const found = lists[view]().filter(
    (row) => isWithin(asked)(row) && (!asked['staffId'] || applicantOf(row)?.staffId === asked['staffId']),
  );
  return page(found, asked);
};

/** What waits for approval, who has decided on it, and where it is shown. */
export const approvals = {
  common: {
    getPageConfigByBusType: ({ approvalType, businessNo }) => {
      const fitting = kinds.filter((entry) => entry.approvalType === approvalType);
      const kind = fitting.find(({ bills }) => bills().some(({ billNo }) => billNo === businessNo)) ?? fitting[0];
      if (!kind) return undefined;
      const busData = kind.bills().find(({ billNo }) => billNo === businessNo);
      const { path } = kind;
      return {
        pageConfig: { url: accessPath(path), busType: approvalType, pageName: detailPath(path), pageState: busData?.status },
        busData,
      };
    },
  },
  vodidiControl: {
    auditStaffSearch: ({ billNo }) => approvalsOf(billNo ?? ''),
    approvalSearchChoose: () => ({ approvalEnum: waitingBills().length ? 'PersonalWaitAudit' : 'ApprovaledHistory' }),
    approvalForWaitAuditSearch: listIn('PersonalWaitAudit'),
    approvalForWaitAuditOtherSearch: listIn('BranchWaitAudit'),
    approvalForHistorySearch: listIn('ApprovaledHistory'),
    approvalForPersonageSearch: ({ outApprovalTypes = [], ...asked }: Body, userName) => {
      const own = rowsOf(({ status }) => !/wait_submit$|reject$/i.test(status)).filter(({ createUser }) => createUser === userName);
      return page(
        own.filter((row) => !outApprovalTypes.includes(row.approvalType) && isWithin(asked)(row)).sort(newestFirst(appliedAt)),
        asked,
      );
    },
    applicantSearch: ({ type, staffName = '', ...asked }) => {
      const applicants = new Set(lists[type]().map(applicantOf));
      return page(
        staff.filter((person) => applicants.has(person) && person.staffName.includes(staffName)),
        asked,
      );
    },
  },
} satisfies Handlers;
