/*
 * Tracks tooling pieces through loans, external loans, scrapping and repairs. Bills move through
 * four approvedBills courses, while the state of a piece is changed directly on the shared piece
 * records as tools are issued, returned, scrapped or sent for repair. Handlers that touch both
 * look up and check everything first and write afterwards, so a refusal midway leaves pieces and
 * bills in step. A loan also carries counts of pieces still to issue, issued and returned, and
 * these decide when it closes.
 */
import type { ToolingPiece, ToolingReturn } from '@/api/records/equipment/tooling';
import { findPlace } from '../../world/stock';
import { departmentTree, findStaff, staffOf } from '../../world/staff';
import {
  externalLoans,
  headOf,
  linesWith,
  loans,
  repairReasons,
  repairs,
  scraps,
  sourceNoOf,
  toolingSuppliers,
} from '../../world/equipment/tooling';
import { findPiece, homeOf, inStock, initTypes, lying, pieces, products, shown, toolingTypes } from '../../world/equipment/toolingPieces';
import { approvedBills } from '../approvedBills';
import { billList } from '../billList';
import { isWithin, search, unique } from '../collection';
import { type Body, type Handlers, refuse } from '../handler';
import { page } from '../page';

const names = { id: 'id', billNo: 'billNo', state: 'status' } as const;
/**
 * Loans, external loans and scraps share these words; repairs have their own, so a check on a
 * repair must compare with APPROVALED instead of APPROVED.
 */
const states = { entered: 'WAIT_SUBMIT', waiting: 'PENDING', passed: 'APPROVED', failed: 'EXPIRED' };
const loanCourse = approvedBills({
  ...names,
  rows: loans,
  states,
  kind: { type: 'FrockBorrow', name: '工装借用', path: 'VodidiFrockBorrow' },
});
const externalCourse = approvedBills({
  ...names,
  rows: externalLoans,
  states,
  kind: { type: 'DeviceToolingExternal', name: '外部工装借用', path: 'VodidiDeviceToolingExternal' },
});
const scrapCourse = approvedBills({
  ...names,
  rows: scraps,
  states,
  kind: { type: 'FrockScrap', name: '工装报废', path: 'VodidiFrockScrap' },
});
const repairCourse = approvedBills({
  ...names,
  rows: repairs,
  states: { entered: 'NOT_EDIT', waiting: 'PENGING_APPROVAL', passed: 'APPROVALED', failed: 'EXPIRED' },
  kind: { type: 'FrockRepair', name: '工装维修', path: 'VodidiFrockRepair' },
});

/**
 * A billNo takes precedence over the id when both are given. The id is compared as text, so 7
 * finds the row '7'; no match gives undefined.
 */
const one = <Row extends { id: string; billNo: string }>(rows: Row[], { id, billNo }: Body): Row | undefined =>
  rows.find((row) => (billNo ? row.billNo === billNo : row.id === String(id)));

/**
 * A word not listed here gives undefined, which decideBy turns into a refusal.
 */
const verdicts: Record<string, string | undefined> = { Agree: 'APPROVED', Refuse: 'EXPIRED', ALREADY_REJECT: 'ALREADY_REJECT' };

/**
 * Builds an approval handler for a course. It asks for `decide` alone, so courses with different
 * row types fit the same helper.
 */
const decideBy =
  (course: Pick<typeof loanCourse, 'decide'>) =>
  ({ ids, approvalOperate, approvalRemark }: Body, userName: string): void =>
    course.decide(ids, verdicts[approvalOperate] ?? refuse('审批结果有误'), userName, approvalRemark);

/** The pieces of a new bill, found by the product and number that were scanned. */
const read = (named: ToolingPiece[] | undefined) =>
  named?.length ? named.map((piece) => shown(findPiece(piece.frockProductId, piece.frockProductNo))) : refuse('请选择工装');

/**
 * The lines are rebuilt from the stored pieces instead of trusting the client's copies, and `read`
 * refuses an empty selection. moduleId is left out of the stored loan.
 */
const loanOf = ({ moduleId: _module, frockBorrowMamagerProductEntities, ...entry }: Body) => ({
  ...entry,
  frockBorrowMamagerProductEntities: linesWith(read(frockBorrowMamagerProductEntities)),
});

/**
 * Works like loanOf, but keeps the pieces as `read` gives them, without linesWith.
 */
