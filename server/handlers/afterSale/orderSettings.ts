import type { PriceSecrecy } from '@/api/records/afterSale/priceSecrecy';
import type { ReformApproval, ReformProducts, ReformSetting, ReformState } from '@/api/records/afterSale/reformSettings';
import { approver, askFor, decide, requireAsked, tellAsked } from '../../world/approvals';
import { billNumber, daysAgo } from '../../world/dates';
import { goods } from '../../world/goods';
import { idsAfter } from '../../world/record';
import { findStaff } from '../../world/staff';
import { isWithin } from '../collection';
import { type Handlers, refuse } from '../handler';
import { page } from '../page';

// Which products may be reworked into which others

export const reforms: ReformSetting[] = [];
const nextId = idsAfter(73_000);

function enterReform(products: ReformProducts, createUser: string, date = new Date()): ReformSetting {
  const id = nextId();
  const billNo = billNumber('GZ', id.slice(-4), date);
  const setting: ReformSetting = { ...products, id, billNo, status: 'WAIT_SUBMIT', createDate: date.getTime(), createUser };
  reforms.unshift(tellAsked(setting, billNo));
  return setting;
}

/** The settings with these ids. All must be in one of the given states. */
const reformsIn = (ids: ReformSetting['id'][], ...states: ReformState[]): ReformSetting[] =>
  ids.map((id) => {
    const found = reforms.find((setting) => setting.id === String(id)) ?? refuse('设置不存在或已被删除');
    if (!states.includes(found.status!)) throw '设置的状态已变更，请刷新后重试';
    return found;
  });

const stateAfter = { Already_Ratify: 'APPROVED', Already_Fail: 'INVALID', Reject: 'WAIT_SUBMIT' } as const;

function approveReforms({ ids, approvalEnum, approvalRemark }: ReformApproval, userName: string): void {
  for (const setting of reformsIn(ids, 'WAIT_AUDIT').map(requireAsked)) {
    setting.status = stateAfter[approvalEnum];
    decide(setting.billNo!, userName, approvalEnum === 'Reject' ? 'ALREADY_REJECT' : approvalEnum, new Date(), approvalRemark);
  }
}

const holds = ({ orderProductReformAttributeMainItemSaveDtoList, orderProductReformAttributeItemSaveDtoList }: ReformSetting, name = '') =>
  [...(orderProductReformAttributeMainItemSaveDtoList ?? []), ...(orderProductReformAttributeItemSaveDtoList ?? [])].some((product) =>
    `${product.productName}`.includes(name),
  );

const productAt = (place: number) => {
  const { productId, productCode, productName, classId, className, unitType, baseUnitName } = goods[place]!;
  return { productId, productCode, productName, classId, className, unitType, baseUnitName };
};

function seedReform(status: ReformState, products: number[], reformed: number[], days: number, more?: ReformSetting): void {
  const lists = {
    orderProductReformAttributeMainItemSaveDtoList: products.map(productAt),
    orderProductReformAttributeItemSaveDtoList: reformed.map((place) => ({ ...productAt(place), warehouseTime: 30 })),
  };
  const setting = enterReform(lists, 'dongweidong', daysAgo(days, '15:10'));
  if (status === 'APPROVED') decide(setting.billNo!, approver, 'Already_Ratify', daysAgo(days - 1));
  Object.assign(setting, { status }, more);
}
seedReform('INVALID', [3], [4], 50);
seedReform('APPROVED', [0, 1], [2], 30);
seedReform('APPROVED', [0], [1, 3], 40);
seedReform('WAIT_AUDIT', [1], [3, 4], 3);
seedReform('WAIT_SUBMIT', [2], [0], 1);
// The platform leaves out empty lists, and the author has left the company.
seedReform('WAIT_SUBMIT', [], [], 1, {
  createUser: 'gone',
  orderProductReformAttributeMainItemSaveDtoList: undefined,
  orderProductReformAttributeItemSaveDtoList: undefined,
});

// People who don't see prices

const secrecies: PriceSecrecy[] = [];

function enterSecrecy(entry: PriceSecrecy, createUser: string, date = new Date()): void {
  secrecies.unshift({ ...entry, id: nextId(), createUser, createDate: date.getTime() });
}

function findSecrecy(id: PriceSecrecy['id']): PriceSecrecy {
  return secrecies.find((secrecy) => secrecy.id === String(id)) ?? refuse('设置不存在或已被删除');
}

const people = (...names: string[]) =>
  names.map((name) => findStaff(name)!).map(({ staffId, staffName, staffNo }) => ({ staffId, staffName, staffNo }));
enterSecrecy(
  { secrecyType: 'MONEY', secrecyModule: 'SALE_ORDER', staffList: people('fengli', 'tangguoqiang') },
  'shenguoping',
  daysAgo(60),
);

/** Settings for orders: which products can be reworked into which others, and who doesn't see prices. */
export const orderSettings = {
  vodidiProduction: {
    pageReformAttribute: ({ status, productName, ...body }) =>
      page(
        reforms.filter((setting) => setting.status === status && (!productName || holds(setting, productName))).filter(isWithin(body)),
        body,
      ),
    getByBillNo: ({ billNo }) => reforms.find((setting) => setting.billNo === billNo),
    saveReformAttribute: ({ orderProductReformAttributeMainItemSaveDtoList, orderProductReformAttributeItemSaveDtoList }, userName) =>
      void enterReform({ orderProductReformAttributeMainItemSaveDtoList, orderProductReformAttributeItemSaveDtoList }, userName),
    updateReformAttribute: (body) => reformsIn([body.id], 'WAIT_SUBMIT').forEach((setting) => Object.assign(setting, body)),
    submitReformAttribute: ({ ids }) =>
      reformsIn(ids, 'WAIT_SUBMIT').forEach((setting) => {
        setting.status = 'WAIT_AUDIT';
        askFor(setting.billNo!);
      }),
    approveReformAttribute: approveReforms,
    cancelReformAttribute: ({ ids }) =>
      reformsIn(ids, 'WAIT_SUBMIT', 'WAIT_AUDIT', 'APPROVED').forEach((setting) => void (setting.status = 'INVALID')),
    deleteReformAttribute: ({ ids }) => reformsIn(ids, 'INVALID').forEach((setting) => void reforms.splice(reforms.indexOf(setting), 1)),
  },
  vodidiSale: {
    priceSecrecyPage: ({ staffName = '', ...body }) =>
      page(
        secrecies.filter(({ staffList }) => !staffName || staffList?.some((person) => person.staffName?.includes(staffName))),
        body,
      ),
    priceSecrecyDetail: ({ id }) => findSecrecy(id),
    priceSecrecySave: ({ secrecyType, secrecyModule, staffList }, userName) =>
      enterSecrecy({ secrecyType, secrecyModule, staffList }, userName),
    priceSecrecyUpdate: (body) => void Object.assign(findSecrecy(body.id), body),
    priceSecrecyDelete: ({ id }) => void secrecies.splice(secrecies.indexOf(findSecrecy(id)), 1),
    checkUserSecrecy: (asked, userName) =>
      secrecies.some(
        ({ secrecyType, secrecyModule, staffList }) =>
          secrecyType === asked.secrecyType &&
          secrecyModule === asked.secrecyModule &&
          staffList?.some(({ staffId }) => staffId === findStaff(userName)?.staffId),
      ),
  },
} satisfies Handlers;
