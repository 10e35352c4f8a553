import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Icon } from '@/components/base/Icon';
import { Touch } from '@/components/base/Touch';
import { KtDialog } from '@/components/form/KtDialog';
import { waitFor } from '@/components/overlay/waitFor';
import { showPicker } from '@/components/picker/showPicker';
import { role } from '@/components/theme';
import { GoodsCount, GoodsText } from '../outbound/GoodsList';
import { AssignDialog } from './AssignDialog';
import { loadPlaces, type MaterialPlaces } from './automaticStock';
import { countText, inUse, type Material, namesOf, replaceBy, usedText, variantOf } from './materials';
import type { PickingPlaces } from './pickingPlaces';

interface Props {
  materials: Material[];
  places: PickingPlaces;
  onChange: (materials: Material[]) => void;
  /** Goes on once the materials are confirmed. Without it the dialog only closes: its opener has heard of each change. */
  onSubmit?: () => void;
  close: () => void;
}

/** The materials that received goods have used up, each with whether its places were chosen. */
export class MaterialsDialog extends React.Component<Props, { opened?: MaterialPlaces & { place: number } }> {
  override state: { opened?: MaterialPlaces & { place: number } } = {};

  private given = this.props.materials;

  private change(place: number, changed: Material): void {
    const { materials, onChange } = this.props;
    onChange(materials.map((material, index) => (index === place ? changed : material)));
  }

  private showList(material: Material, place: number): void {
    const items = (material.classGoods ?? []).map((variant, index) => ({ label: namesOf(variant)[0], value: index }));
    showPicker({
      items: items.filter(({ value }) => value !== material.selectedIndex),
      placeholder: '请选择物料',
      onSubmit: ({ value }) => this.change(place, replaceBy(material, value)),
    });
  }

  private open = (material: Material, place: number): void =>
    void waitFor('正在加载中...', async () => {
      const { rel, warehouseTopId } = this.props.places;
      this.setState({ opened: { place, ...(await loadPlaces(material, warehouseTopId, rel)) } });
    });

  private close = (): void => this.setState({ opened: undefined });

  private renderMaterial = (material: Material, place: number): React.ReactNode => {
    const used = inUse(material);
    const names = namesOf(variantOf(material));
    const state = material.dataList.length ? '去修改' : '去指定';
    const entered = material.dataList.length ? `使用量：${usedText(used)}` : `领料量：${countText(used)}`;
    return (
      <View key={place} style={styles.row}>
        <Touch
          accessibilityRole="button"
          accessibilityLabel={`更换${names[0]}`}
          disabled={!material.classGoods}
          onPress={() => this.showList(material, place)}
          style={styles.names}
        >
          <View style={styles.texts}>
            <GoodsText goods={{ ...used, productName: names[0], entered }} />
          </View>
          {material.classGoods && <Icon name="triangle" style={styles.triangle} />}
        </Touch>
        <Text
          accessibilityRole="button"
          accessibilityLabel={`${names[0]} ${state}`}
          onPress={() => this.open(material, place)}
          style={styles.state}
        >
          {state}
        </Text>
      </View>
    );
  };

  override render(): React.ReactNode {
    const { materials, places, onSubmit, close } = this.props;
    const { opened } = this.state;
    const material = opened && materials[opened.place];
    return (
      <KtDialog title="自动领料仓库指定" holds={Boolean(onSubmit) && materials !== this.given} onSubmit={onSubmit ?? close} close={close}>
        <GoodsCount count={materials.length} name="种物料" />
        {materials.map(this.renderMaterial)}
        {material && (
          <AssignDialog
            material={material}
            found={opened}
            places={places}
            onSubmit={(dataList) => {
              this.change(opened.place, { ...material, dataList });
              this.close();
            }}
            close={this.close}
          />
        )}
      </KtDialog>
    );
  }
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: role.surface,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: role.line,
  },
  names: { flex: 1, minHeight: 48, flexDirection: 'row', alignItems: 'center', gap: 8, paddingLeft: 16, paddingVertical: 10 },
  texts: { flexShrink: 1 },
  triangle: { fontSize: 12, color: role.quiet },
  state: { padding: 16, fontSize: 14, color: role.action },
});
