import type { WrittenDate } from '@/core/unit/dates';
import type { CustomerEntry, CustomerType } from '@/api/records/saleProjects/saleCustomers';
import { type Address, addressIn } from './cities';
import { refuse } from './record';

/** A trading partner of the company, as the platform knows it. */
export interface PartnerRecord extends Address {
  companyId: string;
  companyName: string;
  /** The id of the relation with this company. Orders use it. */
  relationId: string;
  shortname: string;
  /** The name and phone number of the contact. */
  linkmanName: string;
  phone: string;
  connectionFlag: 'connect' | 'no_connect';
  resourceType: 'COMMON' | 'AGENT';
  zezevaFlag: boolean;
  /** The id and name of the payment type. The limit is in units of ten thousand yuan. */
  payment: { codeListId: string; codeListName: string; limitMoney?: number };
  /** The partner's debt to the company, which can be used for payments. */
  cutBill: number;
  /** The credit or balance on the first day. `availableOf` gives the present one. */
  firstCredit: number;
  /** The first instalment, if the partner demands one. */
  firstPayment?: number;
  warehouses: { warehouseId: string; warehouseName: string }[];
  /** "LIMIT_NO" means that 本仓, the seller's own warehouse, can also be used. */
  limitFlag: 'LIMIT_NO' | 'LIMIT_YES';
  /** Further data of customers that users have entered. */
  customerType?: CustomerType;
  logoUrl?: string;
  createDate?: WrittenDate;
}

const inAdvance = { codeListId: '0', codeListName: '有款下单' };
const beforeShipping = { codeListId: '1', codeListName: '有款发货' };
export const onDelivery = { codeListId: '2', codeListName: '货到付款' };
const byInstalments = { codeListId: '4', codeListName: '分期付款' };

const eastern = { warehouseId: '8101', warehouseName: '华东中转仓' };
const southern = { warehouseId: '8102', warehouseName: '华南中转仓' };

/** Special terms of some partners. All others are not connected, and pay or are paid on delivery. */
const terms: Record<string, Partial<PartnerRecord>> = {
  青禾建材: {
    connectionFlag: 'connect',
    payment: { ...beforeShipping, limitMoney: 50 },
    cutBill: 3000,
    firstCredit: 420_000,
    warehouses: [eastern],
  },
  石桥五金: { warehouses: [eastern] },
  云岭涂料: {
    connectionFlag: 'connect',
    payment: byInstalments,
    firstPayment: 3000,
    warehouses: [eastern, southern],
    limitFlag: 'LIMIT_YES',
  },
  白塔包装: { connectionFlag: 'connect', payment: { ...beforeShipping, limitMoney: 2 } },
  南溪贸易: { resourceType: 'AGENT', payment: inAdvance, firstCredit: 86_500.5 },
  春晖装饰: {
    connectionFlag: 'connect',
    payment: { ...beforeShipping, limitMoney: 20 },
    cutBill: 1200,
    firstCredit: 150_000,
    warehouses: [eastern],
  },
  江湾酒店: { connectionFlag: 'connect', payment: { ...beforeShipping, limitMoney: 80 }, firstCredit: 760_000 },
  // This partner has no credit left.
  星河地产: { connectionFlag: 'connect', payment: { ...beforeShipping, limitMoney: 10 }, firstCredit: 0 },
  天工机械: { firstPayment: 30_000 },
  // This partner pays by instalments without being connected, so its orders can be changed.
  锦绣家居: { payment: byInstalments },
  鼎盛工程: { payment: inAdvance, firstCredit: 260_000.5 },
  // This partner only gets goods from one warehouse, which is not the company's own one.
  宏宇建设: { warehouses: [eastern], limitFlag: 'LIMIT_YES' },
  // The warehouse for this partner is not defined yet.
  正大幕墙: { limitFlag: 'LIMIT_YES' },
  佳园物业: { warehouses: [eastern, southern] },
  // This partner buys through an agent.
  欣荣装饰: { resourceType: 'AGENT' },
  绿洲置业: { connectionFlag: 'connect', payment: byInstalments, firstPayment: 20_000 },
};

const linkmen = '沈立 陆萍 顾海峰 钱玉梅 施建平 俞佳 戚文彬 褚晓燕 毛志坚 裘丽 柳青 章国荣 倪虹 胡永年 柯敏 翁志强 阮琳'.split(' ');

/** Partners from a list of "名称 城市" with commas in between. Their ids count up from the first one. */
const directory = (names: string, firstId: number): PartnerRecord[] =>
  names.split(/,\s*/).map((entry, index) => {
    const [shortname = '', city = ''] = entry.trim().split(' ');
    const companyId = String(firstId + index);
    return {
      companyId,
      companyName: `${city.replace('市', '')}${shortname}有限公司`,
      relationId: String(firstId + 1000 + index),
      shortname,
      linkmanName: linkmen[(firstId + index) % linkmen.length]!,
      phone: `1380000${companyId}`,
      ...addressIn(city, firstId + index),
      connectionFlag: 'no_connect',
      resourceType: 'COMMON',
      zezevaFlag: false,
      payment: onDelivery,
      cutBill: 0,
      firstCredit: 0,
      warehouses: [],
      limitFlag: 'LIMIT_NO',
      ...terms[shortname],
    };
  });