const scrapOf = ({ moduleId: _module, frockScrapManagerProductEntityList, ...entry }: Body) => ({
  ...entry,
  frockScrapManagerProductEntityList: read(frockScrapManagerProductEntityList),
});

/** Returns borrowed pieces of one or more loans. If one of them is refused, none is returned. */
function takeBack(returns: ToolingReturn[]): void {
  // This first pass only looks up and checks; nothing is written until the returns of all loans
  // have passed.
  const found = returns.flatMap(({ itemId, warehouseOutId, frockBorrowMamagerItemProductEntities: returned }) => {
    const loan = loanCourse.find(itemId);
    // A loan that is only partly issued is still APPROVED, so its pieces can come back before the
    // rest go out.
    if (loan.status !== 'OUT_CLOSING' && loan.status !== 'APPROVED') refuse('单据状态已变更，请刷新后重试');
    return returned.map(({ frockProductId, frockProductNo }) => {
      // The line holds the number written when the piece was issued. Product ids are compared as
      // text, but the numbers must be strictly equal.
      const isOnLoan = loan.frockBorrowMamagerProductEntities?.some(
        (line) => String(line.frockProductId) === String(frockProductId) && line.frockProductNo === frockProductNo,
      );
      // Looked up before the refusals below because their messages name the piece.
      const piece = findPiece(frockProductId, frockProductNo);
      if (!isOnLoan) refuse(`${piece.productName} ${piece.frockProductNo}不是该单借用的工装`);
      if (piece.state !== 'BORROWED') refuse(`${piece.productName} ${piece.frockProductNo}已归还`);
      return { loan, piece, placeId: String(warehouseOutId) };
    });
  });
  // The same piece listed twice passes the checks above, since its state is still BORROWED in
  // both. Two entries for one piece give a set of size 1 against a length of 2; accepting them
  // would raise returnNum twice.
  if (new Set(found.map(({ piece }) => piece)).size < found.length) refuse('同一工装不能重复归还');
  for (const { loan, piece, placeId } of found) {
    Object.assign(piece, { state: 'STOCK', placeId });
    loan.returnNum = (loan.returnNum ?? 0) + 1;
    // A loan closes when nothing is left to issue and all issued pieces are back. With borrowNum 3
    // and returnNum rising from 2 to 3 it becomes INPUT_CLOSING, but not while pendingOutNum is
    // still 1.
    if (!loan.pendingOutNum && loan.returnNum >= (loan.borrowNum ?? 0)) loan.status = 'INPUT_CLOSING';
  }
}

/**
 * A repair names one product and several piece numbers, so the same product id is paired with each
 * number. A repair without numbers gives an empty list.
 */
const repairPieces = ({ frockProductId, frockRepairManagerProductNoEntities: numbers }: (typeof repairs)[number]) =>
  (numbers ?? []).map(({ frockProductNo }) => findPiece(frockProductId, frockProductNo));

/** Marks the pieces of these repairs as being in repair, or as back. */
const setUnderWay = (underWay: typeof repairs, isInRepair: boolean): void =>
  underWay.flatMap(repairPieces).forEach((piece) => void Object.assign(piece, { isInRepair }));

/**
 * Here `status` means the cost state of a repair, not its approval status; finishing a repair sets
 * it to UnPaid.
 */
const costs = ({ status }: Body) => repairs.filter(({ costState }) => costState === status);

/**
 * Reduces the matching repairs to one row per type name before paging, so the pages count types
 * and not repairs.
 */
const typesIn = (rows: typeof repairs, asked: Body) => page(unique(search(rows, asked), 'frockAttributeTypeName'), asked);
const productsIn = (rows: typeof repairs, asked: Body) => page(unique(search(rows, asked), 'frockProductId'), asked);

