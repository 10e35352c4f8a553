import type { ImmovableAsset } from '@/api/records/administration/realEstate';
import { repairers } from '../../world/equipment/tooling';
import { dealingsUnits } from '../../world/administration/dealingsUnits';
import {
  currentLands,
  enterLand,
  enterRealEstate,
  enterRent,
  enterSale,
  hasOpenPayment,
  immovableAssets,
  lands,
  payLand,
  realEstates,
  reckonedLand,
  rents,
  sales,
  taxCategories,
  taxObjects,
} from '../../world/administration/land';
import { math } from '@/core/unit/money';
import { approvedBills } from '../approvedBills';
import { billList } from '../billList';
import { search } from '../collection';
import { type Body, type Handlers, refuse } from '../handler';
import { oneOf } from './ownedLists';
import { page } from '../page';

const usual = {
  billNo: 'billNo',
  state: 'status',
  states: { entered: 'WAIT_SUBMIT', waiting: 'Wait_Audit', passed: 'Already_Audit', failed: 'Invalid' },
} as const;
const landCourse = approvedBills({
  rows: lands,
  id: 'landId',
  ...usual,
  kind: { type: 'LAND_PURCHASE', name: '土地购置', path: 'VodidiControlLandPurchase' },
});
const buildings = approvedBills({
  rows: realEstates,
  id: 'immovablesId',
  ...usual,
  state: 'immovableStatus',
  kind: { type: 'IMMOVABLES_REGISTER', name: '不动产登记', path: 'VodidiControlRealEstate' },
});
const rentCourse = approvedBills({
  rows: rents,
  id: 'rentId',
  ...usual,
  kind: { type: 'PROPERTY_RENT', name: '不动产出租', path: 'VodidiControlPropertyRentSale' },
});
const saleCourse = approvedBills({
  rows: sales,
  id: 'saleId',
  ...usual,
  kind: { type: 'PROPERTY_SALE', name: '不动产出售', path: 'VodidiControlPropertyRentSale' },
});

const estates = billList(realEstates, 'immovableStatus');

/** Changes a record if it is still in the expected state. */
function moveOn(row: Body, from: string, changed: Body): void {
  if (row['status'] !== from) refuse('单据状态已变更，请刷新后重试');
  Object.assign(row, changed);
}

const isSold = ({ assetNo }: ImmovableAsset): boolean => sales.some((sale) => sale.status === 'Already_Sale' && sale.assetNo === assetNo);
const isLet = ({ assetNo }: ImmovableAsset): boolean => rents.some((rent) => rent.status === 'Already_Rent' && rent.assetNo === assetNo);

