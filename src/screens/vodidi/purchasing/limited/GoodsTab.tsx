import { tellUnread } from '@/core/overlay/unread';
import { yuan } from '@/core/unit/money';
import React from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import type { ActivityGoods, ActivitySlot, ActivitySupplier, ActivityType } from '@/api/records/purchasing/limitedGoods';
import { vodidiPurchase } from '@/api/vodidiPurchase';
import { KtImage } from '@/components/base/KtImage';
import { Touch } from '@/components/base/Touch';
import { KtDataList } from '@/components/list/KtDataList';
import type { ListPhase } from '@/components/list/ListLoader';
import { AboutLine } from '@/components/overlay/About';
import { FocusRefresh } from '@/components/page/FocusRefresh';
import type { TabPageProps } from '@/components/page/pageProps';
import { pagePermissions } from '@/components/page/granted';
import { withRel } from '@/components/page/permissions';
import { pictures } from '@/components/pictures';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import { nameOf } from './activityGoods';
import { sellerOf, supplierOf } from './activitySupplier';
import type { LimitedParams } from './limitedScreens';

interface Props extends TabPageProps {
  tabValue?: ActivityType;
}

const timeOf = ({ startTime, endTime }: ActivitySlot): string =>
  [startTime, endTime].map((time) => unit.formatDate(time, 'MM-DD HH:mm')).join(' ~ ');

/** The goods of a supplier's activities, listed by the hours of each activity. */
export function GoodsTab({ navigation, route, tabValue = 'secondkill' }: Props): React.ReactNode {
  const params: LimitedParams = route.params ?? {};
  const [supplier, setSupplier] = React.useState<ActivitySupplier>();
  const [slots, setSlots] = React.useState<ActivitySlot[]>([]);
  const [active, setActive] = React.useState(0);
  const [phase, setPhase] = React.useState<ListPhase>('before');
  const [refreshing, setRefreshing] = React.useState(false);

  const load = async (): Promise<void> => {
    try {
      const found = await supplierOf(params);
      const query = { supplierId: found?.supplierId, type: tabValue };
      const goods = found && vodidiPurchase.getActivityGoods(withRel(query, pagePermissions(params).perSearchRel));
      const [answer, companyName] = await Promise.all([goods, found && sellerOf(found)]);
      setSupplier(found && { ...found, companyName });
      setSlots(answer ?? []);
      setPhase('after');
    } catch (message) {
      tellUnread(message);
      setPhase('error');
    }
    setRefreshing(false);
  };

  const open = (goods: ActivityGoods): void => {
    const tabIndex = tabValue === 'abulk' ? 1 : 0;
    // The list must know its present tab: the product leads back with a tab to show, and only a different one is noticed.
    navigation.setParams({ tabIndex });
    navigation.navigate(route.name.replace(/List$/, 'Detail'), {
      ...params,
      ...supplier,
      ...goods,
      tabValue,
      tabIndex,
      activeTab: active,
      pointList: params.pointList ?? [],
    });
  };

  const slot = slots[active] ?? slots[0];
  return (
    <View style={styles.page}>
      <FocusRefresh onUpdate={() => void load()} />
      <AboutLine subject={{ document: supplier?.companyName ?? '' }} />
      {slots.length > 0 && (
        <ScrollView
          keyboardShouldPersistTaps="handled"
          horizontal
          bounces={false}
          showsHorizontalScrollIndicator={false}
          style={styles.slots}
        >
          {slots.map((each, index) => (
            <Touch
              key={index}
              accessibilityRole="tab"
              accessibilityState={{ selected: each === slot }}
              onPress={() => setActive(index)}
              style={[styles.slot, each === slot && styles.activeSlot]}
            >
              <Text style={[styles.slotText, each === slot && styles.activeText]}>{timeOf(each)}</Text>
            </Touch>
          ))}
        </ScrollView>
      )}
      <KtDataList
        key={active}
        data={slot?.goods ?? []}
        phase={phase}
        refreshing={refreshing}
        onRefresh={() => {
          setRefreshing(true);
          void load();
        }}
        renderItem={({ item }) => <GoodsRow goods={item} taxRate={supplier?.taxRate} onPress={() => open(item)} />}
      />
    </View>
  );
}

interface RowProps {
  goods: ActivityGoods;
  taxRate?: number | string;
  onPress: () => void;
}

function GoodsRow({ goods, taxRate = 0, onPress }: RowProps): React.ReactNode {
  const { productImg, billNo, packageValue, packageValueList, price } = goods;
  const name = unit.getFormatShowName([nameOf(goods), packageValue || packageValueList]);
  return (
    <Touch accessibilityRole="button" accessibilityLabel={`查看${name}`} onPress={onPress} style={styles.row}>
      <KtImage source={productImg ? { uri: unit.getUploadUrl(productImg) } : pictures.defaultProduct} style={styles.picture} />
      <View style={styles.texts}>
        {Boolean(billNo) && <Text style={styles.bill}>{billNo}</Text>}
        <Text numberOfLines={billNo ? 2 : 3} style={styles.name}>
          {name} {unit.percent(Number(taxRate) / 100)}
        </Text>
        {price !== undefined && <Text style={styles.price}>{yuan(price)}</Text>}
      </View>
    </Touch>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: role.page },
  slots: { flexGrow: 0, backgroundColor: role.surface },
  slot: { minHeight: 44, justifyContent: 'center', paddingHorizontal: 12, borderBottomWidth: 2, borderColor: role.surface },
  activeSlot: { borderColor: role.action },
  slotText: { fontSize: 14, color: role.quiet },
  activeText: { color: role.action, fontWeight: '600' },
  row: { flexDirection: 'row', gap: 12, marginHorizontal: 8, marginTop: 8, padding: 12, borderRadius: 12, backgroundColor: role.surface },
  picture: { width: 72, height: 72, borderRadius: 8 },
  texts: { flex: 1, gap: 4 },
  bill: { fontSize: 12, color: role.quiet },
  name: { fontSize: 14, lineHeight: 20, color: role.ink },
  price: { fontSize: 16, fontWeight: '600', color: role.amount },
});
