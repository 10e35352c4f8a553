import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { account } from '@/api/account';
import { call } from '@/api/endpoint';
import { Button } from '@/components/base/Button';
import { SafeBottom } from '@/components/base/SafeBottom';
import { Touch } from '@/components/base/Touch';
import type { PageProps, TabPageProps } from '@/components/page/pageProps';
import { role } from '@/components/theme';
import { KeyboardScrollView } from '@/platform/KeyboardScrollView';
import { unit } from '@/core/unit';
import { encryptedPhone } from '@/core/unit/texts';
import { AccountField } from '@/components/account/AccountField';
import { CaptchaFields } from '@/components/account/CaptchaFields';
import { Tick } from '@/components/base/Tick';
import { type Entered, sendChange } from '@/documents/sendOnce';
import { StepLine } from './SignUpPage';

interface AccountRecord {
  userAccountId?: string;
  userName?: string;
  mobile?: string;
}

type Step = 'find' | 'prove' | 'choose' | 'reset' | 'done';

/** The steps with the account's name, and with its mobile number. A number may have several accounts, of which the user chooses one. */
const ways: Record<string, { steps: Step[]; titles: string[] }> = {
  '1': { steps: ['find', 'prove', 'reset', 'done'], titles: ['1.输入账号', '2.验证手机号', '3.重设密码', '4.完成'] },
  '2': { steps: ['find', 'prove', 'choose', 'reset', 'done'], titles: ['输入手机号', '验证手机号', '选择账号', '重设密码', '完成'] },
};

interface State {
  index: number;
  name: string;
  phone: string;
  imgCode: string;
  code: string;
  password: string;
  confirmPass: string;
  userInfo: AccountRecord;
  userList: AccountRecord[];
  busy: boolean;
}

interface Props extends TabPageProps {
  /** Gets the name of the account that was reset. */
  route: PageProps<{ cb?: (userName: string) => void }>['route'];
}

/** Sets a new password, step by step. */
export class ResetForm extends React.Component<Props, State> {
  override state: State = {
    index: 0,
    name: '',
    phone: '',
    imgCode: '',
    code: '',
    password: '',
    confirmPass: '',
    userInfo: {},
    userList: [],
    busy: false,
  };
  private way = ways[this.props.tabValue] ?? ways['1']!;
  private knowsName = this.props.tabValue === '1';

  private entered: Entered = {};

  /** Returns false if a step has failed and the user already knows why. */
  private steps: Record<Exclude<Step, 'done'>, () => Promise<boolean | void> | void> = {
    find: async () => {
      const { name } = this.state;
      if (!name) throw this.knowsName ? '账号不能为空' : '手机号不能为空';
      if (!(await account.checkUserExist({ userNameOrMobile: name }))) throw '账号不存在';
      // `checkUserExist` accepts names and numbers alike, so the account is now looked up by the one that was asked for.
      if (this.knowsName) {
        const userInfo = await account.getUserInfoByAccountBo({ userName: name });
        if (!userInfo?.userAccountId) throw '账号不存在';
        this.setState({ userInfo: { userName: name, ...userInfo }, phone: userInfo.mobile ?? '' });
      } else {
        const userList = (await account.getUserAccountListByMobile({ mobile: name })) ?? [];
        if (!userList.length) throw '账号不存在';
        this.setState({ userList, userInfo: {}, phone: userList[0]?.mobile ?? '' });
      }
    },
    prove: async () => {
      const { imgCode, code, phone } = this.state;
      if (!imgCode) throw '图形验证码不能为空';
      if (!code) throw '验证码不能为空';
      if (!(await account.checkSMSCode({ mobile: phone, code, messageType: 'TAR_VEX' }))) throw '验证码不正确';
    },
    choose: () => {
      if (!this.state.userInfo.userAccountId) throw '请选择账号';
    },
    reset: async () => {
      const { password, confirmPass, userInfo, code } = this.state;
      if (!password) throw '新密码不能为空';
      if (!confirmPass) throw '确认密码不能为空';
      if (password !== confirmPass) throw '新密码和确认密码不一致!';
      const reset = call(account.updatePassWordForget, {
        userAccountId: userInfo.userAccountId,
        password: unit.md5Encode(password),
        telephone: userInfo.mobile,
        verificationCode: code,
      });
      const isReset = Boolean(await sendChange(this.entered, reset));
      if (isReset || this.entered.isInDoubt) this.props.route.params?.cb?.(userInfo.userName ?? '');
      // After a lost answer, the code is already used. Only a login shows which password is valid.
      if (this.entered.isInDoubt) this.props.navigation.goBack();
      return isReset;
    },
  };

