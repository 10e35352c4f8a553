/*
 * Builds the bills for tooling: loans, loans to suppliers, scrapping and repairs. Each bill gets
 * its head from headOf, and the pieces come as copies from piecesOf, so the bills don't follow
 * later changes of a piece. The real state lives in the shared pieces and has to be set
 * separately, partly in loan and partly by statements below the lists. When a seed changes, the
 * state of its pieces must be kept in step.
 */
import type {
  ExternalLoan,
  ExternalLoanState,
  LoanLine,
  LoanState,
  RepairCostState,
  ScrapState,
  ToolingLoan,
  ToolingRepair,
  ToolingRepairState,
  ToolingScrap,
  ToolingSupplier,
} from '@/api/records/equipment/tooling';
import { approver, decide } from '../approvals';
import { billNumber, dateTime, daysAgo } from '../dates';
import { suppliers as partners } from '../partners';
import { idsAfter } from '../record';
import { departmentAt } from '../staff';
import { findPiece, shown } from './toolingPieces';

/**
 * One counter serves all bills and the lines of loans, so their ids don't collide.
 */
const nextId = idsAfter(81_000);

interface Stored {
  id: string;
  billNo: string;
  createUser: string;
  createDate: string;
  isAudit?: boolean;
}

/** The id, number, author and date of a new bill. */
export function headOf(kind: string, createUser = 'cuiyongsheng', days = 0): Stored {
  // Id and date are taken once, so that the bill number and the creation date agree with them.
  const [id, date] = [nextId(), daysAgo(days)];
  return { id, billNo: billNumber(kind, id, date), createUser, createDate: dateTime(date) };
}

/** The number that a bill gets when it is approved. */
export const sourceNoOf = (kind: string, { id }: Pick<Stored, 'id'>): string => billNumber(kind, id);

/**
 * Numbers are separated by single spaces. An unknown piece is refused, which stops loading when a
 * seed has a wrong number. The result lacks place and state.
 */
const piecesOf = (productId: string, numbers: string) => numbers.split(' ').map((number) => shown(findPiece(productId, number)));

// Loans

export type StoredLoan = ToolingLoan & Stored & { status: LoanState };

/**
 * Each piece is copied and gets a fresh id, so the same piece can stand in several loans with
 * different line ids.
 */
export const linesWith = (pieces: LoanLine[]): LoanLine[] => pieces.map((piece) => ({ ...piece, id: nextId() }));

/**
 * Derives the counts, the decision and the source number from the status. The extra values come
 * last and can replace them.
 */
function loan(status: LoanState, days: number, [type, typeName]: [string, string], pieces: LoanLine[], more: Partial<StoredLoan> = {}) {
  const head = headOf('GZJY', 'yuanliqun', days);
  const { departmentId, departmentName } = departmentAt('50601');
  const planNum = pieces.length;
  // The three flags build on each other: APPROVED sets the first, OUT_CLOSING the first two, and
  // INPUT_CLOSING all three.
  const [isApproved, isOut, isBack] = [
    ['APPROVED', 'OUT_CLOSING', 'INPUT_CLOSING'].includes(status),
    ['OUT_CLOSING', 'INPUT_CLOSING'].includes(status),
    status === 'INPUT_CLOSING',
  ];
  // The decision falls one day after the bill, so a loan from 2 days ago was approved 1 day ago.
  if (isApproved) decide(head.billNo, approver, 'Already_Ratify', daysAgo(days - 1));
  // The pieces passed in are copies, so the real ones are looked up to change their state. After
  // INPUT_CLOSING they are back, and nothing is marked.
  if (status === 'OUT_CLOSING') for (const piece of pieces) findPiece(piece.frockProductId, piece.frockProductNo).state = 'BORROWED';
  // With two pieces, APPROVED gives 2 pending and 0 borrowed, OUT_CLOSING gives 0 and 2, and
  // INPUT_CLOSING also gives 2 returned. The borrowed number isn't lowered by a return.
  const stored: StoredLoan = {
    ...head,
    status,
    planNum,
    sourceNo: isApproved ? sourceNoOf('JY', head) : undefined,
    frockAttributeTypeId: type,
    frockAttributeTypeName: typeName,
    departmentId,
    departmentName,
    frockBorrowMamagerProductEntities: linesWith(pieces),
    pendingOutNum: isApproved && !isOut ? planNum : 0,
    borrowNum: isOut ? planNum : 0,
    returnNum: isBack ? planNum : 0,
    ...(isOut && { warehouseId: '8002', warehouseName: '原材料仓 A区 01架' }),
    ...more,
  };
  return stored;
}

/**
 * The id and name must match an entry of toolingTypes.
 */
