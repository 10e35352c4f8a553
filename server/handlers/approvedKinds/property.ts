import { intangiblePurchases, registrations } from '../../world/administration/intangibles';
import { lands, realEstates, rents, sales } from '../../world/administration/land';
import { requisitions, upkeeps } from '../../world/administration/upkeep';
import type { ApprovedKind } from './kind';

interface Row {
  billNo: string;
  status?: string;
  isAudit?: boolean;
  createUser: string;
}

/** How far the approval is, by the states that say so. Everything else was approved. */
const states: Record<string, string | undefined> = {
  WAIT_SUBMIT: 'Wait_Submit',
  ALREADY_REJECT: 'ALREADY_REJECT',
  Invalid: 'Already_Fail',
  CANCEL: 'Already_Fail',
  Wait_Audit: 'Wait_Audit',
  Wait_Up_Audit: 'Wait_Audit',
  WAIT: 'Wait_Audit',
  WAITSUPERIOR: 'Wait_Audit',
};

const kind = <Of extends Row>(
  [approvalType, approvalTypeName, path]: [string, string, string],
  rows: Of[],
  id: string,
  /** Which of several subjects it belongs to. */
  subjectOf: (row: Of) => string | undefined = () => undefined,
): ApprovedKind => ({
  approvalType,
  approvalTypeName,
  path,
  bills: () =>
    rows.map((row) => ({
      billNo: row.billNo,
      [id]: String(Reflect.get(row, id)),
      isAudit: row.isAudit,
      createUser: row.createUser,
      _type: subjectOf(row),
      status: states[row.status ?? ''] ?? 'Already_Ratify',
    })),
});

/** Of what the company owns. */
export const propertyKinds: ApprovedKind[] = [
  kind(
    ['PROPERTY_RIGHT_REGISTER', '无形资产注册', 'VodidiControlIntangibleRegister'],
    registrations,
    'propertyRightId',
    ({ type }) => type,
  ),
  kind(
    ['PROPERTY_RIGHT_BUY', '无形资产购买', 'VodidiControlIntangiblePurchase'],
    intangiblePurchases,
    'propertyRightId',
    ({ type }) => type,
  ),
  kind(['LAND_PURCHASE', '土地购置', 'VodidiControlLandPurchase'], lands, 'landId'),
  kind(['IMMOVABLES_REGISTER', '不动产登记', 'VodidiControlRealEstate'], realEstates, 'immovablesId'),
  kind(['PROPERTY_RENT', '不动产出租', 'VodidiControlPropertyRentSale'], rents, 'rentId'),
  kind(['PROPERTY_SALE', '不动产出售', 'VodidiControlPropertyRentSale'], sales, 'saleId'),
  kind(
    ['PROPERTY_MAINTENANCE', '不动产维保', 'VodidiControlPropertyMaintenance'],
    upkeeps,
    'maintenanceId',
    ({ maintenanceWays }) => maintenanceWays,
  ),
  kind(['MAINTENANCE_RECEIVE', '维保领用', 'VodidiControlMaintenanceReceive'], requisitions, 'receiveId'),
];
