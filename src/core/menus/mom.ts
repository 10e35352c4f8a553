/*
 * Describes the shop-floor pages, from reporting output to monitoring, as one table and derives
 * the menu from it. The order of the groups fixes their ids, while each page's access path is
 * derived from its route. `menuTables` reads the same table, and there the pages are keyed by
 * route, so a route used twice would keep only the later page. Two pages carry a `state`, which
 * passes through to their entries unchanged.
 */
import { type MenuTable, menuTree } from './menu';

/** Manufacturing execution. */
export const mom: MenuTable = {
  firstId: 1_600_000,
  name: 'MOM',
  groups: {
    生产报产: [
      ['整线报产', 'MomWholeLineReport', 'prod-line'],
      ['工序报产', 'MomProcedureReport', 'process'],
      ['工时报工', 'MomScanReportProcess', 'clock'],
      ['包装码报产', 'MomScanReportPackage', 'package'],
      ['字符码包装报产', 'MomScanReportCharacter', 'label'],
      ['扫码装配报产', 'MomScanReportAssembly', 'scan'],
      ['装配报工', 'MomScanReportAssemblyWork', 'tool-install'],
      ['特殊产品报产', 'MomScanReportSpecialProduct', 'star'],
      ['工序工时审批', 'MomWorkHourApproval', 'approval'],
      [
        '更换零组件记录',
        'MomWorkRecord',
        'parts',
        '',
        { state: { params: { menuName: '更换零组件记录', buttonName: '记事', reportName: '更换零组件记录' } } },
      ],
    ],
    产线作业: [
      ['产线开停机', 'MomProductionStartStop', 'start', '停启用'],
      ['交接班', 'MomProductionHandover', 'handover', '停启用'],
      ['产品换型', 'MomProductionChangeover', 'changeover', '停启用'],
      ['整线排序', 'MomProductionWholeLineSort', 'sort'],
      ['一对多产线排序', 'MomProductionOneToManyLineSort', 'split'],
      ['生产调度', 'MomProductionDispatch', 'schedule'],
      ['现场呼叫', 'MomProductionCall', 'hand'],
      ['呼叫处理', 'MomProductionCallHandle', 'call', '', { state: { tabIndex: 1 } }],
      ['产线故障', 'MomProductionFault', 'alarm'],
    ],
    物料与货架: [
      ['投料管理', 'MomProductionFeeding', 'feed', '停启用'],
      ['扫码上料', 'MomScanLoading', 'package-in'],
      ['扫码下料', 'MomScanUnloading', 'downlink'],
      ['产品货架', 'MomShelvesManage', 'shelf'],
      ['在制品货架', 'MomShelvesProdwork', 'pack-up'],
    ],
    质量检验: [
      ['首末件检验', 'MomQualityHeadTailInspection', 'certificate'],
      ['离散工序检验', 'MomQualityDiscreteProcess', 'inspection'],
      ['流程工序检验', 'MomQualityFlowProcess', 'process'],
      ['工序互检', 'MomQualityMutualProcess', 'partner'],
      ['巡检', 'MomQualityPatrolInspection', 'visit'],
      ['补充产品检验', 'MomQualitySupplementProduct', 'add'],
      ['交收检验', 'MomOperationDelivery', 'report-success'],
      ['验收试验', 'MomOperationAcceptanceTest', 'sample'],
      ['产品溯源', 'MomQualityProductTrace', 'trace'],
    ],
    不合格品: [
      ['不合格品收集', 'MomProductionUnqualifiedCollect', 'defect'],
      ['不合格品审理', 'MomQualityDefective', 'review'],
      ['产线次品返工', 'MomProductionLineRework', 'rework'],
      ['工序次品返工', 'MomProductionProcedureRework', 'return-repair'],
    ],
    工装刀具: [
      ['工装安装', 'MomToolingInstall', 'tool-install'],
      ['工装更换', 'MomToolingReplace', 'tooling'],
      ['刀具更换', 'MomCuttingToolReplace', 'cutter', '停启用'],
    ],
    设备管理: [
      ['点检', 'MomDeviceCheckManage', 'device-check'],
      ['预防式保养', 'MomDevicePreventiveMaintenance', 'maintain'],
      ['预防式更换', 'MomDevicePreventiveReplace', 'periodic'],
      ['设备故障与报修', 'MomDeviceRepairReport', 'repair'],
      ['设备检修', 'MomDeviceOverhaulManage', 'device'],
      ['设备调试', 'MomDeviceDebug', 'manage'],
      ['加工程序调试', 'MomProgramDebug', 'program'],
    ],
    生产监控: [
      ['生产线监控', 'MomOverviewProductionMonitor', 'monitor'],
      ['生产线OEE', 'MomOverviewProductLineOee', 'oee'],
      ['本日质量监控', 'MomOverviewQualityMonitor', 'quality'],
      ['定时任务监控', 'MomOverviewScheduledTask', 'mark'],
    ],
  },
};

/**
 * The eight groups get the ids 1_601_000 to 1_608_000 at level 1; their pages sit at level 2, with
 * the group's id as a string in `parent`. For example, `MomDeviceDebug` gets the path
 * /mom/device-debug and the parent '1607000'. Operations such as 停启用 are left out of the entries
 * and stay only in the table. The tree is built once, so importers share the same objects, and a
 * change to an entry shows everywhere.
 */
export const momMenu = menuTree(mom);
