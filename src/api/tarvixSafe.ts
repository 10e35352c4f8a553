import { group, json } from './endpoint';

export const tarvixSafe = group('tarvixSafe', {
  getConnectCustomerAdd: json(),
  safeEventSearch: json(),
  safeTurnoverCarSnSearch: json(),
  updateSafeUseApproval: json(),
  updateStaffTurnoverApproval: json(),
  getTurnoverCarDel: json(),
  getTurnoverCarArrived: json(),
  getTurnoverCarBeen: json(),
  getTurnoverStaffReturnBack: json(),
  getUseSafetyAdd: json(),
  getUseSafetyUpdate: json(),
});
