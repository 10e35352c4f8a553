import { form, get, group, json } from './endpoint';

const equipment = 'assets/assetsBasic/app/';

export const equipmentAssetsApi = group('equipmentAssetsApi', {
  getDeviceManagementList: json(equipment + 'findAssetsEquipmentList'),
  getDeviceManagementDetail: get(equipment + 'findAssetsEquipmentByFixedId'),
  getDeviceManagementSearch: form(equipment + 'findAssetsEquipment'),
  getAssetNameAdd: form(equipment + 'findAllMaintainAssets'),
  deviceMoveDevic: form(equipment + 'move'),
  startUseSubmit: json(equipment + 'useAssets'),
  deviceStopUse: form(equipment + 'stopUse'),
});
