import React from 'react';
import { StyleSheet, View } from 'react-native';
import { account } from '@/api/account';
import { call } from '@/api/endpoint';
import { TabBar } from '@/components/list/TabBar';
import type { PageProps } from '@/components/page/pageProps';
import { UnsavedPage } from '@/components/page/UnsavedPage';
import { showPicker } from '@/components/picker/showPicker';
import { KtTextItem } from '@/components/card/KtTextItem';
import { role } from '@/components/theme';
import { navigationHelper } from '@/core/navigationHelper';
import { appStore } from '@/core/store/appStore';
import type { Edition } from '@/core/store/records';
import { regexp } from '@/core/regexp';
import { unit } from '@/core/unit';
import { user } from '@/core/user';
import { AccountField } from '@/components/account/AccountField';
import { CaptchaFields } from '@/components/account/CaptchaFields';
import { labelOf } from '@/components/form/entries';
import { type Entered, sendChange } from '@/documents/sendOnce';
import { editions, taxType } from './signUpLists';
import { SignUpPage } from './SignUpPage';

type Props = PageProps & { route: { params?: { registrationType?: Edition } } };

interface State {
  platformVal: Edition;
  companyName: string;
  username: string;
  password: string;
  confirmPass: string;
  concatName: string;
  phone: string;
  code: string;
  imgCode: string;
  taxType: string;
  submitting: boolean;
}

/** The names of the text fields. */
const texts = ['companyName', 'username', 'password', 'concatName', 'phone'] as const;

/** The first fault in the form. Undefined if the form can be sent. */
function faultOf(form: State): string | undefined {
  if (!form.companyName) return '公司名称不能为空';
  if (!form.username) return '账号名称不能为空';
  if (!regexp.username.test(form.username)) return '用户名错误：请输入5-20位字符，可使用字母、数字或者符号组合，必须字母开头';
  // Nobody could sign in with an empty password.
  if (!form.password) return '登录密码不能为空';
  if (form.password !== form.confirmPass) return '两次输入密码不一致';
  if (!form.phone) return '手机号码不能为空';
  return form.code ? undefined : '手机验证码不能为空';
}

/** A new company registers itself and its main account. */
export default class RegAccount extends React.Component<Props, State> {
  override state: State = {
    platformVal: this.props.route.params?.registrationType ?? 'COMMERCIAL',
    companyName: '',
    username: '',
    password: '',
    confirmPass: '',
    concatName: '',
    phone: '',
    code: '',
    imgCode: '',
    taxType: 'NOT_ZERO_TAX_RATE',
    submitting: false,
  };

  private entered: Entered = {};

  private accountAdd = async (): Promise<void> => {
    const fault = faultOf(this.state);
    if (fault) {
      unit.Toast.show(fault);
      return;
    }
    this.setState({ submitting: true });
    await this.register();
    this.setState({ submitting: false });
  };

  private async register(): Promise<void> {
    const { username, concatName, phone, code, companyName, platformVal } = this.state;
    const password = unit.md5Encode(this.state.password);
    const registration = call(account.registration, {
      userName: username,
      password,
      concatName,
      sysId: 1,
      mobile: phone,
      msgCode: code,
      messageTypeEnum: 'TAR_VEX',
      companyName,
      registrationType: platformVal,
    });
    const isRegistered = await sendChange(this.entered, registration);
    // After the registration, the user can't go back to the form: sent again, it would be refused because the name is taken.
    if (isRegistered) {
      // The registration has no field for the tax type, so the next step gets it.
      const next = (await this.signIn(username, password)) ? 'RegReview' : 'Login';
      navigationHelper.reset(this.props.navigation, next, { companyRateType: this.state.taxType });
    } else if (this.entered.isInDoubt) navigationHelper.reset(this.props.navigation, 'Login');
  }

  private async signIn(username: string, password: string): Promise<boolean> {
    try {
      const result = (await account.login({ username, password })) ?? {};
      void user.keepLogin(result);
      appStore.dispatch({ type: 'SET_USERINFO', userInfo: result });
      return true;
    } catch {
      unit.Toast.show('注册成功，请登录');
      return false;
    }
  }

  private field(name: keyof State, icon: string, placeholder: string, isPassword = false): React.ReactNode {
    return (
      <AccountField
        icon={icon}
        placeholder={placeholder}
        isPassword={isPassword}
        value={String(this.state[name])}
        onChange={(text) => this.setState({ [name]: text } as unknown as State)}
      />
    );
  }

  private chooseTaxType = (): void =>
    showPicker({
      items: taxType,
      value: this.state.taxType,
      placeholder: '纳税类型',
      onSubmit: ({ value }) => this.setState({ taxType: value ?? '' }),
    });

  override render(): React.ReactNode {
    const { platformVal, phone, code, imgCode, submitting } = this.state;
    const titles = editions.map(({ title, text }) => title + text);
    return (
      <SignUpPage
        title="企业注册"
        step={0}
        onBack={this.props.navigation.goBack}
        submitText="提交注册"
        submitting={submitting}
        onSubmit={() => void this.accountAdd()}
      >
        <UnsavedPage holds={() => texts.some((name) => this.state[name])} />
        <TabBar
          titles={titles}
          index={editions.findIndex(({ registrationType }) => registrationType === platformVal)}
          onPress={(index) => this.setState({ platformVal: editions[index]?.registrationType ?? platformVal })}
        />
        <View style={styles.form}>
          {this.field('companyName', 'company', '公司名称')}
          {this.field('username', 'username', '账号名称')}
          {this.field('password', 'password', '登录密码', true)}
          {this.field('confirmPass', 'password', '确认密码', true)}
          {this.field('concatName', 'people', '联系人')}
          {this.field('phone', 'phone', '手机号码')}
          <CaptchaFields
            phone={phone}
            picCode={imgCode}
            code={code}
            onChange={({ picCode, code: typed }) => this.setState({ imgCode: picCode ?? imgCode, code: typed ?? code })}
          />
        </View>
        <KtTextItem label="纳税类型" value={labelOf(taxType, this.state.taxType)} edit onPress={this.chooseTaxType} style={styles.tax} />
      </SignUpPage>
    );
  }
}

const styles = StyleSheet.create({
  form: { marginTop: 8, paddingHorizontal: 16, backgroundColor: role.surface },
  tax: { marginTop: 8, minHeight: 48, backgroundColor: role.surface },
});
