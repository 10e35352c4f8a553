/*
 * Holds technical changes in four lists: deviations of single orders, changes of products,
 * reviews, and version attributes. They are filled when the module loads, in a common way: `made`
 * gives a record its id, number, author and date, the record is pushed to its list, and `pass`
 * adds a decision if the state implies one. Approved deviations take effect in `materialsOf`,
 * which applies them to the materials of an order line at each call. Published product changes
 * take effect through `publish`, which updates the version that `designedProducts` shows.
 */
import type {
  BomMaterial,
  Deviation,
  DeviatingProduct,
  Indicator,
  ProductChange,
  Review,
  Reviewer,
  VersionAttribute,
} from '@/api/records/equipment/changes';
import type { TaskLine, TaskMaterial } from '@/api/records/production/tasks';
import { approver, decide } from '../approvals';
import { billNumber, dateTime, daysAgo } from '../dates';
import { findGoods, goods } from '../goods';
import { orders } from '../production/tasks';
import { idsAfter } from '../record';
import { findStaff } from '../staff';

/** Technical changes of single orders and of products, and their reviewers. */

export const nextId = idsAfter(9200);

/** The id, number, author and date of a new record. */
export function made(letters: string, createUser: string, days = 0) {
  // All kinds of records draw on this one counter, so an id is unique across deviations, changes,
  // reviews and attributes.
  const id = nextId();
  const date = daysAgo(days, '10:20');
  // Older records are dated 10:20 on their day, but a record made today gets the current time. The
  // id is also the serial part of the number.
  return { id, billNo: billNumber(letters, id, date), createUser, createDate: dateTime(days ? date : new Date()) };
}

/**
 * States without a decision, for which `pass` does nothing.
 */
const undecided = ['WAIT_SUBMIT', 'ALREADY_REJECT', 'PENDING', 'WAIT_AUDIT'];
/**
 * States that imply a refusal. Any state in neither list counts as approved, so a new state has to
 * be entered here if it means something else.
 */
const refused = ['EXPIRED', 'INVALID', 'CANCEL'];

/** Adds the decision on one of the first bills, if its state needs one. */
export function pass(billNo: string, state: string, days: number): void {
  if (undecided.includes(state)) return;
  const isRefused = refused.includes(state);
  // The decision comes one day after the record: a bill from 6 days ago was decided 5 days ago.
  // Only a refusal carries a remark.
  decide(billNo, approver, isRefused ? 'Already_Fail' : 'Already_Ratify', daysAgo(days - 1), isRefused ? '资料不全，请补充后重新申请' : '');
}

// Materials and their substitutes

const kinds = [
  ['高岭土', '球粘土', '膨润土'],
  ['长石粉', '钾长石粉', '钠长石粉（325目，低铁高白，陶瓷釉面专用）'],
  ['釉料', '透明釉', '哑光釉'],
];

/**
 * The id consists of 79, the group and the place in it, so 长石粉 is 7910. One material has no unit,
 * so readers must accept a missing one.
 */
const materials: (BomMaterial & { kind: number })[] = kinds.flatMap((names, kind) =>
  names.map((productName, place) => ({
    kind,
    productId: `79${kind}${place}`,
    productName,
    ...(productName === '膨润土' ? { unitName: undefined, unitType: undefined } : { unitName: '千克', unitType: 'Weight_Unit' }),
    pickingRelation: 'REPLACE',
  })),
);

/** The materials that can replace a material. */
export const substitutesFor = (productId: unknown): BomMaterial[] => {
  // An unknown product has no kind. As every material has one, the filter below then matches
  // nothing and the result is empty.
  const kind = materials.find((material) => material.productId === String(productId))?.kind;
  // Materials of the same group replace each other, but not themselves: 7900 gives 7901 and 7902.
  return materials.filter((material) => material.kind === kind && material.productId !== String(productId));
};

// Deviations

export type StoredDeviation = Deviation & Required<Pick<Deviation, 'id' | 'changeState'>> & ReturnType<typeof made>;
/**
 * `materialsOf` reads this list at each call, so a deviation counts as soon as its `changeState`
 * is `APPROVED`.
 */
