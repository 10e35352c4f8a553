import type { Call } from '@/api/endpoint';
import type { InspectionItem } from '@/api/records/quality/inspectionItems';
import { unit } from '@/core/unit';
import type { Page } from '@/documents/operation';

type Named = Pick<InspectionItem, 'targetType' | 'sizeType' | 'project' | 'target'>;

/** An item as tables name it. */
export interface NamedItem<Item> {
  item: Item;
  number: string;
  project: string;
  target: string;
}

/** The items in two tables: measured ones, and those for which a text is chosen. */
export interface ItemTables<Row> {
  measured: Row[];
  chosen: Row[];
}

const isSize = ({ sizeType }: Named): boolean => sizeType === 'DIMENSIONAL';

/** The items in two tables. Dimensions share one name and one number: they come first if the standard begins with one, else last. */
export function arranged<Item extends Named>(items: readonly Item[], gap = ' '): ItemTables<NamedItem<Item>> {
  const measured = items.filter(({ targetType }) => targetType === '定量');
  const sizes = measured.filter(isSize);
  const others = measured.filter(({ sizeType }) => sizeType === 'NON_DIMENSIONAL');
  const ordered = measured[0] && isSize(measured[0]) ? [...sizes, ...others] : [...others, ...sizes];
  let count = 0;
  const name = (item: Item): NamedItem<Item> => {
    const [project, target] = [item.project ?? '', item.target ?? ''];
    const isFollowing = isSize(item) && item !== sizes[0];
    const number = isFollowing ? '' : unit.serialNumber(++count);
    return isSize(item)
      ? { item, number, project: isFollowing ? '' : '尺寸', target: project + gap + target }
      : { item, number, project, target };
  };
  const rows = ordered.map(name);
  count = 0;
  return { measured: rows, chosen: items.filter(({ targetType }) => targetType === '定性').map(name) };
}

/** Reads the items by which a product is inspected. Throws if there are none. */
export async function findItems(page: Page, search: Call<InspectionItem[] | undefined>): Promise<InspectionItem[]> {
  const items = await page.read(search);
  if (!items?.length) throw '请到属性管理添加检验属性';
  return items;
}
