import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { call } from '@/api/endpoint';
import { type SentEnvelope, yavelCommon } from '@/api/yavelCommon';
import { Button } from '@/components/base/Button';
import { Header } from '@/components/base/Header';
import { Input } from '@/components/base/Input';
import { SafeBottom } from '@/components/base/SafeBottom';
import { UnsavedPage } from '@/components/page/UnsavedPage';
import { role, yavelColor } from '@/components/theme';
import { unit } from '@/core/unit';
import { type Entered, sendChange } from '@/documents/sendOnce';
import { KeyboardScrollView } from '@/platform/KeyboardScrollView';
import { isNumber } from '@/vocabulary/quantities';
import type { ScreenProps } from '../screenProps';

interface State {
  count: string;
  money: string;
  title: string;
}

const longestTitle = 20;

const fields = [
  { name: 'count', title: '红包个数', placeholder: '填写个数', keyboardType: 'number-pad' },
  { name: 'money', title: '总金额（元）', placeholder: '0.00', keyboardType: 'decimal-pad' },
  { name: 'title', title: '祝福语', placeholder: '恭喜发财，大吉大利', keyboardType: 'default' },
] as const;

function faultOf({ count, money, title }: State): string | undefined {
  if (!isNumber(count, { decimals: 0 })) return '请填写红包个数';
  if (!isNumber(money, { decimals: 2 })) return '请填写正确的金额';
  return title.length > longestTitle ? `祝福语不能超过${longestTitle}个字` : undefined;
}

/** Sends a red envelope with money to a group or to a friend. A friend gets a single one. */
export default class YavelRedEnvelopeSend extends React.Component<ScreenProps<Pick<SentEnvelope, 'groupId' | 'chatUserId'>>, State> {
  private receiver = this.props.route.params ?? {};
  private entered: Entered = {};
  private fields = this.receiver.chatUserId ? fields.slice(1) : fields;
  override state: State = { count: this.receiver.chatUserId ? '1' : '', money: '', title: '' };

  private isSent = false;

  private holds = (): boolean => !this.isSent && this.fields.some(({ name }) => this.state[name]);

  private send = async (): Promise<void> => {
    const fault = faultOf(this.state);
    if (fault) {
      unit.Toast.show(fault);
      return;
    }
    const { count, money, title } = this.state;
    const body = { ...this.receiver, count: Number(count), money, title: title || fields[2].placeholder };
    this.isSent = Boolean(await sendChange(this.entered, call(yavelCommon.sendRedEnvelope, body)));
    if (this.isSent) this.props.navigation.goBack();
  };

  override render(): React.ReactNode {
    const { money } = this.state;
    return (
      <View style={styles.page}>
        <UnsavedPage holds={this.holds} />
        <Header title="发红包" onBack={this.props.navigation.goBack} headerStyle={{ backgroundColor: role.danger }} />
        <KeyboardScrollView>
          {this.fields.map(({ name, title, placeholder, keyboardType }) => (
            <View key={name} style={styles.row}>
              <Text style={styles.title}>{title}</Text>
              <Input
                accessibilityLabel={title}
                placeholder={placeholder}
                keyboardType={keyboardType}
                // Phones would count the letters that are typed for a Chinese character.
                maxLength={name === 'title' ? undefined : 20}
                value={this.state[name]}
                onChangeText={(text) => this.setState({ [name]: text } as unknown as State)}
                style={styles.input}
              />
            </View>
          ))}
          <Text style={styles.total}>¥{unit.currency(money, { prefix: '' })}</Text>
          <Button title="塞钱进红包" color={role.danger} onPress={() => void this.send()} style={styles.button} />
          <SafeBottom />
        </KeyboardScrollView>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: role.page },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 54,
    marginTop: 10,
    paddingHorizontal: 16,
    backgroundColor: yavelColor.white,
  },
  title: { fontSize: 16, color: role.ink },
  input: { flex: 1, height: 50, textAlign: 'right' },
  total: { paddingVertical: 32, fontSize: 30, fontWeight: '600', textAlign: 'center', color: role.ink },
  button: { marginHorizontal: 40 },
});
