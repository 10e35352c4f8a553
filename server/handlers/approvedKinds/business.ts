import type { TradeDirection } from '@/api/records/trade/foreignTrade';
import type { OrderType } from '@/api/records/ordering/orders';
import type { RemoteTransferState } from '@/api/records/issuing/remoteTransfers';
import type { ProjectKind } from '@/api/records/saleProjects/saleProjects';
import type { PromotionId } from '@/api/records/marketing/stores';
import { policyApproval, policyStates, type PolicyType } from '@/vocabulary/policies';
import { accessorySales, repairs } from '../../world/afterSale/afterSale';
import { blocPurchases } from '../../world/purchasing/bloc';
import { complaints } from '../../world/afterSale/complaints';
import { counts } from '../../world/issuing/dayInventory';
import { fiduciaryKinds } from '../../world/specialSales/fiduciary';
import { subcontractKind } from '../../world/purchasing/subcontract';
import { forkliftOrders } from '../../world/issuing/forklift';
import { approvalTypes, independentOrders } from '../../world/saleProjects/independent';
import { plans } from '../../world/receiving/installation';
import { plans as localTransfers } from '../../world/issuing/transferLocal';
import { equipmentServices } from '../../world/specialSales/maintenance';
import { requisitions as projectRequisitions } from '../../world/issuing/installation';
import { approvalTypes as changeApprovals, changes } from '../../world/saleProjects/change';
import { customCategory } from '../../world/specialSales/personalized';
import { configuredKinds } from '../../world/specialSales/configured';
import { purchaseCategory } from '../../world/specialSales/personalizedPurchase';
import { openCustomKind } from '../../world/specialSales/openCustom';
import { orders, partnerOrders, specialOrders, type StoredOrder } from '../../world/ordering/orders';
import { exportOrders } from '../../world/trade/exports';
import { importOrders } from '../../world/trade/orders';
import { improvements } from '../../world/saleProjects/improvement';
import { quotations } from '../../world/saleProjects/quotations';
import { projectDemands } from '../../world/afterSale/projectDemands';
import { currentTransfers, relocations, type StoredTransfer } from '../../world/issuing/transferRemote';
import { currentReturns } from '../../world/afterSale/returnCourse';
import { demands } from '../../world/saleProjects/demand';
import { samples } from '../../world/saleProjects/samples';
import { salePolicies } from '../../world/marketing/policies';
import { currentApplications, documents } from '../../world/saleProjects/project';
import { promotions } from '../../world/marketing/promotions';
import { adSubsidies } from '../../world/marketing/records';
import { costs, deposits } from '../../world/trade/costs';
import { requisitions } from '../receiving/collarUse';
import { reforms } from '../afterSale/orderSettings';
import { shelfRules } from '../issuing/rules';
import type { ApprovedKind, Bill } from './kind';

const auditStates: Partial<Record<StoredOrder['orderStatus'], string>> = {
  PENDING_REVIEW_ORDER_STATUS: 'Wait_Audit',
  AGENT_APPROVAL_STATUS: 'Wait_Audit',
  INVALID_ORDER_STATUS: 'Already_Fail',
};

