import { isYes } from '@/core/flags';
import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { crmCustomerVisit } from '@/api/crmCustomerVisit';
import { pagedAs } from '@/api/endpoint';
import type { CommonCustomer, CustomerQueryType } from '@/api/records/crm/customerRecords';
import { Icon } from '@/components/base/Icon';
import { AboveBar, SafeBottom } from '@/components/base/SafeBottom';
import { Touch } from '@/components/base/Touch';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { choices, offeredIn, select } from '@/components/form/lookup';
import { createTabScreen } from '@/components/list/createTabScreen';
import { ListPage } from '@/components/list/ListPage';
import { showPicker } from '@/components/picker/showPicker';
import { role } from '@/components/theme';
import { loadRegions } from '@/core/regions';
import { unit } from '@/core/unit';
import { documentsVersion, ReadAgain } from '@/documents/changes';
import { CustomerRow } from './CustomerRow';
import { citiesIn, provinces, regionQuery } from './regionQuery';

interface Regions {
  province?: Choice;
  city?: Choice;
}

/** Customers, leads, or leads that nobody tracks, of one region or of the whole country. */
class CommonCustomers extends ListPage<CommonCustomer, object, Regions> {
  override state: Regions = {};
  private readAt = documentsVersion();

  override searchList: FormField[] = [
    offeredIn(
      tabs.find(({ value }) => value === this.type)?.title ?? '',
      select(
        '客户',
        'customerName',
        'customerName',
        choices(crmCustomerVisit.getCustomerInfo, 'customerName', 'customerName', { customerQueryType: this.type }),
      ),
    ),
  ];

  list = this.createList({
    load: pagedAs(crmCustomerVisit.getCustomerInfo, (asked) =>
      crmCustomerVisit.getCustomerInfo({ ...asked, customerQueryType: this.type }),
    ),
    params: () => regionQuery(this.state.province, this.state.city),
  });

  private get type(): CustomerQueryType {
    return this.props.tabValue;
  }

  override getList(again = true): Promise<void> {
    if (again) this.readAt = documentsVersion();
    return super.getList(again);
  }

  /** Does nothing: `ReadAgain` reads the list again after a change. */
  override _onUpdate = (): void => {};

  protected override readAgain(): Promise<void> {
    this.readAt = documentsVersion();
    return super.readAgain();
  }

  /** Changing the region empties the search, as the searched customer may not be in the new region. */
  private chooseRegion(regions: Regions): void {
    this.searchDialogRef?.clearSearch();
    this.setState(regions, () => {
      this.list.clear();
      void this.list.search({});
    });
  }

  private chooseProvince = async (): Promise<void> => {
    await loadRegions();
    showPicker({
      items: provinces(),
      value: this.state.province?.value,
      placeholder: '省',
      onSubmit: (province) => this.chooseRegion({ province, city: undefined }),
    });
  };

  private chooseCity = async (): Promise<void> => {
    const { province, city } = this.state;
    if (!province) throw '请先选择省';
    await loadRegions();
    showPicker({
      items: citiesIn(province.value),
      value: city?.value,
      placeholder: '市',
      onSubmit: (chosen) => this.chooseRegion({ city: chosen }),
    });
  };

  private renderRegion(name: string, chosen: Choice | undefined, choose: () => Promise<void>, clear: () => void): React.ReactNode {
    return (
      <View style={styles.region}>
        <Touch
          accessibilityRole="button"
          accessibilityLabel={chosen ? `${name}：${chosen.label}` : `选择${name}`}
          onPress={() => void choose().catch(unit.Toast.show)}
          style={styles.choice}
        >
          <Text numberOfLines={1} style={[styles.text, !chosen && styles.quiet]}>
            {chosen?.label ?? name}
          </Text>
          {!chosen && <Icon name="down" style={styles.open} />}
        </Touch>
        {chosen && (
          <Touch accessibilityRole="button" accessibilityLabel={`清除${name}`} onPress={clear} style={styles.clear}>
            <Icon name="error" style={styles.icon} />
          </Touch>
        )}
      </View>
    );
  }

  private openCustomer = (customer: CommonCustomer): void => {
    const { authorityId, pointList } = this.routeParams;
    this.openRoute('CrmCommonCustomerTab', { ...customer, authorityId, pointList, type: 'customer' });
  };

  override headerTotal(): string {
    return '';
  }

  renderItem({ item, index }: { item: CommonCustomer; index: number }): React.ReactElement {
    const firstOfOthers = this.list.rows.findIndex(({ isVisit }) => !isYes(isVisit));
    return (
      <CustomerRow
        customer={item}
        hasSales={this.type === 'HAS_COOPERATION'}
        isLastVisited={index === firstOfOthers - 1}
        onPress={this.openCustomer}
      />
    );
  }

  override renderContent(): React.ReactNode {
    const { province, city } = this.state;
    const { isCounted, total } = this.list;
    const noun = this.type === 'HAS_COOPERATION' ? '授权' : '线索';
    return (
      <>
        <View style={styles.bar}>
          <Text style={styles.text}>地区选择：</Text>
          {this.renderRegion('省', province, this.chooseProvince, () => this.chooseRegion({ province: undefined, city: undefined }))}
          {this.renderRegion('市', city, this.chooseCity, () => this.chooseRegion({ city: undefined }))}
        </View>
        <AboveBar>{super.renderContent()}</AboveBar>
        <View style={styles.foot}>
          <Text style={styles.total}>{isCounted ? `当前共有${noun}客户${total}个` : ''}</Text>
          <SafeBottom />
        </View>
        <ReadAgain
          isActive={this.props.isActive}
          readAt={() => this.readAt}
          hasFailed={() => this.list.phase === 'error' && !this.list.reloading}
          onOutdated={() => void this.readAgain()}
        />
      </>
    );
  }
}

const tabs: { title: string; value: CustomerQueryType }[] = [
  { title: '合作客户', value: 'HAS_COOPERATION' },
  { title: '线索客户', value: 'CLUE_CUSTOMER' },
  { title: '线索公海', value: 'CLUE_HIGH_SEAS' },
];

export const CrmCommonCustomerList = createTabScreen({ title: '客户列表', tabs, Tab: CommonCustomers });

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 16, backgroundColor: role.surface },
  region: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  choice: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 4 },
  text: { flexShrink: 1, fontSize: 14, lineHeight: 20, color: role.ink },
  quiet: { color: role.quiet },
  open: { fontSize: 12, color: role.quiet },
  clear: { alignItems: 'center', justifyContent: 'center' },
  icon: { fontSize: 16, color: role.quiet },
  foot: { backgroundColor: role.surface, borderTopWidth: 1, borderColor: role.line },
  total: { paddingVertical: 10, fontSize: 14, lineHeight: 20, textAlign: 'center', color: role.ink },
});
