/*
 * Keeps the bills of materials: production, primary and custom ones for products, and process
 * bills that state who provides the materials when a supplier makes the product. `bom` builds the
 * first three kinds and `newProcessBom` the last; both draw ids from one counter and use
 * `madeBill` for number, date and decision. The sample process bills look up an effective
 * production bill, so `productionBoms` and `materials` must be filled before them. `materialsOf`
 * supplies the materials and their names, and `isEntrusted` reads the current state of
 * `processBoms`.
 */
import type { CustomizeBomType, MaterialBom, MaterialBomState } from '@/api/records/equipment/materialBoms';
import type { ProcessBom, ProcessBomState, ProvidedMaterial } from '@/api/records/equipment/processBoms';
import { findGoods } from '../goods';
import { madeBill } from './madeBills';
import { findPartner } from '../partners';
import { idsAfter } from '../record';

export interface StoredBom extends MaterialBom {
  bomNo: string;
  status: MaterialBomState;
  createUser: string;
  isAudit?: boolean;
  customizeBomType?: CustomizeBomType;
}

const nextId = idsAfter(76_000);

/**
 * Serves two sets of states: the first three belong to product bills, EFFECT and LOSE to process
 * bills. Any other state gives undefined and stays undecided.
 */
const verdicts: Partial<Record<string, 'Already_Ratify' | 'Already_Fail'>> = {
  EFFECTIVE: 'Already_Ratify',
  USED: 'Already_Ratify',
  EXPIRED: 'Already_Fail',
  EFFECT: 'Already_Ratify',
  LOSE: 'Already_Fail',
};

/**
 * An unknown product gets an empty name instead of an error.
 */
const nameOf = (productId: string): string => findGoods(productId)?.productName ?? '';

/** A product's bill of materials, with its by-products. */
function bom(kind: string, productId: string, status: MaterialBomState, days: number, more: Partial<StoredBom> = {}): StoredBom {
  // The author of the bill depends on the days: odd ones give the first user below, even ones the
  // second. `more` is spread last and can replace the name or remove the shares.
  const id = nextId();
  const { billNo: bomNo, ...made } = madeBill(kind, id, days % 2 ? 'wangyang' : 'fanxiaowen', days, verdicts[status]);
  return {
    ...made,
    bomId: id,
    bomNo,
    productId,
    productName: nameOf(productId),
    status,
    shares: [
      { sortNum: 1, productName: nameOf(productId), meterScale: '95%', costScale: '98%' },
      { sortNum: 2, productName: '边角料', meterScale: '5%', costScale: '2%' },
    ],
    ...more,
  };
}

/**
 * The process bills find their `bomId` here by product and the state EFFECTIVE. Products 7001,
 * 7002 and 7003 therefore need an effective bill, or the samples that use them would have no
 * `bomId`.
 */
export const productionBoms: StoredBom[] = [
  bom('SCB', '7001', 'PENDING_APPROVAL', 0),
  // A record that another user has to approve
  bom('SCB', '7004', 'PENDING_APPROVAL', 1, { isAudit: false }),
  // The platform leaves out empty fields.
  bom('SCB', '7005', 'PENDING_APPROVAL', 2, { shares: undefined, productName: '滚筒刷（加长伸缩杆，配可拆洗羊毛刷套与防滴漏挡板）' }),
  bom('SCB', '7001', 'EFFECTIVE', 9),
  bom('SCB', '7003', 'EFFECTIVE', 12),
  bom('SCB', '7002', 'EFFECTIVE', 15),
  bom('SCB', '7004', 'EXPIRED', 30),
];

/** A special primary bill. Its id is in the field `id` instead of `bomId`. */
const primary = (...given: [productId: string, status: MaterialBomState, days: number]): StoredBom => {
  // `bomId` is taken out rather than set to undefined, so the key does not exist in the result.
  const { bomId, ...own } = bom('TSB', ...given);
  return { ...own, id: bomId };
};

export const primaryBoms: StoredBom[] = [
  primary('7003', 'PENDING_APPROVAL', 1),
  primary('7002', 'PENDING_APPROVAL', 3),
  primary('7001', 'EFFECTIVE', 8),
  primary('7005', 'EXPIRED', 21),
];

const states = ['PENDING_APPROVAL', 'EFFECTIVE', 'USED', 'EXPIRED'] as const;
/**
 * Makes 2 x 4 = 8 bills, one for each type and state. `kind` shifts the product by one: the first
 * type runs through 7001 to 7004, the second through 7002, 7003, 7004 and 7001. The days are 2, 6,
 * 10 and 14. The remainder keeps the last digit between 1 and 4.
 */
