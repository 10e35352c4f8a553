import { type Call, call } from '@/api/endpoint';
import { momCommon } from '@/api/momCommon';
import type { DeliveryTest } from '@/api/records/quality/deliveryTests';
import type { InspectionItem } from '@/api/records/quality/inspectionItems';
import { vodidiInspection } from '@/api/vodidiInspection';
import { vodidiStorage } from '@/api/vodidiStorage';
import { textChoice } from '@/components/form/entries';
import { type ChoiceLoader, matching } from '@/components/picker/choice';
import { readPage } from '@/components/list/readPage';
import { getUnitName } from '@/core/productTexts';
import { dialog, type Question } from '@/documents/ask';
import type { Page } from '@/documents/operation';
import { findItems } from '../entry/standardItems';
import { type Inspection, InspectionDialog } from '../entry/InspectionDialog';
import { inspectionRules } from '../entry/InspectionDraft';

/** The batches of a sample's product, with the sample's own one first. If there are none, those that the manufacture order has stored. */
async function batchesOf(page: Page, { productId, batchNo, manufactureNo }: DeliveryTest): Promise<string[]> {
  const made = await page.read(call(momCommon.selectBatchNo, { pageIndex: 1, pageSize: 2000, productIdList: [productId] }));
  const known = (batches: (string | undefined)[]): string[] =>
    [...new Set([batchNo, ...batches])].filter((batch) => Boolean(batch)) as string[];
  const batches = known(readPage(made).rows.map((row) => row.batchNo));
  if (batches.length) return batches;
  return known((await page.read(call(vodidiStorage.selectBatchBySourceFromNumber, { businessNo: manufactureNo }))) ?? []);
}

export const sampleItems = (page: Page, { productId }: DeliveryTest): Promise<InspectionItem[]> =>
  findItems(page, call(vodidiInspection.inspectionItemSearch, { goodsId: productId, property: 'PROCESS' }));

/** Asks for the readings of a sample. Its batch can be corrected unless `isLocked` is set. */
export function inspect(page: Page, sample: DeliveryTest, items: InspectionItem[], isLocked = false): Question<Inspection> {
  const { productName, planNum, batchNo, productSimpleDTO } = sample;
  const batches: ChoiceLoader = async ({ batchNo: typed }) => matching((await batchesOf(page, sample)).map(textChoice), typed);
  return dialog(InspectionDialog, {
    rules: inspectionRules.sample,
    given: {
      items,
      goods: {
        name: productName,
        waiting: planNum,
        batches,
        unitType: productSimpleDTO?.unitType,
        unitName: getUnitName(productSimpleDTO),
        ...(isLocked ? { batchNo } : { likelyBatch: batchNo }),
      },
    },
  });
}

/** The result of a sample, as the server takes it. */
export const sampleResults = ({ id }: DeliveryTest, { quantity, batchNo, judgment, readings }: Inspection): Call =>
  call(vodidiInspection.saveDeliveryTestResult, { id, testNum: quantity, batchNo, judgment, itemList: readings });
