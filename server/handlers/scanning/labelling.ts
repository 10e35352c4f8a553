import {
  labellingLines,
  labellingPlans,
  labellingRecords,
  nonStandardRecords,
  stockInLabelled,
  stockInPieces,
} from '../../world/scanning/labelling';
import type { Handlers } from '../handler';
import { page } from '../page';

/** Goods that are labelled when they arrive. */
export const labelling = {
  vodidiBarcode: {
    getUncertainSizeOrdersWarehousingPlanSn: ({ customerId, ...body }) =>
      page(
        labellingPlans()
          .filter((plan) => String(plan['customerId']) === String(customerId))
          .map((plan) => ({ warehousingPlanSn: plan['warehousingPlanSn'] as string })),
        body,
      ),
    getUncertainSizeOrdersItems: ({ planNumber, ...body }) =>
      page(
        labellingPlans()
          .filter((plan) => plan['warehousingPlanSn'] === planNumber)
          .flatMap(labellingLines),
        body,
      ),
    labelingWarehousing: stockInLabelled,
    assignedPageList: (body) => page(labellingRecords, body),
    printlabelingWarehousingCode: () => undefined,
    nonStandardPutInStorage: stockInPieces,
    getAlreadyWorkRecord: (body) => page(nonStandardRecords, body),
    printNonStandardBarcode: () => undefined,
  },
} satisfies Handlers;
