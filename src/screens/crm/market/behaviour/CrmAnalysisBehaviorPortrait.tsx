import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { crmCustomer } from '@/api/crmCustomer';
import type { Portrait, PortraitPeriod } from '@/api/records/crm/behaviour';
import { HeaderIcon } from '@/components/base/Header';
import { KtTextList } from '@/components/card/KtTextList';
import { labelOf } from '@/components/form/entries';
import type { FormField, FormValues } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { choiceField, choices } from '@/components/form/lookup';
import { waitFor } from '@/components/overlay/waitFor';
import { BasePage } from '@/components/page/BasePage';
import { DetailView } from '@/components/page/DetailView';
import { withRel } from '@/components/page/permissions';
import { role } from '@/components/theme';
import { ChartView } from '@/components/viewer/ChartView';
import { unit } from '@/core/unit';
import { emptyRadar, periods, type Radar, radarOf } from './portrait';

/** The customer and the period of a portrait. */
interface Asked {
  customerId: string;
  customerName: string;
  dateQueryType: PortraitPeriod;
}

interface State {
  shown?: Asked;
  portrait: Portrait;
  radar: Radar;
}

interface SearchValues {
  customer?: Choice;
  period?: Choice;
}

const radarOption = ({ indicator, value }: Radar) => ({
  radar: { indicator, radius: '62%', axisName: { color: role.ink, fontSize: 12 } },
  series: [{ type: 'radar', data: value.length ? [{ value }] : [], color: role.action, areaStyle: { opacity: 0.25 } }],
});

/** The categories to which the customer belongs, in two rows. */
const categories: ((portrait: Portrait) => [label: string, text?: string])[][] = [
  [
    ({ rfmValueStr }) => ['RFM价值', rfmValueStr],
    ({ priceSensitivityStr }) => ['价格敏感度', priceSensitivityStr],
    ({ comprehensiveValueStr }) => ['综合价值类型', comprehensiveValueStr],
  ],
  [
    ({ brandValueStr }) => ['品牌感知度', brandValueStr],
    ({ orderSizeStr }) => ['单次下单规模', orderSizeStr],
    ({ creditTypeStr }) => ['信用类别', creditTypeStr?.[0]],
  ],
];

/** The value of one customer, in six dimensions. */
export class CrmAnalysisBehaviorPortrait extends BasePage<object, State> {
  override state: State = { portrait: {}, radar: emptyRadar };
  override searchList: FormField[] = [
    choiceField('客户名称', 'customer', 'customerName', choices(crmCustomer.getPageListDown, 'customerName', 'customerId'), {
      showAll: false,
    }),
    { type: 'picker', title: '时间', name: 'period', attr: { items: periods, showAll: false, placeholder: '上个月' } },
  ];
  private asked?: Asked;

  override componentWillUnmount(): void {
    this.asked = undefined;
  }

  override getSearch({ customer, period }: FormValues & SearchValues): void {
    if (!customer?.value || !customer.label) {
      unit.Toast.show('请选择客户名称');
      return;
    }
    this.asked = { customerId: customer.value, customerName: customer.label, dateQueryType: period?.value ?? 'ONR_MONTHS' };
    void waitFor('数据加载中...', this.load);
  }

  /** If a portrait can't be drawn, the last one stays, with its own customer's name. */
  private load = async (): Promise<void> => {
    const { asked } = this;
    if (!asked) return;
    const portrait = await crmCustomer.getPortrait(withRel(asked, this.perSearchRel));
    // Another portrait was asked for since.
    if (asked !== this.asked) return;
    const radar = portrait && radarOf(portrait);
    if (!radar) throw '暂无该客户的画像数据';
    this.setState({ shown: asked, portrait, radar });
  };

  override renderContent(): React.ReactNode {
    const { shown, portrait, radar } = this.state;
    return (
      <DetailView
        title="客户价值画像"
        right={<HeaderIcon name="search" label="搜索" onPress={() => this.showSearch()} />}
        onRefresh={() => this.load().catch(unit.Toast.show)}
        onBack={() => this.props.navigation.goBack()}
      >
        <View style={styles.title}>
          <Text numberOfLines={1} style={styles.customer}>{`客户名称：${shown?.customerName ?? ''}`}</Text>
          <Text style={styles.period}>{`时间：${labelOf(periods, shown?.dateQueryType)}`}</Text>
        </View>
        <KtTextList title="维度图">
          <ChartView height={230} backgroundColor={role.page} option={radarOption(radar)} />
        </KtTextList>
        {categories.map((row, place) => (
          <View key={place} style={styles.row}>
            {row.map((read) => {
              const [label, text] = read(portrait);
              return (
                <View key={label} style={styles.cell}>
                  <Text numberOfLines={1} style={styles.value}>
                    {text || '-'}
                  </Text>
                  <Text style={styles.label}>{label}</Text>
                </View>
              );
            })}
          </View>
        ))}
      </DetailView>
    );
  }
}

const styles = StyleSheet.create({
  title: { flexDirection: 'row', gap: 12, marginBottom: 8, paddingHorizontal: 12, paddingVertical: 12, backgroundColor: role.surface },
  customer: { flex: 1, fontSize: 14, lineHeight: 20, fontWeight: '600', color: role.ink },
  period: { fontSize: 14, lineHeight: 20, color: role.ink },
  row: { flexDirection: 'row', backgroundColor: role.surface, borderBottomWidth: StyleSheet.hairlineWidth, borderColor: role.line },
  cell: { flex: 1, alignItems: 'center', gap: 4, paddingHorizontal: 4, paddingVertical: 12 },
  value: { fontSize: 16, lineHeight: 22, fontWeight: '600', color: role.ink },
  label: { fontSize: 12, lineHeight: 18, color: role.quiet },
});
