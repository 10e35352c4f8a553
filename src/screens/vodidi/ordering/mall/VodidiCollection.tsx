import React from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { product as productApi } from '@/api/product';
import type { ProductClass, TradedProduct } from '@/api/records/ordering/trade';
import { vodidiPurchase } from '@/api/vodidiPurchase';
import { Header, HeaderIcon } from '@/components/base/Header';
import { Icon } from '@/components/base/Icon';
import { Touch } from '@/components/base/Touch';
import { UserAvatar } from '@/components/base/UserAvatar';
import { KtDataList } from '@/components/list/KtDataList';
import { ListLoader, type ListPhase } from '@/components/list/ListLoader';
import { FocusRefresh } from '@/components/page/FocusRefresh';
import { UnsavedPage } from '@/components/page/UnsavedPage';
import { showPicker } from '@/components/picker/showPicker';
import { isSame } from '@/core/trees';
import { isYes } from '@/core/flags';
import { tellUnread } from '@/core/overlay/unread';
import { unit } from '@/core/unit';
import type { Warehouse } from '@/orders/entry/orderSide';
import { GesturesCartNum } from './GesturesCartNum';
import { MallBasePage } from './MallBasePage';
import { MallProductList } from './MallProductList';
import { mallRecord, type MallSupplier } from './mallRecord';
import { getConnectSupplier, loadTerms, warehouseQuery } from './mallTerms';
import { role } from '@/components/theme';
import { pagedAs } from '@/api/endpoint';

const shelvesOf = ({ companyId, warehouseId }: MallSupplier): string => [companyId, warehouseId].join();

/** The mall: the shop of one connected supplier at a time. */
export default class VodidiCollection extends MallBasePage<{ warehouses: Warehouse[]; hasSpecials: boolean; phase: ListPhase }> {
  /** `phase` is about the shop: its supplier, the agreed terms, and the classes of goods. */
  override state = { warehouses: [] as Warehouse[], hasSpecials: false, phase: 'before' as ListPhase };

  private classes = new ListLoader<ProductClass>(
    {
      load: pagedAs(productApi.queryConnectionProductGroupByClass, (params) =>
        productApi.queryConnectionProductGroupByClass(this.withRel(params)),
      ),
      params: () => warehouseQuery(this.com),
      onError: tellUnread,
    },
    () => this.forceUpdate(),
  );

  private products = new ListLoader<TradedProduct>(
    {
      load: pagedAs(productApi.queryConnectionProductByCondition, (params) =>
        productApi.queryConnectionProductByCondition(this.withRel(params)),
      ),
      params: () => ({ classId: this.shownClass?.classId, ...warehouseQuery(this.com) }),
      onError: tellUnread,
    },
    () => this.forceUpdate(),
  );

  /** Counts the visits to shops. Late answers for an earlier one are ignored. */
  private visits = 0;
  /** The shop and the warehouse whose goods are shown. */
  private shelves = '';

  protected override get mallRoute(): string {
    return this.props.route.name;
  }

  private get com(): MallSupplier {
    return this.record.com ?? {};
  }

  private get shownClass(): ProductClass | undefined {
    return this.classes.rows[this.record.classIndex ?? 0] ?? this.classes.rows[0];
  }

  override componentWillUnmount(): void {
    super.componentWillUnmount();
    this.classes.stop();
    this.products.stop();
    // The visit ends with this screen, and the cart is emptied.
    this.visits += 1;
    void mallRecord.clearStore();
  }

  override async getData(): Promise<void> {
    const visit = ++this.visits;
    this.setState({ phase: 'before' });
    await super.getData();
    const phase = await this.findShop(visit);
    if (visit === this.visits) this.setState({ phase });
  }

