import type { TradeDirection } from '@/api/records/trade/foreignTrade';
import type { OrderType } from '@/api/records/ordering/orders';
import type { ProjectKind } from '@/api/records/saleProjects/saleProjects';
import type { PromotionId } from '@/api/records/marketing/stores';
import { policyApproval, policyStates, type PolicyType } from '@/vocabulary/policies';
import { accessorySales, repairs } from '../../world/afterSale/afterSale';
import { approver } from '../../world/approvals';
import { blocPurchases } from '../../world/purchasing/bloc';
import { ownCompany } from '../../world/companies';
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
import { customCategory } from '../../world/specialSales/making';
import { configuredKinds } from '../../world/specialSales/configured';
import { purchaseCategory } from '../../world/specialSales/personalizedPurchase';
import { openCustomKind } from '../../world/specialSales/openCustom';
import { orders, partnerOrders, specialOrders, type StoredOrder } from '../../world/ordering/orders';
import { exportOrders } from '../../world/trade/exports';
import { importOrders } from '../../world/trade/orders';
import { improvements } from '../../world/saleProjects/improvement';
import { quotations } from '../../world/saleProjects/quotations';
import { projectDemands } from '../../world/afterSale/projectDemands';
import { currentTransfers, relocations } from '../../world/issuing/transferRemote';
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
import { type ApprovedKind, kindOf } from './kind';

const orderKind = (type: string, name: string, path: string, rows: () => readonly StoredOrder[]): ApprovedKind =>
  kindOf({ type, name, path, opens: ({ orderNo }) => ({ orderNo }) }, { rows, id: 'orderId', billNo: 'orderNo', state: 'orderStatus' });

const ordersOf = (orderType: StoredOrder['orderType']) => () => orders.filter((order) => order.orderType === orderType);

/** Special orders are kept separately. Each kind has its own screen. */
const specialKind = ({ approvalType = '', orderCategory }: Record<string, string>, name: string, path: string): ApprovedKind =>
  kindOf(
    { type: approvalType, name, path, has: (order) => order['orderCategory'] === orderCategory && order['approvalType'] === approvalType },
    { rows: () => specialOrders, billNo: 'orderNo', state: 'orderStatus' },
  );

const independentKind = (pageType: keyof typeof approvalTypes, name: string): ApprovedKind =>
  kindOf(
    {
      type: approvalTypes[pageType],
      name,
      path: 'VodidiSaleIndependent',
      has: (order) => order['pageType'] === pageType,
      asked: (order) => (order['isApprovedOnce'] ? [approver] : undefined),
    },
    { rows: independentOrders, billNo: 'sourceBillNo', state: 'orderStatus' },
  );

const changeKind = (type: string): ApprovedKind =>
  kindOf(
    {
      type,
      name: '销售订单变更',
      path: 'VodidiSaleOrderChange',
      has: ({ subject }) => changeApprovals[subject] === type,
      opens: ({ tabValue: status, subject }) => ({ status, type: subject }),
    },
    { rows: () => changes, billNo: 'businessNo', state: 'tabValue' },
  );

const demandKind = (side: OrderType, type: string, name: string, path: string): ApprovedKind =>
  kindOf(
    {
      type,
      name,
      path,
      has: ({ orderType }) => orderType === side,
      opens: ({ approveNo, demandType }) => ({ approveNo, type: demandType }),
    },
    { rows: () => demands, billNo: 'approveNo', state: 'state' },
  );

/** Project applications, and documents for projects. */
const projectKinds = (side: ProjectKind['projectManageType'], name: string, path: string): ApprovedKind[] => [
  kindOf(
    {
      type: `${side}_APPLY`,
      name: `${name}立项`,
      path: `${path}Apply`,
      has: ({ projectManageType }) => projectManageType === side,
      asked: ({ projectApplyApprovalDTOS: approvers }) => approvers.flatMap(({ isApprove, userName }) => (isApprove && userName) || []),
    },
    { rows: currentApplications, id: 'projectApplyId', billNo: 'projectNo', state: 'workflowFlag' },
  ),
  kindOf(
    { type: `${side}_DOCUMENT`, name: `${name}文档`, path: `${path}Document`, has: ({ projectManageType }) => projectManageType === side },
    { rows: () => documents, id: 'id', billNo: 'approveNo', state: 'documentStatus' },
  ),
];

