import type { FieldSettings } from '@/components/form/formField';
import type { Choice, ChoiceLoader } from '@/components/picker/choice';
import { readPage } from '@/components/list/readPage';
import { isSame } from '@/core/trees';
import { pagedAs, type Params } from '@/api/endpoint';

const all: Choice = { label: '全部', value: 'all' };

/** A choice of several, with a first entry that ticks all loaded ones. Pressed again, it removes their ticks. */
export function tickingAll(load: ChoiceLoader): Pick<FieldSettings, 'multiple' | 'list' | 'afterTick' | 'format'> {
  let loaded: Choice[] = [];
  return {
    multiple: true,
    // All names together would fill the form.
    format: (ticked: Choice[]) =>
      ticked.length > 3 ? `${ticked[0]!.label} 等${ticked.length}个` : ticked.map(({ label }) => label).join('、'),
    list: pagedAs(load, async (params: Params) => {
      const { rows, page, pages } = readPage<Choice>(await load(params));
      const isFirst = (page ?? 1) === 1;
      loaded = isFirst ? rows : [...loaded, ...rows];
      return { itemList: isFirst && rows.length ? [all, ...rows] : rows, currentPage: page, totalPage: pages };
    }),
    afterTick: (ticked, pressed) => {
      if (pressed.value !== all.value) return ticked;
      const others = ticked.filter(({ value }) => value !== all.value && !loaded.some((entry) => isSame(entry.value, value)));
      const isEach = loaded.every((entry) => ticked.some(({ value }) => isSame(entry.value, value)));
      return isEach ? others : [...others, ...loaded];
    },
  };
}
