/*
 * Converts requisitions of goods between the server's records and the entry of a lines dialog.
 * `toEntry` prepares a stored requisition for editing, and `materialBody` turns the entry back
 * into what is sent, line by line through `sentLine`.
 */
import type { MaterialUse, UsedGoods, UseEntry } from '@/api/records/equipment/maintenance';
import type { Department } from '@/api/records/people/departments';
import type { StaffRecord } from '@/api/records/people/staff';
import { namedChoice, textOf } from '@/components/form/entries';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import type { Entered } from '@/components/form/LinesDialog';
import { labelOf, linesOf, type WorkLine } from '../../production/rework/workGoods';

/** The person who gets the goods. */
export interface Receiver {
  department?: Chosen<Department>;
  staff?: Chosen<StaffRecord>;
  remark?: Choice;
}

export type MaterialEntry = Entered<Receiver, WorkLine>;

/**
 * `staffName` is repeated beside the label because `materialBody` reads the name from there.
 * Without a name no person is preset, even if there is an id.
 */
export const toEntry = ({ departmentId, departmentName, staffId, staffName, remark, goodsInfoList }: MaterialUse) => ({
  head: {
    department: namedChoice(departmentName, departmentId),
    staff: staffName ? { label: staffName, value: staffId, staffName } : undefined,
    remark: remark ?? '',
  },
  lines: linesOf(goodsInfoList),
});

/**
 * Copied unchanged from a line to the server. Other fields of a line are dropped unless `sentLine`
 * sets them itself.
 */
const names = [
  'brandName',
  'colorName',
  'goodsName',
  'modelName',
  'productCode',
  'productImg',
  'productName',
  'specificationName',
  'subjectId',
  'subjectName',
  'unitId',
  'unitName',
  'unitType',
] as (keyof UsedGoods)[];

/**
 * The entered `quantity` goes out as `planNum`. An empty `dimension` or `material` gives way to
 * its substitute, whereas `productId` is used only if `sourceProductId` is null or undefined.
 */
const sentLine = (line: WorkLine & UsedGoods): UsedGoods => ({
  ...(Object.fromEntries(names.map((name) => [name, line[name]])) as Partial<UsedGoods>),
  label: labelOf(line),
  dimension: line.dimension || line.regularSizeValue,
  material: line.material || line.materialName,
  planNum: line.quantity,
  productId: line.sourceProductId ?? line.productId,
});

/** A requisition as the server takes it. */
export const materialBody = ({ head: { department, staff, remark }, lines }: MaterialEntry): UseEntry => ({
  departmentId: department?.value,
  departmentName: department?.label,
  staffId: staff?.value,
  staffName: staff?.staffName,
  remark: textOf(remark),
  goodsInfoList: lines.map(sentLine),
});
