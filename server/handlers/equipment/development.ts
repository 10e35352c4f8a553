import type { DeviatingProduct, DeviationSource } from '@/api/records/equipment/changes';
import {
  approvalNumber,
  attributes,
  changeScopes,
  designedProducts,
  deviatingProducts,
  deviations,
  indicators,
  made,
  partsOf,
  productChanges,
  publish,
  reviews,
  scopeOf,
  substitutesFor,
} from '../../world/equipment/development';
import { suppliers } from '../../world/partners';
import { approvedBills } from '../approvedBills';
import { billList } from '../billList';
import { isWithin, search, unique } from '../collection';
import { type Body, entryOf, type Handlers, refuse } from '../handler';
import { page } from '../page';

const states = { entered: 'WAIT_SUBMIT', waiting: 'PENDING', passed: 'APPROVED', failed: 'EXPIRED' };
const named = { id: 'id', billNo: 'billNo' } as const;

const deviationCourse = approvedBills({
  rows: deviations,
  ...named,
  state: 'changeState',
  states,
  kind: { type: 'DEPARTURE_CHANGE', name: '偏差变更', path: 'VodidiTechnologyDeviationChange' },
});
const changeCourse = approvedBills({
  rows: productChanges,
  ...named,
  state: 'status',
  states,
  kind: { type: 'PRODUCT_CHANGE', name: '产品变更', path: 'VodidiTechnologyProductChange' },
});
const reviewCourse = approvedBills({
  rows: reviews,
  ...named,
  state: 'status',
  states,
  kind: [
    {
      type: 'PRODUCT_CHANGE_REVIEW',
      name: '产品变更评审',
      path: 'VodidiTechnologyChangeReview',
      has: ({ productDesignType }) => productDesignType === 'DESIGN',
    },
    {
      type: 'PROCESS_CHANGE_REVIEW',
      name: '工艺变更评审',
      path: 'VodidiTechnologyChangeReview',
      has: ({ productDesignType }) => productDesignType === 'TECHNOLOGY',
    },
  ],
});
const attributeCourse = approvedBills({
  rows: attributes,
  id: 'applyNo',
  billNo: 'applyNo',
  state: 'status',
  states,
  kind: { type: 'VERSION_UPDATE_ATTRIBUTE', name: '版本更新属性', path: 'VodidiTechnologyChangeReview' },
});

const verdictOf = (judge: 'AGREE' | 'DISAGREE' | 'REJECT'): string =>
  ({ AGREE: 'APPROVED', DISAGREE: 'EXPIRED', REJECT: 'ALREADY_REJECT' })[judge];

/** The choices for one field: its values in all products that fit the other fields and the typed text. */
const picked = (name: keyof DeviatingProduct, { customerId, orderSn, manufactureSn, ...asked }: DeviationSource & Body) => {
  const found = search(deviatingProducts(), { customerId, productName: asked['productName'], customerName: asked['customerName'] });
  const fits = (own?: string, typed?: string): boolean => Boolean(own?.includes(typed ?? ''));
  return page(
    unique(
      found.filter((each) => fits(each.orderSn, orderSn) && fits(each.manufactureSn, manufactureSn)),
      name,
    ),
    asked,
  );
};