const mould: [string, string] = ['1', '模具'];
const fixture: [string, string] = ['2', '夹具'];

/** A line without a piece. Planning only names the product, and the warehouse chooses the piece. */
const productOnly = ({ frockProductNo: _number, ...product }: LoanLine): LoanLine => product;

/**
 * The same piece may appear in several loans, such as MJ-01, because waiting for issue doesn't
 * change its state.
 */
export const loans: StoredLoan[] = [
  loan('WAIT_SUBMIT', 0, mould, piecesOf('9101', 'MJ-01 MJ-02 MJ-03')),
  loan('ALREADY_REJECT', 3, fixture, piecesOf('9103', 'JJ-01')),
  loan('PENDING', 1, mould, piecesOf('9101', 'MJ-04')),
  // A record that another user has to approve
  loan('PENDING', 1, fixture, piecesOf('9103', 'JJ-02'), { isAudit: false, isStart: false }),
  loan('APPROVED', 2, mould, piecesOf('9101', 'MJ-01 MJ-02')),
  loan('APPROVED', 2, ['4', '吊装工具'], piecesOf('9105', 'DZ-01')),
  loan('APPROVED', 2, mould, [...piecesOf('9101', 'MJ-01'), ...piecesOf('9111', 'MJ-81 MJ-82')].map(productOnly), { dateSource: 'APS' }),
  // One of the two pieces was already issued.
  loan('APPROVED', 4, ['3', '喷枪'], piecesOf('9102', 'PQ-01 PQ-02'), { pendingOutNum: 1, borrowNum: 1 }),
  loan('OUT_CLOSING', 5, fixture, piecesOf('9103', 'JJ-03 JJ-04')),
  loan('INPUT_CLOSING', 9, ['3', '喷枪'], piecesOf('9102', 'PQ-02')),
  loan('EXPIRED', 12, mould, piecesOf('9111', 'MJ-83'), { deleteSign: true }),
  // An old loan without lines
  loan('EXPIRED', 30, mould, [], {
    frockBorrowMamagerProductEntities: undefined,
    departmentName: undefined,
    planNum: undefined,
    deleteSign: false,
  }),
];
// Belongs to the partly issued loan above. Its status is APPROVED, so loan marks nothing, and
// without this line PQ-01 would still count as free although one piece is borrowed.
findPiece('9102', 'PQ-01').state = 'BORROWED';

// A loan to a supplier

export const toolingSuppliers: ToolingSupplier[] = partners
  .slice(0, 24)
  .map(({ companyId, companyName }, index) => ({
    companyId,
    companyName,
    customerNumber: index === 1 ? undefined : `91310114MA1G${String(companyId).padStart(5, '0')}X`,
  }));

export type StoredExternalLoan = ExternalLoan & Stored & { status: ExternalLoanState };

/**
 * The supplier is an index into toolingSuppliers. The piece number is plain text and isn't looked
 * up, so these loans don't touch the state of any piece, and an approved one records no decision.
 */
const external = (status: ExternalLoanState, days: number, supplier: number, number: string): StoredExternalLoan => {
  const { companyId, companyName, customerNumber } = toolingSuppliers[supplier]!;
  return {
    ...headOf('WBGZ', 'yuanliqun', days),
    status,
    frockType: '模具',
    zezevaId: companyId,
    zezevaName: companyName,
    zezevaSocialCode: customerNumber,
    frockProductId: '9101',
    productName: '压砖模具 600×600',
    frockProductNo: number,
  };
};

/**
 * The second seed uses the supplier at index 1, which has no customer number, so its social code
 * is undefined.
 */
export const externalLoans: StoredExternalLoan[] = [
  external('WAIT_SUBMIT', 0, 0, 'W-01'),
  external('ALREADY_REJECT', 2, 1, 'W-02'),
  external('PENDING', 1, 2, 'W-03'),
  external('APPROVED', 6, 3, 'W-04'),
  external('EXPIRED', 20, 4, 'W-05'),
];

// Scrapped tooling

export type StoredScrap = ToolingScrap & Stored & { status: ScrapState };

/**
 * Takes only pieces of product 9101. An approved bill gets a decision and a source number, but the
 * pieces themselves are not marked here.
 */
