import React from 'react';
import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { Icon } from '../base/Icon';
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
        {showDelete && (
          <Touch accessibilityRole="button" accessibilityLabel="删除商品" onPress={() => this.remove(index)}>
            <Icon name="del" style={styles.delete} />
          </Touch>
        )}
      </View>
    );
  }

  private renderLine = (line: ProductLine, index: number): React.ReactNode => {
    const { showCheck, right, layoutType, priceFormat, showProductName, showPolicy, numColumns, ProCenterComponent, ProRightComponent } =
      this.props;
    const settings = { priceFormat, showProductName, showPolicy, numColumns, ProCenterComponent, ProRightComponent };
    return (
      <View key={index} style={[styles.line, index > 0 && styles.border, layoutType === 'columns' && styles.half]}>
        {showCheck && (
          <Touch
            accessibilityRole="checkbox"
            accessibilityState={{ checked: Boolean(line.check) }}
            accessibilityLabel={`选择${line.className || line.productName || ''}`}
            onPress={() => this.change(index, { check: !line.check })}
            style={styles.check}
          >
            <Icon name={line.check ? 'checkbox' : 'uncheckbox'} style={{ fontSize: 22, color: line.check ? role.action : role.edge }} />
          </Touch>
        )}
        <KtProductItem data={line} index={index} right={right?.({ item: line, index })} {...settings} style={styles.product}>
          {this.renderControls(line, index)}
        </KtProductItem>
      </View>
    );
  };

  override render(): React.ReactNode {
    const { list = [], title, layoutType, showTotal = false, total, totalFormat, totalQuantity, formatQuantity, style } = this.props;
    return (
      <View style={[styles.list, style]}>
        {title && (
          <View style={styles.title}>
            {typeof title.left === 'string' ? <Text style={styles.titleText}>{title.left}</Text> : title.left}
            {typeof title.right === 'string' ? <Text style={styles.titleRight}>{title.right}</Text> : title.right}
          </View>
        )}
        <View style={layoutType === 'columns' && styles.columns}>{list.map(this.renderLine)}</View>
        <KtProductListBottom {...{ showTotal, total, totalFormat, totalQuantity, formatQuantity }} style={styles.border} />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  list: { backgroundColor: role.surface },
  title: {
    minHeight: 43,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: 12,
    paddingHorizontal: 16,
  },
  titleText: { fontSize: 14, fontWeight: '600', color: role.ink },
  titleRight: { fontSize: 12, color: role.quiet },
  columns: { flexDirection: 'row', flexWrap: 'wrap' },
  half: { width: '50%' },
  line: { flexDirection: 'row', alignItems: 'center' },
  border: { borderTopWidth: StyleSheet.hairlineWidth, borderColor: role.line },
  check: { paddingLeft: 16 },
  product: { flex: 1 },
  controls: { flexDirection: 'row', justifyContent: 'flex-end', alignItems: 'center', gap: 16, marginTop: 8 },
  delete: { fontSize: 20, color: role.danger },
});
