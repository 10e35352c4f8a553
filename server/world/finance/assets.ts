/*
 * Keeps the ledger of fixed assets and computes their depreciation. Assets enter through
 * enterAsset, whether they come from purchases, finance leases, delivered equipment or the first
 * records below, and changeAsset updates them in place. Forklifts stay in their own list, so
 * ledgerAssets joins both for reading and changeAsset passes unknown ids on to the forklifts.
 * Reading the ledger also takes in deliveries that are due. The loading order matters: the
 * subjects and the empty ledger must exist before the first assets are entered.
 */
import type { AssetsCategory, AssetSubject, LedgerAsset } from '@/api/records/finance/fixedAssets';
import { math } from '@/core/unit/money';
import { dateTime, daysAgo } from '../dates';
import { deliveredEquipment, deliverEquipment } from './equipmentOrders';
import { assetCategories, deliverForklifts, forklifts, giveForklift } from '../issuing/forklift';
import { type Body, idsAfter } from '../record';
import { departments } from '../staff';

/** Fixed assets, except for forklifts, which have orders of their own. */

export interface StoredAsset extends LedgerAsset {
  fixedId: string;
  useStatus: string;
}

/** Further subjects besides those of forklifts. */
const further: Record<string, AssetSubject[] | undefined> = {
  6201: [{ label: '货运车辆', value: '620103' }],
  6202: [{ label: '加工设备', value: '620202' }],
};

/** Accounting subjects, from the widest to the narrowest. */
export const assetSubjects: AssetSubject[] = [
  {
    label: '房屋建筑物',
    value: '6203',
    children: [
      { label: '办公用房', value: '620301' },
      { label: '生产用房', value: '620302' },
    ],
  },
  ...assetCategories.map(({ children, ...category }) => ({ ...category, children: [...children, ...(further[category.value] ?? [])] })),
  { label: '电子设备', value: '6204', children: [{ label: '办公设备', value: '620401' }] },
];

/**
 * Searches the narrow subjects only, so '620301' gives a name, while a wide one such as '6203' or
 * an unknown id gives an empty string.
 */
const subjectName = (id: unknown): string =>
  assetSubjects.flatMap(({ children = [] }) => children).find(({ value }) => value === String(id))?.label ?? '';

/**
 * The first four digits of a subject decide the category: 620103 begins with 6201 and is
 * TRANSPORT. categoryOf turns any other beginning into OTHER.
 */
const widest: Record<string, AssetsCategory | undefined> = { 6201: 'TRANSPORT', 6202: 'MACHINE', 6203: 'HOUSE', 6204: 'ELECTRONIC' };

/** The subject's name and the category of an asset. */
export const categoryOf = (subjectId: unknown): Pick<StoredAsset, 'subjectName' | 'assetsCategory'> => ({
  subjectName: subjectName(subjectId),
  assetsCategory: widest[String(subjectId).slice(0, 4)] ?? 'OTHER',
});

/**
 * The category is passed in rather than derived from the subject, so the two must be kept in step
 * by hand.
 */
const offer = (productId: string, productName: string, subjectId: string, assetsCategory: AssetsCategory, taxRate: number | undefined) => ({
  productId,
  productName,
  subjectId,
  assetsCategory,
  taxRate,
  subjectName: subjectName(subjectId),
});

/** Assets that can be bought or rented. */
export const offeredAssets = [
  offer('8801', '临江科技园3号楼办公用房', '620301', 'HOUSE', 0.09),
  offer('8802', '开发区标准厂房二期A栋', '620302', 'HOUSE', 0.09),
  offer('8803', '旧厂区仓库', '620302', 'HOUSE', 0.005),
  offer('8804', '五轴数控加工中心', '620202', 'MACHINE', 0.13),
  offer('8805', '激光切割机', '620202', 'MACHINE', undefined),
  offer('8806', '厢式货车', '620103', 'TRANSPORT', 0.13),
  offer('8807', '彩色激光打印复合一体机', '620401', 'ELECTRONIC', 0.13),
];

const nextId = idsAfter(88_100);

