import { craftPurchases } from '../../world/craftPurchases';
import { drawingSyncs } from '../../world/drawingSync';
import { toolReceipts, toolScraps } from '../../world/handTools';
import { customBoms, primaryBoms, processBoms, productionBoms, type StoredBom } from '../../world/materialBoms';
import { requisitions } from '../../world/spareParts';
import { conversions } from '../../world/unitConversions';
import type { ApprovedKind } from './kind';

interface Row {
  status: string;
  createUser: string;
  isAudit?: boolean;
}

/** How far its approval is, by the state of a bill. In all others it is over. */
const auditStates: Record<string, string | undefined> = {
  ...{ WAIT_SUBMIT: 'Wait_Submit', Wait_Edit: 'Wait_Submit', ALREADY_REJECT: 'ALREADY_REJECT' },
  ...{ PENDING: 'Wait_Audit', PENDING_APPROVAL: 'Wait_Audit', WAITAPPROVE: 'Wait_Audit', WAIT_APPROVED: 'Wait_Audit' },
  ...{ Wait_Valid: 'Wait_Audit', Wait_Audit: 'Wait_Audit' },
  ...{ EXPIRED: 'Already_Fail', LOSE: 'Already_Fail', Invalid: 'Already_Fail', Already_Fail: 'Already_Fail' },
};

const kindOf = <Bill extends Row>(
  approvalType: string,
  approvalTypeName: string,
  path: string,
  rows: readonly Bill[],
  [id, number]: [id: keyof Bill & string, number: keyof Bill & string],
  fits: (bill: Bill) => boolean = () => true,
): ApprovedKind => ({
  ...{ approvalType, approvalTypeName, path },
  bills: () =>
    rows.filter(fits).map((row) => ({
      ...{ billNo: String(row[number]), [id]: String(row[id]), isAudit: row.isAudit, createUser: row.createUser },
      status: auditStates[row.status] ?? 'Already_Ratify',
    })),
});

const bomsOf = (approvalType: string, approvalTypeName: string, rows: readonly StoredBom[], id: 'bomId' | 'id' = 'bomId'): ApprovedKind =>
  kindOf(approvalType, approvalTypeName, 'VodidiTechnologyBom', rows, [id, 'bomNo']);
const customBomsOf = (type: StoredBom['customizeBomType'], name: string): ApprovedKind =>
  kindOf(`BOM_${type}`, name, 'VodidiTechnologyBom', customBoms, ['bomId', 'bomNo'], ({ customizeBomType }) => customizeBomType === type);

/** Of devices, tools and what products are made of. */
export const equipmentKinds: ApprovedKind[] = [
  kindOf('PartsReceive', '备件领用', 'VodidiDevicePartsReceive', requisitions, ['id', 'billNo']),
  kindOf('CRAFT_EQUIP_PURCHASE', '工艺装备申购', 'VodidiCraftEquipPurchase', craftPurchases, ['businessNo', 'businessNo']),
  kindOf('TOOL_RECEIVE', '工具领用', 'VodidiToolReceive', toolReceipts, ['toolReceiveId', 'receiveNo']),
  kindOf('TOOL_SCRAP', '工具报废', 'VodidiToolScrap', toolScraps, ['toolScrapId', 'scrapNo']),
  bomsOf('PRODUCTION_BOM', '生产BOM', productionBoms),
  bomsOf('SPECIAL_PRIMARY_BOM', '特殊主BOM', primaryBoms, 'id'),
  customBomsOf('NON_OPEN_CUSTOM_MADE_ORDER', '定制BOM'),
  customBomsOf('OPEN_CUSTOM_MADE_ORDER', '开放定制BOM'),
  kindOf('UNIT_CONVERT', '单位转换', 'VodidiTechnologyUnitConvert', conversions, ['applyNo', 'applyNo']),
  kindOf('PROCESS_BOM', '托外加工清单', 'VodidiTechnologyProcessBom', processBoms, ['processBomId', 'applyNo']),
  kindOf('DRAWING_SYNC', '图纸同步', 'VodidiTechnologyDrawingSync', drawingSyncs, ['drawingSyncId', 'applyNo']),
];
