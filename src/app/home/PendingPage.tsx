import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/base/Button';
import { Header } from '@/components/base/Header';
import type { PageProps } from '@/components/page/pageProps';
import { role } from '@/components/theme';
import { appStore } from '@/core/store/appStore';
import { homeSystem, switchSystem } from '@/core/switchSystem';
import { systemList } from '@/core/systemList';
import { user } from '@/core/user';

interface Props extends PageProps {
  title: string;
}

/** The way back to the last screen, to the login, or to the user's home system. Undefined if the user is already there. */
function wayBack({ navigation }: Props): { title: string; onPress: () => void } | undefined {
  const { token, sysId } = appStore.getState().account;
  const home = homeSystem();
  if (navigation.canGoBack()) return { title: '返回', onPress: navigation.goBack };
  if (!token) return { title: '返回登录', onPress: user.logout };
  if (sysId === home) return undefined;
  return { title: `返回${systemList.find(({ id }) => id === home)?.name}`, onPress: () => switchSystem(home) };
}

/** Says that a screen is not built yet, and always offers a way out. */
function PendingPage(props: Props): React.ReactNode {
  const { title } = props;
  const back = wayBack(props);
  return (
    <View style={styles.page}>
      <Header title={title} onBack={back?.onPress} />
      <View style={styles.body}>
        <Text style={styles.heading}>「{title}」即将上线</Text>
        <Text style={styles.text}>手机端正在准备这项功能，{'\n'}目前请先在电脑端办理。</Text>
        <Button {...(back ?? { title: '退出登录', onPress: user.logout })} />
      </View>
    </View>
  );
}

export const createPendingPage = (title: string) => (props: PageProps) => <PendingPage {...props} title={title} />;

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: role.page },
  body: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 32, paddingBottom: 96, gap: 16 },
  heading: { fontSize: 18, fontWeight: '600', color: role.ink, textAlign: 'center' },
  text: { fontSize: 14, lineHeight: 22, color: role.quiet, textAlign: 'center' },
});