/** Changes of orders and products, and who reviews them. */
export const development = {
  account: { getAllSupplierInfoPage: (asked) => page(search(suppliers, asked), asked) },
  vodidiTechnology: {
    selectDepartureChange: (asked) => page(search(deviations, asked).filter(isWithin(asked)), asked),
    selectDepartureChangeProduct: (asked) => page(unique(search(deviations, asked), 'productId'), asked),
    selectDepartureChangeCustomerName: (asked) => picked('customerId', asked),
    selectDepartureChangeOrderSn: (asked) => picked('orderSn', asked),
    selectDepartureChangeManufactureSn: (asked) => picked('manufactureSn', asked),
    selectDepartureChangeProductName: (asked) => picked('productId', asked),
    getChildFirstLevelByBomId: ({ bomId }) => ({ items: partsOf(bomId) }),
    getBomMaterialList: ({ mainProductId, ...asked }) =>
      page(search(substitutesFor(mainProductId), { productName: (asked as Body)['productName'] }), asked),
    selectProductDepartureIndicatorsChange: () => indicators,
    saveDepartureChange: (entry, userName) => {
      const deviation = { ...entryOf(entry), ...made('PCSQ', userName), changeState: 'PENDING' as const };
      deviationCourse.add(deviation);
      deviationCourse.submit(deviation.id);
    },
    cancelDepartureChange: ({ id }) => deviationCourse.revoke(id),
    approveDepartureChange: ({ idList, approvalJudge, approvalRemark }, userName) => {
      deviationCourse.decide(idList, verdictOf(approvalJudge), userName, approvalRemark);
      for (const deviation of idList.map(deviationCourse.find))
        if (deviation.changeState === 'APPROVED') deviation.consentNo = approvalNumber(deviation.id);
    },
    deleteDepartureChange: ({ idList }) => deviationCourse.remove(idList),

    selectProductChange: billList(productChanges),
    selectProductChangeProduct: ({ productName, ...asked }) => page(search(designedProducts(), { productName }), asked),
    saveProductChange: (entry, userName) => {
      const change = { ...entryOf(entry), ...made('CPBG', userName), status: 'PENDING' as const };
      changeCourse.add(change);
      changeCourse.submit(change.id);
    },
    updateProductChange: ({ id, ...entry }) => {
      const change = changeCourse.find(id);
      if (change.status !== 'PENDING' || change.isStart === false) refuse('单据状态已变更，请刷新后重试');
      Object.assign(change, entryOf(entry));
    },
    cancelProductChange: ({ id }) => {
      if (changeCourse.find(id).status === 'PUBLISHED') refuse('已发布的变更不能取消');
      changeCourse.revoke(id);
    },
    approveProductChange: ({ idList, approvalJudge, approvalRemark }, userName) =>
      changeCourse.decide(idList, verdictOf(approvalJudge), userName, approvalRemark),
    publishProductChange: ({ idList }) => {
      const changes = idList.map(changeCourse.find);
      if (changes.some(({ status }) => status !== 'APPROVED')) refuse('单据状态已变更，请刷新后重试');
      changes.forEach(publish);
    },
    deleteProductChange: ({ idList }) => changeCourse.remove(idList),

    selectProductChangeApproval: billList(reviews),
    saveProductChangeApproval: (entry, userName) =>
      reviewCourse.add({ ...entryOf(entry), ...made('BGPS', userName), status: 'WAIT_SUBMIT' }),
    updateProductChangeApproval: ({ approveType: _type, ...entry }) => reviewCourse.change(entryOf(entry)),
    submitProductChangeApproval: ({ idList }) => reviewCourse.submit(idList),
    cancelProductChangeApproval: ({ id }) => reviewCourse.revoke(id),
    approvalChange: ({ idList, approvalJudge, approvalRemark }, userName) =>
      reviewCourse.decide(idList, verdictOf(approvalJudge), userName, approvalRemark),
    deleteProductChangeApproval: ({ idList }) => reviewCourse.remove(idList),

    selectChangeScope: () => changeScopes,
    selectAttribute: billList(attributes),
    addAttribute: (entry, userName) => {
      const { billNo: applyNo, createUser } = made('BBSX', userName);
      attributeCourse.add({ ...entryOf(entry), ...scopeOf(entry.changeScope), applyNo, createUser, status: 'WAIT_SUBMIT' });
    },
    editAttribute: (entry) => attributeCourse.change({ ...entryOf(entry), ...scopeOf(entry.changeScope) }),
    submitProductVersionUpdateAttribute: ({ billNoList }) => attributeCourse.submit(billNoList),
    celAttribute: ({ applyNo }) => attributeCourse.revoke(applyNo),
    approveAttribute: ({ applyNoList, approvalEnum, approvalRemark }, userName) =>
      attributeCourse.decide(applyNoList, verdictOf(approvalEnum), userName, approvalRemark),
    delAttribute: ({ applyNoList }) => attributeCourse.remove(applyNoList),
  },
} satisfies Handlers;
