import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { StockCheck } from '@/api/records/receiving/usedMaterials';
import { LineInput } from '@/components/base/LineInput';
import { Lines, type Place } from '@/components/base/Lines';
import { TextButton } from '@/components/base/TextButton';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { KtDialog } from '@/components/form/KtDialog';
import { waitFor } from '@/components/overlay/waitFor';
import { ungranted } from '@/components/page/permissions';
import { Cascader } from '@/components/picker/Cascader';
import { showPicker } from '@/components/picker/showPicker';
import { role } from '@/components/theme';
import { Layer } from '@/core/overlay/Layer';
import { unit } from '@/core/unit';
import { askFor, dialog } from '@/documents/ask';
import { ChoiceRow } from '@/stock/outbound/ChoiceRow';
import { GoodsCount, GoodsText } from '@/stock/outbound/GoodsList';
import type { ProductModalProps } from '@/stock/outbound/OutboundProductModal';
import { placeName } from '@/stock/outbound/stock';
import { stockLocations } from '@/stock/outbound/stockLookups';
import { settingsOf } from '@/stock/outbound/stockOut';
import { movedUnit } from '@/stock/movedUnit';
import { goodsName } from '@/stock/productLabel';
import { shownQuantity } from '@/vocabulary/quantities';
import { checkedLine, onceStockAllows } from '@/stock/stockCheck';
import { InstallationProductItemModal } from './InstallationProductItemModal';
import { type Goods, leavingGoods, leavingName, type PickedGoods, pickedLines, quantityFault, remaining } from './pickedGoods';

interface Props extends ProductModalProps {
  /** The rows as they were entered before. */
  rows: PickedGoods[];
  /** Gets every change: the rows outlive the dialog. */
  onChange: (rows: PickedGoods[]) => void;
}

/** From which location of the chosen warehouse each of the goods leaves, and how much. */
export class InstallationLocationPicker extends React.Component<Props, { rows: PickedGoods[] }> {
  override state = { rows: this.props.rows };

  private get warehouse() {
    return this.props.rowItem._warehouse ?? {};
  }

  private edit(index: number, change: Partial<PickedGoods>): void {
    const rows = this.state.rows.map((row, place) => (place === index ? { ...row, ...change } : row));
    this.setState({ rows });
    this.props.onChange(rows);
  }

  private enter(index: number, text: string): void {
    const row = this.state.rows[index]!;
    const quantity = text.trim();
    this.edit(index, { quantity });
    const fault = quantityFault({ ...row, quantity });
    if (fault) unit.Toast.show(fault);
  }

  /** Chooses another product in place of the planned one. It lies at other locations. */
  private chooseAlternative(index: number): void {
    const { planned, alternative } = this.state.rows[index]!;
    const items = (planned.classGoods ?? []).map(({ productName }, value) => ({ label: productName ?? '', value }));
    showPicker({
      items: items.filter(({ value }) => value !== alternative),
      placeholder: '更换货品',
      onSubmit: ({ value }) => this.edit(index, { alternative: value, path: [], lines: [] }),
    });
  }

  /** The locations of the chosen warehouse that hold the goods. */
  private locationsOf(goods: Goods, planned: Goods): Promise<Choice[]> {
    const { rowItem, planType, rel } = this.props;
    const sourceType = rowItem.sourceType;
    const { sourceProductId: basicProductId } = planned;
    const indefiniteId = goods.storageIndefiniteInfoDTO?.indefiniteId ?? 0;
    const pack = sourceType === 'PROJECT_INSTALLATION_INSTALL' ? {} : { indefiniteId };
    return stockLocations(goods, this.warehouse, { planType, sourceType }, rel, { basicProductId, stockType: 'QUALIFIED', ...pack });
  }

  private choosePlace = async (index: number): Promise<void> => {
    const row = this.state.rows[index]!;
    let data: Choice[] = [];
    const isLoaded = await waitFor('正在加载中...', async () => void (data = await this.locationsOf(leavingGoods(row), row.planned)));
    if (!isLoaded) return;
    const choose = (path: Choice[]): void => this.edit(index, { path });
    const layer = Layer.show(
      () => <Cascader title="仓库位置" data={data} value={row.path} onPress={choose} onClose={() => layer.close()} />,
      { single: true },
    );
  };