  private next = async (): Promise<void> => {
    const step = this.way.steps[this.state.index];
    if (!step || step === 'done') {
      this.props.navigation.goBack();
      return;
    }
    this.setState({ busy: true });
    try {
      if ((await this.steps[step]()) !== false) this.setState(({ index }) => ({ index: index + 1 }));
    } catch (message) {
      unit.Toast.show(message);
    }
    this.setState({ busy: false });
  };

  private renderAccount = (record: AccountRecord): React.ReactNode => {
    const isChosen = record === this.state.userInfo;
    return (
      <Touch
        key={record.userAccountId}
        accessibilityRole="radio"
        accessibilityState={{ checked: isChosen }}
        onPress={() => this.setState({ userInfo: record })}
        style={styles.account}
      >
        <Text style={styles.accountName}>{record.userName}</Text>
        <Tick isChosen={isChosen} />
      </Touch>
    );
  };

  private renderStep(step: Step | undefined): React.ReactNode {
    const { name, phone, imgCode, code, password, confirmPass, userInfo, userList } = this.state;
    switch (step) {
      case 'find':
        return this.knowsName ? (
          <AccountField icon="username" placeholder="账号" value={name} onChange={(text) => this.setState({ name: text })} />
        ) : (
          <AccountField
            icon="phone"
            placeholder="手机号"
            keyboardType="phone-pad"
            value={name}
            onChange={(text) => this.setState({ name: text })}
          />
        );
      case 'prove':
        return (
          <>
            <Text style={styles.hint}>验证码将发送到 {encryptedPhone(phone)}</Text>
            <CaptchaFields
              phone={phone}
              picCode={imgCode}
              code={code}
              onChange={({ picCode, code: typed }) => this.setState({ imgCode: picCode ?? imgCode, code: typed ?? code })}
            />
          </>
        );
      case 'choose':
        return userList.map(this.renderAccount);
      case 'reset':
        return (
          <>
            <AccountField
              icon="password"
              placeholder="新密码"
              isPassword
              value={password}
              onChange={(text) => this.setState({ password: text })}
            />
            <AccountField
              icon="password"
              placeholder="确认密码"
              isPassword
              value={confirmPass}
              onChange={(text) => this.setState({ confirmPass: text })}
            />
          </>
        );
      default:
        return <Text style={styles.done}>账号 {userInfo.userName} 的密码已重设，请用新密码登录。</Text>;
    }
  }

  override render(): React.ReactNode {
    const { index, busy } = this.state;
    const step = this.way.steps[index];
    return (
      <KeyboardScrollView style={styles.page}>
        <StepLine steps={this.way.titles} step={index} />
        <View style={styles.form}>{this.renderStep(step)}</View>
        <Button title={step === 'done' ? '返回登录' : '下一步'} isSending={busy} onPress={() => void this.next()} style={styles.button} />
        <SafeBottom />
      </KeyboardScrollView>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: role.page },
  form: { marginTop: 8, paddingHorizontal: 16, paddingVertical: 4, backgroundColor: role.surface },
  hint: { paddingVertical: 12, fontSize: 14, color: role.quiet },
  account: { minHeight: 52, flexDirection: 'row', alignItems: 'center', borderBottomWidth: 1, borderColor: role.line },
  accountName: { flex: 1, fontSize: 16, color: role.ink },
  done: { paddingVertical: 24, fontSize: 16, color: role.ink, textAlign: 'center' },
  button: { margin: 16 },
});
