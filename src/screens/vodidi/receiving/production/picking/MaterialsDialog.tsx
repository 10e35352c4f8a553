import React from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Icon } from '@/components/base/Icon';
import { KtDialog } from '@/components/form/KtDialog';
import { showPicker } from '@/components/picker/showPicker';
import { color, surface } from '@/components/theme';
import { GoodsCount, GoodsText } from '../../kit/GoodsList';
import { AssignDialog } from './AssignDialog';
import { type Assignment, inUse, type Material, namesOf, replaceBy } from './materials';
import type { PickingPlaces } from './pickingPlaces';

interface Props extends PickingPlaces {
  materials: Material[];
  onChange: (materials: Material[]) => void;
}

/** "自动领料仓库指定": the materials that received goods have used up, each with whether it is known where they are taken from. */
export class MaterialsDialog extends React.Component<Props> {
  private dialog: KtDialog | null = null;
  private assignDialog: AssignDialog | null = null;
  /** Place of the material whose assignments are being entered. */
  private opened = 0;

  show = (): void => this.dialog?.show();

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

  private assign = (dataList: Assignment[]): void => {
    const material = this.props.materials[this.opened];
    if (material) this.change(this.opened, { ...material, dataList });
  };

  private renderMaterial = (material: Material, place: number): React.ReactNode => {
    const used = inUse(material);
    const names = namesOf(used);
    const state = material.dataList.length ? '去修改' : '去指定';
    const open = (): void => {
      this.opened = place;
      void this.assignDialog?.show(material);
    };
    return (
      <View key={place} style={styles.row}>
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={`更换${names[0]}`}
          disabled={!material.classGoods}
          onPress={() => this.showList(material, place)}
          style={styles.names}
        >
          <View style={styles.texts}>
            <GoodsText goods={{ ...used, productName: names[0] }} />
          </View>
          {material.classGoods && <Icon name="triangle" style={styles.triangle} />}
        </Pressable>
        <Text accessibilityRole="button" accessibilityLabel={`${names[0]} ${state}`} onPress={open} style={styles.state}>
          {state}
        </Text>
      </View>
    );
  };

  override render(): React.ReactNode {
    const { materials, onChange: _onChange, ...places } = this.props;
    return (
      <>
        <KtDialog ref={(dialog) => void (this.dialog = dialog)} title="自动领料仓库指定" autoClose>
          <GoodsCount count={materials.length} name="种物料" />
          {materials.map(this.renderMaterial)}
        </KtDialog>
        <AssignDialog ref={(dialog) => void (this.assignDialog = dialog)} {...places} onSubmit={this.assign} />
      </>
    );
  }
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: color.white,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: surface.line,
  },
  names: { flex: 1, minHeight: 48, flexDirection: 'row', alignItems: 'center', gap: 8, paddingLeft: 16, paddingVertical: 10 },
  texts: { flexShrink: 1 },
  triangle: { fontSize: 12, color: color.gray2 },
  state: { padding: 16, fontSize: 14, color: color.main },
});
