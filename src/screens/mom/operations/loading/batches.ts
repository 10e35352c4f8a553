import { momScan } from '@/api/momScan';
import type { Choice, ChoiceLoader } from '@/components/picker/choice';
import { choices } from '@/components/form/lookup';
import { readPage } from '@/components/list/readPage';
import { unit } from '@/core/unit';
import { ask, form } from '@/documents/ask';
import { pagedAs } from '@/api/endpoint';

/** The batch that was last entered by hand. It is offered first for as long as the application runs. */
let entered: Choice | undefined;

/** Asks for a batch that the server doesn't know. True once it is there to be chosen. */
export const enterBatch = (): Promise<boolean> =>
  ask(
    form<{ batchNo: Choice }>('新增', [
      { type: 'input', title: '批次', name: 'batchNo', required: true, attr: { placeholder: '请输入批次', suffix: '' } },
    ]),
    async ({ batchNo }) => {
      entered = { label: String(batchNo.value).trim(), value: String(batchNo.value).trim() };
      unit.Toast.show('操作成功');
      return true;
    },
  );

/** The batches of a product, after the batch that was entered by hand. */
export const batchesOf = (more: () => { manufactureSn?: string; productId?: string; rel?: string }): ChoiceLoader =>
  pagedAs(momScan.getBatchNo, async (params) => {
    const answer = await choices(momScan.getBatchNo, 'batchNo', 'batchNo', more)(params);
    const { rows, pages } = readPage<Choice>(answer);
    if (!entered?.label || params.pageIndex !== 1) return answer;
    return { itemList: [entered, ...rows.filter(({ value }) => value !== entered?.value)], totalPage: pages };
  });
