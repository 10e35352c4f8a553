import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/base/Button';
import { Touch } from '@/components/base/Touch';
import { Layer } from '@/core/overlay/Layer';
import type { PageProps } from '@/components/page/pageProps';
import { role } from '@/components/theme';
import { AccountField } from '@/components/account/AccountField';
import { AccountPage } from '@/components/account/AccountPage';
import { CaptchaFields } from '@/components/account/CaptchaFields';
import { PolicyDialog } from '@/components/account/PolicyDialog';
import { Tick } from '@/components/base/Tick';
import { config } from '@/core/config/config';
import { homeName, homeSystem, switchSystem } from '@/core/switchSystem';
import { unit } from '@/core/unit';
import { isAndroid } from '@/platform/review';
import { captchaService, signIn } from './messagingAccount';

interface State {
  phone: string;
  picCode: string;
  code: string;
  hasAgreed: boolean;
  isSending: boolean;
}

const Link = ({ text, onPress }: { text: string; onPress: () => void }): React.ReactNode => (
  <Touch accessibilityRole="link" onPress={onPress} style={styles.link}>
    <Text style={styles.linkText}>{text}</Text>
  </Touch>
);

/** Signing in to the messaging side, which has separate accounts. */
export default class YavelLogin extends React.Component<PageProps, State> {
  override state: State = { phone: '', picCode: '', code: '', hasAgreed: false, isSending: false };

  override componentDidMount(): void {
    if (isAndroid) void this.askForConsent();
  }

  private async askForConsent(): Promise<void> {
    if ((await unit.store.get(config.store.yavelPolicy)) || !this.props.navigation.isFocused()) return;
    const layer = Layer.show(() => (
      <PolicyDialog
        onPress={(route) => {
          layer.close();
          if (route) this.props.navigation.navigate(route);
        }}
        confirm={() => {
          layer.close();
          this.setState({ hasAgreed: true });
          void unit.store.set(config.store.yavelPolicy, 'true');
        }}
      />
    ));
  }

  private fault(): string | undefined {
    const { phone, code, hasAgreed } = this.state;
    if (!phone) return '手机号不能为空';
    if (!code) return '手机验证码不能为空';
    return isAndroid && !hasAgreed ? '请先勾选用户协议' : undefined;
  }

  private login = async (): Promise<void> => {
    const fault = this.fault();
    if (fault) {
      unit.Toast.show(fault);
      return;
    }
    this.setState({ isSending: true });
    try {
      await signIn(this.state.phone, this.state.code);
      this.props.navigation.replace('YavelMainTab', {});
    } catch (message) {
      this.setState({ isSending: false });
      unit.Toast.show(message);
    }
  };

  override render(): React.ReactNode {
    const { phone, picCode, code, hasAgreed, isSending } = this.state;
    return (
      <AccountPage title={config.yavel.chatName} text="用手机号登录">
        <AccountField
          icon="phone"
          placeholder="手机号"
          value={phone}
          keyboardType="phone-pad"
          onChange={(text) => this.setState({ phone: text })}
        />
        <CaptchaFields
          service={captchaService}
          phone={phone}
          picCode={picCode}
          code={code}
          onChange={(changed) => this.setState({ picCode, code, ...changed })}
        />
        <Touch
          accessibilityRole="checkbox"
          aria-checked={hasAgreed}
          onPress={() => this.setState({ hasAgreed: !hasAgreed })}
          style={styles.policy}
        >
          <Tick isChosen={hasAgreed} />
          <Text style={styles.text}>我已阅读并同意《用户协议》和《隐私政策》</Text>
        </Touch>
        <Button title="登录" isSending={isSending} onPress={() => void this.login()} />
        <View style={styles.links}>
          <Link text="注册账号" onPress={() => this.props.navigation.navigate('YavelRegister')} />
          <Link text={`返回${homeName()}`} onPress={() => switchSystem(homeSystem())} />
        </View>
      </AccountPage>
    );
  }
}

const styles = StyleSheet.create({
  policy: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 56 },
  text: { flex: 1, fontSize: 14, color: role.quiet },
  links: { flexDirection: 'row', justifyContent: 'space-between', marginTop: 8 },
  link: { paddingHorizontal: 8 },
  linkText: { fontSize: 14, color: role.action },
});
