import { formatDate } from '@/core/unit/dates';
import type { CrmCustomer, LifeStage, NewTracking, SaleSupervisor, Tracking } from '@/api/records/crm/customers';
import type { LeadState, TrackingDue } from '@/api/records/crm/leads';
import { customerSources } from '@/vocabulary/customerSources';
import { addressIn } from '../cities';
import { dateTime, daysAgo } from '../dates';
import { customers, type PartnerRecord } from '../partners';
import { at, refuse } from '../record';
import { findStaff, staff, type StaffMember } from '../staff';

/** A customer or a lead. Other modules add further data. */
export interface CrmRecord extends CrmCustomer {
  companyId: string;
  crmCompanyId: string;
  companyName: string;
  longitude: number;
  latitude: number;
  /** The state of a lead. Undefined for customers. */
  status?: LeadState;
  customerLifeStatus?: LifeStage;
  /** The contacts with the company, the latest first. */
  trackings: Tracking[];
}

/** The sales staff. */
export const sellers = staff.filter(({ departmentProperty }) => departmentProperty === 'sale');
const methods = ['电话', '信息', '拜访', '消息', 'Email'];
export const markets = ['华东装饰建材市场', '南翔建材市场', '苏州国际家居城', '杭州陶瓷品市场'];
export const industries = ['房屋建筑', '室内装饰', '酒店餐饮', '五金零售', '物业管理'];
/** The sources of customers. Some records have the code, and some the text. */
const sources = customerSources.flatMap(({ label, value }, index) => (index % 2 ? [value, label] : value));
const stages: LifeStage[] = [
  'SEED_CUSTOMER',
  'TARGET_CUSTOMER',
  'EARLY_DEVELOPMENT_CUSTOMER',
  'STABLE_COOPERATIVE_CUSTOMER',
  'STRATEGIC_COOPERATION_CUSTOMER',
  'DECLINING_CUSTOMER',
  'LOST_CUSTOMER',
];

const supervises = ({ staffName, staffId }: StaffMember, trackDeadline?: string | number): SaleSupervisor => ({
  saleSupervisor: staffName,
  saleSupervisorId: staffId,
  staffStatusEnum: 'INCUMBENCY',
  trackDeadline,
});

/** The person who is responsible for a customer, with the names that its record uses. */
const trackedBy = ({ staffName, staffId, staffNo, phone }: StaffMember) => ({
  saleSupervisor: staffName,
  saleSupervisorId: staffId,
  saleSupervisorCode: staffNo,
  saleSupervisorPhone: phone,
});

const trackingOf = (person: StaffMember, days: number, nextInDays: number, serial: number): Tracking => ({
  saleSupervisor: person.staffName,
  createUser: person.userName,
  createDate: daysAgo(days, '15:20').getTime(),
  clueMethod: at(methods, serial),
  nextClueTime: dateTime(daysAgo(-nextInDays, '10:00')),
  clueResult: at(['对样品满意，等待报价', '下月开工，届时再谈用量', '希望先看同类工程', '负责人出差，改日再联系'], serial),
  uploadUrl: serial % 5 === 2 ? 'goods/tiles.png,goods/paint.png' : undefined,
});

/** The contacts with a customer. The next one is due today, later, or is overdue. Every sixth customer had none. */
const trackingsOf = (person: StaffMember, index: number): Tracking[] => {
  if (index % 6 === 5) return [];
  const next = index < 30 ? 0 : at([3, 12, -4], index);
  return [trackingOf(person, 5 + (index % 9), next, index), trackingOf(person, 40 + index, -(20 + index), index + 1)];
};

const left = (saleSupervisor: string): SaleSupervisor => ({ saleSupervisor, saleSupervisorId: '599', staffStatusEnum: 'DIMISSION' });

/** Special data of some customers, by the short name of the company. */
const apart: Record<string, Partial<CrmRecord>> = {
  北岸商行: { phone: '0571-88886666' },
  绿洲置业: { phone: undefined, concatName: undefined },
  星河地产: { saleSupervisorDTOS: [left('方志远'), left('余秋月')] },
  和顺装饰: { saleSupervisorDTOS: [left('方志远'), supervises(sellers[0]!), supervises(sellers[1]!)] },
  锦绣家居: { saleSupervisorDTOS: undefined, source: undefined, industrySubdivision: undefined, market: undefined },
};

/** Companies in the same building. */
const neighbours: Record<string, string> = { 同济装配: '春晖装饰' };

/** The data of a company that come from the platform. */
const basics = (partner: PartnerRecord): Partial<CrmRecord> => {
  const { companyName, customerType = 'COMPANY_CUSTOMER', linkmanName: concatName, phone, logoUrl } = partner;
  const place = customers.find(({ shortname }) => shortname === neighbours[partner.shortname]) ?? partner;
  const { provinceCode: province, cityCode: city, areaCode: area, address, longitude, latitude } = place;
  return { companyName, customerType, concatName, phone, logoUrl, province, city, area, address, longitude, latitude };
};

/** Whether the customer was entered later, with more data than the platform keeps. */
const isEntered = ({ companyId }: PartnerRecord): boolean => Number(companyId) > 4900;

function said(partner: PartnerRecord): Omit<CrmCustomer, 'companyId' | 'crmCompanyId' | 'companyName'> {
  const {
    source,
    recommendPerson,
    industrySubdivision,
    market,
    saleSupervisor,
    saleSupervisorId,
    saleSupervisorCode,
    saleSupervisorPhone,
  } = partner as CrmCustomer;
  const person = staff.find(({ staffId }) => staffId === String(saleSupervisorId));
  return {
    source,
    recommendPerson,
    industrySubdivision,
    market,
    saleSupervisorDTOS: person ? [supervises(person)] : [],
    saleSupervisor,
    saleSupervisorId,
    saleSupervisorCode,
    saleSupervisorPhone,
  };
}

