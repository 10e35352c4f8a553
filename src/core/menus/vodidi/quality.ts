import type { MenuTable } from '../menu';

/** Inspection of goods and what follows from it. */
export const quality: MenuTable = {
  firstId: 1_200_000,
  name: '质量',
  groups: {
    来料与成品检验: [
      ['扫码检验', 'VodidiQualityScanInspection', 'scan'],
      ['采购入库检验', 'VodidiQualityPurchaseInspection', 'inspection'],
      ['制品入库检验', 'VodidiQualityProductInspection', 'quality'],
      ['退货检验', 'VodidiQualityReturnInspection', 'return-goods'],
      ['拆解品检验', 'VodidiQualityDismantledInspection', 'dismantle'],
      ['不合格品评审', 'VodidiQualityNonconformingReview', 'review'],
    ],
    取样与标准: [
      ['取样管理', 'VodidiQualityFirstInspection', 'sample'],
      ['过程抽检', 'VodidiQualitySamplingInspection', 'process'],
      ['送检', 'VodidiQualityTestSample', 'microscope', '停启用'],
      ['库存检验', 'VodidiQualityTeststock', 'warehouse'],
      ['检验单', 'VodidiQualityInspectionDocuments', 'inspection-report'],
      ['执行标准', 'VodidiQualityExecutionStandard', 'certificate'],
    ],
  },
};
