/*
 * Keeps the bills of research work in arrays and links the approved ones to the warehouse. A bill
 * and its plan are joined only by the bill number, which the plan and the stock records carry as
 * sourceFromNumber. Approved bills are turned into lines for fetch, while callOff, closeBill and
 * currentRequisitions later look up the plan or the records by that number. The seed calls run
 * while the module loads, so each must stand below the lists it reads: requisitions need
 * researchProjects, and pickings need an approved registered sample.
 */
import type {
  Requisition,
  RequisitionLine,
  RequisitionProduct,
  RequisitionType,
  ResearchProject,
} from '@/api/records/equipment/requisitions';
import type {
  CustomerSample,
  RegisteredSample,
  SampleBom,
  SampledCustomer,
  SampledProduct,
  SampleDrawing,
  SampleMaterial,
  SamplePicking,
} from '@/api/records/equipment/samples';
import { billNumber, daysAgo } from '../dates';
import { made, pass } from './development';
import { findGoods, type Goods, goods } from '../goods';
import { customers } from '../partners';
import { refuse } from '../record';
import { findStaff, staff } from '../staff';
import { closePlan, planLine, plans, planStockOut, records } from '../issuing/stockOut';

/** Requisitions of research and development: goods and software for projects, samples, and materials for samples. */

// The warehouse

interface Fetched {
  billNo: string;
  createUser: string;
  lines: { productId?: unknown; planQuantity?: unknown }[];
}

/** Plans the issue of approved goods in the warehouse. */
export function fetch({ billNo: sourceFromNumber, createUser, lines }: Fetched): void {
  // If findStaff gives nothing for the author, the plan is still made, only without a staff name
  // and department.
  const { staffName, departmentName } = findStaff(createUser) ?? {};
  // Bills hold quantities as text, so '12.5' becomes 12.5 here. Each line needs both fields: a
  // missing quantity would become NaN.
  const items = lines.map(({ productId, planQuantity }) => planLine(String(productId), Number(planQuantity)));
  planStockOut('USE', items, { sourceFromNumber, staffName, departmentName });
}

/**
 * One matching stock-out record is enough, so a partly issued bill already counts as issued.
 */
const isIssued = (billNo: string): boolean =>
  records.some((record) => record['sourceFromNumber'] === billNo && record.outType === 'OUT_OF_STORAGE');

/**
 * Gives undefined for a bill without a plan, such as a requisition of software, so callers have to
 * check the result.
 */
const planOf = (billNo: string) => plans.find((plan) => plan['sourceFromNumber'] === billNo);

/** Cancels the issue of goods for a bill. It is refused if some were already issued. */
export function callOff(billNo: string): void {
  // The check comes before the removal, so that a refused bill keeps its plan.
  if (isIssued(billNo)) refuse('材料已出库，不能取消');
  const plan = planOf(billNo);
  // The guard matters: for a missing plan indexOf would give -1, and splice would then remove the
  // last plan, which belongs to another bill.
  if (plan) plans.splice(plans.indexOf(plan), 1);
}

/** Closes the issue of goods for a bill, even if some were already issued. */
export function closeBill(billNo: string): void {
  const plan = planOf(billNo);
  if (plan) closePlan(plan);
}

// Requisitions

export const researchProjects: (ResearchProject & { staffName: string })[] = staff
  .slice(0, 36)
  .map(({ staffName }, index) => ({
    researchNo: billNumber('YF', index + 1, daysAgo(3 * index + 1)),
    researchProjectId: String(9101 + index),
    staffName,
  }));

/**
 * Here className takes the name of the product, while the real class moves to subjectId and
 * subjectName. seedRequisition relies on this when it reads className as the goods name. The unit
 * id is the class id with a 1 appended, so class 12 would give 121.
 */
const described = ({
  productId,
  productName,
  classId,
  className,
  brandId,
  brandName,
  baseUnitName,
  unitType,
  pic1,
}: Goods): RequisitionProduct => ({
  productId,
  productName,
  classId,
  className: productName,
  subjectId: classId,
  subjectName: className,
  brandId,
  brandName,
  baseUnitId: `${classId}1`,
  baseUnitName,
  unitName: baseUnitName,
  unitType,
  pic1,
});

