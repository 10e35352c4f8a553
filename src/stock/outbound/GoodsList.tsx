import React from 'react';
import { StyleSheet, Text } from 'react-native';
import { KtImage } from '@/components/base/KtImage';
import { Lines, type Place } from '@/components/base/Lines';
import { ListItem } from '@/components/base/ListItem';
import { pictures } from '@/components/pictures';
import { role } from '@/components/theme';

interface ShownGoods {
  productName?: string;
  productImg?: string;
  diameterRangeStr?: string;
  lengthRangeStr?: string;
  /** What else tells the goods from others of the same name. */
  details?: string[];
  /** How much of the goods was entered, or is to be entered. */
  entered?: string;
}

interface Props<Goods extends ShownGoods> {
  goods: Goods[];
  /** What the heading calls the goods. */
  name?: string;
  /** What screen readers call the goods, where their name doesn't tell them from others. */
  nameOf?: (goods: Goods) => string | undefined;
  isDone: (goods: Goods) => boolean;
  /** The link of goods that are still to be entered, and of those that were. */
  links: [toDo: string, done: string];
  onOpen: (goods: Goods, index: number) => void;
  /** Draws the texts between picture and link. */
  renderCenter?: (goods: Goods, index: number) => React.ReactNode;
}

/** Name and measures of goods, and their quantity. */
export const GoodsText = ({ goods }: { goods: ShownGoods }): React.ReactNode =>
  [goods.productName, goods.diameterRangeStr, goods.lengthRangeStr, ...(goods.details ?? []), goods.entered]
    .filter(Boolean)
    .map((text, line) => (
      <Text key={line} style={line ? styles.detail : styles.name}>
        {text}
      </Text>
    ));

/** How many goods are to be entered. `name` begins with their counting word. */
export const GoodsCount = ({ count, name }: { count: number; name: string }): React.ReactNode => (
  <Text style={styles.heading}>
    您需要添加如下<Text style={styles.count}>{count}</Text>
    {name}
  </Text>
);

/** Goods that are entered one by one, each in a dialog of its own. */
export function GoodsList<Goods extends ShownGoods>(props: Props<Goods>): React.ReactNode {
  const { goods, name = '货品', nameOf = ({ productName }) => productName, isDone, links, onOpen } = props;
  const { renderCenter = (entry) => <GoodsText goods={entry} /> } = props;
  const draw = (entry: Goods, { index }: Place): React.ReactNode => {
    const link = links[isDone(entry) ? 1 : 0];
    return (
      <ListItem
        accessibilityLabel={`${nameOf(entry)} ${link}`}
        onPress={() => onOpen(entry, index)}
        left={<KtImage source={entry.productImg ? { uri: entry.productImg } : pictures.defaultProduct} style={styles.picture} />}
        center={renderCenter(entry, index)}
        right={<Text style={[styles.link, isDone(entry) && styles.done]}>{link}</Text>}
        style={styles.row}
      />
    );
  };
  return (
    <>
      <GoodsCount count={goods.length} name={`个${name}`} />
      <Lines lines={goods} draw={draw} />
    </>
  );
}

const styles = StyleSheet.create({
  heading: { paddingHorizontal: 12, paddingVertical: 12, fontSize: 14, color: role.quiet },
  count: { color: role.action, fontWeight: '600' },
  row: { paddingHorizontal: 12, paddingVertical: 8, gap: 12 },
  picture: { width: 48, height: 48, borderRadius: 24 },
  name: { fontSize: 16, lineHeight: 21, color: role.ink },
  detail: { fontSize: 12, lineHeight: 18, color: role.quiet },
  link: { fontSize: 14, color: role.action },
  done: { color: role.quiet },
});
