import type { MenuTable } from '../menu';

/** Expenses, documents, property, vehicles and the gate. */
export const administration: MenuTable = {
  firstId: 1_500_000,
  name: '行政',
  groups: {
    费用管理: [
      ['费用审批', 'VodidiControlApprovalCost', 'bill', '停启用'],
      ['预付款审批', 'VodidiControlApprovalPrePay', 'finance-payables', '停启用'],
      ['付款审批', 'VodidiDailyApprovalPayList', 'finance-payable', '审批 停启用'],
      ['差旅费审批', 'VodidiControlApprovalTravelCost', 'trip', '停启用'],
      ['费用超标审批', 'VodidiControlApprovalOverStandard', 'alarm', '停启用'],
      ['运费申请', 'VodidiControlCostTransport', 'truck', '停启用'],
      ['消费卡充值', 'VodidiControlCardRecharge', 'card', '停启用'],
      ['捐赠赞助', 'VodidiControlDonation', 'donation', '停启用'],
    ],
    行政采购与领用: [
      ['非合同采购', 'VodidiControlNoContract', 'bag', '停启用'],
      ['办公用品采购', 'VodidiControlOfficeSupplies', 'supplies', '停启用'],
      ['领用审批', 'VodidiControlReceive', 'package-out', '停启用'],
    ],
    行政审批: [
      ['其他事务', 'VodidiControlApprovalOther', 'more', '停启用'],
      ['公章使用', 'VodidiControlSeal', 'seal', '停启用'],
      ['导出审批', 'VodidiControlApprovalExport', 'download', '停启用'],
      ['超期账款订单审批', 'VodidiControlOverdueOrderApproval', 'clock', '停启用'],
      ['废品审批', 'VodidiControlScrapApproval', 'recycle', '停启用'],
      ['次品出售', 'VodidiControlInferiorProducts', 'defect', '停启用'],
    ],
    公文与通知: [
      ['公文审批', 'VodidiControlOfficialApproval', 'approval', '停启用'],
      ['公文签发', 'VodidiControlOfficialSign', 'signature', '停启用'],
      ['公文办理', 'VodidiControlOfficialHandle', 'document', '停启用'],
      ['公司通知', 'VodidiControlCompanyNotice', 'company-notice', '停启用'],
      ['部门通知', 'VodidiControlDepartmentNotice', 'depart-notice', '停启用'],
    ],
    文件与合同: [
      ['文件管理', 'VodidiControlDocumentManagement', 'folder', '停启用'],
      ['其他合同', 'VodidiControlContract', 'contract', '停启用'],
      ['编码规则', 'VodidiControlCodeRule', 'program', '停启用'],
    ],
    资产与物业: [
      ['无形资产注册', 'VodidiControlIntangibleRegister', 'patent', '停启用'],
      ['无形资产购买', 'VodidiControlIntangiblePurchase', 'cart', '停启用'],
      ['土地购置', 'VodidiControlLandPurchase', 'land', '停启用'],
      ['不动产登记', 'VodidiControlRealEstate', 'building', '停启用'],
      ['不动产租售', 'VodidiControlPropertyRentSale', 'lease', '停启用'],
      ['不动产维保', 'VodidiControlPropertyMaintenance', 'repair', '停启用'],
      ['维保领用', 'VodidiControlMaintenanceReceive', 'parts', '停启用'],
      ['资产保险', 'VodidiControlAssetInsurance', 'insurance', '停启用'],
      ['租入管理', 'VodidiControlLeaseIn', 'house', '停启用'],
    ],
    车辆管理: [
      ['用车申请', 'VodidiControlVehicleBestow', 'driver', '停启用'],
      ['车辆报修', 'VodidiControlVehicleRepair', 'car-repair'],
      ['维修保养', 'VodidiControlCarService', 'maintain', '停启用'],
      ['加油报销', 'VodidiControlVehicleRefueling', 'refuel', '停启用'],
      ['自有车辆', 'VodidiControlSelfishVehicle', 'car', '停启用'],
    ],
    门卫与安全: [
      ['员工出厂', 'VodidiSafeStaffTurnover', 'employee', '停启用'],
      ['访客接待', 'VodidiSafeVisitor', 'visitor'],
      ['车辆进出', 'VodidiSafeCarTurnover', 'gate', '停启用'],
      ['安全事件', 'VodidiSafeEvent', 'incident', '停启用'],
      ['安全用品领用', 'VodidiSafeUse', 'helmet', '停启用'],
    ],
  },
};
