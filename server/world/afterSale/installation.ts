import type {
  InstallGoods,
  InstallMaterial,
  InstallMaterialEntry,
  InstallService,
  InstallServiceEntry,
  InstallState,
  MaterialState,
} from '@/api/records/afterSale/installServices';
import type { PromoVideo } from '@/api/records/afterSale/promoVideos';
import { billNumber, daysAgo } from '../dates';
import { findGoods } from '../goods';
import { nextId } from '../ordering/orders';
import { customers } from '../partners';
import { refuse } from '../record';
import { findStaff } from '../staff';

/** Installations at customers' places, and the materials for them. */

export const services: (InstallService & { billNo: string })[] = [];
export const materials: InstallMaterial[] = [];

const numbered = (kind: string, date: Date) => {
  const id = nextId();
  return { id, billNo: billNumber(kind, id.slice(-4), date), createDate: date.getTime() };
};

export function enterService(entry: InstallServiceEntry, status: InstallState = '1', date = new Date()): (typeof services)[number] {
  const service = { ...entry, ...numbered('AF', date), status };
  services.unshift(service);
  return service;
}

export function askForMaterial(entry: InstallMaterialEntry, status: MaterialState = '1', date = new Date()): void {
  const service = services.find(({ billNo }) => billNo === entry.serviceNo) ?? refuse('安装服务不存在');
  materials.unshift({ ...entry, ...numbered('CL', date), customerName: service.customerName, status });
}

/** Reads goods from a text such as "7004 2". */
const toGoods = (texts: string): InstallGoods[] =>
  texts.split(', ').map((text) => {
    const [productId, installAmount] = text.split(' ');
    const { productName, baseUnitName: unitName, pic1: picturePath } = findGoods(productId)!;
    return { productId, productName, unitName, picturePath, installAmount };
  });

function seed(status: InstallState, place: number, goods: string, names: string, days: number): (typeof services)[number] {
  const { companyId: customerId, companyName: customerName } = customers[place]!;
  const service = enterService({ customerId, customerName, productList: toGoods(goods) }, status, daysAgo(days, '11:05'));
  const employeeList = names.split(' ').flatMap((name) => findStaff(name) ?? []);
  return Object.assign(service, { employeeList: employeeList.map(({ staffId, staffName }) => ({ staffId, employeeName: staffName })) });
}

seed('6', 12, '7001 40', '', 40);
const ended = seed('5', 2, '7002 90', 'yaojinlong luguangming', 32);
const begun = seed('4', 13, '7001 400, 7003 60.5', 'yaojinlong jiangtiezhu', 9);
seed('3', 4, '7002 30', 'luguangming', 7);
seed('2', 17, '7001 120', '', 4);
seed('1', 0, '7002 60, 7003 20', '', 2);
// The platform leaves out unknown values.
Object.assign(seed('1', 1, '7001 8', '', 1), { customerName: undefined, productList: undefined, employeeList: undefined });

askForMaterial({ serviceNo: ended.billNo, itemList: toGoods('7005 4') }, '3', daysAgo(31));
askForMaterial({ serviceNo: ended.billNo, itemList: toGoods('7005 6, 7004 1') }, '2', daysAgo(30));
askForMaterial({ serviceNo: begun.billNo, itemList: toGoods('7003 12.5, 7004 2') }, '1', daysAgo(8));

export const promoVideos: PromoVideo[] = [
  { videoType: 'COMPANY_PROFILE', videoForm: 'HORIZONTAL_SCREEN', introduction: '三分钟了解我们的工厂', images: 'sample.png' },
  { videoType: 'PRODUCT_INTRODUCTION', videoForm: 'VERTICAL_SCREEN', introduction: '抛光砖的一生', images: 'goods/tiles.png' },
  { videoType: 'USE_SKILLS', videoForm: undefined, introduction: undefined, images: undefined },
].map((video, index) => ({
  ...(video as PromoVideo),
  id: nextId(),
  createDate: daysAgo(20 - index).getTime(),
  media: video.introduction ? 'sample.mp4' : undefined,
}));