/** Tooling that is borrowed, scrapped and repaired. */
export const toolingBills = {
  vodidiHuman: {
    getMainDepartmentOrganizationByDepartIds: ({ longList }) =>
      departmentTree().filter(({ value }) => longList.map(String).includes(String(value))),
    getStaffListBycompanyIdAndStaffId: ({ staffName, ...asked }) => page(search(staffOf(), { staffName }), asked),
  },
  vodidiStorage: {
    findFrockAttributeAllType: ({ selectName: frockAttributeTypeName, ...asked }) =>
      page(search(toolingTypes, { frockAttributeTypeName }), asked),
    initFrockAttributeType: initTypes,
    findFrockAttributeByFrockId: ({ productIdList }) => search(products(), { frockProductId: productIdList }),
    findFrockAttributeProductByType: (asked) => page(search(products(), asked), asked),
    // Borrowed pieces are listed too; only scrapped ones are left out.
    findFrockInfoByProductId: ({ productId }) =>
      pieces.filter(({ frockProductId, state }) => frockProductId === String(productId) && state !== 'SCRAPPED').map(shown),
    findLineGroupIdList: ({ attributeTypeId }) => toolingTypes.find(({ id }) => id === String(attributeTypeId))?.departmentIds,
    // The client's attributeTypeId is the typeId of a piece. Searching inStock() keeps the choice
    // to pieces that can be lent; the second version below also narrows by place.
    findFrockBorrowProductNoByAttributeTypeId: ({ attributeTypeId: typeId }) => search(inStock(), { typeId }).map(shown),
    findFrockBorrowProductNoByAttributeTypeId2: ({ attributeTypeId: typeId, warehouseId: placeId }) =>
      search(inStock(), { typeId, placeId }).map(shown),
    // The choice is limited to these three places, and one that cannot be found is dropped instead
    // of leaving a gap.
    findFrockStockWarehousePage: ({ warehouseName, ...asked }: Body) =>
      page(
        search(
          ['8002', '8008', '8009'].flatMap((id) => findPlace(id) ?? []),
          { warehouseName },
        ),
        asked,
      ),
    getWarehouseByWorkClothesId: ({ sourceProductId }) => homeOf(sourceProductId),
    // In this system, the code of a location is the same as its id.
    getWarehouseInfoByCode: ({ warehouseCode }) => {
      // Each level of a location is a prefix of its code. '80020103' is cut into '80020103',
      // '800201' and '8002', giving the place, its area and its warehouse.
      const [place, area, top] = [8, 6, 4].map((length) => findPlace(warehouseCode.slice(0, length)));
      // The full code must itself be a known location, so a known warehouse followed by an unknown
      // suffix gives undefined.
      if (!top || findPlace(warehouseCode)?.warehouseId !== warehouseCode) return undefined;
      // Eight characters is the deepest level read here; a shorter code is lowest only when it has
      // no children.
      const isLowest = !findPlace(warehouseCode)?.childrenWarehouse.length || warehouseCode.length === 8;
      return {
        warehouseId: top.warehouseId,
        warehouseName: top.warehouseName,
        isLowest,
        warehouseSecondId: area?.warehouseId,
        warehouseSecondName: area?.warehouseName,
        ...(warehouseCode.length === 8 && { storageAreaLowId: place?.warehouseId, storageAreaLowName: place?.warehouseName }),
      };
    },

    // The counts are also given as borrowNumber and returnNumber. The copies are made per request,
    // so they show the latest counts and the stored loans stay unchanged.
    findFrockBorrowManagerPage: (asked) =>
      billList(loans.map((loan) => ({ ...loan, borrowNumber: loan.borrowNum, returnNumber: loan.returnNum })))(asked),
    getFrockBorrowManager: (asked) => {
      const loan = one(loans, asked);
      return loan && { ...loan, borrowNumber: loan.borrowNum, returnNumber: loan.returnNum };
    },
    addFrockBorrowManager: (body, userName) => loanCourse.add({ ...headOf('GZJY', userName), status: 'WAIT_SUBMIT', ...loanOf(body) }),
    updateFrockBorrowManager: (body) => loanCourse.change(loanOf(body)),
    submitFrockBorrowManager: ({ ids }) => loanCourse.submit(ids),
    cancelFrockBorrowManager: ({ ids }) => {
      // Missing counts are taken as 0. A loan with 3 issued and 2 returned cannot be cancelled,
      // while one with nothing issued can.
      const isOut = ids.map(loanCourse.find).some(({ borrowNum, returnNum }) => (borrowNum ?? 0) > (returnNum ?? 0));
      if (isOut) refuse('已出库的工装归还后才能取消');
      loanCourse.revoke(ids);
    },
    deleteFrockBorrowManager: ({ ids }) => loanCourse.remove(ids),
    approvalFrockBorrowManager: (body, userName) => {
      decideBy(loanCourse)(body, userName);
      // Runs after the decision and picks the loans that are now APPROVED. Setting pendingOutNum
      // to the planned number is what allows pieces to be issued, since a missing value counts as
      // 0 there.
      for (const loan of body.ids.map(loanCourse.find))
        if (loan.status === 'APPROVED') Object.assign(loan, { sourceNo: sourceNoOf('JY', loan), pendingOutNum: loan.planNum });
    },
    // Issues pieces against an approved loan, in one or several rounds. The number of pieces,
    // their location and their loan lines are checked before any piece changes state.
    storageOutFrockBorrowManager: ({ id, warehouseId, warehouseName, warehouseOutId, frockBorrowMamagerItemProductEntities: issued }) => {
      const loan = loanCourse.find(id);
      if (loan.status !== 'APPROVED') refuse('单据状态已变更，请刷新后重试');
      if (issued.length > (loan.pendingOutNum ?? 0)) refuse('出库数量不能大于待出库量');
      // Both lookups finish for the whole list before the loop below writes, so a wrong line
      // refuses the request with no piece marked as borrowed.
      const moved = issued.map((piece) => ({
        piece: lying(piece, warehouseOutId),
        line: loan.frockBorrowMamagerProductEntities?.find(({ id: lineId }) => lineId === piece.sourceFromId) ?? refuse('出库所选工装错误'),
      }));
      for (const { piece, line } of moved) {
        piece.state = 'BORROWED';
        // Records which piece actually went out on this line; takeBack later compares the returned
        // number with it.
        line.frockProductNo = piece.frockProductNo;
      }
      Object.assign(loan, { warehouseId, warehouseName, borrowNum: (loan.borrowNum ?? 0) + issued.length });
      // With 5 planned, issuing 2 leaves 3 pending and the loan stays APPROVED for another round.
      // Issuing those 3 brings it to 0 and the status to OUT_CLOSING.
      loan.pendingOutNum = (loan.pendingOutNum ?? 0) - issued.length;
      if (!loan.pendingOutNum) loan.status = 'OUT_CLOSING';
    },
    // A single return is wrapped in a list so that it passes the same checks as a scanned batch.
    storageReturnFrockBorrowManager: (returned) => takeBack([returned]),
    storageScanReturnFrockBorrowManager: ({ storageFrockBorrowManagerReturns: returns }) => takeBack(returns),

    DeviceToolingExternal: {
      getSupplierList: ({ companyName, ...asked }) => page(search(toolingSuppliers, { companyName }), asked),
      list: billList(externalLoans),
      detail: (asked) => one(externalLoans, asked),
      // The entry is stored as sent apart from moduleId; external tooling is not looked up among
      // the stored pieces.
      add: ({ moduleId: _module, ...entry }, userName) =>
        externalCourse.add({ ...headOf('WBGZ', userName), status: 'WAIT_SUBMIT', ...entry }),
      edit: ({ moduleId: _module, ...entry }) => externalCourse.change(entry),
      submit: ({ ids }) => externalCourse.submit(ids),
      cancel: ({ ids }) => externalCourse.cancel(ids),
      approve: decideBy(externalCourse),
      remove: ({ ids }) => externalCourse.remove(ids),
    },

    findFrockScrapManagerPage: billList(scraps),
    getFrockScrapManager: (asked) => one(scraps, asked),
    addFrockScrapManager: (body, userName) => scrapCourse.add({ ...headOf('GZBF', userName), status: 'WAIT_SUBMIT', ...scrapOf(body) }),
    updateFrockScrapManager: (body) => scrapCourse.change(scrapOf(body)),
    submitFrockScrapManager: ({ ids }) => scrapCourse.submit(ids),
    cancelFrockScrapManager: ({ ids }) => scrapCourse.cancel(ids),
    deleteFrockScrapManager: ({ ids }) => scrapCourse.remove(ids),
    approvalFrockScrapManager: (body, userName) => {
      // These rows are kept across the decision and read again at the end for their new status.
      const decided = body.ids.map(scrapCourse.find);
      if (decided.some(({ status }) => status !== 'PENDING')) refuse('单据状态已变更，请刷新后重试');
      // On approval the pieces are looked up in their warehouse before the decision, so one that
      // is not there stops the request while the bill is still pending. Other verdicts give an
      // empty list and leave the pieces alone.
      const worn = decided.flatMap(({ frockScrapManagerProductEntityList, warehouseOutId }) =>
        body.approvalOperate === 'Agree' ? (frockScrapManagerProductEntityList ?? []).map((piece) => lying(piece, warehouseOutId)) : [],
      );
      decideBy(scrapCourse)(body, userName);
      for (const piece of worn) piece.state = 'SCRAPPED';
      // Reads the status that decide has just set, so only approved scraps get a source number.
      for (const scrap of decided) if (scrap.status === 'APPROVED') scrap.sourceNo = sourceNoOf('BF', scrap);
    },

    // A repair stores its creator as a user, so the staff id is compared through findStaff.
    // Without a staffId all repairs pass this step.
    findFrockRepairManagerPage: ({ staffId, ...asked }: Body) => {
      const found = repairs.filter(({ createUser }) => !staffId || findStaff(createUser)?.staffId === String(staffId));
      return page(search(found, asked), asked);
    },
    getFrockRepairManager: (asked) => one(repairs, asked),
    findFrockRepairManagerType: (asked) => typesIn(repairs, asked),
    findFrockRepairManagerProduct: (asked) => productsIn(repairs, asked),
    findFrockRepairManagerReasonList: ({ repairReason, ...asked }: Body) =>
      page(
        search(
          repairReasons.map((reason) => ({ repairReason: reason })),
          { repairReason },
        ),
        asked,
      ),
    // A new repair is submitted for approval at once.
    addFrockRepairManager: ({ moduleId: _module, ...entry }, userName) => {
      // The head is kept in a variable because its id is needed again to submit the new repair.
      const head = headOf('GZWX', userName);
      repairCourse.add({ ...head, status: 'NOT_EDIT', frockUrl: undefined, ...entry });
      repairCourse.submit(head.id);
    },
    // An edited repair goes straight back for approval, in the same way as a new one.
    updateFrockRepairManager: ({ moduleId: _module, ...entry }) => {
      repairCourse.change(entry);
      repairCourse.submit(entry.id);
    },
    cancelFrockRepairManager: ({ ids }) => {
      // Must be collected before the revoke, which changes the status used to select them. Only
      // approved repairs have pieces marked as in repair, so the marks of other repairs are left
      // alone.
      const underWay = ids.map(repairCourse.find).filter(({ status }) => status === 'APPROVALED');
      repairCourse.revoke(ids);
      setUnderWay(underWay, false);
    },
    deleteFrockRepairManager: ({ ids }) => repairCourse.remove(ids),
    approvalFrockRepairManager: ({ ids, approvalOperate, description }, userName) => {
      // Stays empty unless the verdict is Agree, so the check for pieces already in repair and the
      // marking at the end do nothing for a refusal.
      const agreed = approvalOperate === 'Agree' ? ids.map(repairCourse.find) : [];
      const away = agreed.flatMap(repairPieces).find(({ isInRepair }) => isInRepair);
      if (away) refuse(`${away.productName} ${away.frockProductNo}正在维修`);
      // Repairs have two outcomes here: Agree gives APPROVALED and any other verdict gives
      // EXPIRED.
      repairCourse.decide(ids, approvalOperate === 'Agree' ? 'APPROVALED' : 'EXPIRED', userName, description);
      setUnderWay(agreed, true);
    },
    // Ends an approved repair: the cost is recorded as UnPaid, which makes the repair appear in
    // the cost lists below, and its pieces are free to be repaired again.
    finishFrockRepairManager: ({ id, realMoney }) => {
      const repair = repairCourse.find(id);
      if (repair.status !== 'APPROVALED') refuse('单据状态已变更，请刷新后重试');
      Object.assign(repair, { realMoney, status: 'REPAIRED', costState: 'UnPaid' });
      setUnderWay([repair], false);
    },
    // `status` is taken out of the request because it selects the cost state; left in, it would be
    // searched against the repair's own status. The rest is used to filter by isWithin, to search
    // and to page.
    findFrockRepairManagerCostPage: ({ status, ...asked }) => page(search(costs({ status }).filter(isWithin(asked)), asked), asked),
    findFrockRepairManagerCostProductType: ({ status, ...asked }) => typesIn(costs({ status }), asked),
    findFrockRepairManagerCostProductList: ({ status, ...asked }) => productsIn(costs({ status }), asked),
  },
} satisfies Handlers;