export const deviations: StoredDeviation[] = [];

/** The products of all orders in production. An order's line also stands for its product's bill of materials. */
export const deviatingProducts = (): DeviatingProduct[] =>
  orders
    .filter(({ status }) => status !== 'CLOSED')
    .flatMap(({ manufactureSn, items }) =>
      items.map(({ customerId, customerName, orderSn, productId, productName, manufactureItemId, materials: parts }) => ({
        customerId,
        customerName,
        orderSn,
        manufactureSn,
        productId,
        productName,
        bomId: parts?.length ? manufactureItemId : undefined,
        productDealMethod: '自制',
        subjectType: findGoods(productId)?.className,
      })),
    )
    .filter(({ orderSn }) => orderSn);

/**
 * Finds the order line that stands for the bill of materials and matches its parts by name, since
 * the parts are looked up in `materials` that way. Parts with an unknown name are dropped, and an
 * unknown `bomId` gives an empty list.
 */
export function partsOf(bomId: unknown): BomMaterial[] {
  const line = orders.flatMap(({ items }) => items).find(({ manufactureItemId }) => manufactureItemId === String(bomId));
  return (line?.materials ?? []).flatMap(({ productName }) => materials.find((material) => material.productName === productName) ?? []);
}

/** The materials of a product in an order, after all approved deviations. */
export function materialsOf({ orderSn, productId, materials: parts }: TaskLine): TaskMaterial[] {
  // A deviation counts only for the same product in the same order. Other orders of the product
  // keep their materials.
  const changes = deviations
    .filter((deviation) => deviation.changeState === 'APPROVED' && deviation.orderSn === orderSn && deviation.productId === productId)
    .flatMap(({ itemList }) => itemList ?? []);
  return (parts ?? []).map((part) => {
    // If several approved changes replace the same material, the first in the list wins. A part is
    // replaced once, so a change of the substitute itself is not followed.
    const change = changes.find((each) => each.changeType === 'MATERIAL_CHANGE' && each.replaceMaterialsName === part.productName);
    // Only the name and the quantity change. The other fields of the part stay, and the original
    // line is not modified.
    return change ? { ...part, productName: change.afterMaterialsName, needNum: change.afterMaterialsNameNumber } : part;
  });
}

/**
 * Quantitative indicators have a sign and one value, qualitative ones a list of texts. The list
 * may be missing, or contain empty and repeated entries.
 */
export const indicators: Indicator[] = [
  { inspectProject: '吸水率', inspectIndicatorType: '定量', inspectIndicatorTye: '≤', standardValues: '0.5', unit: '%' },
  { inspectProject: '长度偏差', inspectIndicatorType: '定量', inspectIndicatorTye: '±', standardValues: '0.6', unit: undefined },
  { inspectProject: '表面色差', inspectIndicatorType: '定性', standardValueList: ['无色差', '', '无色差', '轻微色差'] },
  { inspectProject: '外观', inspectIndicatorType: '定性', standardValueList: undefined },
];

/**
 * The number carries the date of the call, so the same id gives another number on another day.
 * `deviate` therefore stores it in `consentNo`.
 */
export const approvalNumber = (id: unknown): string => billNumber('PCPZ', String(id));

