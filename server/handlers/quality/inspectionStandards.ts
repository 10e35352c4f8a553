import { standardOf } from '../../world/quality/inspectionStandards';
import type { Handlers } from '../handler';

export const inspectionStandards = {
  vodidiInspection: {
    inspectionItemSearch: ({ goodsId }) => standardOf(goodsId),
    inspectionItemWithDeviationChange: ({ goodsId }) => standardOf(goodsId),
    getDocumentsInspectionItem: ({ productId }) => standardOf(productId),
  },
} satisfies Handlers;
