import type { MenuTable } from '../menu';

/** Devices, tooling, bills of materials and samples. */
export const equipment: MenuTable = {
  firstId: 1_100_000,
  name: '设备与技术',
  groups: {
    设备维护: [
      ['设备维修', 'VodidiDeviceMaintenanceRepair', 'repair', '报修 停启用'],
      ['设备保养', 'VodidiDeviceMaintenanceMaintain', 'maintain', '停启用'],
      ['维保任务', 'VodidiDeviceMaintenanceTask', 'task', '停启用'],
      ['保养领用', 'VodidiDeviceMaintenanceUse', 'package-out', '停启用'],
      ['备件领用', 'VodidiDevicePartsReceive', 'parts', '取消 审批 停启用'],
    ],
    工装工具: [
      ['工装借用', 'VodidiFrockBorrow', 'tooling', '停启用'],
      ['外部工装借用', 'VodidiDeviceToolingExternal', 'partner', '停启用'],
      ['工装维修', 'VodidiFrockRepair', 'repair', '停启用'],
      ['工装维修费', 'VodidiFrockRepairCost', 'money'],
      ['工装报废', 'VodidiFrockScrap', 'recycle', '停启用'],
      ['工艺装备申购', 'VodidiCraftEquipPurchase', 'cart', '停启用'],
      ['工具领用', 'VodidiToolReceive', 'cutter', '停启用'],
      ['工具报废', 'VodidiToolScrap', 'recycle', '停启用'],
    ],
    技术管理: [
      ['物料清单', 'VodidiTechnologyBom', 'bom', '取消 停用 启用 审批'],
      ['单位转换', 'VodidiTechnologyUnitConvert', 'measure', '取消 提交 审批 停启用'],
      ['产品变更', 'VodidiTechnologyProductChange', 'change', '停启用'],
      ['偏差变更', 'VodidiTechnologyDeviationChange', 'order-change', '停启用'],
      ['变更评审设置', 'VodidiTechnologyChangeReview', 'review', '停启用'],
    ],
    外协加工: [
      ['托外加工清单', 'VodidiTechnologyProcessBom', 'bom', '停启用'],
      ['图纸同步', 'VodidiTechnologyDrawingSync', 'drawing', '取消 审批 提交'],
      ['加工费', 'VodidiTechnologyProcessingFee', 'money'],
      ['受托加工费', 'VodidiTechnologyFiduciaryFee', 'commission'],
    ],
    研发样品: [
      ['客户样品申请', 'VodidiTechnologyCustomerSample', 'sample', '停启用'],
      ['样品登记', 'VodidiTechnologySampleRegister', 'edit', '停启用'],
      ['样品领料', 'VodidiTechnologySamplePicking', 'parts', '停启用'],
      ['研发领用', 'VodidiTechnologyRequisition', 'microscope', '停启用'],
      ['软件领用', 'VodidiTechnologySoftwareRequisition', 'software', '停启用'],
    ],
  },
};