/** Software. Its unit type is unknown. */
const software: RequisitionProduct[] = ['三维造型软件', '排版铺贴软件', '釉面图案设计软件（含一年升级服务及两次上门培训）'].map(
  (productName, index) => ({
    productId: `790${index + 1}`,
    productName,
    className: productName,
    baseUnitName: '套',
    unitName: index ? '套' : undefined,
    unitType: undefined,
  }),
);

/**
 * Goods are filtered and mapped on each call, so the caller gets new objects. For software it gets
 * the shared array itself and must not change it.
 */
export const requisitionProducts = (productType: RequisitionType): RequisitionProduct[] =>
  productType === 'SOFTWARE' ? software : goods.filter(({ isForbidden }) => !isForbidden).map(described);

/**
 * The id from made is left out because it is stored as requisitionId.
 */
export type StoredRequisition = Requisition & Required<Pick<Requisition, 'requisitionId' | 'status'>> & Omit<ReturnType<typeof made>, 'id'>;
/**
 * Statuses in this list can lag behind the warehouse. Read it through currentRequisitions when the
 * progress matters.
 */
export const requisitions: StoredRequisition[] = [];

/**
 * Renames sourceProductId to productId, the field that fetch reads. A requisition without an item
 * list leads to a plan without lines, not to an error.
 */
export const fetchProducts = ({ billNo, createUser, productType, itemList }: StoredRequisition): void => {
  // Software is not in the warehouse, so it is left out.
  const lines = (itemList ?? []).map(({ sourceProductId: productId, planQuantity }) => ({ productId, planQuantity }));
  if (productType === 'TECHNICAL') fetch({ billNo, createUser, lines });
};

/** The requisitions, with the progress of the warehouse. */
export function currentRequisitions(): StoredRequisition[] {
  // The status moves on only when the list is read, and the change is stored. Only AUDIT can move,
  // so a cancelled or closed requisition keeps its status even if goods were issued for it.
  for (const requisition of requisitions)
    if (requisition.status === 'AUDIT' && isIssued(requisition.billNo)) requisition.status = 'HAS_REQUISITION';
  return requisitions;
}

/**
 * Builds a requisition from a short text of items, stores it, and asks the warehouse for the goods
 * if its status is AUDIT.
 */
function seedRequisition(
  productType: RequisitionType,
  status: StoredRequisition['status'],
  items: string,
  days: number,
  own: Partial<StoredRequisition> = {},
): void {
  const { id: requisitionId, ...bill } = made(productType === 'SOFTWARE' ? 'RJLY' : 'YFLY', 'wangyang', days);
  // The text '7003 12.5, 7004 2' gives two lines: product 7003 with quantity '12.5' and product
  // 7004 with '2'. Items must be separated by a comma and one space, and quantities stay text.
  const itemList = items.split(', ').map((item, index): RequisitionLine => {
    const [id = '', planQuantity] = item.split(' ');
    // The id must belong to the list of this product type and must not be forbidden. Otherwise the
    // destructuring below throws while the module loads.
    const product = requisitionProducts(productType).find(({ productId }) => productId === id)!;
    const { className: goodsName, brandName, baseUnitName: unitName, unitType, pic1: productImg } = product;
    const names = { productName: goodsName, goodsName, brandName, unitName, unitType, productImg };
    return { requisitionItemId: `${requisitionId}${index}`, sourceProductId: id, ...names, planQuantity };
  });
  // Only the first nine projects are used. For example, 20 days gives index 2, the project with id
  // 9103.
  const { researchNo, researchProjectId } = researchProjects[days % 9]!;
  // The own values come last, so a key set to undefined clears a field that was filled before.
  const requisition: StoredRequisition = { ...bill, requisitionId, productType, status, researchNo, researchProjectId, itemList, ...own };
  requisitions.push(requisition);
  pass(bill.billNo, status, days);
  // Other statuses, even HAS_REQUISITION and HAS_CLOSE, don't plan an issue here.
  if (status === 'AUDIT') fetchProducts(requisition);
}

