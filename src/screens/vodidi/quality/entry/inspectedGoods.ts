import type { FormField } from '@/components/form/formField';
import type { Choice, ChoiceLoader } from '@/components/picker/choice';
import { textOf } from '@/components/form/entries';
import type { Amount } from '@/core/unit/money';
import { fitsQuantity, isCounted } from '@/vocabulary/quantities';

/** The goods under inspection, as the form above the readings shows them. */
export interface InspectedGoods {
  /** Nothing where they are chosen in the dialog itself. */
  name?: string;
  /** How much of them waits. */
  waiting?: Amount;
  /** Reads that again, where a colleague may inspect a part of them meanwhile. */
  readWaiting?: () => Promise<Amount>;
  /** How much is inspected, where the document has settled that. */
  settled?: Amount;
  unitType?: string;
  unitName?: string;
  /** The batch that they belong to. It cannot be changed. */
  batchNo?: string;
  /** The batch that they were handed in with, where the inspector may correct it. */
  likelyBatch?: string;
  /** Those to choose from, where the goods do not say theirs. Without it nobody is asked for a batch. */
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

/** How much of the goods was inspected, and of which batch. Throws what is wrong with it. */
export function inspectedPart(
  { waiting, settled, unitType, batchNo }: InspectedGoods,
  { testNum, lotNumber }: GoodsForm,
): { quantity: number; batchNo: string } {
  // A locked field shows its batch and holds none.
  const batch = batchNo || textOf(lotNumber);
  // The inspector cannot change what the document has settled.
  if (settled !== undefined) return { quantity: Number(settled), batchNo: batch };
  const text = textOf(testNum);
  if (!fitsQuantity(text, unitType)) throw `检验量应为${isCounted(unitType) ? '11位以下的正整数' : '11位以下的数字(四位小数)'}`;
  const quantity = Number(text);
  if ((waiting ?? '') !== '' && quantity > Number(waiting)) throw '检验量不能大于待检验量';
  return { quantity, batchNo: batch };
}