function scrap(status: ScrapState, days: number, numbers: string): StoredScrap {
  const head = headOf('GZBF', 'cuiyongsheng', days);
  const pieces = piecesOf('9101', numbers);
  if (status === 'APPROVED') decide(head.billNo, approver, 'Already_Ratify', daysAgo(days - 1));
  // The ids of warehouse, area and location extend each other: 8002, 800201, 80020101. Places are
  // matched by such prefixes, so they must stay consistent.
  return {
    ...head,
    status,
    sourceNo: status === 'APPROVED' ? sourceNoOf('BF', head) : undefined,
    scrapNum: pieces.length,
    frockAttributeTypeId: '1',
    frockAttributeTypeName: '模具',
    frockScrapManagerProductEntityList: pieces,
    warehouseId: '8002',
    warehouseName: '原材料仓',
    warehouseSecondId: '800201',
    warehouseSecondName: 'A区',
    warehouseOutId: '80020101',
    warehouseOutName: '01架',
    scrapReason: '型腔磨损超差，修复后仍不能保证砖坯尺寸',
  };
}

export const scraps: StoredScrap[] = [
  scrap('WAIT_SUBMIT', 0, 'MJ-01 MJ-02 MJ-03'),
  scrap('ALREADY_REJECT', 2, 'MJ-01'),
  scrap('PENDING', 1, 'MJ-02'),
  scrap('APPROVED', 8, 'MJ-05'),
  scrap('EXPIRED', 21, 'MJ-03'),
];
// Completes the approved scrapping above. From here on inStock leaves the piece out, and lying
// refuses it.
findPiece('9101', 'MJ-05').state = 'SCRAPPED';

// Repairs

export const repairers = partners
  .slice(3, 8)
  .map(({ companyId: unitId, companyName: unitName }, index) => ({
    unitId,
    unitName,
    rate: [13, 6, 3][index % 3]!,
    invoiceType: index === 4 ? undefined : '增值税专用发票',
    payType: '月结',
  }));

/**
 * A repair picks its reason by days % 4, so 30 days gives index 2.
 */
export const repairReasons = ['型腔磨损', '定位销松动', '雾化不良', '导轨变形'];

/**
 * The state of the costs is optional, because in the seeds only finished repairs have one.
 */
export type StoredRepair = ToolingRepair & Stored & { status: ToolingRepairState; costState?: RepairCostState };

/**
 * All numbers must belong to the one given product, and there must be at least one, because the
 * first piece supplies the class and product name.
 */
function repair(status: ToolingRepairState, days: number, productId: string, numbers: string, more: Partial<StoredRepair> = {}) {
  const pieces = piecesOf(productId, numbers);
  // The age of the bill picks the repairer. With five of them, 4 days gives the last, who has no
  // invoice type, so checkType is undefined.
  const { unitId, unitName, rate, invoiceType, payType } = repairers[days % repairers.length]!;
  const head = headOf('GZWX', 'cuiyongsheng', days);
  // A finished repair was approved before, so both statuses need a decision.
  if (status === 'APPROVALED' || status === 'REPAIRED') decide(head.billNo, approver, 'Already_Ratify', daysAgo(days - 1));
  // The tax is stored as a fraction, so a rate of 13 becomes 0.13. The budget grows with the age:
  // 4 days gives 1200 + 1402 = 2602.
  const stored: StoredRepair = {
    ...head,
    status,
    frockAttributeTypeName: pieces[0]!.className,
    frockProductId: productId,
    productName: pieces[0]!.productName,
    frockRepairManagerProductNoEntities: pieces.map(({ frockProductNo }) => ({ frockProductNo })),
    repairReason: repairReasons[days % repairReasons.length],
    budgetMoney: 1200 + days * 350.5,
    frockUrl: undefined,
    zezevaCompanyId: unitId,
    zezevaCompanyName: unitName,
    taxMoney: rate / 100,
    checkType: invoiceType,
    subjectName: payType,
    ...more,
  };
  return stored;
}

export const repairs: StoredRepair[] = [
  // A report by a team, without a repair company and without costs
  repair('NOT_EDIT', 0, '9102', 'PQ-02', {
    zezevaCompanyId: undefined,
    zezevaCompanyName: undefined,
    taxMoney: undefined,
    checkType: undefined,
    subjectName: undefined,
    budgetMoney: undefined,
  }),
  repair('PENGING_APPROVAL', 1, '9111', 'MJ-81 MJ-82', { frockUrl: 'sample.docx' }),
  repair('PENGING_APPROVAL', 2, '9103', 'JJ-01'),
  repair('APPROVALED', 4, '9101', 'MJ-04', { frockUrl: 'sample.docx' }),
  repair('REPAIRED', 12, '9103', 'JJ-02', { realMoney: 1860.5, costState: 'UnPaid' }),
  repair('REPAIRED', 30, '9105', 'DZ-01', { realMoney: 12_400, costState: 'Paid' }),
  repair('EXPIRED', 25, '9102', 'PQ-01'),
];
// Matches the approved repair of MJ-04. Its state remains STOCK, and this flag alone takes it out
// of the free pieces, while the pending loan above still lists it.
findPiece('9101', 'MJ-04').isInRepair = true;