/** The book values of an asset after some months. */
function valuesOf(originValue: number, depreciationTerm: number | undefined, past: number, remainsRate = 0.05) {
  // Without a term, or with a term of 0, nothing can be written off yet: the net value equals the
  // original one, and the monthly fields are left out.
  if (!depreciationTerm) return { originValue, netValue: originValue, remainsRate };
  // The monthly amount is rounded before it is multiplied. 320,000 over 120 months at a remaining
  // rate of 0.05 gives 2,533.33 a month, so 121,599.84 after 48 months and a net value of
  // 198,400.16.
  const monthDeprAmount = Number((math.multiply(originValue, 1 - remainsRate) / depreciationTerm).toFixed(2));
  // Depreciation stops at the end of the term: after 144 months of a 120-month term, 120 count.
  // For 100,000 that is 95,000.40, so rounding leaves 4,999.60 rather than exactly 5,000.
  const accumulatedDepreciation = math.multiply(monthDeprAmount, Math.min(past, depreciationTerm));
  const netValue = math.subtract(originValue, accumulatedDepreciation);
  return { originValue, depreciationTerm, remainsRate, monthDeprAmount, accumulatedDepreciation, netValue, assetsReduce: 0 };
}

/**
 * Other modules hold this same array and its rows, so change it in place and don't replace it.
 */
export const fixedAssets: StoredAsset[] = [];

/** Adds an asset to the ledger. By default, it is not used yet. */
export function enterAsset(own: Partial<StoredAsset> & { originValue?: number | string }): StoredAsset {
  // The given fields are spread last and win over both the defaults and the computed values. A
  // field that is present but undefined also blanks its default, so leave a field out to get the
  // default.
  const fixedId = nextId();
  const { originValue, depreciationTerm, remainsRate } = own;
  const asset = {
    fixedId,
    assetsNo: `GD${fixedId}`,
    useStatus: 'WAITUSE',
    assetsSource: 'BUY',
    accountTime: dateTime(),
    createDate: dateTime(),
    ...valuesOf(Number(originValue), Number(depreciationTerm) || undefined, 0, Number(remainsRate ?? 0.05)),
    ...own,
  };
  // New assets go to the front, so a search by name finds the newest one first.
  fixedAssets.unshift(asset);
  return asset;
}

/** Adds equipment from orders to the ledger after its delivery. */
function enterEquipment(): void {
  deliverEquipment();
  // splice empties the shared list while reading it, so that a delivery enters the ledger once,
  // however often the ledger is read.
  deliveredEquipment.splice(0).forEach(enterAsset);
}

/** All assets in the ledger. */
export function ledgerAssets(): StoredAsset[] {
  // Deliveries have to be taken in before the lists are read, or new assets would be absent from
  // this result.
  deliverForklifts();
  enterEquipment();
  // These rows are copies made for each call. Writing to one doesn't change the forklift; use
  // changeAsset for that.
  const vehicles = forklifts.map((forklift: Body) => ({
    ...(forklift as StoredAsset),
    assetsSource: forklift['sourceInformation'],
    assetsCategory: 'TRANSPORT',
    accountTime: forklift['createDate'],
  }));
  return [...fixedAssets, ...vehicles];
}

/**
 * Ids are compared as text, so a number works too. An id that isn't in fixedAssets is taken for a
 * forklift's, not reported as an error.
 */
export function changeAsset(fixedId: unknown, changed: Partial<StoredAsset> & Body): void {
  const asset = fixedAssets.find((row) => row.fixedId === String(fixedId));
  if (asset) Object.assign(asset, changed);
  else giveForklift(fixedId, changed);
}

/** Begins the use and the depreciation of an asset. */
export function startAsset({ fixedId, depreciationTerm, remainsRate, ...place }: Body): void {
  // The lookup goes through the joined ledger, so forklifts are found as well.
  const { originValue } = ledgerAssets().find((row) => row.fixedId === String(fixedId)) ?? {};
  // Depreciation starts at zero months, which sets the net value back to the original value. An
  // asset without an original value gets only its place and its state.
  const values = originValue ? valuesOf(Number(originValue), Number(depreciationTerm), 0, Number(remainsRate)) : {};
  const { departmentId, departmentName, departmentType, staffId, staffName } = place;
  // Place fields missing from the form are passed on as undefined, so for an asset in fixedAssets
  // they clear the previous place.
  changeAsset(fixedId, { departmentId, departmentName, departmentType, staffId, staffName, ...values, useStatus: 'USING' });
}

/** The machines in use, with their places. */
export const machinesInUse = () =>
  ledgerAssets()
    .filter(({ useStatus, assetsCategory }) => useStatus === 'USING' && assetsCategory === 'MACHINE')
    .map(({ fixedId, assetsName, assetsNo, ...asset }) => {
      // The ids come from the staff's departments, matched by name. With an unknown name, all
      // three department fields are undefined, the name included.
      const place = departments.find(({ departmentName }) => departmentName === asset.departmentName);
      const { departmentId, departmentName, departmentProperty: departmentType } = place ?? {};
      return { fixedId, assetsName, assetsNo, departmentId, departmentName, departmentType };
    });

