import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { connect } from 'react-redux';
import { Icon } from '@/components/base/Icon';
import { Touch } from '@/components/base/Touch';
import { UserAvatar } from '@/components/base/UserAvatar';
import { waitFor } from '@/components/overlay/waitFor';
import { FocusRefresh } from '@/components/page/FocusRefresh';
import { showPicker } from '@/components/picker/showPicker';
import { color } from '@/components/theme';
import { App } from '@/core/App';
import { navigationHelper } from '@/core/navigationHelper';
import { switchSystem } from '@/core/switchSystem';
import { session } from '../session';
import type { CompanyEntry } from '../session/companies';
import { systemList } from '@/core/systemList';
import { appStore, type RootState } from '@/core/store/appStore';

/** Lets the user change to another company in which they have an account. */
async function switchCompany(): Promise<void> {
  let items: CompanyEntry[] = [];
  const isRead = await waitFor('正在加载中...', async () => void (items = await session.getCompanyList()));
  const { cid: value } = appStore.getState().account.userInfo;
  if (isRead)
    showPicker({ items, value, placeholder: '切换公司', onSubmit: (company) => void waitFor('公司切换中……', () => enter(company)) });
}

async function enter(company: CompanyEntry): Promise<void> {
  const { pathname } = await session.loginSwitch(company);
  if (pathname && App.navigator) navigationHelper.reset(App.navigator, pathname);
}

function chooseSystem(held: number[], current: number): void {
  const items = systemList.filter(({ id }) => held.includes(id)).map(({ id, name }) => ({ label: name, value: id }));
  showPicker({ items, value: current, placeholder: '切换系统', onSubmit: ({ value }) => switchSystem(value) });
}

function greeting(hour: number): string {
  if (hour < 6) return '夜深了';
  if (hour < 12) return '上午好';
  return hour < 18 ? '下午好' : '晚上好';
}

const hourNow = (): number => new Date().getHours();

const HeaderButton = ({ icon, text, onPress }: { icon: string; text: string; onPress: () => void }): React.ReactNode => (
  <Touch accessibilityRole="button" accessibilityLabel={text} onPress={onPress} style={styles.button}>
    <Icon name={icon} style={styles.icon} />
    <Text style={styles.buttonText}>{text}</Text>
  </Touch>
);

const connector = connect((state: RootState) => state.account);

/** Shows the user and their company, with buttons to change the company or the system. */
export const KtHomeHeader = connector(({ userInfo, staffInfo, sysId }: RootState['account']) => {
  const { staffName, departmentName, positionName, avatar, picture } = staffInfo;
  const systems = userInfo.sysId ?? [];
  // The home stays open for days.
  const [hour, readClock] = React.useReducer(hourNow, undefined, hourNow);
  return (
    <View style={styles.header}>
      <UserAvatar url={avatar ?? picture} title={staffName ?? userInfo.cname} width={44} height={44} />
      <View style={styles.texts}>
        <Text numberOfLines={1} style={styles.name}>
          {staffName ?? userInfo.uname}，{greeting(hour)}
        </Text>
        <Text numberOfLines={2} style={styles.place}>
          {[userInfo.cname, departmentName, positionName].filter(Boolean).join(' · ')}
        </Text>
      </View>
      <HeaderButton icon="company" text="公司" onPress={() => void switchCompany()} />
      {systems.length > 1 && <HeaderButton icon="workbench" text="系统" onPress={() => chooseSystem(systems, sysId)} />}
      <FocusRefresh onUpdate={readClock} />
    </View>
  );
});

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingLeft: 12, paddingRight: 8, paddingTop: 4, paddingBottom: 12 },
  texts: { flex: 1 },
  name: { fontSize: 18, lineHeight: 26, fontWeight: '600', color: color.white },
  place: { fontSize: 12, lineHeight: 18, color: color.white },
  button: { alignItems: 'center', justifyContent: 'center' },
  icon: { fontSize: 20, color: color.white },
  buttonText: { marginTop: 2, fontSize: 12, color: color.white },
});
