import { feed, findFeeding, feedingRecord, feedingRow, feedings, move } from '../../world/mom/feeding';
import { findPack, takeFrom } from '../../world/mom/materialPacks';
import { search } from '../collection';
import { type Handlers, refuse } from '../handler';
import { page } from '../page';

/** Raw materials that teams add to production. */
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
      const { materialId, unitName } = findFeeding(fed.id);
      if (pack && pack.materialId !== materialId) refuse(`${pack.materialName}不在该投料计划中`);
      if (fed.unitName !== unitName) refuse(`投料单位${fed.unitName ?? ''}与投料计划的单位${unitName ?? ''}不一致`);
      if (pack && fed.quantity > pack.quantity) refuse('物料余量不足');
      feed(fed);
      if (code) takeFrom(code, fed.quantity);
    },
  },
} satisfies Handlers;
