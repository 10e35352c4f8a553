import React from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { vodidiStorage } from '@/api/vodidiStorage';
import { KtButtonGroup } from '@/components/card/KtButtonGroup';
import { KtProductItem } from '@/components/card/KtProductItem';
import { KtUserCard } from '@/components/card/KtUserCard';
import type { FormField } from '@/components/form/formField';
import { createTabScreen } from '@/components/list/createTabScreen';
import { ListPage } from '@/components/list/ListPage';
import type { PageAnswer } from '@/components/list/readPage';
import { color } from '@/components/theme';
import { unit } from '@/core/unit';
import { type CollarUse, collarUseTabs, formatItem } from './collarUse';
import { CollarUseOperations } from './CollarUseOperations';

class CollarUseList extends ListPage<CollarUse> {
  private operations: CollarUseOperations | null = null;
  override searchList: FormField[] = [
    { type: 'input', title: '领用人', name: 'staffName' },
    { type: 'daterange', title: '日期', name: 'date', showTime: true },
  ];

  list = this.createList({
    load: async (params) => (await vodidiStorage.collarUseList(params)) as PageAnswer<CollarUse>,
    params: () => ({ state: this.props.tabValue }),
  });

  override showAdd(): void {
    if (this.getBtnRelTips('新增')) this.operations?.showAdd();
  }

  renderItem({ item }: { item: CollarUse }): React.ReactElement {
    const row = { ...item, tabValue: this.props.tabValue };
    const { staffName, departmentName, createDate, items = [] } = row;
    const user = { staffName, departmentName, date: createDate && unit.formatDate(createDate, 'YYYY-MM-DD') };
    const buttons = this.operations?.getBtnList(row) ?? [];
    return (
      <View style={styles.card}>
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={`查看${staffName}的领用申请`}
          onPress={() => this.openDetail(item, this.props.tabValue)}
        >
          <KtUserCard user={user} showRight={false} />
          {items.map((line, index) => (
            <KtProductItem key={index} data={formatItem(line)} />
          ))}
        </Pressable>
        {buttons.length > 0 && <KtButtonGroup list={buttons} />}
      </View>
    );
  }

  override renderContent(): React.ReactNode {
    return (
      <>
        <CollarUseOperations ref={(operations) => void (this.operations = operations)} rel={this} onDone={() => void this.list.reload()} />
        {super.renderContent()}
      </>
    );
  }
}

const styles = StyleSheet.create({
  card: { marginHorizontal: 10, marginTop: 10, borderRadius: 12, overflow: 'hidden', backgroundColor: color.white },
});

export default createTabScreen({ title: '领用申请', tabs: collarUseTabs, Tab: CollarUseList, add: true });
