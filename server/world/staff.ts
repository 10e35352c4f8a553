import type { DepartmentNode, Shift } from '@/api/records/people/departments';
import type { ScheduledDepartment, ShiftTime } from '@/api/records/people/schedules';
import { getCascaderValue, getFlatData } from '@/core/trees';
import { findCompany, ownCompany } from './companies';

export interface Department {
  departmentId: string;
  departmentName: string;
  departmentProperty: string;
}

/** A member of the staff, with all field names that screens use. */
export interface StaffMember extends Department {
  /** The id of the team, or of the department for people without a team. */
  teamId: string;
  staffId: string;
  staffNo: string;
  staffName: string;
  positionId: string;
  positionName: string;
  phone: string;
  /** The stored path of the picture. */
  picture: string;
  /** The login name, under two field names. */
  userAccountName: string;
  userName: string;
  userAccountId: string;
  companyId: string;
  cname: string;
}

/** The people of each position, with their login names. */
type People = Record<string, string>;

/** A shift with a name. */
export type NamedShift = ShiftTime & Shift;

/** A department or a team, with its people and the teams below it. Without `shifts`, it has the usual ones. */
interface Entry {
  people?: People;
  teams?: Record<string, Entry>;
  shifts?: NamedShift[];
}

const usualShifts: NamedShift[] = [
  { shiftTimeId: '8101', currentShift: '早班', startTime: '08:00', endTime: '16:00' },
  { shiftTimeId: '8102', currentShift: '中班', startTime: '16:00', endTime: '23:30' },
];

const nightShift: NamedShift = { shiftTimeId: '8103', currentShift: '夜班', startTime: '23:30', endTime: '07:30' };

/** The company's departments, teams and people. */
const roster: [name: string, property: string, people: People, teams?: Entry['teams']][] = [
  ['总经办', 'manage', { 总经理: '沈国平 shenguoping', 副总经理: '陈静 chenjing', 总经理助理: '陆雨桐 luyutong' }],
  [
    '销售部',
    'sale',
    { 销售经理: '王芳 wangfang' },
    {
      零售组: {
        people: { 区域销售: '赵明轩 zhaomingxuan, 孙佳怡 sunjiayi' },
        teams: { 上海片区: { people: { 区域销售: '周思远 zhousiyuan, 吴嘉伟 wujiawei' } } },
      },
      工程组: { people: { 区域销售: '徐梦琪 xumengqi, 朱浩然 zhuhaoran', 销售内勤: '何丽娜 helina, 高婷婷 gaotingting' } },
      // A team without people
      外贸组: {},
    },
  ],
  ['采购部', 'purchase', { 采购经理: '林建军 linjianjun', 采购员: '郭晓东 guoxiaodong, 罗文静 luowenjing, 梁志强 liangzhiqiang' }],
  [
    '仓储部',
    'storage',
    {
      仓库主管: '周建国 zhoujianguo',
      仓管员: '吴晓梅 wuxiaomei, 郑海 zhenghai, 冯立 fengli, 宋玉兰 songyulan, 唐国强 tangguoqiang',
      叉车司机: '许大勇 xudayong, 韩磊 hanlei',
      装卸工: '邓小军 dengxiaojun, 曹刚 caogang, 彭立新 penglixin, 曾庆丰 zengqingfeng',
    },
  ],
  ['物流部', 'logistics', { 物流主管: '萧远航 xiaoyuanhang', 司机: '马强 maqiang, 丁伟 dingwei, 罗勇 luoyong, 田守信 tianshouxin' }],
  [
    '生产部',
    'product',
    { 生产经理: '董卫东 dongweidong' },
    {
      一车间: {
        people: { 班组长: '袁立群 yuanliqun, 潘海燕 panhaiyan' },
        teams: {
          甲班: { people: { 操作工: '于洪波 yuhongbo, 蒋春生 jiangchunsheng' } },
          乙班: { people: { 操作工: '蔡美玲 caimeiling, 余志刚 yuzhigang' }, shifts: [...usualShifts, nightShift] },
        },
      },
      // One team has no shifts yet.
      二车间: { teams: { 丙班: { people: { 操作工: '杜秋菊 duqiuju, 叶长青 yechangqing' }, shifts: [] } } },
      返修组: { people: { 操作工: '程小龙 chengxiaolong' } },
    },
  ],
  ['质检部', 'inspect', { 质检主管: '苏敏 sumin', 质检员: '魏子涵 weizihan, 吕思思 lvsisi, 丁一鸣 dingyiming' }],
  ['工程部', 'engineering', { 工程经理: '任志远 renzhiyuan', 安装工: '姚金龙 yaojinlong, 卢广明 luguangming, 姜铁柱 jiangtiezhu' }],
  ['设备部', 'equipment', { 设备主管: '崔永胜 cuiyongsheng', 维修工: '钟建华 zhongjianhua, 谭启明 tanqiming' }],
  ['技术部', 'technology', { 技术经理: '陆文博 luwenbo', 工艺工程师: '汪洋 wangyang, 范晓雯 fanxiaowen' }],
  ['财务部', 'finance', { 财务经理: '金慧敏 jinhuimin', 会计: '石雅琴 shiyaqin, 贾文涛 jiawentao', 出纳: '夏雪 xiaxue' }],
  ['人事行政部', 'personnel', { 人事经理: '付晓红 fuxiaohong', 行政专员: '陈雨 chenyu, 白洁 baijie' }],
  ['客服部', 'service', { 客服主管: '邹雅芝 zouyazhi', 客服专员: '熊子怡 xiongziyi, 孟祥瑞 mengxiangrui' }],
];