/** The additional costs of foreign trade, and the deposits. */
const tradeKinds = (side: TradeDirection, name: string, path: string): ApprovedKind[] => [
  kindOf(
    {
      type: `${side}_COST_APPROVAL`,
      name: `${name}费用`,
      path: `${path}Cost`,
      has: ({ internationalType }) => internationalType === side,
      opens: ({ status }) => ({ status }),
    },
    { rows: () => costs, id: 'costId', billNo: 'billNo', state: 'status' },
  ),
  kindOf(
    {
      type: `${side}_DEPOSIT_APPROVAL`,
      name: `${name}订金押金`,
      path: `${path}Deposit`,
      has: ({ internationalType }) => internationalType === side,
      opens: ({ status }) => ({ status }),
    },
    { rows: () => deposits, id: 'depositId', billNo: 'billNo', state: 'status' },
  ),
];

/** Orders for regular maintenance of equipment, or for repairs. */
const maintenanceKind = (type: string, ofType: 11 | 12): ApprovedKind =>
  kindOf(
    { type, name: '维修服务订单', path: 'VodidiSaleMaintenanceOrder', has: ({ billType }) => billType === ofType },
    {
      rows: () => equipmentServices,
      id: 'id',
      billNo: 'billNo',
      state: ({ satus }) => (satus === 1 ? 'Wait_Audit' : satus === -1 ? 'Already_Fail' : 'Already_Ratify'),
    },
  );

/** Returned goods. Sales and purchases share the type. */
const returnKind = (side: 'Sale' | 'Purchase', name: string): ApprovedKind =>
  kindOf(
    {
      type: 'Order_Return_Goods',
      name,
      path: `Vodidi${side}Return`,
      has: ({ orderType }) => orderType === side,
      opens: ({ returnNo }) => ({ returnOfGoodsBillNo: returnNo }),
    },
    { rows: currentReturns, billNo: 'returnNo', state: 'state' },
  );

const policyKind = (type: PolicyType, name: string, path: string): ApprovedKind => {
  const { draft, waiting, valid, expired } = policyStates[type];
  const states = {
    [waiting]: 'WAIT_AUDIT',
    [valid]: 'ALREADY_RATIFY',
    [expired]: 'ALREADY_FAIL',
    ...(draft && { [draft]: 'WAIT_SUBMIT' }),
  };
  const stateOf = ({ authorizationStatus = '' }: { authorizationStatus?: string }): string =>
    states[authorizationStatus] ?? authorizationStatus;
  return kindOf(
    {
      type: policyApproval(type),
      name,
      path,
      has: ({ policyType }) => policyType === type,
      opens: (policy) => ({ approveNo: policy.approveNo, status: stateOf(policy) }),
    },
    { rows: () => salePolicies, id: 'policyId', billNo: 'approveNo', state: stateOf },
  );
};

/** One kind of promotions in stores. */
const promotionKind = (type: string, name: string, id: keyof PromotionId): ApprovedKind =>
  kindOf(
    { type, name, path: 'VodidiSaleStorePromotion', has: (promotion) => Boolean(promotion[id]) },
    { rows: () => promotions, billNo: 'applyNo', state: 'tabValue' },
  );

