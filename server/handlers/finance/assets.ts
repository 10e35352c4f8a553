import { devices } from '../../world/finance/equipmentOrders';
import { customers, partners, suppliers } from '../../world/partners';
import { assetSubjects, changeAsset, ledgerAssets, offeredAssets, startAsset } from '../../world/finance/assets';
import { staffOf } from '../../world/staff';
import { isWithin, search } from '../collection';
import { type Body, type Handlers, refuse } from '../handler';
import { page } from '../page';

const assetsFor = (asked: Body) => search(ledgerAssets(), asked).filter(isWithin(asked));
const assetNamed = ({ fixedId }: Body) => ledgerAssets().find((asset) => asset.fixedId === String(fixedId));
const assetAt = (asked: Body) => assetNamed(asked) ?? refuse('资产不存在');

const equipment: unknown[] = ['MACHINE', 'TRANSPORT', 'ELECTRONIC'];
const equipmentFor = (asked: Body) =>
  page(
    assetsFor(asked).filter(({ assetsCategory }) => equipment.includes(assetsCategory)),
    asked,
  );

const inState = (asked: Body, ...states: string[]): void => {
  if (!states.includes(assetAt(asked).useStatus)) refuse('资产状态已变更，请刷新后重试');
};

const companyPage = (companies: typeof partners, { companyName, ...asked }: Body) =>
  page(
    search(companies, { companyName }).map(({ companyId, companyName: name }) => ({ companyId, companyName: name })),
    asked,
  );

const rates = { Simple_Tax: 0.03, GENERAL_RATE: 0.13, SALE_HOUSE: 0.09 };

/** The list of fixed assets, and the choices for buying, renting and selling them. */
export const fixedAssets = {
  account: { getChildAndInternationalListPage: (asked: Body) => companyPage(customers, asked) },
  vodidiHuman: {
    getStaffAllListByDepartmentIdPage: ({ departmentId, staffName, ...asked }: Body) =>
      page(search(staffOf(departmentId), { staffName }), asked),
  },
  product: {
    // Gives the devices of a supplier, or all products of the given categories.
    getProductBySubjectList: ({ subjectIds, supplierId, productName, ...asked }: Body) =>
      page(supplierId ? search(devices, { productName }) : search(offeredAssets, { subjectId: subjectIds, productName }), asked),
    // A third of the suppliers offers each product.
    getSupplierListById: ({ productId, ...asked }: Body) =>
      companyPage(
        suppliers.filter((_supplier, index) => (index + Number(productId)) % 3 === 0),
        asked,
      ),
  },
  vodidiFixedAssets: {
    assets: {
      findAssetsBasic: (asked: Body) => page(assetsFor(asked), asked),
      findAssetsBasicDetail: assetNamed,
      findAssetsSubject: () => assetSubjects,
      getTaxRate: ({ type }) => ({ rate: rates[type as keyof typeof rates] }),
    },
  },
  equipmentAssetsApi: {
    getDeviceManagementList: equipmentFor,
    getDeviceManagementSearch: equipmentFor,
    getDeviceManagementDetail: assetNamed,
    deviceMoveDevic: ({ fixedId, rel: _rel, ...place }: Body) => {
      inState({ fixedId }, 'USING');
      changeAsset(fixedId, place);
    },
    startUseSubmit: (asked: Body) => {
      inState(asked, 'STORAGE', 'ACCEPTED', 'WAITUSE');
      startAsset(asked);
    },
    deviceStopUse: (asked: Body) => {
      inState(asked, 'USING');
      changeAsset(asked['fixedId'], { useStatus: 'WAITUSE' });
    },
  },
} satisfies Handlers;
