import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { account } from '@/api/account';
import { Button } from '@/components/base/Button';
import { Touch } from '@/components/base/Touch';
import { TabBar } from '@/components/list/TabBar';
import { Layer } from '@/core/overlay/Layer';
import type { PageProps } from '@/components/page/pageProps';
import { showPicker } from '@/components/picker/showPicker';

import { config } from '@/core/config/config';
import { appStore } from '@/core/store/appStore';
import type { UserInfo } from '@/core/store/records';
import { isReviewedAndroid } from '@/platform/review';
import { navigationHelper } from '@/core/navigationHelper';
import { unit } from '@/core/unit';
import { session } from '../session';
import { startVendors } from '../startVendors';
import { AccountField } from '@/components/account/AccountField';
import { AccountPage } from '@/components/account/AccountPage';
import { CaptchaFields } from '@/components/account/CaptchaFields';
import { PolicyDialog } from '@/components/account/PolicyDialog';
import { Tick } from '@/components/base/Tick';
import { type RememberedLogin, readRememberedLogin, rememberLogin } from './rememberedLogin';
import { role } from '@/components/theme';

const ERP = 1;
/** The mobile numbers to which the server sends codes. The general pattern lacks the newer ones. */
const mobile = /^(13\d|14[57]|15[0-35-9]|1[6-9]\d)\d{8}$/;

interface LoginAccount {
  userName?: string;
  sysId?: number[];
}

interface State {
  tab: number;
  username: string;
  password: string;
  /** The password is that of the last login. */
  isRemembered: boolean;
  phone: string;
  graphCode: string;
  code: string;
  /** The consent to the privacy policy. */
  checkbox: boolean;
  loginBtnDisabled: boolean;
}

interface Props extends PageProps {
  /** For the login above what the user has open. */
  above?: {
    userName: string;
    /** Answers false if that closes, and the home comes. */
    goOn: (result: UserInfo) => Promise<boolean>;
    /** To the login by itself. */
    leave: () => void;
  };
}

/** Signing in, by password or by SMS code. */
export class Login extends React.Component<Props, State> {
  override state: State = {
    tab: 0,
    username: this.props.above?.userName ?? '',
    password: '',
    isRemembered: false,
    phone: '',
    graphCode: '',
    code: '',
    checkbox: false,
    loginBtnDisabled: false,
  };
  /** Comes with an SMS login, and is needed to sign in to one of the number's accounts. */
  private authorizationCode = '';
  private companyList: LoginAccount[] = [];

  override componentDidMount(): void {
    void this.initPage();
  }

  /** On a shared phone, the remembered login may be a colleague's: whoever has work open would lose it, and go on in that one's name. */
  private mayOffer = ({ username }: RememberedLogin): boolean => {
    const { above } = this.props;
    const { companyList } = appStore.getState().account;
    return !above || above.userName === username || companyList.some(({ userName }) => userName === username);
  };

  private initPage = async (): Promise<void> => {
    const remembered = await readRememberedLogin();
    if (remembered && this.mayOffer(remembered)) this.setState({ ...remembered, isRemembered: remembered.password !== '', checkbox: true });
    const hasAnswered = Boolean(await unit.store.get(config.store.yavelPolicy));
    if (isReviewedAndroid && !hasAnswered) this.showPolicy();
  };

  private showPolicy = (): void => {
    const layer = Layer.show(() => (
      <PolicyDialog
        onPress={(route) => {
          layer.close();
          // The text opens above the login, so that typed entries are still there when the user returns.
          if (route) this.props.navigation.navigate(route);
        }}
        confirm={() => void this.acceptPolicy().then(layer.close)}
      />
    ));
  };

  private acceptPolicy = async (): Promise<void> => {
    await unit.store.set(config.store.yavelPolicy, 'true');
    this.setState({ checkbox: true });
    void startVendors();
  };

  private login = (): void => {
    if (!this.state.checkbox && !this.props.above) this.showPolicy();
    else void this.attempt(this.state.tab === 0 ? this.loginByPassword : this.loginByCode);
  };

  /** Runs one login at a time. If it fails, the user is told the reason. */
  private attempt = async (logIn: () => Promise<void>): Promise<void> => {
    if (this.state.loginBtnDisabled) return;
    this.setState({ loginBtnDisabled: true });
    try {
      await logIn();
    } catch (message) {
      unit.Toast.show(message);
    }
    this.setState({ loginBtnDisabled: false });
  };

  private loginByPassword = async (): Promise<void> => {
    const { username, password } = this.state;
    if (!username) throw '请输入登录账号';
    if (!password) throw '请输入登录密码';
    void rememberLogin({ username, password });
    const result = await account.login({ username, password: unit.md5Encode(password) });
    if (result) await this.loginSys(result);
  };

  private loginByCode = async (): Promise<void> => {
    const { phone, code } = this.state;
    if (!phone) throw '请输入手机号';
    if (!mobile.test(phone)) throw '手机格式不正确';
    if (!code) throw '请输入短信验证码';
    if (this.companyList.length) {
      this.chooseAccount();
      return;
    }
    const answer = (await account.login({ username: phone, password: code, messageTypeEnum: 'TAR_VEX' })) as
      | { accountList?: LoginAccount[]; authorizationCode?: string }
      | undefined;
    if (!answer) return;
    this.authorizationCode = answer.authorizationCode ?? '';
    const { accountList = [] } = answer;
    if (accountList.length <= 1) {
      await this.loginSwitch(accountList[0] ?? {});
      return;
    }
    const inErp = accountList.filter(({ sysId = [] }) => sysId.includes(ERP));
    // A user may have only trading accounts, for several companies.
    this.companyList = inErp.length ? inErp : accountList;
    this.chooseAccount();
  };

