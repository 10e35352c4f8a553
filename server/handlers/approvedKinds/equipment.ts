/*
 * Declares the approvals of spare parts, tools, craft equipment, bills of materials, unit
 * conversions and drawings. Each entry gives its rows as a function and names their id, number and
 * state fields by position. Most tables serve one kind; custom BOMs are split in two by
 * `customizeBomType`. Where a record has no separate id field named, as with craft purchases, its
 * number is given in both places.
 */
import { craftPurchases } from '../../world/equipment/craftPurchases';
import { drawingSyncs } from '../../world/equipment/drawingSync';
import { toolReceipts, toolScraps } from '../../world/equipment/handTools';
import { customBoms, primaryBoms, processBoms, productionBoms, type StoredBom } from '../../world/equipment/materialBoms';
import { requisitions } from '../../world/equipment/spareParts';
import { conversions } from '../../world/equipment/unitConversions';
import { type ApprovedKind, kindOf } from './kind';

/**
 * Fixes what BOM approvals share: the screen, the number and the state. `bomId` is the usual id,
 * and the special primary BOMs ask for `id` instead. The union type admits no other field.
 */
const bomsOf = (approvalType: string, approvalTypeName: string, rows: () => readonly StoredBom[], id: 'bomId' | 'id' = 'bomId') =>
  kindOf(approvalType, approvalTypeName, 'VodidiTechnologyBom', rows, [id, 'bomNo', 'status']);
/**
 * The same word picks the rows and forms the approval's type, so OPEN_CUSTOM_MADE_ORDER gives
 * BOM_OPEN_CUSTOM_MADE_ORDER. Renaming it changes both.
 */
const customBomsOf = (type: StoredBom['customizeBomType'], name: string): ApprovedKind =>
  bomsOf(`BOM_${type}`, name, () => customBoms.filter(({ customizeBomType }) => customizeBomType === type));

/** Of devices, tools and what products are made of. */
export const equipmentKinds: ApprovedKind[] = [
  kindOf('PartsReceive', '备件领用', 'VodidiDevicePartsReceive', () => requisitions, ['id', 'billNo', 'status']),
  kindOf('CRAFT_EQUIP_PURCHASE', '工艺装备申购', 'VodidiCraftEquipPurchase', () => craftPurchases, ['businessNo', 'businessNo', 'status']),
  kindOf('TOOL_RECEIVE', '工具领用', 'VodidiToolReceive', () => toolReceipts, ['toolReceiveId', 'receiveNo', 'status']),
  kindOf('TOOL_SCRAP', '工具报废', 'VodidiToolScrap', () => toolScraps, ['toolScrapId', 'scrapNo', 'status']),
  bomsOf('PRODUCTION_BOM', '生产BOM', () => productionBoms),
  bomsOf('SPECIAL_PRIMARY_BOM', '特殊主BOM', () => primaryBoms, 'id'),
  customBomsOf('NON_OPEN_CUSTOM_MADE_ORDER', '定制BOM'),
  customBomsOf('OPEN_CUSTOM_MADE_ORDER', '开放定制BOM'),
  kindOf('UNIT_CONVERT', '单位转换', 'VodidiTechnologyUnitConvert', () => conversions, ['applyNo', 'applyNo', 'status']),
  kindOf('PROCESS_BOM', '托外加工清单', 'VodidiTechnologyProcessBom', () => processBoms, ['processBomId', 'applyNo', 'status']),
  kindOf('DRAWING_SYNC', '图纸同步', 'VodidiTechnologyDrawingSync', () => drawingSyncs, ['drawingSyncId', 'applyNo', 'status']),
];