  private async findShop(visit: number): Promise<ListPhase> {
    try {
      const com = this.record.com ?? (await this.pickSupplier());
      if (!com) return 'after';
      // Goods of one shop must never be shown under the name of another, however long the new ones take to load.
      if (this.shelves !== shelvesOf(com)) [this.classes, this.products].forEach((list) => list.clear());
      const [{ warehouses, record }, hasSpecials] = await Promise.all([
        loadTerms(com, this.withRel),
        // oxlint-disable-next-line local/unknown-is-not-none -- the shop can do without its special offers.
        vodidiPurchase.specialCheck(this.withRel({ supplierId: com.companyId })).catch(() => false),
      ]);
      if (visit !== this.visits) return 'before';
      this.setState({ warehouses, hasSpecials: isYes(hasSpecials) });
      await this.keep(mallRecord.updateStore(record));
      this.shelves = shelvesOf(this.com);
      if (!warehouses.length) return 'after';
      await this.classes.reload();
      if (this.shownClass) void this.products.readAgain();
      const isWhole = record.payTermFlag !== undefined && record.signInTrue !== undefined;
      return isWhole ? this.classes.phase : 'error';
    } catch (message) {
      tellUnread(message);
      // oxlint-disable-next-line local/unknown-is-not-none -- 'error' is shown as a failure.
      return 'error';
    }
  }

  private reload = (): void => void this.getData();

  /** Chooses one of the connected suppliers at random, so that each gets visitors. */
  private async pickSupplier(): Promise<MallSupplier | undefined> {
    const { itemList } = await getConnectSupplier(this.withRel({ currentPage: 1, pageSize: 20 }));
    const com = itemList[Math.floor(Math.random() * itemList.length)];
    if (com) await this.keep(mallRecord.saveStore({ com }));
    return com;
  }

  private showClass = async (classIndex: number): Promise<void> => {
    await this.keep(mallRecord.updateStore({ classIndex }));
    await this.products.reload();
  };

  private showSpecials = (): void => this.open('VodidiPurchaseLimitedGoodsList', { ...this.com, supplierId: this.com.companyId });

  private chooseWarehouse = (): void => {
    showPicker({
      items: this.state.warehouses,
      value: this.com.warehouseId,
      placeholder: '选择仓库',
      onSubmit: ({ label, value }) => {
        if (isSame(value, this.com.warehouseId)) return;
        const com = { ...this.com, warehouseId: value, warehouseName: label };
        void mallRecord.updateStore({ com }).then(() => this.getData());
      },
    });
  };

  private showSign = (): void => {
    const { signInTrue } = this.record;
    if (signInTrue) this.open('VodidiCheckInIndex', { refresh: true });
    else if (!this.com.companyId) unit.Toast.show('请先选择供应商');
    else unit.Toast.show(signInTrue === undefined ? unit.emptyData('error') : '该供应商暂未开展签到活动');
  };

  private renderHeader(): React.ReactNode {
    return (
      <Header
        onBack={this.props.navigation.goBack}
        center={
          <Touch
            accessibilityRole="search"
            onPress={() => this.open('VodidiMallProductSearchList', { refresh: true })}
            style={styles.search}
          >
            <Icon name="search" style={styles.searchIcon} />
            <Text style={styles.searchText}>搜索商品</Text>
          </Touch>
        }
        right={
          <>
            <HeaderIcon name="sign" label="签到" onPress={this.showSign} />
            <HeaderIcon name="collecting" label="购物车" onPress={() => this.open('VodidiMallShopCart', { refresh: true })} />
          </>
        }
      />
    );
  }

  private renderSupplier(): React.ReactNode {
    const { companyName, companyLogoUrl, warehouseName } = this.com;
    return (
      <View style={styles.supplier}>
        <Touch
          accessibilityRole="button"
          accessibilityLabel="更换供应商"
          onPress={() => this.open('VodidiMallSupplierList')}
          style={styles.company}
        >
          <UserAvatar url={companyLogoUrl} title={companyName} width={36} height={36} />
          <Text numberOfLines={1} style={styles.companyName}>
            {companyName ?? '选择供应商'}
          </Text>
          <Icon name="back" style={styles.forward} />
        </Touch>
        {this.state.warehouses.length > 0 && (
          <Touch accessibilityRole="button" accessibilityLabel="选择仓库" onPress={this.chooseWarehouse} style={styles.warehouse}>
            <Text numberOfLines={1} style={styles.warehouseName}>
              {warehouseName ?? '选择仓库'}
            </Text>
            <Icon name="triangle" style={styles.triangle} />
          </Touch>
        )}
      </View>
    );
  }

