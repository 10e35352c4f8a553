import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { account } from '@/api/account';
import { call } from '@/api/endpoint';
import { AccountField } from '@/components/account/AccountField';
import { CaptchaFields } from '@/components/account/CaptchaFields';
import { Button } from '@/components/base/Button';
import { Header } from '@/components/base/Header';
import { SafeBottom } from '@/components/base/SafeBottom';
import { Tick } from '@/components/base/Tick';
import { Touch } from '@/components/base/Touch';
import { ktOperateBtn } from '@/components/overlay/ktOperateBtn';
import type { PageProps } from '@/components/page/pageProps';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import { user } from '@/core/user';
import { type Entered, sendChange } from '@/documents/sendOnce';
import { KeyboardScrollView } from '@/platform/KeyboardScrollView';
import { StepLine } from './SignUpPage';

const reasons = ['安全/隐私顾虑', '这是多余的账户', '其他'];
const steps = ['注销原因', '验证手机号'];

interface State {
  index: number;
  reasonValue: string;
  phone: string;
  imgCode: string;
  code: string;
}

/** The user deletes their account. They give a reason, and prove by SMS code that the account is theirs. */
export default class VodidiUserCancelAccount extends React.Component<PageProps, State> {
  override state: State = { index: 0, reasonValue: '', phone: '', imgCode: '', code: '' };

  private next = (): void => {
    const { index, reasonValue, phone, code } = this.state;
    if (!reasonValue) unit.Toast.show('请选择注销原因');
    else if (!index) this.setState({ index: 1 });
    else if (!phone) unit.Toast.show('手机号不能为空');
    else if (!code) unit.Toast.show('验证码不能为空');
    else
      ktOperateBtn.confirm('注销后将不能再用该账号登录，您确认要注销吗？', [
        { text: '取消' },
        { text: '确认', onPress: () => void this.cancelAccount() },
      ]);
  };

  private entered: Entered = {};

  private cancelAccount = async (): Promise<void> => {
    const { reasonValue: reason, phone: mobile, code } = this.state;
    const isDone = await sendChange(this.entered, call(account.cancelAccount, { reason, mobile, code }));
    // After a lost answer, the user has to sign in to see whether the account still exists.
    if (!isDone && !this.entered.isInDoubt) return;
    user.logout();
    if (isDone) unit.Toast.show('账号已注销');
  };

  private back = (): void => {
    if (this.state.index) this.setState({ index: 0 });
    else this.props.navigation.goBack();
  };

  private renderReason = (reason: string): React.ReactNode => {
    const isChosen = reason === this.state.reasonValue;
    return (
      <Touch
        key={reason}
        accessibilityRole="radio"
        aria-checked={isChosen}
        onPress={() => this.setState({ reasonValue: reason })}
        style={styles.reason}
      >
        <Text style={styles.text}>{reason}</Text>
        <Tick isChosen={isChosen} />
      </Touch>
    );
  };

  override render(): React.ReactNode {
    const { index, phone, imgCode, code } = this.state;
    return (
      <View style={styles.page}>
        <Header title="注销账号" onBack={this.back} />
        <KeyboardScrollView style={styles.page}>
          <StepLine steps={steps} step={index} />
          <View style={styles.form}>
            {index === 0 && reasons.map(this.renderReason)}
            {index === 1 && (
              <>
                <AccountField
                  icon="phone"
                  placeholder="手机号"
                  keyboardType="phone-pad"
                  value={phone}
                  onChange={(text) => this.setState({ phone: text })}
                />
                <CaptchaFields
                  phone={phone}
                  picCode={imgCode}
                  code={code}
                  onChange={({ picCode, code: typed }) => this.setState({ imgCode: picCode ?? imgCode, code: typed ?? code })}
                />
              </>
            )}
          </View>
          <Button title={index ? '注销账号' : '下一步'} color={index ? role.danger : undefined} onPress={this.next} style={styles.button} />
          <SafeBottom />
        </KeyboardScrollView>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: role.page },
  form: { marginTop: 8, paddingHorizontal: 16, paddingVertical: 4, backgroundColor: role.surface },
  reason: { minHeight: 52, flexDirection: 'row', alignItems: 'center', borderBottomWidth: 1, borderColor: role.line },
  text: { flex: 1, fontSize: 16, color: role.ink },
  button: { margin: 16 },
});