const orderBill = ({ orderId, orderNo, orderStatus, createUser }: StoredOrder): Bill => ({
  billNo: orderNo,
  orderId,
  orderNo,
  createUser,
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
const transferBill = ({ remoteTransferSn: billNo, remoteTransferId, status, createUser }: StoredTransfer): Bill => ({
  billNo,
  createUser,
  remoteTransferId,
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
  Wait_Submit: 'Wait_Submit',
  Wait_Edit: 'Wait_Submit',
  Already_Fail: 'Already_Fail',
  Wait_Approval: 'Wait_Audit',
  Approval_Wait: 'Wait_Audit',
};
const isDecided = (workflowFlag: string): boolean => workflowFlag === 'AGREE_APPROVAL' || workflowFlag === 'BARGAINING';

const demandKind = (type: OrderType, approvalType: string, approvalTypeName: string, path: string): ApprovedKind => ({
  approvalType,
  approvalTypeName,
  path,
  bills: () =>
    demands
      .filter(({ orderType }) => orderType === type)
      .map(({ approveNo = '', state = '', demandType = '' }) => ({
        billNo: approveNo,
        approveNo,
        type: demandType,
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
        .map(({ projectNo, projectApplyId, workflowFlag, createUser, projectApplyApprovalDTOS: approvers }) => ({
          billNo: projectNo,
          projectApplyId,
          createUser,
          asked: approvers.flatMap(({ isApprove, userName }) => (isApprove && userName) || []),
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
          billNo: approveNo ?? '',
          id: String(id),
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
      costs
        .filter(({ internationalType }) => internationalType === side)
        .map(({ billNo, costId, status, createUser }) => ({ billNo, costId, status, createUser })),
  },
  {
    approvalType: `${side}_DEPOSIT_APPROVAL`,
    approvalTypeName: `${name}订金押金`,
    path: `${path}Deposit`,
    bills: () =>
      deposits
        .filter(({ internationalType }) => internationalType === side)
        .map(({ billNo, depositId, status, isAudit, createUser }) => ({ billNo, depositId, status, isAudit, createUser })),
  },
];

/** Special orders stand apart, each kind under its own screen. */
const specialKind = ({ approvalType, orderCategory }: Record<string, string>, approvalTypeName: string, path: string): ApprovedKind => ({
  approvalType: approvalType!,
  approvalTypeName,
  path,
  bills: () =>
    specialOrders
      .filter((order) => order['orderCategory'] === orderCategory && order['approvalType'] === approvalType)
      .map(({ orderNo: billNo, orderStatus, createUser }) => ({
        billNo,
        createUser,
        status: independentStates[orderStatus] ?? 'Already_Ratify',
      })),
});

/** Reported faults, or accessories that are sold afterwards. */
const afterSaleKind = (
  approvalType: string,
  approvalTypeName: string,
  path: string,
  records: typeof repairs | typeof accessorySales,
): ApprovedKind => ({
  approvalType,
  approvalTypeName,
  path,
  bills: () =>
    records.map(({ approveNo: billNo, businessStatus, isAudit }) => ({
      billNo,
      isAudit,
      status: afterSaleStates[businessStatus] ?? 'Already_Ratify',
    })),
});

/** Orders for the conventional maintenance of equipment, or for the repair of a fault. */
const maintenanceKind = (approvalType: string, type: 11 | 12): ApprovedKind => ({
  approvalType,
  approvalTypeName: '维修服务订单',
  path: 'VodidiSaleMaintenanceOrder',
  bills: () =>
    equipmentServices
      .filter(({ billType }) => billType === type)
      .map(({ billNo, id, satus, createUser }) => ({
        createUser,
        billNo,
        id,
        status: satus === 1 ? 'Wait_Audit' : satus === -1 ? 'Already_Fail' : 'Already_Ratify',
      })),
});

/** Goods that go back. Both sides share a type. */
const returnKind = (side: 'Sale' | 'Purchase', approvalTypeName: string): ApprovedKind => ({
  approvalType: 'Order_Return_Goods',
  approvalTypeName,
  path: `Vodidi${side}Return`,
  bills: () =>
    currentReturns()
      .filter(({ orderType }) => orderType === side)
      .map(({ returnNo: billNo, state, createUser }) => ({
        billNo,
        createUser,
        returnOfGoodsBillNo: billNo,
        status: state.endsWith('_Pending') ? 'Wait_Audit' : state.endsWith('_Expired') ? 'Already_Fail' : 'Already_Ratify',
      })),
});

const policyKind = (type: PolicyType, approvalTypeName: string, path: string): ApprovedKind => ({
  approvalType: policyApproval(type),
  approvalTypeName,
  path,
  bills: () => {
    const { draft, waiting, expired } = policyStates[type];
    return salePolicies
      .filter(({ policyType }) => policyType === type)
      .map(({ approveNo, policyId, isAudit, authorizationStatus: state }) => ({
        billNo: approveNo,
        approveNo,
        policyId,
        isAudit,
        status: state === waiting ? 'WAIT_AUDIT' : state === expired ? 'ALREADY_FAIL' : state === draft ? 'WAIT_SUBMIT' : 'ALREADY_RATIFY',
      }));
  },
});

/** Activities of one kind that stores run. */
const promotionKind = (approvalType: string, approvalTypeName: string, id: keyof PromotionId): ApprovedKind => ({
  approvalType,
  approvalTypeName,
  path: 'VodidiSaleStorePromotion',
  bills: () =>
    promotions
      .filter((promotion) => promotion[id])
      .map(({ applyNo = '', tabValue = '' }) => ({
        billNo: applyNo,
        status: { PENDING: 'Wait_Audit', EXPIRED: 'Already_Fail' }[tabValue] ?? 'Already_Ratify',
      })),
});

/** Of orders, goods and partners. */
export const businessKinds: ApprovedKind[] = [
  { approvalType: 'Sale_Order_Approval', approvalTypeName: '销售订单', path: 'VodidiSaleOrder', bills: ordersOf('Sale') },
  {
    approvalType: 'Agent_Order_Approval',
    approvalTypeName: '受托订单',
    path: 'ZezevaMyAgentOrder',
    bills: () => partnerOrders.filter(({ agentCompanyId }) => agentCompanyId).map(orderBill),
  },
  { approvalType: 'Purchase_Order_Approval', approvalTypeName: '采购订单', path: 'VodidiPurchaseDomestic', bills: ordersOf('Purchase') },
  ...(
    [
      ['GENERAL_ORDER', '自主定价订单'],
      ['GRADE_GROUP', '等级定价订单'],
    ] as const
  ).map(([subject, approvalTypeName]) => ({
    approvalType: approvalTypes[subject],
    approvalTypeName,
    path: 'VodidiSaleIndependent',
    bills: () =>
      independentOrders()
        .filter(({ pageType }) => pageType === subject)
        .map(({ sourceBillNo: billNo, orderStatus, createUser }) => ({
          billNo,
          createUser,
          status: independentStates[orderStatus] ?? 'Already_Ratify',
        })),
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
    approvalType,
    approvalTypeName: '销售订单变更',
    path: 'VodidiSaleOrderChange',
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
      forkliftOrders.map(({ orderNo, orderStatus, createUser }) => ({
        createUser,
        billNo: orderNo,
        orderNo,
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
    bills: () => requisitions.map(({ billNo, status, collarUseId, createUser }) => ({ createUser, billNo, status, collarUseId })),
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
        billNo: warehouseTransferSn,
        warehouseTransferId: String(warehouseTransferId),
        status: { PENDING: 'Wait_Audit', EXPIRED: 'Already_Fail' }[status] ?? 'Already_Ratify',
      })),
  },
  {
    approvalType: 'WarehouseInventory',
    approvalTypeName: '日常盘点',
    path: 'VodidiStorageDayInventory',
    bills: () =>
      counts.map(({ inventorySn = '', id, status = '' }) => ({
        billNo: inventorySn,
        id: String(id),
        status: { WAIT_SUBMIT: 'Wait_Submit', UN_APPROVAL: 'Wait_Audit', EXPIRE: 'Already_Fail' }[status] ?? 'Already_Ratify',
      })),
  },
  {
    approvalType: 'PROJECT_INSTALLATION_OUT',
    approvalTypeName: '安装出库',
    path: 'VodidiStockoutInstall',
    bills: () =>
      projectRequisitions.map(({ billNo, status, createUser }) => ({
        createUser,
        billNo,
        status: status === 'WAIT_APPROVE' ? 'WAIT_AUDIT' : status,
      })),
  },
  demandKind('Sale', 'SALE_DEMAND_APPROVE', '客户需求', 'VodidiSaleDemand'),
  demandKind('Purchase', 'PURCHASE_DEMAND_APPROVE', '采购需求', 'VodidiPurchaseDemand'),
  {
    approvalType: 'PRODUCT_REFORM_ATTRIBUTE',
    approvalTypeName: '可改制产品设置',
    path: 'VodidiProdReformProduct',
    bills: () => reforms.map(({ billNo = '', status = '', createUser }) => ({ billNo, status, createUser })),
  },
  {
    approvalType: 'CUSTOMER_DEMAND_APPROVE',
    approvalTypeName: '客户项目需求',
    path: 'VodidiSaleProjectDemand',
    bills: () =>
      projectDemands.map(({ approveNo = '', demandStatus = '' }) => ({
        billNo: approveNo,
        approveNo,
        status: demandStates[demandStatus] ?? 'Already_Ratify',
      })),
  },
  {
    approvalType: 'ORDER_BLOC_PURCHASE_APPROVAL',
    approvalTypeName: '集中采购',
    path: 'VodidiPurchaseBloc',
    bills: () =>
      blocPurchases.map(({ applyNo = '', blocPurchaseStatus }) => ({
        billNo: applyNo,
        applyNo,
        status: { Wait_Approval: 'Wait_Audit', Already_Fail: 'Already_Fail' }[blocPurchaseStatus as string] ?? 'Already_Ratify',
      })),
  },
  {
    approvalType: 'SALE_DEMAND_PRICE_APPROVE',
    approvalTypeName: '需求报价',
    path: 'VodidiSaleDemandQuotation',
    bills: () =>
      quotations.map(({ orderPriceNo = '', state = '', isAudit }) => ({
        billNo: orderPriceNo,
        orderPriceNo,
        isAudit,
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
          billNo: complaintBillNo,
          complaintBillNo,
          id,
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
        .map(({ billNo, orderId, items, createUser }) => ({
          createUser,
          billNo,
          orderId,
          status: { PENGING: 'Wait_Audit', FAIL: 'Already_Fail' }[items[0]!.status as string] ?? 'Already_Ratify',
        })),
  },
  {
    approvalType: 'EXPORT_ORDER_APPROVAL',
    approvalTypeName: '出口订单',
    path: 'VodidiInterExportOrder',
    bills: () =>
      exportOrders.map(({ billNo, exportOrderId, orderItems, createUser }) => ({
        createUser,
        billNo,
        exportOrderId,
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
        billNo: approveNo,
        approveNo,
        id: String(id),
        isAudit,
        status: { Submit_Wait: 'Wait_Submit', WAIT_AUDIT: 'Wait_Audit', INVALID_AUDIT: 'Already_Fail' }[tabValue] ?? 'Already_Ratify',
      })),
  },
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
