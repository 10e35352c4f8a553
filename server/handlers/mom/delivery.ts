/*
 * Runs delivery inspections and acceptance tests. A delivery goes from WAIT_INSPECT through
 * WAIT_REVIEW to ALREADY_REVIEW, and waiting checks the expected state before each step. An
 * inspector can keep a draft in saved, which is apart from the delivery's own lists until the
 * sheet is submitted through fill. A delivery that fails its review is handed on to putToReview.
 * Acceptance tests have a single step and go straight to ALREADY_REVIEW.
 */
import type { DeliveryItem, DeliverySheet, DeliveryState } from '@/api/records/mom/deliveries';
import { acceptances, deliveries, type StoredAcceptance, type StoredDelivery } from '../../world/mom/delivery';
import { putToReview } from '../../world/mom/review';
import { search } from '../collection';
import { entryOf, type Handlers, refuse } from '../handler';
import { page } from '../page';

/**
 * Finds a delivery that is still in the given state. The two refusals differ so that the user
 * learns whether the sheet is unknown or has already been dealt with.
 */
function waiting(id: unknown, state: DeliveryState): StoredDelivery {
  const found = deliveries.find((each) => each.id === String(id)) ?? refuse('该交收检验单不存在');
  if (found.completeInspectionState !== state) refuse('该交收检验单已被处理，请刷新列表');
  return found;
}

/** Saves the values of a sheet if all items are filled in. */
function fill(delivery: StoredDelivery, sheet: DeliverySheet, value: 'inspectionValue' | 'reviewValue'): void {
  // The sheet needs as many items as the stored delivery, each with the value of the current step.
  // With 5 stored items, a sheet of 4 is refused, and so is one with an empty value. A refused
  // sheet leaves the delivery unchanged, because the check comes before the assignment.
  const items: DeliveryItem[] = sheet.deliveryInspectionItemDtoList ?? [];
  if (items.length !== delivery.deliveryInspectionItemDtoList?.length || items.some((item) => !item[value])) refuse('检验项目未填写完整');
  const { deliveryInspectionItemDtoList, inspectionCoverFieldDtoList, qualityCompleteDeliveryInspectionToolingDtoList } = sheet;
  // Just these three lists are taken over, so other values in the sheet, such as a state, cannot
  // overwrite the delivery here.
  Object.assign(delivery, { deliveryInspectionItemDtoList, inspectionCoverFieldDtoList, qualityCompleteDeliveryInspectionToolingDtoList });
}

/** A delivery as lists show it, without the content of its sheet. */
const shown = ({
  procedure: _procedure,
  saved: _saved,
  deliveryInspectionItemDtoList: _items,
  inspectionCoverFieldDtoList: _covers,
  qualityCompleteDeliveryInspectionToolingDtoList: _toolings,
  ...row
}: StoredDelivery) => row;

/**
 * Lists leave out the procedures and report fields of a test; the detail method returns the whole
 * record.
 */
const shownTest = ({ procedures: _procedures, reportFields: _fields, ...row }: StoredAcceptance) => row;

