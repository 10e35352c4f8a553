import { group, json } from './endpoint';

export const momEquipment = group('momEquipment', {
  appGetCheckEnd: json(),
  appGetCheckMsg: json(),
  equiCheck: json(),
  equiOverHaulManageSearch: json(),
  equiOverHaulManageToStart: json(),
  getEquipInfoList: json(),
  searchEquipInfoResultDtoPage: json(),
  getEquipPreventiveReplaceList: json(),
  equiPreventiveMaintenanceSearch: json(),
  equiPreventiveMaintenanceGetEquipNameList: json(),
  equiPreventiveMaintenanceMaintenance: json(),
  searchEquiRepairReportPage: json(),
  getMainComponentPage: json(),
  getPartsComponentPage: json(),
  savePictureMaintenance: json(),
  savePictureReplace: json(),
  replace: json(),
});
