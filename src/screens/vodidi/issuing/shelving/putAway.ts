import { call } from '@/api/endpoint';
import type { ShelfGoods } from '@/api/records/issuing/shelving';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { dialog } from '@/documents/ask';
import { LeftDialog } from '@/documents/LeftDialog';
import { operation } from '@/documents/operation';
import { isCounted, isQuantity } from '@/vocabulary/quantities';
import { allLocations } from '@/stock/placing/warehouseLookups';

interface Placed {
  /** The path to the place, from the area down. */
  place: { label: string; value: Choice[] };
  count: Choice;
}

const fields = (places: Choice[], { unitName }: ShelfGoods): FormField<Placed>[] => [
  { type: 'cascader', title: '库位', name: 'place', required: true, attr: { placeholder: '请选择库位', data: places } },
  { type: 'input', title: '上架量', name: 'count', required: true, number: 'byScreen', attr: { suffix: unitName ?? '' } },
];

/** Which goods are put where, as the server takes it. Throws why they cannot be put there. */
export function shelving({ shelfGoodsId, unitType, count }: ShelfGoods, { place, count: entered }: Placed) {
  const quantity = String(entered.value);
  if (!isQuantity(quantity, unitType, { wholes: [count] })) throw isCounted(unitType) ? '上架量为正整数' : '上架量>0且最大保留4位小数';
  if (Number(quantity) > Number(count)) throw `上架量不能大于待上架量:${count}`;
  return { shelfGoodsId, placeId: place.value.at(-1)?.value, placeName: place.label, count: quantity };
}

/** Puts goods on a shelf of their warehouse. */
export const putAway = operation({
  point: '修改',
  needed: 'never',
  title: '上架',
  ask: async (goods: ShelfGoods, page) => {
    const places = await allLocations({ value: goods.warehouseId }, [], page.permissions.perSearchRel);
    return dialog(LeftDialog<Placed, ShelfGoods>, {
      title: '上架',
      left: goods,
      readAgain: page.reader?.(goods),
      fields: (left) => fields(places, left),
      proposed: ({ count }) => ({ count }),
    });
  },
  send: (_goods, placed) => call(vodidiStorage.putShelGoods, shelving(placed.left, placed)),
});
