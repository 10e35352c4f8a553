import { type MenuEntry, type MenuTable, menuTree } from './menu';

/** Customer relations. */
export const crm: MenuTable = {
  firstId: 1_900_000,
  name: 'QAV',
  groups: {
    线索管理: [
      ['线索客户', 'CrmCustomerClue', 'target', '停启用'],
      ['线索跟踪', 'CrmCustomerClueTracking', 'route', '', { id: 1139 }],
      ['线索信息', 'CrmCustomerClueInfo', 'document'],
      ['跟踪监控', 'CrmCustomerClueTrackMonitor', 'monitor'],
      ['线索激励', 'CrmCustomerClueIncentive', 'award'],
    ],
    客户管理: [
      ['客户列表', 'CrmCommonCustomerList', 'customer'],
      ['客户基本信息', 'CrmCustomerBasicInfo', 'card'],
      ['企业客户', 'CrmEnterpriseCustomer', 'supplier'],
      ['客户跟踪', 'CrmCustomerTracking', 'history', '', { id: 1111 }],
      ['客户生命周期', 'CrmCustomerLifeCycle', 'recycle'],
      ['问题客户管理', 'CrmCustomerProblem', 'alarm'],
      ['客户漏斗', 'CrmCustomerFunnel', 'funnel'],
      ['附近客户', 'CrmNearbyCustomerMap', 'crm-locate'],
      ['客户分布', 'CrmCustomerMap', 'map'],
      ['运营', 'CrmCommonCustomerOperation', 'workbench'],
      ['资料', 'CrmCommonDocumentList', 'folder'],
    ],
    拜访管理: [
      ['客户拜访', 'CrmBusinessTripTaskApplyVisit', 'visit'],
      ['拜访记录', 'CrmVisitRecord', 'log'],
      ['拜访效率', 'CrmVisitEfficiency', 'oee'],
      ['出差统计', 'CrmTripStatistics', 'trip'],
    ],
    项目合同: [
      ['客户项目', 'CrmProjectList', 'project'],
      ['合同审批', 'CrmContractApproval', 'approval'],
      ['合同执行', 'CrmContractExecution', 'contract'],
    ],
    营销任务: [
      ['营销活动', 'CrmMarketingTaskActivity', 'flash'],
      ['市场开发', 'CrmMarketingTaskDevelopment', 'target'],
      ['市场调查', 'CrmMarketTaskSurvey', 'inspection'],
      ['市场活动', 'CrmMarketTaskActivity', 'advert'],
      ['客户活动', 'CrmMarketTaskCustomerActivity', 'group-buy'],
      ['市场督导', 'CrmMarketTaskSupervision', 'eye'],
    ],
    市场管理: [
      ['商机管理', 'CrmMarketOpportunity', 'demand'],
      ['地域市场', 'CrmMarketGeographic', 'map'],
      ['广告宣传费用', 'CrmMarketAdvertisingPublicity', 'money'],
      ['预算执行分析', 'CrmMarketBudgetExecution', 'calculator'],
      ['客户参加促销分析', 'CrmMarketPromotionParticipation', 'discount'],
      ['促销政策分析', 'CrmMarketPolicyAnalysis', 'equity'],
      ['市场调查图表', 'CrmMarketSurveyChart', 'columnar'],
    ],
    会员忠诚度: [
      ['会员管理', 'CrmLoyaltyMemberLevel', 'ranking'],
      ['会员福利', 'CrmLoyaltyMemberWelfare', 'my-welfare'],
      ['客户生日', 'CrmLoyaltyCustomerBirthday', 'calendar'],
      ['积分管理', 'CrmLoyaltyPoint', 'commission'],
      ['兑换记录', 'CrmLoyaltyPointExchange', 'voucher'],
      ['会员活动', 'CrmLoyaltyTaskMemberActivity', 'group'],
      ['满意度调查', 'CrmLoyaltyTaskSatisfaction', 'face'],
      ['其它服务', 'CrmLoyaltyTaskService', 'service'],
      ['忠诚度数据分析', 'CrmLoyaltyDataAnalysis', 'statistics'],
      ['忠诚度图表分析', 'CrmLoyaltyChartAnalysis', 'columnar'],
    ],
    销售统计: [
      ['统计分析图', 'CrmStatisticalChart', 'columnar'],
      ['客户销售计划', 'CrmCustomerSaleList', 'plan'],
      ['新客户统计', 'CrmStatisticsNewCustomer', 'add-friend'],
      ['一级销售统计', 'CrmStatisticsSaleFirst', 'statistics'],
      ['二级销售统计', 'CrmStatisticsSaleSecond', 'statistics'],
      ['品牌品类统计', 'CrmStatisticsBrandClass', 'price'],
      ['地区分布', 'CrmAreaDistribution', 'map'],
      ['费用统计', 'CrmExpenseStatistics', 'bill'],
      ['成交额走势', 'CrmTurnoverTrend', 'invest'],
      ['退货走势', 'CrmReturnTrend', 'return-goods'],
    ],
    购买行为分析: [
      ['采购频率分析', 'CrmAnalysisBehaviorFrequency', 'periodic'],
      ['销售渠道及品类分析', 'CrmAnalysisBehaviorChannel', 'split'],
      ['购买偏好', 'CrmAnalysisBehaviorPreference', 'donation'],
      ['客户购买分析', 'CrmAnalysisBehaviorCustomer', 'cart'],
      ['客户品牌分析', 'CrmAnalysisBehaviorBrand', 'certificate'],
      ['客户销售排名', 'CrmAnalysisBehaviorSaleRank', 'ranking'],
    ],
    客户价值分析: [
      ['客户价值画像', 'CrmAnalysisBehaviorPortrait', 'people'],
      ['客户员工角色画像', 'CrmAnalysisBehaviorStaffPortrait', 'userinfo'],
      ['客户信用分值', 'CrmAnalysisBehaviorCredit', 'safety'],
      ['品牌感知度', 'CrmAnalysisBehaviorBrandValue', 'star'],
      ['综合价值分析', 'CrmAnalysisBehaviorComposite', 'equity'],
      ['利润价值分析', 'CrmAnalysisBehaviorProfitValue', 'money'],
      ['RFM加权价值分析', 'CrmAnalysisRfmValue', 'oee'],
      ['客户跟踪与保持', 'CrmAnalysisTrackingRetention', 'route'],
      ['客户费用与支出', 'CrmAnalysisCustomerCost', 'finance-payable'],
    ],
    售后统计: [
      ['返修统计', 'CrmRepairStatistics', 'repair'],
      ['返修图表', 'CrmRepairStatisticsChart', 'columnar'],
      ['退换货图表', 'CrmReturnStatisticsChart', 'columnar'],
      ['服务图表', 'CrmServiceStatisticsChart', 'columnar'],
      ['投诉统计', 'CrmComplaintStatistics', 'complaint'],
      ['投诉图表', 'CrmComplaintStatisticsChart', 'columnar'],
      ['客户吐槽', 'CrmSatisfactionExpectationStatistics', 'msg'],
    ],
  },
};

/** Cards on the home screen of customer relations. Everybody who works in that system may open them. */
export const crmCards: MenuEntry[] = [
  { name: '线索跟踪', icon: 'daily-leave', path: 'CrmCustomerClueTracking', color: '#00bdab' },
  { name: '客户跟踪', icon: 'crm-work', path: 'CrmCustomerTracking', color: '#3298ff' },
  { name: '客户拜访', icon: 'daily-overtime', path: 'CrmBusinessTripTaskApplyVisit', color: '#f96202' },
  { name: '运营', icon: 'checkin', path: 'CrmCommonCustomerOperation', color: '#8a63e8' },
  { name: '资料', icon: 'information', path: 'CrmCommonDocumentList', color: '#e0a100' },
];

export const crmMenu: MenuEntry[] = [
  {
    name: '个人事务',
    children: [
      { name: '请假', icon: 'leave', path: 'VodidiUserLeave', mPath: '' },
      { name: '打卡', icon: 'clockIn', path: 'VodidiDailyClockIn', mPath: '' },
    ],
  },
  ...menuTree(crm),
];
