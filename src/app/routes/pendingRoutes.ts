import { detailPath } from '@/core/menus/menu';
import { menuPages } from '@/core/menus/menuTables';
import type { Routes } from '@/core/route';
import { pending } from './route';

/** Pages that no menu holds: other pages open them. */
const furtherTitles: Record<string, string> = {
  // Signing in
  Forget: '找回密码',
  RegIndustry: '选择行业',
  RegAccount: '企业注册',
  RegReview: '注册审核',
  RegLocation: '企业信息',
  RegCompany: '工商税务信息',
  MapVerifyAddress: '地图核对地址',
  ChangeSystem: '切换系统',

  // The user's home
  VodidiMenuList: '我的业务',
  VodidiMessageNotice: '通知消息',
  VodidiUserLog: '查看日志',
  VodidiCommonWorkTasks: '工作任务',
  VodidiUserMaterial: '个人资料',
  VodidiUserDocumentList: '我的文档',
  VodidiUserStaffList: '我的员工',
  VodidiUserWages: '我的工资',
  VodidiUserWelfare: '我的福利',
  VodidiUserAgreement: '用户协议',
  VodidiUserPolicy: '隐私政策',
  VodidiUserAboutUs: '关于我们',
  VodidiUserSettings: '设置',
  VodidiUserCancelAccount: '注销账号',

  // Ordering, purchasing, sales
  VodidiMallIndex: '商城',
  VodidiCheckInIndex: '签到',
  VodidiMallSupplierList: '供应商列表',
  VodidiMallProductSearchList: '搜索商品',
  VodidiMallProductDetail: '商品详情',
  VodidiMallShopCart: '购物车',
  VodidiPurchaseLimitedGoodsList: '秒杀与团购',
  VodidiPurchaseLimitedGoodsDetail: '商品详情',
  VodidiPurchaseDomesticCart: '购物车',
  VodidiNearbyCustomerMap: '附近客户地图',
  VodidiSaleScanTraceability: '扫码溯源',
  VodidiProdSortingPack: '分拣包装',

  // Daily work
  VodidiDailyClockInMap: '打卡地图',
  VodidiDailyClockInList: '打卡记录',
  VodidiDailyPlanLeader: '领导交办',
  VodidiDailyPlanMonth: '月度计划',
  VodidiDailyPlanProject: '项目计划',
  VodidiDailyOaCalendarEdit: '日历编辑',
  VodidiDailyStudyPreview: '学习预览',
  VodidiDailyStudyExam: '考试',
  VodidiDailyStudyExamScore: '考试成绩',

  // Manufacturing, trading accounts, logistics, group
  MomMenuList: '本日任务管理',
  MomOverviewOrderSeven: '7日内未交付',
  MomOverviewOrderFifteen: '15日内未交付',
  MomOverviewOrderDay: '本日订单量',
  MomOverviewOrderMonth: '本月订单量',
  Zezeva2UserWelfare: '我的福利',
  Zezeva4MainTab: 'ZEZEVA系统交易户',
  LesMainTab: '物流执行',
  GroupHome: '集团管理',

  // Customer relations
  CrmMenuList: '常用功能管理',
  CrmMessage: '消息',
  CrmMessageDetail: '消息详情',
  CrmCommonCustomerTab: '客户资料',
  CrmCustomerSeedDefine: '客户定义',
  CrmCustomerLifeCycleView: '客户生命周期',
  CrmCustomerEarlyExpectation: '客户期望',
  CrmCustomerEarlyChance: '成功机会',
  CrmCustomerStableChance: '成功机会',
  CrmCustomerStrategyChance: '成功机会',
  CrmCustomerStableInteraction: '高层交往',
  CrmCustomerMapList: '客户分布列表',
  CrmCommonCustomerOperationView: '客户订单',
  CrmBusinessTripTaskApplyVisitTypeList: '已完成拜访',
  CrmMarketingTaskActivitySub: '营销活动任务',
  CrmMarketingTaskDevelopmentSub: '市场开发任务',
  CrmMarketTaskActivitySub: '市场活动任务',
  CrmMarketTaskCustomerActivitySub: '客户活动任务',
  CrmLoyaltyTaskMemberActivitySub: '会员活动任务',
  CrmStatisticalAnalysisDetail: '统计分析详情',
  CrmChartAnalysisDetail: '图表分析详情',

  // Messaging
  YavelChatDetail: '聊天',
  YavelChatListSearch: '搜索会话',
  YavelNoticeList: '通知消息',
  YavelBusAdvisoryList: '业务会话',
  YavelBusAdvisorySelect: '选择客户',
  YavelAiChat: 'AI对话',
  YavelRedEnvelopeDetail: '红包详情',
  YavelRedEnvelopeSend: '发红包',
  YavelCollection: '我的收藏',
  YavelContactSelect: '发起群聊',
  YavelContactAdd: '添加朋友',
  YavelContactNewList: '新的朋友',
  YavelContactUserInfo: '个人信息',
  YavelGroupSetting: '群聊设置',
  YavelVideoNumber: '视频号',
  YavelMicroClass: '微课堂',
  YavelScanCode: '扫一扫',
  YavelScanResult: '扫描结果',
  YavelEmailList: '邮箱',
  YavelEmailEdit: '批量管理',
  YavelEmailDetail: '邮件详情',
  YavelEmailAdd: '写邮件',
  YavelUserQrcode: '二维码名片',
  YavelUserGeneral: '通用',
  YavelUserChatClear: '清空聊天记录',
  YavelFeedback: '投诉与反馈',
  YavelLogin: '登录',
  YavelRegister: '注册',
  YavelProvinceList: '选择地区',
  YavelCityList: '选择地区',
  YavelAreaList: '选择地区',
};

/** A notification may lead to the details of any page, so each has them. */
const menuTitles = [...menuPages.values()].flatMap(([name, path]) => [
  [path, name],
  [detailPath(path), name + '详情'],
]);

/** A titled page for every route, shown until its screen is registered. */
export const pendingRoutes: Routes = Object.fromEntries(
  [...menuTitles, ...Object.entries(furtherTitles)].map(([route, title]) => [route!, pending(title!)]),
);