  private chooseAccount(): void {
    const items = this.companyList.map((entry) => ({ ...entry, label: entry.userName ?? '', value: entry.userName }));
    showPicker({ items, placeholder: '请选择登录账号', onSubmit: (entry) => void this.attempt(() => this.loginSwitch(entry)) });
  }

  private loginSwitch = async ({ userName }: LoginAccount): Promise<void> => {
    if (!userName) throw '操作异常，请选择一个公司';
    const result = await account.loginSwitch({ authorizationCode: this.authorizationCode, username: userName });
    // Sorted as texts, so that the ERP comes first.
    result.sysId?.sort((one, other) => String(one).localeCompare(String(other)));
    await this.loginSys(result);
  };

  private loginSys = async (result: UserInfo): Promise<void> => {
    if (await this.props.above?.goOn(result)) return;
    const { pathname } = await session.signIn(result);
    void startVendors();
    if (pathname) navigationHelper.reset(this.props.navigation, pathname);
  };

  /**
   * Empties the password field. Otherwise, the user would add the new password to the old one, which is hidden. The name that is typed
   * here may be the mistake, so the account that was reset takes its place.
   */
  private resetPassword = (): void => {
    this.typePassword('');
    this.props.navigation.navigate('Forget', { cb: (username: string) => this.setState({ username, tab: 0 }) });
  };

  private typePassword = (password: string): void => this.setState({ password, isRemembered: false });

  private renderPassword(): React.ReactNode {
    const { username, password, isRemembered } = this.state;
    return (
      <>
        <AccountField
          icon="username"
          placeholder="登录账号"
          value={username}
          autoComplete="username"
          onChange={(text) => this.setState({ username: text })}
        />
        <AccountField
          icon="password"
          placeholder="登录密码"
          isPassword
          isRemembered={isRemembered}
          value={password}
          autoComplete="current-password"
          returnKeyType="go"
          onChange={this.typePassword}
          onSubmitEditing={this.login}
        />
      </>
    );
  }

  private renderLoginByCode(): React.ReactNode {
    const { phone, graphCode, code } = this.state;
    return (
      <>
        <AccountField
          icon="username"
          placeholder="手机号"
          value={phone}
          keyboardType="phone-pad"
          onChange={(text) => {
            this.companyList = [];
            this.setState({ phone: text });
          }}
        />
        <CaptchaFields
          phone={phone}
          picCode={graphCode}
          code={code}
          onChange={({ picCode, code: typed }) => {
            // After a new SMS code, the accounts are asked for again: the authorization of the last code may have expired.
            if (typed !== undefined) this.companyList = [];
            this.setState({ graphCode: picCode ?? graphCode, code: typed ?? code });
          }}
        />
      </>
    );
  }

  private renderConsent(): React.ReactNode {
    const { checkbox } = this.state;
    return (
      <View style={styles.consent}>
        <Touch
          accessibilityRole="checkbox"
          accessibilityState={{ checked: checkbox }}
          aria-checked={checkbox}
          accessibilityLabel="同意用户协议和隐私政策"
          onPress={() => this.setState({ checkbox: !checkbox })}
          style={styles.tick}
        >
          <Tick isChosen={checkbox} />
          <Text style={styles.consentText}>我已阅读并同意</Text>
        </Touch>
        <Touch accessibilityRole="link" onPress={this.showPolicy}>
          <Text style={styles.policies}>《用户协议》《隐私政策》</Text>
        </Touch>
      </View>
    );
  }

  override render(): React.ReactNode {
    const { tab, loginBtnDisabled } = this.state;
    const { navigation, above } = this.props;
    return (
      <AccountPage
        title="Lumora"
        text={above ? '登录已过期。重新登录后，\n可以继续填写刚才的内容' : '订单、仓库、生产与客户，\n一天的工作都在这里'}
      >
        <TabBar titles={['密码登录', '验证码登录']} index={tab} onPress={(index) => this.setState({ tab: index })} isNarrow />
        {tab === 0 ? this.renderPassword() : this.renderLoginByCode()}
        {!above && this.renderConsent()}
        <Button title="登录" isSending={loginBtnDisabled} onPress={this.login} style={above && styles.button} />
        <View style={styles.links}>
          {above ? (
            <Touch accessibilityRole="link" onPress={above.leave}>
              <Text style={styles.link}>退出登录</Text>
            </Touch>
          ) : (
            <>
              <Touch accessibilityRole="link" onPress={() => navigation.navigate('RegIndustry')}>
                <Text style={styles.link}>企业注册</Text>
              </Touch>
              <Touch accessibilityRole="link" onPress={this.resetPassword}>
                <Text style={styles.link}>忘记密码</Text>
              </Touch>
            </>
          )}
        </View>
      </AccountPage>
    );
  }
}

const styles = StyleSheet.create({
  consent: { flexDirection: 'row', flexWrap: 'wrap', marginVertical: 4 },
  tick: { flexDirection: 'row', gap: 4 },
  consentText: { fontSize: 14, color: role.quiet },
  policies: { fontSize: 14, color: role.action },
  button: { marginTop: 16 },
  links: { flexDirection: 'row', justifyContent: 'space-between', marginTop: 8 },
  link: { fontSize: 14, color: role.action },
});
