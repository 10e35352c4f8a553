/**
 * Where tasks of each kind are done: the list on whose page the record stands, and the route of its details where that is not the
 * list's. A task of a kind that is not here can only be done on a computer.
 */
export const taskSourceRoutes: Record<string, readonly [list: string, detail?: string] | undefined> = {
  // Orders
  Sale_Order_Approval: ['VodidiSaleOrder'],
  Purchase_Order_Approval: ['VodidiPurchaseDomestic'],

  // Goods that come in, leave or are moved
  PURCHASE_RECEIPT: ['VodidiStockinCommodity'],
  WAREHOUSING_OF_PRODUCTS: ['VodidiStockinProduce'],
  COMMODITY_INSPECTION: ['VodidiQualityPurchaseInspection'],
  PRODUCT_INSPECTION: ['VodidiQualityProductInspection'],
  BY_PRODUCT_STORAGE: ['VodidiStockinByproduct'],
  COLLAR_USE: ['VodidiStorageCollarUse'],
  PROCESS_INGREDIENTS_RECEIVE: ['VodidiProdTeamReceive'],
  PRODUCTION_PICKING: ['VodidiStockoutPicking'],
  TRANSFER_APPROVAL: ['VodidiStorageTransferRemote'],
  TRANSFER_APPROVAL_SCENE: ['VodidiStorageTransferRemote'],
  LOCAL_TRANSFER_APPROVAL: ['VodidiStorageTransferLocal'],
  WarehouseInventory: ['VodidiStorageDayInventory'],
  STORAGE_SHELF_CATEGORY: ['VodidiStorageShelfRule'],
  OrderCategory_Purchase_Forklift_FixedAssets_Approval: ['VodidiStorageForklift'],

  // Production
  PRODUCTIVE_TASK: ['VodidiProdTaskDispatching'],
  PRODUCTIVE_SPECIFY_DATE: ['VodidiProdTaskDispatching'],
  PRODUCTIVE_PLAN_SCHEDULING: ['VodidiProdTaskDispatching'],
  PRODUCTIVE_PROJECT_PRODUCTION: ['VodidiProdTaskDispatching'],
  PRODUCTIVE_SPECIAL_PRODUCTS: ['VodidiProdTaskDispatching'],
  PRODUCTION_LINE: ['VodidiProdProductionLine'],
  PRODUCT_REFORM_PLAN: ['VodidiProdReformPlan'],
  OFFCUT_PRODUCT_REFORM: ['VodidiProdReformOffcut'],
  FORECASTING_QUEUE_MANAGEMENT: ['VodidiMrpForecastOrder'],

  // Devices
  equipmentRepair: ['VodidiDeviceMaintenanceRepair'],
  equipmentMaintainInside: ['VodidiDeviceMaintenanceMaintain'],
  equipmentMaintainForeign: ['VodidiDeviceMaintenanceMaintain'],
  EQUIPMENT_UPKEEP: ['VodidiDeviceMaintenanceMaintain'],
  EQUIPMENT_UPKEEP_IRREGULARLY: ['VodidiDeviceMaintenanceMaintain'],
  equipmentMaintainReceive: ['VodidiDeviceMaintenanceUse'],
  // Tooling
  FrockBorrow: ['VodidiFrockBorrow'],
  DeviceToolingExternal: ['VodidiDeviceToolingExternal'],
  FrockScrap: ['VodidiFrockScrap'],
  FrockRepair: ['VodidiFrockRepair'],

  // Special orders
  AUTONOMOUS_PRICING_ORDER: ['VodidiSaleIndependent'],
  GRADE_PRICING_ORDER: ['VodidiSaleIndependent'],
  CustomSale: ['VodidiSalePersonalized'],
  CustomPurchase: ['VodidiSalePersonalized'],
  CustomPurchanse: ['VodidiPurchasePersonalized'],
  sale_open_custom_order_approval: ['VodidiSaleOpenCustom'],
  CONFIGURED_ORDER_APPROVAL: ['VodidiSaleConfigOrder'],
  SENIOR_CONFIGURED_ORDER_APPROVAL: ['VodidiSaleAdvancedConfigOrder'],
  SaleApplyApproval: ['VodidiSaleFiduciary'],
  processOrderBeEntrusted: ['VodidiSaleFiduciary'],
  Subcontract_Order_Approval: ['VodidiPurchaseSubcontract'],

  // Projects and services
  SALE_PROJECT_MANAGEMENT: ['VodidiSaleProductProjectTask'],
  SERVICE_ORDER_EQUIPMENT_OPERATION_AND_MAINTENANCE: ['VodidiSaleProjectService'],
  ENGINEERING_PROJECT_INSTALLATION_ENGINEERING: ['VodidiSaleProjectService'],
  ENGINEERING_PROJECT_CONSTRUCTION_ENGINEERING: ['VodidiSaleProjectService'],

  // Stores, and goods that go back
  STORE_FULL_SUBTRACT: ['VodidiSaleStorePromotion'],
  STORE_BUY_SEND: ['VodidiSaleStorePromotion'],
  STORE_FULL_SEND: ['VodidiSaleStorePromotion'],
  Order_Return_Goods: ['VodidiPurchaseReturn'],

  // Installations
  INSTALL_PROJECT: ['VodidiProdInstallProject'],
  INSTALL_TEAM: ['VodidiProdInstallTeam'],
  INSTALL_BOM: ['VodidiProdInstallBom'],
  INSTALL_RECEIVE: ['VodidiProdInstallReceive'],

  // Devices, tools, and what products are made of
  PartsReceive: ['VodidiDevicePartsReceive'],
  CRAFT_EQUIP_PURCHASE: ['VodidiCraftEquipPurchase'],
  TOOL_RECEIVE: ['VodidiToolReceive'],
  TOOL_SCRAP: ['VodidiToolScrap'],
  PRODUCTION_BOM: ['VodidiTechnologyBom'],
  SPECIAL_PRIMARY_BOM: ['VodidiTechnologyBom'],
  BOM_NON_OPEN_CUSTOM_MADE_ORDER: ['VodidiTechnologyBom'],
  BOM_OPEN_CUSTOM_MADE_ORDER: ['VodidiTechnologyBom'],
  UNIT_CONVERT: ['VodidiTechnologyUnitConvert'],
  PROCESS_BOM: ['VodidiTechnologyProcessBom'],
  DRAWING_SYNC: ['VodidiTechnologyDrawingSync'],
  // The company's vehicles, and what it insures and rents
  OrderCategory_FixedAssets_Car_Approval: ['VodidiControlSelfishVehicle'],
  VEHICLE_BESTOW: ['VodidiControlVehicleBestow'],
  VEHICLE_MAINTAIN: ['VodidiControlCarService'],
  VEHICLE_REFUELING: ['VodidiControlVehicleRefueling'],
  INSURANCE_MANAGE: ['VodidiControlAssetInsurance'],
  LEASE_OTHER: ['VodidiControlLeaseIn'],
  // What the company owns
  PROPERTY_RIGHT_REGISTER: ['VodidiControlIntangibleRegister'],
  PROPERTY_RIGHT_BUY: ['VodidiControlIntangiblePurchase'],
  LAND_PURCHASE: ['VodidiControlLandPurchase'],
  PROPERTY_MAINTENANCE: ['VodidiControlPropertyMaintenance'],
  MAINTENANCE_RECEIVE: ['VodidiControlMaintenanceReceive'],
  // What the office asks for
  NotTreatyPurchase: ['VodidiControlNoContract'],
  ReceiveApproval: ['VodidiControlReceive'],
  // Administration
  SEAL_APPROVAL: ['VodidiControlSeal'],
  DOCUMENT_FILE_MANAGEMENT_APPROVAL: ['VodidiControlDocumentManagement'],
  DOCUMENT_SYSTEM_MANAGEMENT_APPROVAL: ['VodidiControlDocumentManagement'],
  CONTRACT_OTHER_APPROVAL: ['VodidiControlContract'],

  // Daily work
  ASSIGNED_BY_LEADERS: ['VodidiDailyPlanList', 'VodidiDailyPlanLeader'],
  MONTHLY_PLAN: ['VodidiDailyPlanList', 'VodidiDailyPlanMonth'],
  PROJECT_PLAN: ['VodidiDailyPlanList', 'VodidiDailyPlanProject'],
  BUSINESS_TRIP: ['VodidiUserTravelCost'],
  BUSINESS_TRIP_DEPART: ['VodidiEmployeeBusinessTrip'],

  // Expenses
  COST_APPROVAL: ['VodidiControlApprovalCost'],
  PRE_PAYMENT: ['VodidiControlApprovalPrePay'],
  DONATION_FOREIGN: ['VodidiControlDonation'],
};