seedRequisition('TECHNICAL', 'WAIT_SUBMIT', '7003 12.5, 7004 2', 1);
seedRequisition('TECHNICAL', 'ALREADY_REJECT', '7005 30', 3);
seedRequisition('TECHNICAL', 'WAIT_AUDIT', '7001 20, 7402 3', 2);
seedRequisition('TECHNICAL', 'AUDIT', '7005 4', 4);
seedRequisition('TECHNICAL', 'HAS_REQUISITION', '7004 1', 9);
seedRequisition('TECHNICAL', 'HAS_CLOSE', '7003 40', 20);
seedRequisition('TECHNICAL', 'CANCEL', '7001 8', 25, { researchNo: undefined, researchProjectId: undefined, itemList: undefined });
seedRequisition('SOFTWARE', 'WAIT_SUBMIT', '7901 1', 1);
seedRequisition('SOFTWARE', 'WAIT_AUDIT', '7903 2, 7902 1', 2);
// Passes through fetchProducts without getting a plan, so it stays in AUDIT as long as no
// stock-out record carries its number.
seedRequisition('SOFTWARE', 'AUDIT', '7902 5', 6);
seedRequisition('SOFTWARE', 'CANCEL', '7901 1', 30);

// Samples

export const sampledCustomers = (): SampledCustomer[] =>
  customers.map(({ companyId, companyName }) => ({
    customerId: companyId,
    customerName: companyName,
    customerSocialCode: `91310000MA1K${companyId}XK`,
  }));

/** Products for samples. The unit is in one of two fields, or missing. */
export const sampledProducts: SampledProduct[] = goods
  .filter(({ isForbidden }) => !isForbidden)
  .map(({ productId, productName, baseUnitName, unitType, classId }, index) => ({
    productId,
    productName,
    unitType,
    unitId: `${classId}1`,
    ...(index % 3 === 2 ? { baseUnitName } : { unitName: baseUnitName }),
  }));

/**
 * The newest version comes first, and applyFor takes that one. Product 7001 gets the ids 700100,
 * 700101 and 700102. The product isn't looked up, so any id gives three versions.
 */
export const bomsOf = (productId: unknown): SampleBom[] =>
  ['V2.0', 'V1.1', 'V1.0'].map((bomVersion, index) => ({ bomId: `${String(productId)}0${index}`, bomType: 'PRODUCTION', bomVersion }));

/**
 * Both drawings carry the product code in title and number. applyFor takes the first one.
 */
export const drawingsOf = (productId: unknown): SampleDrawing[] => {
  const code = findGoods(productId)?.productCode ?? '';
  return [
    { drawing: `${code} 总装图`, mapNumber: `TH-${code}-01` },
    { drawing: `${code} 零件图`, mapNumber: `TH-${code}-02` },
  ];
};

/**
 * The product must exist in the goods. Forbidden goods are not filtered out here, unlike in
 * sampledProducts.
 */
const sampled = (productId: string) => {
  const { productName, baseUnitName: unitName, unitType } = findGoods(productId)!;
  return { productId, productName, unitName, unitType };
};

/**
 * Keeps the id from made under its own name, unlike the stored requisitions and pickings.
 */
export type StoredCustomerSample = CustomerSample & Required<Pick<CustomerSample, 'id' | 'status'>> & ReturnType<typeof made>;
export const customerSamples: StoredCustomerSample[] = [];

/**
 * Combines the bill, the product, its newest version and its first drawing. Later spreads win, so
 * the own values can replace or clear any of them.
 */
function applyFor(status: StoredCustomerSample['status'], productId: string, days: number, own: Partial<StoredCustomerSample> = {}): void {
  const bill = made('KHYP', 'wangfang', days);
  // The age of the bill picks one of the first twelve customers: 13 days gives index 1, and 40
  // days gives index 4.
  const { customerId, customerName } = sampledCustomers()[days % 12]!;
  customerSamples.push({
    ...bill,
    ...sampled(productId),
    ...bomsOf(productId)[0],
    ...drawingsOf(productId)[0],
    customerId,
    customerName,
    status,
    applyType: '新品打样',
    samplePlanNum: 6,
    ...own,
  });
  pass(bill.billNo, status, days);
}

applyFor('WAIT_SUBMIT', '7001', 1);
applyFor('ALREADY_REJECT', '7004', 3, { unitName: undefined, baseUnitName: '把' });
// The unit is moved from unitName and unitType to productUnit and productUnitType, so a reader
// that knows only the first pair finds nothing.
applyFor('WAIT_AUDIT', '7002', 2, { unitName: undefined, unitType: undefined, productUnit: '片', productUnitType: 'Quantity_Unit' });
applyFor('WAIT_AUDIT', '7005', 4, { isAudit: false, isStart: false });
applyFor('ALREADY_AUDIT', '7003', 5, { samplePlanNum: 2.5 });
applyFor('VALID', '7001', 11);
applyFor('VALID', '7100', 13, { drawing: undefined, mapNumber: undefined, bomId: undefined, bomType: undefined, bomVersion: undefined });
applyFor('FINISH', '7004', 30);
applyFor('INVALID', '7002', 40, { customerName: undefined, productName: undefined, samplePlanNum: undefined, applyType: undefined });