export const customBoms: StoredBom[] = (['NON_OPEN_CUSTOM_MADE_ORDER', 'OPEN_CUSTOM_MADE_ORDER'] as const).flatMap(
  (customizeBomType, kind) =>
    states.map((status, place) => bom('DZB', `700${1 + ((place + kind) % 4)}`, status, 2 + 4 * place, { customizeBomType })),
);

/** The materials of products. Suppliers provide those themselves that have no third value. */
const materials: Record<string, [id: string, name: string, provided?: string][]> = {
  7001: [
    ['8901', '高岭土'],
    ['8902', '长石粉'],
    ['8903', '抛光磨块'],
    ['8904', '釉料'],
  ],
  7002: [
    ['8901', '高岭土'],
    ['8904', '釉料'],
    ['8905', '仿古面专用哑光熔块（低温快烧，含防污助剂）', undefined],
  ],
  7003: [
    ['8906', '钛白粉'],
    ['8907', '乳液'],
  ],
};

/**
 * The default applies to a third value that is absent and to one that is undefined, so 8905 is
 * also provided by the supplier. A product without an entry gives an empty list. The result
 * consists of new objects, so callers can change them without touching `materials`.
 */
export const materialsOf = (productId: unknown): ProvidedMaterial[] =>
  (materials[String(productId)] ?? []).map(([id, productName, materialProvideWay = 'SUPPLIERPROVIDE']) => ({
    productId: id,
    productName,
    materialProvideWay,
  }));

// Products that suppliers make, and the origin of the materials

export interface StoredProcessBom extends ProcessBom {
  processBomId: string;
  applyNo: string;
  status: ProcessBomState;
  createUser: string;
  isStart?: boolean;
  isAudit?: boolean;
}

/** A new bill of materials from the form data. */
export const newProcessBom = (
  entry: ProcessBom,
  createUser: string,
  days = 0,
  status: ProcessBomState = 'WAIT_SUBMIT',
): StoredProcessBom => {
  // The id is drawn first because the bill number is built from it. Generated fields are spread
  // after the entry and win over it.
  const processBomId = nextId();
  const { billNo: applyNo, ...made } = madeBill('TWQD', processBomId, createUser, days, verdicts[status]);
  return { ...entry, ...made, processBomId, applyNo, status };
};

/** The materials of a bill with their names. The client sends only the ids. */
export const namedItems = ({ productId, items }: ProcessBom): ProvidedMaterial[] =>
  (items ?? []).map((item) => ({
    ...item,
    productName: materialsOf(productId).find((each) => each.productId === item.productId)?.productName,
  }));

/**
 * The first material is marked as provided by the company and the others keep their default: for
 * 7001 that is 8901 against 8902, 8903 and 8904. `more` is applied to the finished record, so it
 * can also clear fields that the entry has filled.
 */
const seed = (companyId: string, productId: string, status: ProcessBomState, days: number, more: Partial<StoredProcessBom> = {}) => {
  const [first, ...others] = materialsOf(productId);
  const entry: ProcessBom = {
    customerId: companyId,
    customerName: findPartner(companyId)?.companyName,
    productId,
    productName: nameOf(productId),
    bomId: productionBoms.find((each) => each.productId === productId && each.status === 'EFFECTIVE')?.bomId,
    items: [{ ...first, materialProvideWay: 'OURPROVIDE' }, ...others],
  };
  return { ...newProcessBom(entry, 'wangyang', days, status), ...more };
};

/**
 * Only the three records in the state EFFECT make `isEntrusted` true, for 2006, 2007 and 2012.
 * Changing their state here changes which suppliers count as making products.
 */
export const processBoms: StoredProcessBom[] = [
  seed('2001', '7001', 'WAIT_SUBMIT', 0),
  seed('2017', '7003', 'ALREADY_REJECT', 3),
  seed('2015', '7002', 'WAITAPPROVE', 1),
  // A record that another user has to approve
  seed('2011', '7001', 'WAITAPPROVE', 2, { isStart: false, isAudit: false }),
  seed('2006', '7001', 'EFFECT', 20),
  seed('2007', '7001', 'EFFECT', 22),
  seed('2012', '7002', 'EFFECT', 25),
  // The platform leaves out empty fields.
  seed('2013', '7003', 'LOSE', 40, { customerName: undefined, items: undefined }),
];

/** Whether a supplier makes products for the company at present. */
export const isEntrusted = (companyId: unknown): boolean =>
  processBoms.some(({ customerId, status }) => status === 'EFFECT' && String(customerId) === String(companyId));
