/*
 * Leads defective pieces from a collected box through the decision on them to the line that gets
 * them next. Lists of reviews and circulations share one filter, found, which translates the
 * client's field names and searches by product, period and procedure. Decisions go to
 * approveReview, review or circulate, which belong to the world modules. The remaining requests
 * offer the choices for a circulation: line, order, procedure and staff.
 */
import type { WrittenDate } from '@/core/unit/dates';
import type { CirculationEntry } from '@/api/records/mom/collections';
import type { ReviewedItem } from '@/api/records/mom/reviews';
import { findBox, review } from '../../world/mom/collection';
import { procedures, stations } from '../../world/mom/production';
import {
  approveReview,
  boxReview,
  circulate,
  circulated,
  findReview,
  reasonCodes,
  reviewsIn,
  waitingCirculations,
} from '../../world/mom/review';
import { staffOf } from '../../world/staff';
import { isWithin, search, unique } from '../collection';
import { type Body, type Handlers, refuse } from '../handler';
import { page } from '../page';

/**
 * Holds just the fields that the shared filter needs. All are optional, so that reviews, waiting
 * circulations and finished ones can pass through the same function.
 */
interface Found {
  createDate?: WrittenDate;
  /**
   * The name on the row itself is searched together with the names in both lists. An empty search
   * therefore matches every row, even one without any list.
   */
  procedureName?: string;
  qualityRejectsApprovalCollectItemDtoList?: ReviewedItem[];
  qualityRejectsApprovalCirculationDtoList?: CirculationEntry[];
}

/** Whether a box has pieces from a procedure with this name. */
const isFrom = (
  { qualityRejectsApprovalCollectItemDtoList: items, qualityRejectsApprovalCirculationDtoList: decided, ...row }: Found,
  procedureName = '',
): boolean => [row, ...(items ?? []), ...(decided ?? [])].some((each) => (each.procedureName ?? '').includes(procedureName));

/**
 * The client says procedureProductId and procedureProductName where the rows have productId and
 * productName, so the names are translated before the search.
 */
const found = <Row extends Found>(rows: Row[], asked: Body): Row[] =>
  search(rows, { productId: asked.procedureProductId, productName: asked.procedureProductName })
    .filter(isWithin(asked))
    .filter((row) => isFrom(row, asked.procedureName));

/** Defective pieces, the decisions on them, and their further way. */
export const momReviews = {
  momQuality: {
    selectRejectsApproval: ({ approvalStatus, otherState, ...asked }) => {
      // Two forms are accepted: otherState YES without an approvalStatus, or WAIT_APPROVAL
      // together with NO. APPROVED with NO, for example, is refused, and so is YES with any
      // status.
      if (otherState === 'YES' ? approvalStatus : approvalStatus !== 'WAIT_APPROVAL' || otherState !== 'NO') refuse('审批状态不正确');
      return page(found(reviewsIn(otherState === 'YES' ? 'APPROVED' : 'WAIT_APPROVAL'), asked), asked);
    },
    getRejectApprovalCirculation: ({ circulationState, ...asked }) =>
      page(found(circulationState === 'WAIT_CIRCULATION' ? waitingCirculations() : circulated, asked), asked),
    selectProductName: ({ approvalStatus, procedureProductName, ...asked }) => {
      // Recognises a circulation screen by the end of the status, as in WAIT_CIRCULATION. Waiting
      // and finished circulations are then searched together, because the choice of products
      // covers both.
      const isPassedOn = String(approvalStatus).endsWith('CIRCULATION');
      const rows = isPassedOn
        ? [...waitingCirculations(), ...circulated]
        : reviewsIn(approvalStatus === 'APPROVED' ? 'APPROVED' : 'WAIT_APPROVAL');
      // Merging by product comes before paging, so a product with several reviews takes up one
      // place. The fields are renamed back to the client's names.
      return page(
        unique(search<Body>(rows, { productName: procedureProductName }), 'productId').map(({ productId, productName }) => ({
          procedureProductId: productId,
          procedureProductName: productName,
        })),
        asked,
      );
    },

    // The client gets all pictures as one text.
    selectApproval: ({ id }) => {
      const { sheet } = findReview(id);
      // A single picture and a list of them are treated alike: "a" stays "a", and "a" with "b"
      // becomes "a#b". Without a sheet or a picture the text is empty.
      return { ...sheet, pic: [sheet?.pic].flat().filter(Boolean).join('#') };
    },
    approvalProcess: ({ id }) => {
      const { decisions } = findReview(id);
      // All decisions are put into one step of the process. Without decisions the list has no step
      // at all, instead of one with an empty content.
      return { approvalProcessListDtoList: decisions.length ? [{ qualityRejectsApprovalResultDtoList: decisions }] : [] };
    },
    getApprovalRejectsQuantity: ({ id }) => findReview(id).reported,
    selectReasonCode: ({ rejectsReason, ...asked }) => page(search(reasonCodes, { rejectsReason }), asked),
    approvalRejects: (approval) => approveReview(approval),

    scanCode: ({ collectSn }) => boxReview(findBox(collectSn)),
    rejectCollectApproval: ({ rejectsApprovalCollectItemId, rejectCollectApprovalItemDtoList, ...box }) => {
      const { containerState } = findBox(box.collectSn);
      // A box with a containerState must have been scanned first, which shows in the presence of
      // the key quantity. Its value is not looked at, so 0 passes as well.
      if (containerState && !('quantity' in box)) refuse('请先扫码');
      review(rejectsApprovalCollectItemId, rejectCollectApprovalItemDtoList);
    },

    getCirculationProdLine: ({ prodLineName, ...asked }) => {
      const lines = unique(stations(), 'prodLineId').map((line) => ({
        prodLineId: line.prodLineId,
        prodLineName: line.productionLineName,
      }));
      // The list starts with null, an entry without a line, even if no line matches the name that
      // was searched for.
      return page([null, ...search(lines, { prodLineName })], asked);
    },
    // Procedures without an order number drop out, since the optional call gives undefined for
    // them.
    getCirculationOrderSn: ({ prodLineId, orderSn = '', ...asked }) => {
      const orders = unique(search(procedures, { prodLineId }), 'orderSn').filter((each) => each.orderSn?.includes(orderSn));
      return page(
        orders.map((each) => ({ orderSn: each.orderSn })),
        asked,
      );
    },
    // Returning an empty array inside flatMap leaves out a procedure without a name. Since unique
    // works by procedureNo, one procedureAttributeId stands for all procedures with that number.
    getCirculationProcedureName: ({ prodLineId, procedureName, ...asked }) =>
      page(
        unique(search(procedures, { prodLineId, procedureName }), 'procedureNo').flatMap((each) =>
          each.procedureName
            ? { procedureName: each.procedureName, procedureNo: each.procedureNo, procedureAttributeId: each.procedureAttributeId }
            : [],
        ),
        asked,
      ),
    // The procedure must be chosen first, although it does not narrow the staff. Without a
    // groupId, the staff of one fixed group are offered.
    getCirculationStaffName: ({ groupId, procedureAttributeId }) => {
      if (!procedureAttributeId) refuse('请先选择工序');
      return staffOf(groupId ?? '5060101').map(({ staffId, staffName }) => ({ staffId, staffName }));
    },
    rejectApprovalCirculation: (body) => circulate(body),
  },
} satisfies Handlers;
