import { screen, waitFor } from '@testing-library/react-native';
import type React from 'react';
import { Layer } from '@/core/overlay/Layer';
import { Toast } from '@/core/overlay/Toast';
import { VodidiControlAssetInsuranceDetail } from '@/screens/vodidi/administration/insurance/insuranceScreens';
import { VodidiControlLeaseInDetail } from '@/screens/vodidi/administration/leaseIn/leaseScreens';
import {
  VodidiControlCarServiceDetail,
  VodidiControlSelfishVehicleDetail,
  VodidiControlVehicleBestowDetail,
  VodidiControlVehicleRefuelingDetail,
} from '@/screens/vodidi/administration/vehicles/vehicleScreens';
import { VodidiDeviceMaintenanceUseDetail } from '@/screens/vodidi/equipment/maintenance/maintenanceScreens';
import { VodidiSaleAfterAccessoryDetail, VodidiSaleAfterServiceDetail } from '@/screens/vodidi/afterSale/afterSaleScreens';
import { VodidiProdReformProductDetail } from '@/screens/vodidi/afterSale/orderSettings/settingScreens';
import { VodidiSaleProjectDemandDetail } from '@/screens/vodidi/afterSale/projectDemands/projectDemandScreens';
import { VodidiSaleReturnDetail } from '@/screens/vodidi/afterSale/returns/returnScreens';
import { VodidiStorageDayInventoryDetail } from '@/screens/vodidi/issuing/dayInventory/dayInventoryScreens';
import { VodidiStockoutInstallDetail } from '@/screens/vodidi/issuing/stockOutScreens';
import { VodidiStorageTransferLocalDetail } from '@/screens/vodidi/issuing/transferLocal/transferLocalScreens';
import { VodidiSalePolicyFullDiscountDetail } from '@/screens/vodidi/marketing/policies/policyScreens';
import { VodidiSaleAdSubsidyDetail } from '@/screens/vodidi/marketing/records/recordScreens';
import { VodidiSaleStorePromotionDetail } from '@/screens/vodidi/marketing/stores/storeScreens';
import { VodidiPurchaseBlocDetail } from '@/screens/vodidi/purchasing/bloc/blocScreens';
import { VodidiPurchasePaymentPolicyDetail } from '@/screens/vodidi/purchasing/policies/policyScreens';
import VodidiStorageCollarUseDetail from '@/screens/vodidi/receiving/collarUse/VodidiStorageCollarUseDetail';
import { VodidiInstallRequisitionDetail } from '@/screens/vodidi/receiving/installation/installScreens';
import { VodidiSaleOrderChangeDetail } from '@/screens/vodidi/saleProjects/change/changeScreens';
import {
  VodidiSaleDemandDetail,
  VodidiSaleDemandQuotationDetail,
  VodidiSaleSampleApplyDetail,
} from '@/screens/vodidi/saleProjects/demand/demandScreens';
import { VodidiSaleImproveDetail } from '@/screens/vodidi/saleProjects/improvement/improvementScreens';
import { VodidiSaleServiceProjectDocumentDetail } from '@/screens/vodidi/saleProjects/project/projectScreens';
import { VodidiSaleMaintenanceOrderDetail } from '@/screens/vodidi/specialSales/maintenance/maintenanceScreens';
import { VodidiInterImportCostDetail } from '@/screens/vodidi/trade/costs/costScreens';
import { VodidiInterImportDepositDetail } from '@/screens/vodidi/trade/deposits/depositScreens';
import { afterSale } from '../server/handlers/afterSale/afterSale';
import { approvals } from '../server/handlers/people/approvals';
import { collarUse } from '../server/handlers/receiving/collarUse';
import { dayInventory } from '../server/handlers/issuing/dayInventory';
import { deviceUpkeep } from '../server/handlers/equipment/maintenance';
import { improvements } from '../server/handlers/saleProjects/improvement';
import { installation } from '../server/handlers/receiving/installation';
import { installationProjects } from '../server/handlers/issuing/installation';
import { insurances } from '../server/handlers/administration/insurance';
import { leases } from '../server/handlers/administration/leaseIn';
import { localTransfers } from '../server/handlers/issuing/transferLocal';
import { maintenance } from '../server/handlers/specialSales/maintenance';
import { orderChanges } from '../server/handlers/saleProjects/change';
import { orderOperations } from '../server/handlers/ordering/orders';
import { orderSettings } from '../server/handlers/afterSale/orderSettings';
import { organization } from '../server/handlers/organization';
import { ownVehicles } from '../server/handlers/administration/vehicles';
import { projectDemands } from '../server/handlers/afterSale/projectDemands';
import { purchasing } from '../server/handlers/purchasing/purchasing';
import { returns } from '../server/handlers/afterSale/returns';
import { saleDemands } from '../server/handlers/saleProjects/demand';
import { salePolicies } from '../server/handlers/marketing/policies';
import { saleProjects } from '../server/handlers/saleProjects/project';
import { samples } from '../server/handlers/saleProjects/samples';
import { stores } from '../server/handlers/marketing/stores';
import { subsidies } from '../server/handlers/marketing/records';
import { tradeCosts } from '../server/handlers/trade/costs';
import { connectStandIn, open, pick, pointsOf, press, tap } from './standIn';