const own = (
  assetsName: string,
  assetsCategory: AssetsCategory,
  subjectId: string,
  years: number,
  more: Partial<StoredAsset> & Body,
): void => {
  const date = dateTime(daysAgo(years * 365));
  // originValue and term are taken out because they only feed valuesOf. The default term of 120
  // applies when term is missing, not when it is 0.
  const { originValue = 100_000, term = 120, ...fields } = more as Body;
  // The values after the given years are computed here and replace those that enterAsset computes
  // for a new asset.
  enterAsset({
    assetsName,
    assetsCategory,
    subjectName: subjectName(subjectId),
    accountTime: date,
    createDate: date,
    useStatus: 'USING',
    ...valuesOf(originValue, term, years * 12),
    providerName: '南京天工机械有限公司',
    departmentName: '生产部',
    staffName: '许大勇',
    ...fields,
  });
};

/**
 * An asset that is gone has no department or staff. The extra fields come last and can put one
 * back, as for the cleared asset that still names its department.
 */
const gone = (useStatus: string, days: number, more: Partial<StoredAsset> = {}): Partial<StoredAsset> => ({
  useStatus,
  businessTime: dateTime(daysAgo(days)),
  departmentName: undefined,
  staffName: undefined,
  ...more,
});

// Delivered equipment enters before the first records and so stands behind them in the ledger.
enterEquipment();
// With the default values, two years write off 24 times 791.67, or 19,000.08. The capital module
// looks these machines up by their exact names, so rename them in both places.
for (const name of ['全自动裁板锯', '压合机', '喷涂流水线', '高位货架', '空压机组', '检测台']) own(name, 'MACHINE', '620202', 2, {});
own('安亭旧厂房', 'HOUSE', '620302', 6, {
  originValue: 42e5,
  term: 240,
  ...gone('INVESTMENT', 80, { customerName: '上海春晖装饰有限公司' }),
});

// The sales module finds this asset and several below by the beginning of their names.
own('旧办公楼', 'HOUSE', '620301', 9, { originValue: 2_400_000, term: 240, departmentName: '人事行政部', assetsReduce: 50_000 });
own('滨江路88号生产综合楼二层东侧办公及展示用房', 'HOUSE', '620301', 2, { originValue: 5_600_000, term: 240, departmentName: '销售部' });
own('厢式货车 苏A58231', 'TRANSPORT', '620103', 3, { originValue: 186_000, term: 48, departmentName: '物流部' });
own('数控车床', 'MACHINE', '620202', 4, { originValue: 320_000 });
own('会议室投影仪', 'ELECTRONIC', '620401', 1, { originValue: 8600, term: 36, departmentName: '人事行政部' });
own('大班台', 'FURNITURE', '620401', 1, { originValue: 4200, term: 60 });
// The useful life of this asset is still unknown.
own('喷涂机器人', 'MACHINE', '620202', 0, {
  originValue: 268_000,
  netValue: undefined,
  term: 0,
  useStatus: 'WAITUSE',
  departmentName: undefined,
  staffName: undefined,
});
// A machine in storage is the first choice for the leases that let assets.
own('备用空压机', 'MACHINE', '620202', 1, { useStatus: 'STORAGE', assetsSource: 'FINANCELEASE' });
own('二号生产线输送带', 'MACHINE', '620202', 0, { useStatus: 'ACCEPTED', assetsSource: 'PROCESSPROJECT', providerName: undefined });
own('旧冲床', 'MACHINE', '620202', 8, gone('SELLED', 40, { customerName: '苏州鑫源机电有限公司' }));
own('封边机', 'MACHINE', '620202', 6, gone('SELLED', 90));
own('老仓库', 'HOUSE', '620302', 12, { departmentName: '仓储部' });
own('高空作业车', 'TRANSPORT', '620103', 2, gone('RENTED', 60, { customerName: '上海宏宇建设有限公司' }));
own('旧服务器', 'ELECTRONIC', '620401', 7, gone('SCRAPED', 15));
own('测量仪', 'ELECTRONIC', '620401', 2, gone('RECEIVED', 20, { receiverName: '周建国', customerName: '周建国' }));
own(
  '旧电脑12台',
  'ELECTRONIC',
  '620401',
  5,
  gone('DONATE', 120, { receiverName: '合肥东湖学校有限公司', customerName: '合肥东湖学校有限公司' }),
);
own('一号窑炉', 'MACHINE', '620202', 10, gone('IMPROVED', 30, { operator: '许大勇' }));
own('旧配电柜', 'MACHINE', '620202', 11, gone('CLEARED', 10, { operator: '许大勇', departmentName: '设备部' }));
