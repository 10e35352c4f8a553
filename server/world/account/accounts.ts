import { md5Encode } from '@/core/unit/ciphers';
import { ownCompany } from '../companies';
import { staff } from '../staff';

export interface Account {
  userName: string;
  mobile: string;
  companyId: string;
  /** The main account of a company only manages it, and isn't used for work. */
  isMain: boolean;
  sysId: number[];
  /** The routes of the granted pages. If undefined, all pages are granted. */
  routes?: readonly string[];
  /** The names of the allowed operations. If undefined, all are allowed. */
  points?: readonly string[];
  /** The digest of the password, as the client sends it. */
  password: string;
  /** The reason for showing the account in the list for visitors. */
  purpose?: string;
}

const demoPassword = 'Lumora2026';
/** The stand-in sends no SMS, so the code is always the same. */
export const smsCode = '123456';

const create = (userName: string, mobile: string, given: Partial<Account> = {}): Account => ({
  userName,
  mobile,
  companyId: ownCompany,
  isMain: false,
  sysId: [1],
  password: md5Encode(demoPassword),
  ...given,
});

const mobileOf = (userName: string): string => staff.find((member) => member.userName === userName)!.phone;

const demoAccounts = [
  create('wangfang', mobileOf('wangfang'), { sysId: [1, 16, 17, 18, 20], purpose: '普通用户，拥有全部权限，并参与各系统的所有审批' }),
  create('chenyu', mobileOf('chenyu'), {
    routes: ['VodidiDailyClockIn', 'VodidiUserLeave', 'VodidiDailyApplyList', 'VodidiSaleOrder', 'VodidiDailyLogDaily'],
    purpose: '普通用户，只有少量权限',
  }),
  create('chenjing', mobileOf('chenjing'), { sysId: [1, 2, 7, 16, 17, 18, 20], purpose: '两家公司的用户，可使用全部系统' }),
  create('shenguoping', mobileOf('shenguoping'), { sysId: [1, 16, 17, 18, 20], purpose: '总经理，审批集团采购和大额广告费用' }),
  create('hanlei', mobileOf('hanlei'), {
    sysId: [20],
    routes: ['LesLineDeliveryWork', 'LesProcessDeliveryWork', 'LesSortWork', 'LesLineReplenish', 'LesToolingWork', 'LesDrawingWork'],
    purpose: '叉车司机，只使用物流执行系统中的配送作业',
  }),
  create('yuanliqun', mobileOf('yuanliqun'), {
    sysId: [1, 16],
    routes: [
      'MomWholeLineReport',
      'MomProcedureReport',
      'MomScanReportProcess',
      'MomProductionHandover',
      'MomProductionChangeover',
      'MomProductionCall',
      'MomDeviceCheckManage',
      'MomOverviewProductionMonitor',
    ],
    points: ['查询'],
    purpose: '班组长，在制造执行系统中只有少量权限',
  }),
  create('chenjing_hz', mobileOf('chenjing'), { companyId: '1002', sysId: [1, 17] }),
  create('guxiaoman', '13900136601', { companyId: '1003', purpose: '商贸版公司的用户' }),
  create('zhuhe_admin', '13900136602', { isMain: true, purpose: '主账户，不允许登录' }),
  create('zhuhe_trade', '13900136603', { isMain: true, sysId: [2], purpose: '交易系统的主账户' }),
  create('qinghe_trade', '13900136605', { companyId: '2001', sysId: [2], purpose: '供应商青禾建材的交易账号，没有自己的供应商' }),
  create('chunhui_trade', '13900136606', { companyId: '2101', sysId: [2], purpose: '客户春晖装饰的交易账号' }),
  create('chunhui_buyer', '13900136607', {
    companyId: '2101',
    sysId: [4],
    routes: ['Zezeva2PurchaseDomestic', 'Zezeva2PurchaseCargoFlow', 'Zezeva2PurchaseMaterialSupplier'],
    purpose: '春晖装饰的系统交易户，只有采购的少量权限',
  }),
  create('xinan_admin', '13900136604', { companyId: '1004', isMain: true, purpose: '注册资料正在审核的公司' }),
];

const isDemo = (userName: string): boolean => demoAccounts.some((account) => account.userName === userName);

/** The demo accounts, and one for each other member of the staff, with the same password. */
export const accounts: Account[] = [
  ...demoAccounts,
  ...staff.filter(({ userName }) => !isDemo(userName)).map(({ userName, phone }) => create(userName, phone)),
];

export const findAccount = (userName: unknown): Account | undefined => accounts.find((account) => account.userName === userName);
export const accountsOf = (mobile: unknown): Account[] => accounts.filter((account) => account.mobile === mobile);

/** The accounts, the password and the code, as a text for visitors. */
export function describeAccounts(): string {
  const rows = demoAccounts.filter(({ purpose }) => purpose).map(({ userName, purpose }) => `  ${userName.padEnd(14)}${purpose}`);
  return [`演示账号（密码 ${demoPassword}，短信验证码 ${smsCode}）：`, ...rows].join('\n');
}
