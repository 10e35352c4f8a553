import React from 'react';
import { Image, ScrollView, StyleSheet, Text, View } from 'react-native';
import { type RedEnvelope, yavelCommon } from '@/api/yavelCommon';
import type { Template } from '@/chat/records';
import { PullControl } from '@/components/base/PullControl';
import { Header } from '@/components/base/Header';
import { SafeBottom } from '@/components/base/SafeBottom';
import { PhaseView } from '@/components/list/PhaseView';
import type { ListPhase } from '@/components/list/ListLoader';
import { pictures } from '@/components/pictures';
import { role, yavelColor } from '@/components/theme';
import { unit } from '@/core/unit';
import type { ScreenProps } from '../screenProps';

const createId = ({ body = [] }: Template): string | undefined => body.find(({ key }) => key === 'redEnvelopesCreateId')?.value;

interface State {
  envelope: RedEnvelope;
  phase: ListPhase;
}

/** The content of a red envelope, and the people who took money from it. */
export default class YavelRedEnvelopeDetail extends React.Component<ScreenProps<{ item?: Template }>, State> {
  private item = this.props.route.params?.item ?? {};
  override state: State = { envelope: { title: this.item.title }, phase: 'before' };

  override componentDidMount(): void {
    void this.load();
  }

  private load = async (): Promise<void> => {
    try {
      const envelope = await yavelCommon.queryRedEnvelopeDetail({ redEnvelopesCreateId: createId(this.item) });
      this.setState({ envelope: { ...this.state.envelope, ...envelope }, phase: 'after' });
    } catch (message) {
      this.setState({ phase: 'error' });
      unit.Toast.show(message);
    }
  };

  override render(): React.ReactNode {
    const { title, subTitle, totalMoney, products = [], receivers = [] } = this.state.envelope;
    const { phase } = this.state;
    return (
      <View style={styles.page}>
        <Header title="红包详情" onBack={this.props.navigation.goBack} headerStyle={{ backgroundColor: yavelColor.envelope }} />
        <ScrollView keyboardShouldPersistTaps="handled" refreshControl={<PullControl onRefresh={this.load} />}>
          <View style={styles.head}>
            <Image source={pictures.redEnvelopeHeader} style={styles.picture} />
            <Text style={styles.title}>{title}</Text>
            <Text style={styles.subTitle}>{subTitle}</Text>
            {totalMoney !== undefined && (
              <Text style={styles.total}>
                {unit.currency(totalMoney, { prefix: '' })}
                <Text style={styles.unit}> 元</Text>
              </Text>
            )}
            {products.map((product, index) => (
              <Text key={index} style={styles.subTitle}>
                {product}
              </Text>
            ))}
          </View>
          {phase === 'after' ? <Text style={styles.caption}>领取记录({receivers.length})</Text> : <PhaseView phase={phase} />}
          {receivers.map(({ staffName, receiveDate }, index) => (
            <View key={index} style={styles.row}>
              <Text style={styles.name}>{staffName}</Text>
              <Text style={styles.date}>{receiveDate && unit.formatDate(receiveDate, 'YYYY-MM-DD HH:mm')}</Text>
            </View>
          ))}
          <SafeBottom />
        </ScrollView>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: role.page },
  // The head is at least as high as the picture, whose lower edge is an arc.
  head: { alignItems: 'center', minHeight: 230, gap: 8, paddingTop: 24, paddingBottom: 64, paddingHorizontal: 24 },
  picture: { position: 'absolute', top: 0, left: 0, right: 0, bottom: 0, width: '100%', height: '100%', resizeMode: 'stretch' },
  title: { fontSize: 18, lineHeight: 26, color: yavelColor.gold },
  subTitle: { fontSize: 14, lineHeight: 21, color: yavelColor.white },
  total: { fontSize: 30, lineHeight: 42, fontWeight: '600', color: yavelColor.gold },
  unit: { fontSize: 16 },
  caption: { padding: 16, fontSize: 14, color: role.quiet },
  row: { flexDirection: 'row', justifyContent: 'space-between', padding: 16, marginBottom: 1, backgroundColor: yavelColor.white },
  name: { fontSize: 16, color: role.ink },
  date: { fontSize: 14, color: role.quiet },
});