export const momDeliveries = {
  momProduction: {
    // The search runs on the stored deliveries, before shown removes the content of the sheets.
    completeDeliveryInspectionPage: (asked) => page(search(deliveries, asked).map(shown), asked),
    getCompleteDeliveryInspectionItem: ({ id }) => {
      // The detail keeps the item lists that shown removes. The draft is left out since
      // selectCompleteDeliveryInspection returns it.
      const {
        procedure: _procedure,
        saved: _saved,
        ...delivery
      } = deliveries.find((each) => each.id === id) ?? refuse('该交收检验单不存在');
      return delivery;
    },
    // The saved sheet of a delivery. Without one, the client gets the last sheet that somebody has saved.
    selectCompleteDeliveryInspection: ({ id }) =>
      deliveries.find((each) => each.id === id)?.saved ?? deliveries.find(({ saved }) => saved)?.saved,
    saveCompleteDeliveryInspection: (sheet) => {
      const { id, deliveryInspectionItemDtoList, inspectionCoverFieldDtoList, qualityCompleteDeliveryInspectionToolingDtoList } = sheet;
      // A draft may be incomplete, so fill is not used. It can be stored until the inspection is
      // submitted, and each save replaces the previous draft.
      waiting(id, 'WAIT_INSPECT').saved = {
        id,
        deliveryInspectionItemDtoList,
        inspectionCoverFieldDtoList,
        qualityCompleteDeliveryInspectionToolingDtoList,
      };
    },
    inspectSubmit: (sheet) => {
      const delivery = waiting(sheet.id, 'WAIT_INSPECT');
      // This has to come before the state changes: if fill refuses, the delivery stays in
      // WAIT_INSPECT and can be submitted again.
      fill(delivery, sheet, 'inspectionValue');
      // Clearing the draft also stops it from being offered as the last saved sheet for other
      // deliveries.
      Object.assign(delivery, { checkResult: sheet.checkResult, completeInspectionState: 'WAIT_REVIEW', saved: undefined });
    },
    reviewSubmit: (sheet, userName) => {
      const delivery = waiting(sheet.id, 'WAIT_REVIEW');
      // The lists of the review replace those of the inspection, so the sheet has to bring the
      // inspected values along if they are to be kept.
      fill(delivery, sheet, 'reviewValue');
      const { reviewResult, unqualifiedExplain, unqualifiedPicture } = sheet;
      Object.assign(delivery, { reviewResult, unqualifiedExplain, unqualifiedPicture, completeInspectionState: 'ALREADY_REVIEW' });
      // Any other result ends here, with the delivery in ALREADY_REVIEW.
      if (reviewResult !== 'UN_QUALIFIED') return;
      // The items are read from the delivery after fill, so they hold the reviewer's values, which
      // take the names inspectResult and inspectFlag. Pictures come as one text joined by '#':
      // 'a#b#' gives 'a' and 'b', and an empty text gives no pictures.
      putToReview({
        inspectionTypeEnum: 'DELIVERY_INSPECTION',
        procedure: delivery.procedure,
        userName,
        approvalInstructions: unqualifiedExplain,
        sortNoList: delivery.sortNo ? [delivery.sortNo] : [],
        pictures: unqualifiedPicture.split('#').filter(Boolean),
        items: (delivery.deliveryInspectionItemDtoList ?? []).map((item) => ({
          ...item,
          inspectResult: item.reviewValue,
          inspectFlag: item.reviewResult,
        })),
      });
    },

    acceptanceTestPage: (asked) => page(search(acceptances, asked).map(shownTest), asked),
    getAcceptanceTestItem: ({ id }) => acceptances.find((each) => each.id === id) ?? refuse('该验收试验单不存在'),
    acceptanceTestSubmit: (sent) => {
      // Procedures in the request are dropped, since the stored ones are the basis of the result
      // below.
      const { id, checkResult, procedures: _procedures, ...report } = entryOf(sent);
      const test = acceptances.find((each) => each.id === id) ?? refuse('该验收试验单不存在');
      // A second submission is refused, because the first one has already moved the test on.
      if (test.acceptanceTestState !== 'WAIT_INSPECT') refuse('该验收试验单已被处理，请刷新列表');
      // There is no separate reviewer, so the tester's own selfResult becomes the review result
      // and the inspected value becomes the result.
      const judged = (item: DeliveryItem): DeliveryItem => ({ ...item, reviewResult: item.selfResult, result: item.inspectionValue });
      // The last object wins over the report, so a state in the request cannot replace
      // ALREADY_REVIEW.
      Object.assign(test, report, {
        resultType: checkResult,
        acceptanceTestState: 'ALREADY_REVIEW',
        procedures: test.procedures?.map((each) => ({ ...each, detailsResultList: each.detailsResultList?.map(judged) })),
      });
    },
  },
} satisfies Handlers;
