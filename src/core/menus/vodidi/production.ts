import type { MenuTable } from '../menu';

/** Planning and carrying out production, rework and installation. */
export const production: MenuTable = {
  firstId: 1_000_000,
  name: '生产',
  groups: {
    生产任务: [
      ['排单派工', 'VodidiProdTaskDispatching', 'schedule'],
      ['产品生产任务', 'VodidiProdTaskProduct', 'factory'],
      ['产线作业', 'VodidiProdLineJob', 'prod-line'],
      ['分拣任务', 'VodidiProdSortingTask', 'sort'],
      ['分拣包装记录', 'VodidiProdSortingPackRecord', 'package'],
    ],
    预测与排单: [
      ['销售预测订单', 'VodidiMrpForecastOrder', 'forecast'],
      ['库存排单', 'VodidiMrpStockPlanOrder', 'schedule'],
      ['排单归类群组属性', 'VodidiMrpAttributeGroup', 'group'],
      ['标准产量排单属性', 'VodidiMrpAttributeNatural', 'measure'],
      ['设备加工能力核定', 'VodidiMrpAttributeCapacity', 'oee'],
    ],
    返工与拆解: [
      ['次品/返修', 'VodidiProdDefectiveRepair', 'defect'],
      ['次品返工', 'VodidiProdReworkDefective', 'rework'],
      ['返修派工', 'VodidiProdReworkRepair', 'return-repair'],
      ['拆解任务', 'VodidiProdTaskDismantling', 'dismantle'],
    ],
    产品改制: [
      ['可改制产品设置', 'VodidiProdReformProduct', 'menu-settings'],
      ['产品改制计划', 'VodidiProdReformPlan', 'plan', '停启用'],
      ['边角料改制', 'VodidiProdReformOffcut', 'cut', '停启用'],
    ],
    产线与班组: [
      ['生产线', 'VodidiProdProductionLine', 'prod-line', '停启用'],
      ['班组点名', 'VodidiProdTeamRollCall', 'report-success'],
      ['班组辅料领用', 'VodidiProdTeamReceive', 'package-out', '停启用'],
    ],
    安装管理: [
      ['安装项目管理', 'VodidiProdInstallProject', 'project', '停启用'],
      ['安装班组', 'VodidiProdInstallTeam', 'team', '停启用'],
      ['安装材料清单', 'VodidiProdInstallBom', 'bom', '停启用'],
      ['安装领料单', 'VodidiProdInstallReceive', 'parts', '停启用'],
      ['安装任务进度', 'VodidiProdInstallTask', 'task', '开始 报告进度'],
    ],
  },
};