/**
 * The id and bill number from made are stored as sampleId and sampleNo, so a sample has to be
 * found by these fields.
 */
export type StoredSample = RegisteredSample & Required<Pick<RegisteredSample, 'sampleId' | 'sampleNo' | 'status'>>;
export const registeredSamples: StoredSample[] = [];

function register(
  status: StoredSample['status'],
  productId: string,
  projectName: string,
  days: number,
  own: Partial<StoredSample> = {},
): void {
  const { id: sampleId, billNo: sampleNo, ...bill } = made('YPDJ', 'fanxiaowen', days);
  // All customer fields are spread in, the social code included. If there were no customer at days
  // % 15, the spread would add nothing, whereas an unknown product makes sampled throw.
  registeredSamples.push({
    ...bill,
    sampleId,
    sampleNo,
    status,
    projectName,
    ...sampledCustomers()[days % 15],
    ...sampled(productId),
    researchType: '自主研发',
    sampleType: '新品样品',
    sampleQuantity: 4,
    ...own,
  });
  pass(sampleNo, status, days);
}

register('WAIT_SUBMIT', '7002', '大规格仿古砖', 1);
register('ALREADY_REJECT', '7003', '净味乳胶漆', 2, { sampleQuantity: 1.5 });
register('WAIT_AUDIT', '7001', '酒店大堂超耐磨防滑抛光砖二代（含踢脚线与转角件）', 2);
// The first approved sample in the list. Each seeded picking refers to it, so placing another
// approved one above would change them all.
register('APPROVED', '7001', '超薄抛光砖', 8);
register('APPROVED', '7003', '抗菌乳胶漆', 10, {
  unitName: undefined,
  customerName: undefined,
  researchType: undefined,
  sampleType: undefined,
});
register('INVALID', '7005', '静电滚筒刷', 33);

/** The materials for samples: all goods except tiles. */
export const sampleMaterials: SampleMaterial[] = goods
  .filter(({ className, isForbidden }) => !className.endsWith('砖') && !isForbidden)
  .map(({ productId, productName, baseUnitName: unitName, unitType, classId }) => ({
    productId,
    productName,
    unitId: `${classId}1`,
    unitName,
    unitType,
  }));

export type StoredPicking = SamplePicking & Required<Pick<SamplePicking, 'useId' | 'status'>> & Omit<ReturnType<typeof made>, 'id'>;
export const pickings: StoredPicking[] = [];

/**
 * The lines already carry productId, so they go to fetch unchanged, unlike those of a requisition.
 */
export const fetchMaterials = ({ billNo, createUser, useItemList }: StoredPicking): void =>
  fetch({ billNo, createUser, lines: useItemList ?? [] });

function pickFor(status: StoredPicking['status'], items: string, days: number, own: Partial<StoredPicking> = {}): void {
  const { id: useId, ...bill } = made('YPLL', 'fanxiaowen', days);
  // Needs a registered sample with status APPROVED at this point, or loading fails.
  const { sampleNo, productId, productName } = registeredSamples.find((sample) => sample.status === 'APPROVED')!;
  const useItemList = items.split(', ').map((item) => {
    const [id, planQuantity] = item.split(' ');
    // The id must be one of sampleMaterials, which leaves out tiles and forbidden goods. An
    // unknown id would leave a line with nothing but its quantity.
    return { ...sampleMaterials.find((material) => material.productId === id), planQuantity };
  });
  // The product on the picking is the sample's product. The materials to issue are only in
  // useItemList.
  const picking: StoredPicking = { ...bill, useId, status, sampleNo, productId, productName, useItemList, ...own };
  pickings.push(picking);
  pass(bill.billNo, status, days);
  if (status === 'APPROVED') fetchMaterials(picking);
}

pickFor('WAIT_SUBMIT', '7402 0.000125, 7005 1', 1);
pickFor('ALREADY_REJECT', '7402 3', 2);
pickFor('PENDING', '7402 2.5, 7204 3', 1);
pickFor('APPROVED', '7005 2', 3);
pickFor('CLOSED', '7402 12', 15);
pickFor('EXPIRED', '7005 1', 21, { productName: undefined, useItemList: undefined });
