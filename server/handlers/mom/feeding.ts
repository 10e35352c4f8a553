import { feed, findFeeding, feedingRecord, feedingRow, feedings, move } from '../../world/mom/feeding';
import { findPack, takeFrom } from '../../world/mom/materialPacks';
import { search } from '../collection';
import { type Handlers, refuse } from '../handler';
import { page } from '../page';

/** Raw materials that teams feed into production. */
export const momFeedingPlans = {
  momProduction: {
    getFeedingManagementPage: ({ feedingState, departmentId = '', prodLineId, ...asked }) =>
      page(
        search(feedings, { prodLineId, state: feedingState === 'TO_BE_FED' ? [feedingState, 'HAS_FED'] : feedingState })
          .filter((feeding) => feeding.departmentId.startsWith(departmentId))
          .map(feedingRow),
        asked,
      ),
    startFeedingManagement: ({ id }) => move(id, 'TO_BEGIN', 'TO_BE_FED'),
    closeFeedingManagement: ({ id }) => move(id, 'HAS_FED', 'CLOSED'),
    getFeedingManagementOrderPage: ({ feedingManagementItemId }) => feedingRecord(feedingManagementItemId),
    getFeedingManagementRecordPage: ({ feedingManagementItemId }) => feedingRecord(feedingManagementItemId),
    getMaterialByBarcodeCode: ({ barcodeNum }) => findPack(barcodeNum) ?? refuse('条码不存在'),
    feedingByManual: (fed) => {
      const code = 'barcodeNum' in fed ? fed.barcodeNum : undefined;
      const pack = code ? (findPack(code) ?? refuse('条码不存在')) : undefined;
      if (pack && pack.materialId !== findFeeding(fed.id).materialId) refuse(`${pack.materialName}不在该投料计划中`);
      if (pack && fed.quantity > pack.quantity) refuse('物料余量不足');
      feed(fed);
      if (code) takeFrom(code, fed.quantity);
    },
  },
} satisfies Handlers;