const known = new Map<string, CrmRecord>();

function enter(partner: PartnerRecord, index: number): CrmRecord {
  // Some customers were created lately.
  const { companyId, createDate = daysAgo(index < 45 ? 300 + index : at([1, 2, 9, 25], index)).getTime() } = partner;
  const person = at(sellers, index);
  const record: CrmRecord = {
    companyId,
    crmCompanyId: `7${companyId}`,
    companyName: '',
    longitude: 0,
    latitude: 0,
    createDate,
    updateDate: createDate,
    ...(isEntered(partner)
      ? { ...said(partner), trackings: [] }
      : {
          source: at(sources, index),
          recommendPerson: index % 4 ? undefined : '沈立',
          market: at(markets, index),
          industrySubdivision: at(industries, index),
          saleSupervisorDTOS: [supervises(person)],
          ...trackedBy(person),
          customerLifeStatus: at(stages, index),
          trackings: trackingsOf(person, index).filter((tracking) => Number(tracking.createDate) > Number(createDate)),
        }),
  };
  known.set(companyId, record);
  return record;
}

/** The company's customers, with the data of customer relations. */
export const crmCustomers = (): CrmRecord[] =>
  customers.map((partner, index) =>
    Object.assign(known.get(partner.companyId) ?? enter(partner, index), basics(partner), apart[partner.shortname]),
  );

const leadNames = `云栖民宿 杭州市, 恒信建设 上海市, 蓝湾酒店 宁波市, 佳和装饰 苏州市, 启明学校 合肥市, 中南安装 南京市, 联丰五金 无锡市,
  和美家居 上海市, 金桥商贸 宁波市, 东升工程 南京市, 翠苑物业 杭州市, 宏远置业 合肥市, 新雅餐饮 苏州市, 百合花艺 无锡市, 晨光文具 上海市,
  三江码头 宁波市, 古运河客栈 苏州市, 紫金设计 南京市, 梅园养老 无锡市, 徽州食府 合肥市, 西湖画舫 杭州市, 安达消防 上海市, 鼎立门窗 南京市,
  天一书店 宁波市, 华胜电气 无锡市, 同仁诊所 杭州市, 金陵会馆 南京市, 巢湖农庄 合肥市, 沧浪园林 苏州市, 嘉定测绘 上海市, 太仓物流 苏州市,
  锡山模具 无锡市, 余杭茶社 杭州市, 肥西苗圃 合肥市, 江宁印刷 南京市, 鄞州渔业 宁波市`;

const statuses: LeadState[] = ['TO_BE_ASSIGNED', 'TERMINATED', 'NO_NEEDED_CUSTOMER'];

/** Companies and people that may become customers. Most are being contacted. */
export const leads: CrmRecord[] = leadNames.split(/,\s*/).map((entry, index) => {
  const [name = '', city = ''] = entry.trim().split(' ');
  const id = 6101 + index;
  const { provinceCode: province, cityCode, areaCode: area, address, longitude, latitude } = addressIn(city, id);
  const status = index % 8 === 7 ? at(statuses, (index - 7) / 8) : 'TRACKING';
  const person = at([findStaff('chenjing')!, ...sellers], index);
  const isAssigned = status !== 'TO_BE_ASSIGNED';
  return {
    companyId: String(id),
    crmCompanyId: `7${id}`,
    companyName: `${city.replace('市', '')}${name}有限公司`,
    status,
    customerType: index % 9 === 4 ? 'SELF_CUSTOMER' : 'COMPANY_CUSTOMER',
    logoUrl: undefined,
    concatName: at(['季明', '卢小雨', '崔永康'], index),
    phone: index % 7 === 3 ? undefined : `1370000${id}`,
    province,
    city: cityCode,
    area,
    address,
    longitude,
    latitude,
    source: at(sources, index),
    recommendPerson: index % 4 ? undefined : '沈立',
    industrySubdivision: at(industries, index),
    market: at(markets, index),
    createDate: daysAgo(index * 2, '11:05').getTime(),
    updateDate: daysAgo(index, '16:40').getTime(),
    ...(isAssigned && trackedBy(person)),
    saleSupervisorDTOS: isAssigned ? [supervises(person, index % 5 ? 7 + (index % 3) * 8 : 'null')] : [],
    trackings: isAssigned ? trackingsOf(person, index) : [],
  };
});

/** Finds a customer or a lead, by the id of its company or of its record in customer relations. */
export const findCrmCustomer = (id: unknown): CrmRecord | undefined =>
  [...crmCustomers(), ...leads].find(({ companyId, crmCompanyId }) => [companyId, crmCompanyId].includes(String(id)));

export const knownCrmCustomer = (id: unknown): CrmRecord => findCrmCustomer(id) ?? refuse('客户不存在');

/** Whether the next contact is due today, later, or is overdue. */
export function dueOf({ trackings: [latest] }: CrmRecord): TrackingDue {
  const today = dateTime().slice(0, 10);
  const next = formatDate(latest?.nextClueTime);
  if (next === today) return 'TODAY_TRACK';
  return next > today ? 'TO_BE_TRACKED' : 'WAIT_TRACKED';
}

/** Adds a contact with a customer or a lead. */
export function track(record: CrmRecord, { clueMethod, clueResult, nextClueTime, uploadUrl }: NewTracking, userName: string): void {
  const saleSupervisor = findStaff(userName)?.staffName;
  const now = Date.now();
  record.trackings.unshift({ saleSupervisor, createUser: userName, createDate: now, clueMethod, clueResult, nextClueTime, uploadUrl });
  record.updateDate = now;
}
