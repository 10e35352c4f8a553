import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { KtImage } from '@/components/base/KtImage';
import { ListItem } from '@/components/base/ListItem';
import { KtDialog } from '@/components/form/KtDialog';
import { pictures } from '@/components/pictures';
import { color } from '@/components/theme';
import type { PlacedGoods } from './placing';

interface Props {
  title: string;
  goods: PlacedGoods[];
  /** What is still to be done with goods that were not placed. */
  toDo?: string;
  /** Opens the dialog of one product. */
  onOpen: (goods: PlacedGoods, index: number) => void;
}

/** The goods of a stock-in, each with whether it was placed. */
export class GoodsDialog extends React.Component<Props> {
  private dialog: KtDialog | null = null;

  show = (): void => this.dialog?.show();
  close = (): void => this.dialog?.close();

  private renderGoods = (goods: PlacedGoods, index: number): React.ReactNode => {
    const { toDo = '去入库', onOpen } = this.props;
    const { productImg, productName, diameterRangeStr, lengthRangeStr, flag } = goods;
    const state = flag ? '去修改' : toDo;
    return (
      <ListItem
        key={index}
        accessibilityLabel={`${productName} ${state}`}
        onPress={() => onOpen(goods, index)}
        left={<KtImage source={productImg ? { uri: productImg } : pictures.defaultProduct} style={styles.picture} />}
        center={[productName, diameterRangeStr, lengthRangeStr].filter(Boolean).map((text, line) => (
          <Text key={line} numberOfLines={3} style={line ? styles.detail : styles.name}>
            {text}
          </Text>
        ))}
        right={<Text style={[styles.state, flag && styles.placed]}>{state}</Text>}
        style={styles.row}
      />
    );
  };

  override render(): React.ReactNode {
    const { title, goods } = this.props;
    return (
      <KtDialog ref={(dialog) => void (this.dialog = dialog)} title={title} autoClose>
        <Text style={styles.heading}>
          您需要添加如下<Text style={styles.count}>{goods.length}</Text>个货品
        </Text>
        <View>{goods.map(this.renderGoods)}</View>
      </KtDialog>
    );
  }
}

const styles = StyleSheet.create({
  heading: { paddingHorizontal: 16, paddingVertical: 12, fontSize: 14, color: color.gray2 },
  count: { color: color.main, fontWeight: '600' },
  row: { paddingVertical: 10, gap: 12 },
  picture: { width: 48, height: 48, borderRadius: 6 },
  name: { fontSize: 15, lineHeight: 21, color: color.black2 },
  detail: { fontSize: 12, lineHeight: 18, color: color.gray2 },
  state: { fontSize: 14, color: color.main },
  placed: { color: color.gray2 },
});