  private renderClass = (name: string, isShown: boolean, onPress: () => void): React.ReactNode => (
    <Touch key={name} accessibilityRole="tab" aria-selected={isShown} onPress={onPress} style={[styles.tab, isShown && styles.shownTab]}>
      <Text style={[styles.tabText, isShown && styles.shownText]}>{name}</Text>
    </Touch>
  );

  private renderClasses(): React.ReactNode {
    const { rows, next } = this.classes;
    return (
      <ScrollView
        keyboardShouldPersistTaps="handled"
        horizontal
        showsHorizontalScrollIndicator={false}
        style={styles.classes}
        contentContainerStyle={styles.tabs}
        onScroll={({ nativeEvent: { contentOffset, layoutMeasurement, contentSize } }) => {
          if (rows.length && contentOffset.x + layoutMeasurement.width > contentSize.width - 60) void next();
        }}
        scrollEventThrottle={200}
      >
        {this.state.hasSpecials && this.renderClass('秒杀团购', false, this.showSpecials)}
        {rows.map((entry, index) => this.renderClass(entry.className ?? '', entry === this.shownClass, () => void this.showClass(index)))}
      </ScrollView>
    );
  }

  override renderContent(): React.ReactNode {
    const { payTermFlag, cardInfo = [] } = this.record;
    const { phase } = this.state;
    return (
      <>
        {this.renderHeader()}
        {this.renderSupplier()}
        {this.renderClasses()}
        {this.shownClass ? (
          <MallProductList
            list={this.products}
            canBuy={payTermFlag}
            onRefresh={phase === 'error' ? this.reload : undefined}
            onPress={(productInfo) => this.open('VodidiMallProductDetail', { refresh: false, productInfo })}
            onAdd={this.addToCart}
          />
        ) : (
          <KtDataList data={[]} phase={phase} onRefresh={this.reload} renderItem={() => null} />
        )}
        <GesturesCartNum data={cardInfo} onPress={() => this.open('VodidiMallShopCart', { refresh: false })} />
        <FocusRefresh onUpdate={this._onUpdate} />
        {/* The cart is lost when the user leaves the mall. */}
        <UnsavedPage holds={() => Boolean(this.record.cardInfo?.length)} />
      </>
    );
  }
}

const styles = StyleSheet.create({
  search: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    alignSelf: 'stretch',
    height: 34,
    paddingHorizontal: 12,
    borderRadius: 17,
    backgroundColor: role.surface,
  },
  searchIcon: { fontSize: 16, color: role.quiet },
  searchText: { fontSize: 14, color: role.quiet },
  supplier: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 12, backgroundColor: role.surface },
  company: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 10, minHeight: 56 },
  companyName: { flexShrink: 1, fontSize: 16, fontWeight: '600', color: role.ink },
  forward: { fontSize: 14, color: role.quiet, transform: [{ rotate: '180deg' }] },
  warehouse: { flexDirection: 'row', alignItems: 'center', gap: 4, maxWidth: '40%', minHeight: 44 },
  warehouseName: { flexShrink: 1, fontSize: 14, color: role.quiet },
  triangle: { fontSize: 12, color: role.quiet },
  classes: { flexGrow: 0, backgroundColor: role.surface, borderTopWidth: StyleSheet.hairlineWidth, borderColor: role.line },
  tabs: { paddingHorizontal: 8 },
  tab: { minHeight: 44, justifyContent: 'center', paddingHorizontal: 12, borderBottomWidth: 2, borderColor: role.surface },
  shownTab: { borderColor: role.action },
  tabText: { fontSize: 16, color: role.quiet },
  shownText: { fontWeight: '600', color: role.action },
});