/** Approvals of orders, goods and partners. */
export const businessKinds: ApprovedKind[] = [
  orderKind('Sale_Order_Approval', '销售订单', 'VodidiSaleOrder', ordersOf('Sale')),
  orderKind('Agent_Order_Approval', '受托订单', 'ZezevaMyAgentOrder', () => partnerOrders.filter(({ agentCompanyId }) => agentCompanyId)),
  orderKind('Purchase_Order_Approval', '采购订单', 'VodidiPurchaseDomestic', ordersOf('Purchase')),
  independentKind('GENERAL_ORDER', '自主定价订单'),
  independentKind('GRADE_GROUP', '等级定价订单'),
  specialKind({ approvalType: 'CustomSale', orderCategory: customCategory }, '个性化定制订单', 'VodidiSalePersonalized'),
  specialKind({ approvalType: 'CustomPurchase', orderCategory: customCategory }, '客户定制采购', 'VodidiSalePersonalized'),
  specialKind({ approvalType: 'CustomPurchanse', orderCategory: purchaseCategory }, '个性化定制采购', 'VodidiPurchasePersonalized'),
  specialKind(openCustomKind, '开放定制订单', 'VodidiSaleOpenCustom'),
  specialKind(configuredKinds[0], '配置订单', 'VodidiSaleConfigOrder'),
  specialKind(configuredKinds[1], '高级配置订单', 'VodidiSaleAdvancedConfigOrder'),
  specialKind(fiduciaryKinds[0], '受托加工订单', 'VodidiSaleFiduciary'),
  specialKind(fiduciaryKinds[1], '加工定制订单', 'VodidiSaleFiduciary'),
  specialKind(subcontractKind, '委外加工订单', 'VodidiPurchaseSubcontract'),
  ...[...new Set(Object.values(changeApprovals))].map(changeKind),
  kindOf(
    {
      type: 'STORAGE_AND_TRANSPORTATION_USE',
      name: '安装领用',
      path: 'VodidiInstallRequisition',
      has: ({ sourceType }) => sourceType === 'INSTALL_REQUISITION',
      opens: ({ planStatus: status }) => ({ status }),
    },
    { rows: () => plans, id: 'storageOutPlanId', billNo: 'billNo', state: 'planStatus' },
  ),
  kindOf(
    {
      type: 'OrderCategory_Purchase_Forklift_FixedAssets_Approval',
      name: '叉车采购',
      path: 'VodidiStorageForklift',
      opens: ({ orderNo }) => ({ orderNo }),
    },
    { rows: () => forkliftOrders, billNo: 'orderNo', state: 'orderStatus' },
  ),
  kindOf(
    { type: 'STORAGE_SHELF_CATEGORY', name: '货架上架品类', path: 'VodidiStorageShelfRule' },
    { rows: () => shelfRules, id: 'id', billNo: 'billNo', state: 'status' },
  ),
  kindOf(
    { type: 'COLLAR_USE', name: '领用申请', path: 'VodidiStorageCollarUse', opens: ({ status }) => ({ status }) },
    { rows: () => requisitions, id: 'collarUseId', billNo: 'billNo', state: 'status' },
  ),
  kindOf(
    { type: 'TRANSFER_APPROVAL', name: '异地移库', path: 'VodidiStorageTransferRemote' },
    { rows: currentTransfers, id: 'remoteTransferId', billNo: 'remoteTransferSn', state: 'status' },
  ),
  kindOf(
    { type: 'TRANSFER_APPROVAL_SCENE', name: '现场安装移库', path: 'VodidiStorageTransferRemote' },
    { rows: () => relocations.map(({ transfer }) => transfer), id: 'remoteTransferId', billNo: 'remoteTransferSn', state: 'status' },
  ),
  kindOf(
    { type: 'LOCAL_TRANSFER_APPROVAL', name: '本仓移库', path: 'VodidiStorageTransferLocal' },
    { rows: () => localTransfers, id: 'warehouseTransferId', billNo: 'warehouseTransferSn', state: 'status' },
  ),
  kindOf(
    { type: 'WarehouseInventory', name: '日常盘点', path: 'VodidiStorageDayInventory' },
    { rows: () => counts, id: 'id', billNo: 'inventorySn', state: 'status' },
  ),
  kindOf(
    {
      type: 'PROJECT_INSTALLATION_OUT',
      name: '安装出库',
      path: 'VodidiStockoutInstall',
      opens: ({ status }) => ({ status: status === 'WAIT_APPROVE' ? 'WAIT_AUDIT' : status }),
    },
    { rows: () => projectRequisitions, billNo: 'billNo', state: 'status' },
  ),
  demandKind('Sale', 'SALE_DEMAND_APPROVE', '客户需求', 'VodidiSaleDemand'),
  demandKind('Purchase', 'PURCHASE_DEMAND_APPROVE', '采购需求', 'VodidiPurchaseDemand'),
  kindOf(
    { type: 'PRODUCT_REFORM_ATTRIBUTE', name: '可改制产品设置', path: 'VodidiProdReformProduct', opens: ({ status }) => ({ status }) },
    { rows: () => reforms, billNo: 'billNo', state: 'status' },
  ),
  kindOf(
    { type: 'CUSTOMER_DEMAND_APPROVE', name: '客户项目需求', path: 'VodidiSaleProjectDemand', opens: ({ approveNo }) => ({ approveNo }) },
    { rows: () => projectDemands, billNo: 'approveNo', state: 'demandStatus' },
  ),
  kindOf(
    { type: 'ORDER_BLOC_PURCHASE_APPROVAL', name: '集中采购', path: 'VodidiPurchaseBloc', opens: ({ applyNo }) => ({ applyNo }) },
    { rows: () => blocPurchases, billNo: 'applyNo', state: 'blocPurchaseStatus' },
  ),
  kindOf(
    {
      type: 'SALE_DEMAND_PRICE_APPROVE',
      name: '需求报价',
      path: 'VodidiSaleDemandQuotation',
      opens: ({ orderPriceNo }) => ({ orderPriceNo }),
    },
    { rows: () => quotations, billNo: 'orderPriceNo', state: 'state' },
  ),
  kindOf(
    { type: 'SAMPLE_APPLY_REVIEW', name: '样品申请', path: 'VodidiSaleSampleApply' },
    { rows: () => samples, id: 'id', billNo: 'billNo', state: 'status' },
  ),
  kindOf(
    {
      type: 'Product_Complaint_Approval',
      name: '采购投诉',
      path: 'VodidiPurchaseComplaint',
      has: ({ orderType, purchaseEnterpriseId }) => orderType === 'Purchase' && purchaseEnterpriseId === ownCompany,
      opens: ({ complaintBillNo }) => ({ complaintBillNo }),
    },
    { rows: () => complaints, id: 'id', billNo: 'complaintBillNo', state: 'returnWorkflowFlag' },
  ),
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
  kindOf(
    { type: 'IMPORT_ORDER_APPROVAL', name: '进口订单', path: 'VodidiInterImportOrder', has: ({ approveNo }) => Boolean(approveNo) },
    { rows: () => importOrders, id: 'orderId', billNo: 'billNo', state: ({ items }) => String(items[0]!.status) },
  ),
  kindOf(
    { type: 'EXPORT_ORDER_APPROVAL', name: '出口订单', path: 'VodidiInterExportOrder' },
    {
      rows: () => exportOrders,
      id: 'exportOrderId',
      billNo: 'billNo',
      state: ({ orderItems }) => String(orderItems[0]!.exportOrderStatus),
    },
  ),
  ...tradeKinds('IMPORTTYPE', '进口', 'VodidiInterImport'),
  ...tradeKinds('EXPORTTYPE', '出口', 'VodidiInterExport'),
  kindOf(
    { type: 'AFTER_SALE_MAINTENANCE', name: '售后维修服务', path: 'VodidiSaleAfterService' },
    { rows: () => repairs, billNo: 'approveNo', state: 'businessStatus' },
  ),
  kindOf(
    { type: 'AFTER_SALE_ACCESSORIES', name: '售后配件销售', path: 'VodidiSaleAfterAccessory' },
    { rows: () => accessorySales, billNo: 'approveNo', state: 'businessStatus' },
  ),
  maintenanceKind('SERVICE_ORDER_CONVENTIONAL_MAINTENANCE', 11),
  maintenanceKind('SERVICE_ORDER_FAULT_MAINTENANCE', 12),
  ...projectKinds('SERVICE_PROJECT', '服务项目', 'VodidiSaleServiceProject'),
  ...projectKinds('PRODUCT_PROJECT', '产品项目', 'VodidiSaleProductProject'),
  kindOf(
    { type: 'SALE_IMPROVE_APPROVE', name: '改进需求', path: 'VodidiSaleImprove', opens: ({ approveNo }) => ({ approveNo }) },
    { rows: () => improvements, id: 'id', billNo: 'approveNo', state: 'tabValue' },
  ),
  promotionKind('STORE_FULL_SUBTRACT', '满减活动', 'fullSubtractId'),
  promotionKind('STORE_BUY_SEND', '买赠活动', 'buySendId'),
  promotionKind('STORE_FULL_SEND', '满赠活动', 'fullSendId'),
  kindOf(
    { type: 'AD_SUBSIDY_APPROVE', name: '广告补贴', path: 'VodidiSaleAdSubsidy', opens: ({ tabValue: status }) => ({ status }) },
    { rows: () => adSubsidies, billNo: 'billNo', state: 'tabValue' },
  ),
];