/** Land and buildings. */
export const land = {
  account: {
    // Repair companies are found by the names of fees, all others by their types.
    getDealingsUnitInfoPage: ({ typeList, feeNameList, unitName, ...asked }) =>
      page(search(feeNameList ? repairers : typeList.flatMap((type) => dealingsUnits[type] ?? []), { unitName }), asked),
  },
  vodidiControl: {
    landList: (asked) => billList(currentLands())(asked),
    landDetail: (asked) => oneOf(currentLands(), 'landId', asked),
    landTaxList: ({ taxName, ...asked }) => page(search(taxCategories, { taxName }), asked),
    landReckonObjectList: () => taxObjects,
    landAddVersionOne: ({ landName: _landName, addOrInit: _addOrInit, ...entry }, userName) =>
      landCourse.add(enterLand(reckonedLand(entry), userName)),
    landUpdate: ({ landName: _landName, addOrInit: _addOrInit, pageId: _pageId, ...entry }) => landCourse.change(reckonedLand(entry)),
    landSubmit: ({ ids }) => landCourse.submit(ids),
    landCancel: ({ landId }) => {
      if (Number(landCourse.find(landId).moneyPay)) refuse('已申请付款，不能取消');
      landCourse.revoke(landId);
    },
    landDel: ({ landId }) => landCourse.remove(landId),
    landAuditBatch: ({ ids, flag, approvalRemark }, userName) => landCourse.decide(ids, flag, userName, approvalRemark),
    landBuy: (asked, userName) => {
      const plot = oneOf(currentLands(), 'landId', asked);
      if (hasOpenPayment(plot)) return 'flag_false';
      payLand(plot, asked, userName);
      return undefined;
    },
    landCertificate: ({ landId, assetsCode, useAcreage, landTerm }) => {
      const plot = oneOf(currentLands(), 'landId', { landId });
      if (hasOpenPayment(plot)) return 'flag_false';
      const residualAcreage = math.subtract(plot.residualAcreage, useAcreage);
      if (residualAcreage < 0) refuse('办证面积不能大于未办证面积');
      // The rest of the area gets a certificate of its own later.
      moveOn(plot, 'Already_Audit', { assetsCode, landTerm, residualAcreage, status: residualAcreage ? 'Already_Audit' : 'Certificate' });
      immovableAssets.unshift({ assetName: plot.landName || '土地', assetNo: assetsCode });
      return undefined;
    },

    rentList: billList(rents),
    rentDetail: (asked) => oneOf(rents, 'rentId', asked),
    rentAdd: (entry, userName) => rentCourse.add(enterRent(entry, userName)),
    // Forms leave out these two fields if they were emptied.
    rentUpdate: ({ monthMoney, depositMoney, ...entry }) => rentCourse.change({ ...entry, monthMoney, depositMoney }),
    rentSubmit: ({ ids }) => rentCourse.submit(ids),
    rentCancel: ({ rentId }) => rentCourse.revoke(rentId),
    valuationDel: ({ rentId }) => rentCourse.remove(rentId),
    rentAuditBatch: ({ ids, flag, approvalRemark }, userName) => rentCourse.decide(ids, flag, userName, approvalRemark),
    rentConfirm: ({ rentId }) => {
      const rent = rentCourse.find(rentId);
      if (isSold(rent)) refuse('该不动产已出售');
      if (isLet(rent)) refuse('该不动产已出租，请先收回');
      moveOn(rent, 'Already_Audit', { status: 'Already_Rent' });
    },
    rentTakeBack: ({ rentId, takeBackTime, surplusMoney }) =>
      moveOn(rentCourse.find(rentId), 'Already_Rent', { takeBackTime, surplusMoney, status: 'Take_Back' }),

    saleList: billList(sales),
    saleDetail: (asked) => oneOf(sales, 'saleId', asked),
    saleAdd: (entry, userName) => saleCourse.add(enterSale(entry, userName)),
    saleUpdate: saleCourse.change,
    saleSubmit: ({ ids }) => saleCourse.submit(ids),
    saleCancel: ({ saleId }) => saleCourse.revoke(saleId),
    saleDel: ({ saleId }) => saleCourse.remove(saleId),
    saleAuditBatch: ({ ids, flag, approvalRemark }, userName) => saleCourse.decide(ids, flag, userName, approvalRemark),
    saleConfirm: ({ saleId }) => {
      const sale = saleCourse.find(saleId);
      if (isSold(sale)) refuse('该不动产已出售');
      moveOn(sale, 'Already_Audit', { status: 'Already_Sale' });
    },
  },
  vodidiFixedAssets: {
    immovables: {
      queryImmovablesList: ({ assetsName: assetName, ...asked }) =>
        page(
          search(immovableAssets, { assetName }).filter((asset) => !isSold(asset)),
          asked,
        ),
      getImmovablesNameList: estates,
      immovablesList: estates,
      immovablesDetail: (asked) => oneOf(realEstates, 'immovablesId', asked),
      immovablesAdd: (entry, userName) => buildings.add(enterRealEstate(entry, userName)),
      immovablesUpdate: buildings.change,
      immovablesSubmit: ({ ids }) => buildings.submit(ids),
      immovablesCancel: ({ immovablesId }) => buildings.cancel(immovablesId),
      immovablesApprove: ({ ids, flag, approvalRemark }, userName) => buildings.decide(ids, flag, userName, approvalRemark),
      immovablesDelete: ({ immovablesId }) => buildings.remove(immovablesId),
    },
  },
} satisfies Handlers;
