import type { GoodsToIssue } from '@/api/records/scanning/scanning';
import { findGoods } from '../../world/goods';
import { boxesOn, findLabel } from '../../world/scanning/labels';
import { records } from '../../world/issuing/stockOut';
import type { Body, Handlers } from '../handler';
import { issueFor, scanOut } from './stockOut';

/** The name of the pack with this code. Undefined for weighed goods and for single pieces. */
function packOf(code: string): string | undefined {
  const [goods, ...others] = findLabel(code)?.goods ?? [];
  if (!goods || others.length || goods.num < 2) return undefined;
  return boxesOn(code).length ? '托' : (findGoods(goods.productId)?.packings[0]?.bigUnitName ?? '箱');
}

/** Goods that are issued by serial codes, alone or with their pack. */
export const scanningSerialOut = {
  vodidiBarcode: {
    // Some labels contain an address that ends with the code.
    getBarCode: ({ barCodeNum }) => {
      const code = barCodeNum.split('/').at(-1)!;
      const goods = findGoods(findLabel(code)?.goods[0]?.productId);
      return { barCodeNum: code, unitName: goods?.baseUnitName, pageUnitName: packOf(code) };
    },
    scanSerialCodeOut: (body) => {
      const answer = scanOut(body);
      if (!answer || answer.codeType === 'DOCUMENT') return answer;
      const packingName = packOf(body.barcodeNum);
      const packs = packingName && { pageNum: 1, packingName };
      const bo = [answer.bo ?? []]
        .flat()
        .map((goods): GoodsToIssue => ({ ...goods, ...(body.singleStorageOutState && packs ? { num: 1 } : packs) }));
      return { ...answer, bo };
    },
    serialCodeOut: (body) => {
      issueFor('stockOutPlanProductId')(body);
      const lines = body.storageOutItemList as Body[];
      records[0]?.storageOutItemList.forEach((item, index) => {
        const { codeList, pageNum, packingName } = lines[index]!;
        Object.assign(item, { barcodeNum: codeList[0], packageQuantity: pageNum, packageName: packingName });
      });
    },
  },
} satisfies Handlers;