beforeAll(() =>
  connectStandIn([
    approvals,
    collarUse,
    dayInventory,
    installation,
    installationProjects,
    localTransfers,
    maintenance,
    organization,
    purchasing,
    salePolicies,
    tradeCosts,
    afterSale,
    improvements,
    orderChanges,
    orderSettings,
    projectDemands,
    returns,
    saleDemands,
    saleProjects,
    samples,
    orderOperations,
    stores,
    subsidies,
    insurances,
    leases,
    ownVehicles,
    deviceUpkeep,
  ]),
);
afterEach(() => {
  Layer.closeAll();
  Toast.hide();
});

const pointList = pointsOf(['查询', '新增', '修改', '删除', '提交', '审批', '取消', '停启用']);
const refused = ['不同意', '删除'] as const;
const sentBack = ['驳回', '提交'] as const;

/** The number of a document that waits for this user's approval. */
const waiting = (type: string): string | undefined =>
  approvals.vodidiControl
    .approvalForWaitAuditSearch({ pageIndex: 1, pageSize: 1000 })
    .itemList.find(({ approvalType }) => approvalType === type)?.dispatchNo;

const isShown = (text: string | RegExp): boolean => screen.queryAllByText(text).length > 0;

test.each<[string, React.ComponentType<any>, verdict: string, next: string | undefined]>([
  ['WarehouseInventory', VodidiStorageDayInventoryDetail, ...refused],
  ['LOCAL_TRANSFER_APPROVAL', VodidiStorageTransferLocalDetail, ...refused],
  ['ORDER_BLOC_PURCHASE_APPROVAL', VodidiPurchaseBlocDetail, ...refused],
  // The document is entered elsewhere, and only approved here.
  ['PURCHASE_POLICY_PAYMENT', VodidiPurchasePaymentPolicyDetail, '不同意', undefined],
  ['IMPORTTYPE_COST_APPROVAL', VodidiInterImportCostDetail, '不同意', undefined],
  ['IMPORTTYPE_DEPOSIT_APPROVAL', VodidiInterImportDepositDetail, ...refused],
  ['SERVICE_ORDER_FAULT_MAINTENANCE', VodidiSaleMaintenanceOrderDetail, ...refused],
  ['COLLAR_USE', VodidiStorageCollarUseDetail, ...refused],
  ['STORAGE_AND_TRANSPORTATION_USE', VodidiInstallRequisitionDetail, ...sentBack],
  ['Order_Info_Change_Approval', VodidiSaleOrderChangeDetail, ...sentBack],
  ['SALE_DEMAND_APPROVE', VodidiSaleDemandDetail, ...sentBack],
  ['SALE_DEMAND_PRICE_APPROVE', VodidiSaleDemandQuotationDetail, '驳回', '报价'],
  ['SAMPLE_APPLY_REVIEW', VodidiSaleSampleApplyDetail, ...refused],
  ['SALE_IMPROVE_APPROVE', VodidiSaleImproveDetail, ...sentBack],
  ['SERVICE_PROJECT_DOCUMENT', VodidiSaleServiceProjectDocumentDetail, ...refused],
  ['PRODUCT_REFORM_ATTRIBUTE', VodidiProdReformProductDetail, ...sentBack],
  ['AFTER_SALE_MAINTENANCE', VodidiSaleAfterServiceDetail, ...sentBack],
  ['AFTER_SALE_ACCESSORIES', VodidiSaleAfterAccessoryDetail, ...refused],
  ['CUSTOMER_DEMAND_APPROVE', VodidiSaleProjectDemandDetail, ...refused],
  ['Order_Return_Goods', VodidiSaleReturnDetail, ...refused],
  ['SALE_POLICY_FULL_DISCOUNT', VodidiSalePolicyFullDiscountDetail, ...sentBack],
  ['AD_SUBSIDY_APPROVE', VodidiSaleAdSubsidyDetail, ...refused],
  ['STORE_FULL_SUBTRACT', VodidiSaleStorePromotionDetail, ...refused],
  ['OrderCategory_FixedAssets_Car_Approval', VodidiControlSelfishVehicleDetail, ...refused],
  ['VEHICLE_BESTOW', VodidiControlVehicleBestowDetail, ...sentBack],
  // A maintenance can't be deleted once it was applied for, so it is approved here.
  ['VEHICLE_MAINTAIN', VodidiControlCarServiceDetail, '同意', '结案'],
  ['VEHICLE_REFUELING', VodidiControlVehicleRefuelingDetail, ...sentBack],
  ['INSURANCE_MANAGE', VodidiControlAssetInsuranceDetail, '同意', '办理保险'],
  ['LEASE_OTHER', VodidiControlLeaseInDetail, ...refused],
  ['equipmentMaintainReceive', VodidiDeviceMaintenanceUseDetail, ...sentBack],
])('%s: what a work task leads to is decided there, and shows what has become of it', async (type, Detail, verdict, next) => {
  const dispatchNo = waiting(type);
  open(Detail, { authorityId: 7, pointList, _sourceType: 'workTasks', approvalType: type, dispatchNo });
  await tap('审批');
  await press(/^审批结果/);
  await pick(verdict);
  await tap('确定');
  await waitFor(() => expect(isShown('审批')).toBe(false));
  if (next) await screen.findByText(next);
  expect(isShown(/单据不存在|已变更/)).toBe(false);
});

test('goods for a project that were refused still open from the approval', async () => {
  const type = 'PROJECT_INSTALLATION_OUT';
  const params = { authorityId: 7, pointList, _sourceType: 'approval', approvalType: type, dispatchNo: waiting(type) };
  open(VodidiStockoutInstallDetail, { ...params, auditState: 'Wait_Audit' });
  await tap('审批');
  await tap('拒绝');
  await screen.findByText('删除');
  expect(isShown('审批')).toBe(false);
});
