import { byIndex, change, changing, form, get, group, type PageOf, paged } from './endpoint';
import type { Depreciation, LedgerAsset, LedgerQuery } from './records/finance/fixedAssets';
import type { AssetMove } from './records/issuing/assetOrders';
import type { MaintainedAsset } from './records/equipment/maintenance';

const equipment = 'assets/assetsBasic/app/';

type EquipmentId = Pick<LedgerAsset, 'fixedId'>;

export const equipmentAssetsApi = group('equipmentAssetsApi', {
  getDeviceManagementList: byIndex<LedgerQuery, PageOf<LedgerAsset>>(equipment + 'findAssetsEquipmentList'),
  getDeviceManagementDetail: paged(
    get<EquipmentId, LedgerAsset | undefined>(equipment + 'findAssetsEquipmentByFixedId'),
    'pageIndex',
    'pageSize',
  ),
  getDeviceManagementSearch: paged(
    form<LedgerQuery, PageOf<LedgerAsset> | undefined>(equipment + 'findAssetsEquipment'),
    'pageIndex',
    'pageSize',
  ),
  getAssetNameAdd: paged(
    form<Pick<MaintainedAsset, 'departmentId'>, PageOf<MaintainedAsset> | undefined>(equipment + 'findAllMaintainAssets'),
    'currentPage',
    'pageSize',
  ),
  deviceMoveDevic: changing(form<AssetMove, void>(equipment + 'move')),
  startUseSubmit: change<AssetMove & Depreciation>(equipment + 'useAssets'),
  deviceStopUse: changing(form<EquipmentId, void>(equipment + 'stopUse')),
});