function deviate(changeState: Deviation['changeState'], place: number, days: number, own: Partial<StoredDeviation> = {}): void {
  // `place` counts only products with a bill of materials, so that there is normally a part to
  // replace. The two fields that are taken out belong to the list of products and not to a
  // deviation.
  const { bomId, productDealMethod: _method, subjectType: _subject, ...product } = deviatingProducts().filter((each) => each.bomId)[place]!;
  const [part] = partsOf(bomId);
  const [substitute] = substitutesFor(part?.productId);
  // By default, 120 of the first part are replaced by 118.5 of its first substitute. `own` comes
  // last and can replace any field, also with `undefined`.
  const deviation: StoredDeviation = {
    ...made('PCSQ', 'wangyang', days),
    ...product,
    changeState: changeState!,
    itemList: [
      {
        changeType: 'MATERIAL_CHANGE',
        replaceMaterialsId: part?.productId,
        replaceMaterialsName: part?.productName,
        replaceMaterialsNameNumber: '120',
        replaceUnitName: part?.unitName,
        afterMaterialsId: substitute?.productId,
        afterMaterialsName: substitute?.productName,
        afterMaterialsNameNumber: '118.5',
        afterUnitName: substitute?.unitName,
        supplierId: '',
        supplierName: '',
      },
    ],
    ...own,
  };
  // Only approved deviations have an approval number. It needs the id, so it can't be set before
  // `made` has run.
  if (changeState === 'APPROVED') deviation.consentNo = approvalNumber(deviation.id);
  deviations.push(deviation);
  pass(deviation.billNo, deviation.changeState, days);
}

deviate('PENDING', 0, 1);
// A record that another user has to approve
deviate('PENDING', 3, 2, {
  isAudit: false,
  itemList: [
    {
      changeType: 'SUPPLIER_CHANGE',
      replaceMaterialsId: '7900',
      replaceMaterialsName: '高岭土',
      supplierId: '2028',
      supplierName: '华彩颜料',
    },
    { changeType: 'INDICATOR_CHANGE', target: '吸水率(定量)', beforeChangeIndicators: '≤0.5%', standardValue: '≤0.8%' },
  ],
});
deviate('APPROVED', 5, 6);
deviate('EXPIRED', 6, 9);
// The explicit `undefined` values override the defaults, which gives a record with empty fields.
deviate('EXPIRED', 7, 12, { customerName: undefined, productName: undefined, itemList: undefined });

// Products and their revisions

const revisions = new Map<string, string>([
  ['7001', 'A2'],
  ['7002', 'B0'],
  ['7004', 'C1'],
]);

/** The products with their latest published version. */
export const designedProducts = () =>
  goods.map(({ productId, productName, productCode }) => ({
    productId,
    productName,
    productCode,
    revisionNo: revisions.get(productId) ?? 'A0',
  }));

export type StoredChange = ProductChange & Required<Pick<ProductChange, 'id' | 'status'>> & ReturnType<typeof made>;
export const productChanges: StoredChange[] = [];

/** Publishes a change of a product. */
export function publish(change: StoredChange): void {
  change.status = 'PUBLISHED';
  // A change without a new version leaves the product at its current one.
  if (change.revisionNo) revisions.set(String(change.productId), change.revisionNo);
}

/**
 * Records a change in a given state without touching `revisions`. Only `publish` writes there.
 */
function changeProduct(status: StoredChange['status'], productId: string, days: number, own: Partial<StoredChange> = {}): void {
  const { revisionNo: oldRevisionNo, ...product } = designedProducts().find((each) => each.productId === productId)!;
  // The letter stays and the digit goes up by one, so A2 becomes A3. This expects versions of one
  // letter and one digit.
  const change: StoredChange = {
    ...made('CPBG', 'wangyang', days),
    ...product,
    status,
    oldRevisionNo,
    revisionNo: `${oldRevisionNo[0]}${Number(oldRevisionNo[1]) + 1}`,
    productChangeType: 'PRODUCT_DESIGN',
    productDesignType: 'DESIGN',
    changeName: '边角倒圆加大',
    changeContent: '四边倒圆由 0.5 改为 1.0，背纹加深',
    changeReason: '运输中崩边的投诉较多',
    twoDimensionalPlan: 'sample.pdf',
    threeDimensionalDrawing: 'sample-2.png',
    schematicDiagram: 'sample.png',
    ...own,
  };
  productChanges.push(change);
  pass(change.billNo, status, days);
}

