import type { FormField } from '@/components/form/formField';
import type { Choice, ChoiceLoader } from '@/components/picker/choice';
import { textOf } from '@/components/form/entries';
import type { Amount } from '@/core/unit/money';
import { fitsQuantity, isCounted } from '@/vocabulary/quantities';

/** The goods under inspection, as the form above the readings shows them. */
export interface InspectedGoods {
  /** Undefined if the goods are chosen in the dialog itself. */
  name?: string;
  /** The quantity that waits for inspection. */
  waiting?: Amount;
  /** Reads that quantity again, if a colleague may inspect a part of the goods in the meantime. */
  readWaiting?: () => Promise<Amount>;
  /** The inspected quantity, if the document has decided on it. */
  settled?: Amount;
  unitType?: string;
  unitName?: string;
  /** The batch of the goods, if it cannot be changed. */
  batchNo?: string;
  /** The batch that was entered when the goods were submitted. The inspector can correct it. */
  likelyBatch?: string;
  /** The batches to choose from, if the goods don't name theirs. Without it, the batch isn't asked for. */
  batches?: ChoiceLoader | Choice[];
}

export interface GoodsForm {
  goods?: Choice;
  waitTestNum?: Choice;
  testNum?: Choice;
  lotNumber?: Choice;
}

export function goodsFields({ name, settled, unitName, batchNo, batches }: InspectedGoods): FormField<GoodsForm>[] {
  const isSettled = settled !== undefined;
  const suffix = unitName ?? '';
  const batch: FormField<GoodsForm> = {
    type: 'select',
    title: '批次号',
    name: 'lotNumber',
    disabled: Boolean(batchNo),
    attr: { list: batches, searchName: 'batchNo', showSearchBar: true, showAdd: true, placeholder: batchNo || '请输入或选择' },
  };
  return [
    ...(name ? [{ type: 'text', title: '检验商品', name: 'goods', value: name } satisfies FormField<GoodsForm>] : []),
    { type: 'input', title: '待检验量', name: 'waitTestNum', disabled: true, attr: { suffix, placeholder: '--' } },
    {
      type: 'input',
      title: '检验量',
      name: 'testNum',
      required: !isSettled,
      number: 'byScreen',
      disabled: isSettled,
      attr: { placeholder: '请输入', suffix },
    },
    ...(batchNo || batches ? [batch] : []),
  ];
}

/** The inspected quantity, and its batch. Throws what is wrong with it. */
export function inspectedPart(
  { waiting, settled, unitType, batchNo }: InspectedGoods,
  { testNum, lotNumber }: GoodsForm,
): { quantity: number; batchNo: string } {
  // A locked field only shows the batch, without a value.
  const batch = batchNo || textOf(lotNumber);
  // The inspector cannot change a quantity that the document has decided on.
  if (settled !== undefined) return { quantity: Number(settled), batchNo: batch };
  const text = textOf(testNum);
  if (!fitsQuantity(text, unitType)) throw `检验量应为${isCounted(unitType) ? '11位以下的正整数' : '11位以下的数字(四位小数)'}`;
  const quantity = Number(text);
  if ((waiting ?? '') !== '' && quantity > Number(waiting)) throw '检验量不能大于待检验量';
  return { quantity, batchNo: batch };
}
