/*
 * Answers requests about unit conversions of products, whose entries are kept as bills that go
 * through approval. A request body is first turned into an entry by `entryOf`, then handed to
 * `course`, which works on the shared `conversions` rows. Failing or cancelling an entry also sets
 * its `deleteSign`, after `course` has changed the state.
 */
import { conversions, convertedProducts, newConversion, units } from '../../world/equipment/unitConversions';
import { approvedBills } from '../approvedBills';
import { billList } from '../billList';
import { collection, search } from '../collection';
import type { Body, Handlers } from '../handler';

const course = approvedBills({
  rows: conversions,
  id: 'applyNo',
  billNo: 'applyNo',
  state: 'status',
  states: { entered: 'Wait_Edit', waiting: 'Wait_Valid', passed: 'Valid', failed: 'Invalid' },
  kind: { type: 'UNIT_CONVERT', name: '单位转换', path: 'VodidiTechnologyUnitConvert' },
});

/** A conversion as the client sends it, completed by the data of its product. */
function entryOf({ productId, unitConvertSaveDtoList: [line] }: Body): Body {
  // Only the first line of the list is read. An unknown product leaves both names undefined
  // instead of failing.
  const { unitConvertType: _type, ...conversion } = line;
  const { productName, unitName } = convertedProducts.find((each) => String(each.productId) === String(productId)) ?? {};
  return { ...conversion, productId, productName, unitName };
}

/**
 * `Reject` leads to a state of its own, apart from the four named in `course`.
 */
const next = { Already_Ratify: 'Valid', Already_Fail: 'Invalid', Reject: 'ALREADY_REJECT' };

export const unitConversions = {
  product: {
    getUnitName: ({ unitType }) => search(units, { unitType }),
    unitConvertPage: billList(conversions, 'status', 'Wait_Edit'),
    unitConvertProductPage: collection(convertedProducts, 'productId').list(),
    batchSaveUnitConvertInfo: (body, userName) => course.add(newConversion(entryOf(body), userName)),
    batchUpdateUnitConvertInfo: ({ applyNo, ...body }) => course.change({ ...entryOf(body), applyNo }),
    submitUnitConvertInfo: ({ applyNoList }) => course.submit(applyNoList),
    batchApprovalUnitConvertInfo: ({ applyNoList, approvalEnum, approvalRemark }, userName) => {
      course.decide(applyNoList, next[approvalEnum], userName, approvalRemark);
      // Written for each decision, so approving or rejecting sets the sign to false.
      for (const conversion of applyNoList.map(course.find)) conversion.deleteSign = approvalEnum === 'Already_Fail';
    },
    cancelUnitConvertInfo: ({ applyNo }) => {
      course.revoke(applyNo);
      course.find(applyNo).deleteSign = true;
    },
    deleteUnitConvertInfo: ({ applyNoList }) => course.remove(applyNoList),
  },
} satisfies Handlers;
