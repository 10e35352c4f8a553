import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { call } from '@/api/endpoint';
import { yavelAccount } from '@/api/yavelAccount';
import { Button } from '@/components/base/Button';
import { Header } from '@/components/base/Header';
import { SafeBottom } from '@/components/base/SafeBottom';
import { Touch } from '@/components/base/Touch';
import type { PageProps } from '@/components/page/pageProps';
import { UnsavedPage } from '@/components/page/UnsavedPage';
import { role } from '@/components/theme';
import { AccountField } from '@/components/account/AccountField';
import { CaptchaFields } from '@/components/account/CaptchaFields';
import type { Region } from '@/core/regions';
import { unit } from '@/core/unit';
import { type Entered, sendChange } from '@/documents/sendOnce';
import { KeyboardScrollView } from '@/platform/KeyboardScrollView';
import { captchaService } from './messagingAccount';

interface State {
  nickname: string;
  phone: string;
  graphCode: string;
  code: string;
  /** The chosen regions, the largest first. */
  regions: Region[];
}

const captchaFields = { picCode: { label: '图形码', placeholder: '输入图形码' }, code: { label: '验证码', placeholder: '输入验证码' } };

const addressOf = (regions: Region[]): string => regions.map(({ name }) => name).join(' ');

function faultOf({ nickname, regions, phone, code }: State): string | undefined {
  if (!nickname) return '昵称不能为空';
  if (!regions.length) return '请选择省市';
  if (!phone) return '手机号不能为空';
  return code ? undefined : '手机验证码不能为空';
}

/** Creates an account on the messaging side. */
export default class YavelRegister extends React.Component<PageProps, State> {
  override state: State = { nickname: '', phone: '', graphCode: '', code: '', regions: [] };

  private chooseRegion = (): void => {
    const { navigation } = this.props;
    navigation.navigate('YavelProvinceList', { cb: (regions: Region[]) => this.setState({ regions }) });
  };

  private entered: Entered = {};
  private isDone = false;

  private holds = (): boolean => {
    const { nickname, phone, graphCode, code, regions } = this.state;
    return !this.isDone && Boolean(nickname || phone || graphCode || code || regions.length);
  };

  private register = async (): Promise<void> => {
    const fault = faultOf(this.state);
    if (fault) {
      unit.Toast.show(fault);
      return;
    }
    const { nickname, phone, code, regions } = this.state;
    const [province, market] = regions;
    const registration = call(yavelAccount.registerUser, {
      nickname,
      phone,
      code,
      province: province?.name,
      provinceCode: province?.adCode,
      market: market?.name,
      marketCode: market?.adCode,
      address: addressOf(regions),
    });
    const answer = await sendChange(this.entered, registration, { done: '注册成功，请登录' });
    // If the answer was lost, the user finds out by signing in whether the account exists.
    this.isDone = Boolean(answer || this.entered.isInDoubt);
    if (this.isDone) this.props.navigation.goBack();
  };

  override render(): React.ReactNode {
    const { nickname, phone, graphCode, code, regions } = this.state;
    return (
      <View style={styles.page}>
        <UnsavedPage holds={this.holds} />
        <Header title="注册" onBack={this.props.navigation.goBack} />
        <KeyboardScrollView>
          <View style={styles.form}>
            <AccountField label="昵称" placeholder="请设置昵称" value={nickname} onChange={(text) => this.setState({ nickname: text })} />
            <Touch accessibilityRole="button" accessibilityLabel="省市地区" onPress={this.chooseRegion} style={styles.region}>
              <Text style={styles.label}>省市地区</Text>
              <Text style={[styles.value, !regions.length && styles.empty]}>{addressOf(regions) || '请选择省市'}</Text>
            </Touch>
            <AccountField
              label="+86"
              placeholder="请填写手机号"
              value={phone}
              keyboardType="phone-pad"
              onChange={(text) => this.setState({ phone: text })}
            />
            <CaptchaFields
              service={captchaService}
              fields={captchaFields}
              phone={phone}
              picCode={graphCode}
              code={code}
              onChange={({ picCode = graphCode, code: typed = code }) => this.setState({ graphCode: picCode, code: typed })}
            />
          </View>
          <Button title="注册" onPress={() => void this.register()} style={styles.submit} />
          <SafeBottom />
        </KeyboardScrollView>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: role.page },
  form: { paddingHorizontal: 16, backgroundColor: role.surface },
  region: { minHeight: 54, flexDirection: 'row', alignItems: 'center', gap: 10, borderBottomWidth: 1, borderColor: role.line },
  label: { width: 72, fontSize: 16, color: role.ink },
  value: { flex: 1, fontSize: 16, color: role.ink },
  empty: { color: role.quiet },
  submit: { margin: 16 },
});
