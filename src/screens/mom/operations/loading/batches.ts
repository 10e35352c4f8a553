import { momScan } from '@/api/momScan';
import type { Choice, ChoiceLoader } from '@/components/picker/choice';
import { choices } from '@/components/form/lookup';
import { readPage } from '@/components/list/readPage';
import { accountKey } from '@/core/accountKey';
import { unit } from '@/core/unit';
import { ask, form } from '@/documents/ask';
import { pagedAs } from '@/api/endpoint';

/** The batches that were last entered by hand. Each is offered first to its user, for its product, for as long as the application runs. */
const entered = new Map<string, Choice>();

const keyOf = (productId = ''): string => `${accountKey()}/${productId}`;

/** Asks for a batch of a product that the server doesn't know. True once it is there to be chosen. */
export const enterBatch = (productId?: string): Promise<boolean> =>
  ask(
    form<{ batchNo: Choice }>('新增', [
      { type: 'input', title: '批次', name: 'batchNo', required: true, attr: { placeholder: '请输入批次', suffix: '' } },
    ]),
    async ({ batchNo }) => {
      const batch = String(batchNo.value).trim();
      entered.set(keyOf(productId), { label: batch, value: batch });
      unit.Toast.show('操作成功');
      return true;
    },
  );

/** The batches of a product, after the batch that was entered by hand. */
export const batchesOf = (more: () => { manufactureSn?: string; productId?: string; rel?: string }): ChoiceLoader =>
  pagedAs(momScan.getBatchNo, async (params) => {
    const answer = await choices(momScan.getBatchNo, 'batchNo', 'batchNo', more)(params);
    const { rows, pages } = readPage<Choice>(answer);
    const own = entered.get(keyOf(more().productId));
    if (!own?.label || params.pageIndex !== 1) return answer;
    return { itemList: [own, ...rows.filter(({ value }) => value !== own.value)], totalPage: pages };
  });