  /** The dialog for goods that leave from several locations. An entry for a single one becomes the first line, unless it was refused. */
  private showProductItem(index: number): void {
    const row = this.state.rows[index]!;
    const { planned, path, quantity } = row;
    const selected = quantityFault(row) ? [] : pickedLines(row, this.warehouse);
    const fieldsOf = (goods: Goods): FormField[] => {
      const data = (): Promise<Choice[]> => this.locationsOf(goods, planned);
      return [
        { type: 'cascader', title: '仓库位置', name: 'warehouse', required: true, attr: { placeholder: '请选择仓库位置', data } },
        {
          type: 'input',
          title: '出库量',
          name: 'outPlanCount',
          required: true,
          number: 'byScreen',
          attr: { placeholder: '请填写', suffix: movedUnit(goods).unitName },
        },
      ];
    };
    const about = {
      ...settingsOf(this.props),
      // No check here: the goods are checked together with all others.
      stockOutType: undefined,
      title: goodsName(planned),
      productItem: leavingGoods(row),
      fieldsOf,
      selected,
      begun: selected.length ? undefined : { warehouse: path.length ? { value: path } : undefined, outPlanCount: { value: quantity } },
      warehouse: this.warehouse,
    };
    void askFor(dialog(InstallationProductItemModal, about), (lines) => {
      if (lines.length || selected.length) this.edit(index, { lines, path: [], quantity: '' });
    });
  }

  private submit = (): void => {
    const { rows } = this.state;
    const fault = rows.map(quantityFault).find(Boolean);
    const isTaken = rows.some((row) => pickedLines(row, this.warehouse).length);
    const isHalf = rows.some(({ path, quantity }) => quantity && !path.length);
    const reason = fault ?? (isTaken ? isHalf && '请选择仓库位置' : '出库商品不能为空');
    if (reason) unit.Toast.show(reason);
    else void onceStockAllows(this.check, ungranted, this.finish);
  };

  private get check(): StockCheck {
    const { topWarehouses = [] } = this.props;
    return {
      warehouseTopIds: topWarehouses.map(({ value }) => value),
      stockOutType: 'PROJECT_INSTALLATION_OUTBOUND',
      execWayEnum: 'APP',
      warehouseStockCheckList: this.state.rows.flatMap((row) =>
        pickedLines(row, this.warehouse).map((line) => checkedLine(line, row.planned.sourceProductId)),
      ),
    };
  }

  private finish = (): void => {
    this.props.onSubmit(this.state.rows.map((row) => ({ ...row.planned, selected: pickedLines(row, this.warehouse) })));
  };

  private renderRow = (row: PickedGoods, { index }: Place): React.ReactNode => {
    const { planned, path, quantity, lines } = row;
    const goods = leavingGoods(row);
    const productName = leavingName(row);
    const isSpread = lines.length > 0;
    return (
      <View style={styles.row}>
        <View style={styles.head}>
          <View style={styles.name}>
            <GoodsText goods={{ ...goods, productName, entered: `剩余计划量：${remaining(goods)}` }} />
          </View>
          {(planned.classGoods?.length ?? 0) > 1 && (
            <TextButton
              title="更换货品"
              accessibilityLabel={`更换${productName}`}
              onPress={() => this.chooseAlternative(index)}
              style={styles.link}
            />
          )}
        </View>
        {isSpread ? (
          lines.map((line, place) => (
            <Text key={place} style={styles.line}>
              {[line.productName !== productName && line.productName, line.warehouseName, '×', shownQuantity(line.quantity, line.unitName)]
                .filter(Boolean)
                .join(' ')}
            </Text>
          ))
        ) : (
          <ChoiceRow
            title="仓库位置"
            state={path.length ? placeName(this.warehouse, path) : '请选择'}
            onPress={() => void this.choosePlace(index)}
          />
        )}
        <View style={styles.foot}>
          <TextButton
            title={isSpread ? '修改' : '多个位置'}
            accessibilityLabel={`${productName}从多个位置出库`}
            onPress={() => this.showProductItem(index)}
            style={styles.link}
          />
          {!isSpread && (
            <View style={styles.quantity}>
              <Text style={styles.title}>出库量</Text>
              <LineInput
                accessibilityLabel={`${productName}出库量`}
                keyboardType="numeric"
                value={quantity}
                onEnter={(text) => this.enter(index, text)}
                isBoxed
              />
              <Text style={styles.title}>{movedUnit(goods).unitName}</Text>
            </View>
          )}
        </View>
      </View>
    );
  };

  override render(): React.ReactNode {
    const { rows } = this.state;
    return (
      <KtDialog title="添加货品信息" holds={false} onSubmit={this.submit} close={this.props.close}>
        <GoodsCount count={rows.length} name="个货品" />
        <Lines lines={rows} draw={this.renderRow} />
      </KtDialog>
    );
  }
}

const styles = StyleSheet.create({
  row: { marginBottom: 8, backgroundColor: role.surface },
  head: { flexDirection: 'row', alignItems: 'center', minHeight: 44, paddingLeft: 12 },
  name: { flex: 1 },
  link: { fontSize: 14 },
  line: { paddingHorizontal: 12, paddingVertical: 4, fontSize: 14, lineHeight: 20, color: role.ink },
  foot: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', paddingRight: 12, paddingVertical: 4 },
  quantity: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  title: { fontSize: 14, color: role.quiet },
});
