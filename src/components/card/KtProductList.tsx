import React from 'react';
import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { DeleteIcon } from '../base/DeleteIcon';
import { Lines } from '../base/Lines';
import { Tick } from '../base/Tick';
import { Touch } from '../base/Touch';
import { role } from '../theme';
import { KtProductItem, type ProductItemProps, type ProductLine } from './KtProductItem';
import { KtProductListBottom, type TotalsProps } from './KtProductListBottom';
import { KtStepper } from './KtStepper';

interface Props extends Pick<
  ProductItemProps,
  'priceFormat' | 'showProductName' | 'showPolicy' | 'numColumns' | 'ProCenterComponent' | 'ProRightComponent'
> {
  list?: ProductLine[];
  title?: { left?: React.ReactNode; right?: React.ReactNode };
  /** "column": one product under the other, "columns": two side by side. */
  layoutType?: 'column' | 'columns';
  /** The quantity can be changed; it is held in each line's `inputCount`. */
  showInput?: boolean;
  showDelete?: boolean;
  /** Lines can be ticked; the tick is held in `check`. */
  showCheck?: boolean;
  /** Gets the whole new list after an edit, a tick or a removal. */
  onChange?: (list: ProductLine[]) => void;
  right?: (entry: { item: ProductLine; index: number }) => React.ReactNode;
  showTotal?: boolean;
  total?: TotalsProps['total'];
  totalFormat?: boolean;
  totalQuantity?: TotalsProps['totalQuantity'];
  formatQuantity?: TotalsProps['formatQuantity'];
  /** For the cards of a list, which must not grow after they are drawn. */
  atOnce?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** The product lines of an order or a stock document. */
export class KtProductList extends React.Component<Props> {
  private change(index: number, changed: Partial<ProductLine>): void {
    const { list = [], onChange } = this.props;
    onChange?.(list.map((line, place) => (place === index ? { ...line, ...changed } : line)));
  }

  private remove(index: number): void {
    const { list = [], onChange } = this.props;
    onChange?.(list.filter((_line, place) => place !== index));
  }

  private renderControls(line: ProductLine, index: number): React.ReactNode {
    const { showInput, showDelete } = this.props;
    if (!showInput && !showDelete) return null;
    return (
      <View style={styles.controls}>
        {showInput && <KtStepper value={line.inputCount ?? 0} onChange={(inputCount) => this.change(index, { inputCount })} />}
        {showDelete && <DeleteIcon name="商品" onPress={() => this.remove(index)} />}
      </View>
    );
  }

  private renderLine(line: ProductLine, index: number): React.ReactNode {
    const { showCheck, right, layoutType, priceFormat, showProductName, showPolicy, numColumns, ProCenterComponent, ProRightComponent } =
      this.props;
    const settings = { priceFormat, showProductName, showPolicy, numColumns, ProCenterComponent };
    const controls = this.renderControls(line, index);
    const ownRight = right?.({ item: line, index }) ?? ProRightComponent?.(line, index);
    const style = [styles.line, layoutType === 'columns' && styles.half];
    const product = (
      <KtProductItem data={line} index={index} right={ownRight} {...settings} style={[styles.product, showCheck && styles.besideTick]}>
        {controls}
      </KtProductItem>
    );
    if (!showCheck) return <View style={style}>{product}</View>;
    const tick = <Tick isChosen={line.check} style={styles.tick} />;
    const press = {
      accessibilityRole: 'checkbox',
      accessibilityState: { checked: Boolean(line.check) },
      accessibilityLabel: `选择${line.className || line.productName || ''}`,
      onPress: () => this.change(index, { check: !line.check }),
    } as const;
    // The whole line is easier to press, but a control must not contain another one, and the screen may draw one at the right.
    if (controls || ownRight) {
      return (
        <View style={style}>
          <Touch {...press}>{tick}</Touch>
          {product}
        </View>
      );
    }
    return (
      <Touch {...press} style={style}>
        {tick}
        {product}
      </Touch>
    );
  }

  override render(): React.ReactNode {
    const { list = [], title, layoutType, atOnce, style } = this.props;
    const { showTotal = false, total, totalFormat, totalQuantity, formatQuantity } = this.props;
    // A line's index changes when lines before it are removed.
    const places = new Map(list.map((line, index) => [line, index]));
    const draw = (line: ProductLine): React.ReactNode => this.renderLine(line, places.get(line) ?? 0);
    return (
      <View style={[styles.list, style]}>
        {title && (
          <View style={styles.title}>
            {typeof title.left === 'string' ? <Text style={styles.titleText}>{title.left}</Text> : title.left}
            {typeof title.right === 'string' ? <Text style={styles.titleRight}>{title.right}</Text> : title.right}
          </View>
        )}
        <View style={layoutType === 'columns' && styles.columns}>
          <Lines lines={list} draw={draw} atOnce={atOnce} />
        </View>
        <KtProductListBottom
          showTotal={showTotal}
          total={total}
          totalFormat={totalFormat}
          totalQuantity={totalQuantity}
          formatQuantity={formatQuantity}
          style={styles.border}
        />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  list: { backgroundColor: role.surface },
  title: {
    minHeight: 28,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    alignContent: 'center',
    justifyContent: 'space-between',
    columnGap: 12,
    paddingHorizontal: 12,
    paddingVertical: 4,
  },
  titleText: { fontSize: 14, lineHeight: 20, color: role.ink },
  titleRight: { fontSize: 12, color: role.quiet },
  columns: { flexDirection: 'row', flexWrap: 'wrap' },
  half: { width: '50%' },
  line: { flexDirection: 'row', alignItems: 'center' },
  border: { borderTopWidth: 1, borderColor: role.line },
  tick: { width: 44, paddingLeft: 12 },
  besideTick: { paddingLeft: 0 },
  product: { flex: 1 },
  controls: { flexDirection: 'row', justifyContent: 'flex-end', alignItems: 'center', gap: 8, marginTop: 8 },
});