interface Unit extends Required<DepartmentNode> {
  value: string;
  children: Unit[];
  people: People;
  shifts: NamedShift[];
}

/** Makes a department or a team. The id of a team begins with that of its department. */
function unitOf(value: string, label: string, departmentProperty: string, entry: Entry): Unit {
  const { people = {}, teams = {}, shifts = usualShifts } = entry;
  const children = Object.entries(teams).map(([name, team], index) => unitOf(`${value}0${index + 1}`, name, departmentProperty, team));
  return { value, label, departmentProperty, isTeam: value.length > 3 && !children.length, children, people, shifts };
}

const units = roster.map(([name, property, people, teams], index) => unitOf(String(501 + index), name, property, { people, teams }));

const nodesOf = (shown: Unit[], hasTeams: boolean): DepartmentNode[] =>
  shown
    .filter(({ isTeam }) => hasTeams || !isTeam)
    .map(({ people: _people, shifts: _shifts, children, ...node }) => ({ ...node, children: nodesOf(children, hasTeams) }));

/** The tree of departments from which clients choose. `property` limits it to one type. */
export const departmentTree = (property?: string, hasTeams = true): DepartmentNode[] =>
  nodesOf(
    units.filter(({ departmentProperty }) => !property || departmentProperty === property),
    hasTeams,
  );

const unitAt = (id: unknown): Unit | undefined => getCascaderValue(units, id).at(-1);

export const shiftsOf = (teamId: unknown): NamedShift[] => unitAt(teamId)?.shifts ?? [];

/** Sets the shifts of a department and of everything below it. */
export function workIn(id: unknown, shifts: NamedShift[]): void {
  for (const each of getFlatData([unitAt(id) ?? []].flat())) each.shifts = shifts;
}

/** The teams of a department. */
export const teamsOf = (id: unknown): Unit[] => getFlatData(unitAt(id)?.children).filter(({ isTeam }) => isTeam);

/** A department or a team as records name it, with its full path. */
export function departmentAt(id: unknown): ScheduledDepartment {
  const path = getCascaderValue(units, id);
  const { value: departmentId, label: departmentName, departmentProperty, isTeam } = path.at(-1)!;
  return { departmentId, departmentName, departmentProperty, isTeam, splitDepartmentName: path.map(({ label }) => label).join(' > ') };
}

export const departments: Department[] = units.map(({ value, label, departmentProperty }) => ({
  departmentId: value,
  departmentName: label,
  departmentProperty,
}));

const cname = findCompany(ownCompany)!.companyName;

export const staff: StaffMember[] = getFlatData(units)
  .flatMap(({ value, people }) =>
    Object.entries(people).flatMap(([positionName, names]) => names.split(', ').map((person) => ({ person, positionName, teamId: value }))),
  )
  .map(({ person, positionName, teamId }, index, all) => {
    const [staffName = '', userName = ''] = person.split(' ');
    return {
      ...departments.find(({ departmentId }) => teamId.startsWith(departmentId))!,
      teamId,
      staffId: String(600 + index),
      staffNo: `ZH${String(index + 1).padStart(4, '0')}`,
      staffName,
      positionId: String(101 + all.findIndex((each) => each.positionName === positionName)),
      positionName,
      phone: `139001${38000 + index * 37}`,
      picture: '',
      userAccountName: userName,
      userName,
      userAccountId: String(9600 + index),
      companyId: ownCompany,
      cname,
    };
  });

/** The staff of a department or a team, including all teams below. Without an id, it is the whole staff. */
export const staffOf = (id?: unknown): StaffMember[] => staff.filter(({ teamId }) => teamId.startsWith(String(id ?? '')));

/** Staff of other companies on the platform. */
const elsewhere: StaffMember[] = [
  { userName: 'chenjing_hz', staffName: '陈静', companyId: '1002', positionName: '董事' },
  { userName: 'guxiaoman', staffName: '顾小满', companyId: '1003', positionName: '店长' },
].map((person, index) => ({
  ...staff[0]!,
  ...person,
  staffId: String(990 + index),
  staffNo: `A${index + 1}`,
  userAccountName: person.userName,
  userAccountId: String(9990 + index),
  cname: findCompany(person.companyId)!.companyName,
}));

/** All people whom records can name. */
export const people = [...staff, ...elsewhere];

export const findStaff = (userName: string): StaffMember | undefined => people.find((member) => member.userName === userName);
