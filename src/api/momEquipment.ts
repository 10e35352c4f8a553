import { byIndex, change, group, type Id, type PageOf, type PageQuery } from './endpoint';
import type { FaultReport } from './records/equipment/maintenance';
import type {
  EquipmentFault,
  HandledFault,
  LineDevice,
  OrderNote,
  Overhaul,
  OverhaulResult,
  OverhaulState,
  PreventiveOrder,
  SpotCheck,
  SpotCheckItem,
  SpotCheckItemsAsked,
  SpotCheckResult,
  SpotCheckState,
} from './records/mom/equipment';

type Pages = PageQuery<'pageIndex' | 'pageSize'>;
type Period = { startTime?: string; endTime?: string };
type OrdersAsked = Pages & Period & { status: string; equiNo?: string };
type DevicesAsked = Pages & { status?: string; equiName?: string };
type Devices = PageOf<LineDevice> | undefined;
type ComponentsAsked = Pages & { equiId?: string; lineMasterId?: Id };

export const momEquipment = group('momEquipment', {
  spotCheckPageList: byIndex<Period & { spotCheckState: SpotCheckState; equiNo?: string }, PageOf<SpotCheck> | undefined>(),
  appGetCheckEnd: byIndex<SpotCheckItemsAsked, SpotCheckItem[] | PageOf<SpotCheckItem> | undefined>(),
  appGetCheckMsg: byIndex<SpotCheckItemsAsked, SpotCheckItem[] | PageOf<SpotCheckItem> | undefined>(),
  equiCheck: change<SpotCheckResult>(),
  equiOverHaulManageSearch: byIndex<Period & { status?: OverhaulState; lineMasterId?: string }, PageOf<Overhaul> | undefined>(),
  equiOverHaulManageToStart: change<{ idList: Overhaul['id'][] }>(),
  equiOverHaulManageFinish: change<OverhaulResult>(),
  getEquipInfoList: byIndex<DevicesAsked, Devices>(),
  searchEquipInfoResultDtoPage: byIndex<{ equiName?: string }, PageOf<LineDevice & { equiId?: string }> | undefined>(),
  getEquipPreventiveReplaceList: byIndex<OrdersAsked, PageOf<PreventiveOrder> | undefined>(),
  equiPreventiveMaintenanceSearch: byIndex<OrdersAsked, PageOf<PreventiveOrder> | undefined>(),
  equiPreventiveMaintenanceGetEquipNameList: byIndex<DevicesAsked, Devices>(),
  equiPreventiveMaintenanceMaintenance: change<{ id?: string }>(),
  addEquiRepairReport: change<FaultReport>(),
  handleEquiRepairReport: change<HandledFault>(),
  searchEquiRepairReportPage: byIndex<Period & { equiId?: string }, PageOf<EquipmentFault> | undefined>(),
  getMainComponentPage: byIndex<
    ComponentsAsked & { mainComponent?: string },
    PageOf<{ mainComponent?: string; mainComponentId?: string }> | undefined
  >(),
  getPartsComponentPage: byIndex<
    ComponentsAsked & { partsComponent?: string; mainComponentIdList: string[] },
    PageOf<{ partsComponent?: string; partsComponentId?: string }> | undefined
  >(),
  savePictureMaintenance: change<OrderNote>(),
  savePictureReplace: change<OrderNote>(),
  replace: change<{ id?: string }>(),
});