changeProduct('PENDING', '7001', 1);
changeProduct('PENDING', '7004', 2, { isAudit: false, isStart: false });
changeProduct('APPROVED', '7002', 4);
// This product has no entry in `revisions`, so its change goes from A0 to A1.
changeProduct('PUBLISHED', '7100', 15, { threeDimensionalDrawing: undefined });
// The platform leaves out empty fields.
changeProduct('EXPIRED', '7003', 20, {
  revisionNo: undefined,
  productChangeType: undefined,
  changeName: undefined,
  changeContent: undefined,
  changeReason: undefined,
  twoDimensionalPlan: undefined,
  threeDimensionalDrawing: undefined,
  schematicDiagram: undefined,
});

// Reviews

export type StoredReview = Review & Required<Pick<Review, 'id' | 'status'>> & ReturnType<typeof made>;
export const reviews: StoredReview[] = [];

/** Reviewers of a change. `main` is the place of the main department. */
const reviewers = (names: string, main = 0): Reviewer[] =>
  names.split(' ').map((name, index) => {
    // The names must be user names that `findStaff` knows, separated by single spaces.
    const { departmentId, departmentName, staffId, staffName, staffNo } = findStaff(name)!;
    // One reviewer is the main one, as long as `main` is a place in the list.
    return { departmentId, departmentName, staffId, staffName, staffNo, isMain: index === main ? 'YES' : 'NO' };
  });

/**
 * Enters the same five reviews for one type of design, so the two calls below give ten reviews
 * with different ids.
 */
function seedReviews(productDesignType: 'DESIGN' | 'TECHNOLOGY'): void {
  const seed = (status: StoredReview['status'], names: string, days: number, own: Partial<StoredReview> = {}): void => {
    const review = {
      ...made('BGPS', 'luwenbo', days),
      status,
      productDesignType,
      productChangeApproveStaffDtoList: reviewers(names),
      ...own,
    };
    reviews.push(review);
    pass(review.billNo, status, days);
  };
  // Here the second reviewer, not the first, is from the main department.
  seed('WAIT_SUBMIT', 'luwenbo sumin', 1, { productChangeApproveStaffDtoList: reviewers('luwenbo sumin', 1) });
  seed('ALREADY_REJECT', 'luwenbo', 3);
  seed('PENDING', 'luwenbo sumin cuiyongsheng renzhiyuan', 2);
  seed('APPROVED', 'luwenbo sumin', 30);
  seed('EXPIRED', 'sumin', 60, { productChangeApproveStaffDtoList: undefined });
}
seedReviews('DESIGN');
seedReviews('TECHNOLOGY');

export const changeScopes = [
  { changeScope: 'DRAWING', changeScopeName: '产品图纸' },
  { changeScope: 'BOM', changeScopeName: '物料清单' },
  { changeScope: 'PROCESS', changeScopeName: '工艺路线' },
];

export type StoredAttribute = VersionAttribute & Required<Pick<VersionAttribute, 'applyNo' | 'status'>>;
/**
 * These records have no id of their own. `applyNo`, the number from `made`, identifies them.
 */
export const attributes: StoredAttribute[] = [];

/** The scope of a change with its name. Records contain both the name and the code. */
export const scopeOf = (code?: string) => changeScopes.find(({ changeScope }) => changeScope === code);

function seedAttribute(status: StoredAttribute['status'], scope: string, ids: string, days: number): void {
  const { billNo: applyNo, createUser, createDate } = made('BBSX', 'fanxiaowen', days);
  const productDtos = ids.split(' ').map((productId) => ({ productId, productName: findGoods(productId)!.productName }));
  // `scopeOf` adds both the code and the name. For an unknown scope it gives `undefined`, and the
  // spread then adds nothing.
  attributes.push({ applyNo, createUser, createDate, status, ...scopeOf(scope), productDtos });
  pass(applyNo, status, days);
}
seedAttribute('WAIT_SUBMIT', 'DRAWING', '7001 7002 7100 7101', 1);
seedAttribute('PENDING', 'BOM', '7003', 2);
seedAttribute('APPROVED', 'PROCESS', '7004 7005', 12);
// An expired application counts as refused, so `pass` enters a refusal from 39 days ago.
seedAttribute('EXPIRED', 'BOM', '7005', 40);