export const suppliers = directory(
  `青禾建材 杭州市, 石桥五金 苏州市, 云岭涂料 合肥市, 白塔包装 无锡市, 南溪贸易 宁波市, 恒泰陶瓷 无锡市, 东篱木业 杭州市,
  宏图管业 苏州市, 金鼎水泥 南京市, 顺达物流 上海市, 兴业铝材 无锡市, 明辉玻璃 上海市, 百川防水 苏州市, 长丰电缆 合肥市,
  三和石材 宁波市, 天工机械 南京市, 永固紧固件 宁波市, 华彩颜料 杭州市, 瑞丰化工 南京市, 正源钢材 上海市, 佳洁劳保 苏州市,
  博远仪器 上海市, 鸿运托盘 无锡市, 新源胶业 合肥市, 通达配件 宁波市, 四海木托 杭州市, 蓝天环保 南京市, 友邦刀具 苏州市`,
  2001,
);

export const customers = directory(
  `春晖装饰 上海市, 北岸商行 宁波市, 江湾酒店 上海市, 绿洲置业 杭州市, 星河地产 南京市, 和顺装饰 苏州市, 锦绣家居 无锡市,
  宏宇建设 上海市, 东方装潢 南京市, 鼎盛工程 合肥市, 佳园物业 杭州市, 安居建材超市 苏州市, 万和五金 宁波市, 天悦酒店 杭州市,
  正大幕墙 上海市, 同济装配 上海市, 华庭装饰 无锡市, 金色家园 南京市, 新城置业 苏州市, 美佳建材 合肥市, 远大工程 上海市,
  诚信五金 苏州市, 乐居装饰 杭州市, 海纳商贸 宁波市, 东湖学校 合肥市, 康宁医院 南京市, 龙腾建设 无锡市, 百姓建材 上海市,
  瑞景园林 杭州市, 惠民超市 苏州市, 中天安装 南京市, 旭日装饰 宁波市, 名仕家居 上海市, 丰泽农贸 合肥市, 古城客栈 苏州市,
  立信工程 杭州市, 盛世豪庭 南京市, 四季酒店用品 上海市, 万象商业 无锡市, 青松养老 宁波市, 兴隆建材 合肥市, 博雅教育 杭州市,
  鑫源机电 苏州市, 新概念设计 上海市, 大地工程 南京市, 福满楼餐饮 无锡市, 中原装饰 合肥市, 海天码头 宁波市, 西溪民宿 杭州市,
  汇丰建材 苏州市, 京华装饰 南京市, 悦来连锁 上海市, 太湖度假村 无锡市, 嘉和门窗 上海市, 永安消防 杭州市, 光华电气 合肥市,
  江南会馆 苏州市, 建工二队 南京市, 东海船舶 宁波市, 桃源别墅 杭州市, 欣荣装饰 无锡市, 方圆测绘 上海市, 银杏幼儿园 合肥市`,
  2101,
);

export const partners = [...suppliers, ...customers];

/** Customers that are blocked. They are not offered for new orders. */
export const stoppedCustomers: PartnerRecord[] = [];

/** The data of a new customer, as far as the form is filled in. */
const fromEntry = ({ companyName, concatName, province, city, area, ...entry }: CustomerEntry): Partial<PartnerRecord> => ({
  ...entry,
  companyId: undefined,
  companyName,
  shortname: companyName,
  linkmanName: concatName,
  provinceCode: province,
  cityCode: city,
  areaCode: area,
});

const defined = <Row extends object>(row: Row): Row =>
  Object.fromEntries(Object.entries(row).filter(([, value]) => value !== undefined)) as Row;

/** Adds a customer from a form. It pays on delivery. */
export function addCustomer(entry: CustomerEntry & { source?: string }): PartnerRecord {
  const { companyName } = entry;
  if (partners.some((partner) => [partner.companyName, partner.shortname].includes(companyName))) throw '该客户已存在';
  const [added] = directory('新客户 上海市', 4901 + partners.length) as [PartnerRecord];
  const partner = { ...added, createDate: Date.now(), ...defined(fromEntry(entry)) };
  customers.unshift(partner);
  partners.push(partner);
  return partner;
}

export const changeCustomer = (entry: CustomerEntry): void => {
  const partner = findPartner(entry.companyId) ?? refuse('客户不存在');
  Object.assign(partner, defined(fromEntry(entry)));
};

/** Blocks a customer, or allows sales again. */
export function switchCustomer(id: unknown, isStopped: boolean): void {
  const [from, to] = isStopped ? [customers, stoppedCustomers] : [stoppedCustomers, customers];
  const place = from.findIndex(({ companyId }) => companyId === String(id));
  if (place < 0) throw '客户的状态已变更，请刷新后重试';
  to.unshift(...from.splice(place, 1));
}

/** Finds a partner by the id of its company or relation. The relation "seller-buyer" of two partners gives the buyer. */
export function findPartner(id: unknown): PartnerRecord | undefined {
  const asked = String(id).split('-').at(-1);
  return partners.find(({ companyId, relationId }) => companyId === asked || relationId === asked);
}
