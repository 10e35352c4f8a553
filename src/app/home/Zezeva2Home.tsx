import React from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { Header } from '@/components/base/Header';
import { KtMenuCard } from '@/components/card/KtMenuCard';
import { PhaseView } from '@/components/list/PhaseView';
import type { PageProps } from '@/components/page/pageProps';
import { role } from '@/components/theme';
import { zezeva2Menu } from '@/core/menus/zezeva2';
import type { RootState } from '@/core/store/appStore';
import { user } from '@/core/user';
import { isBuilt } from './isBuilt';
import { KtHomeHeader } from './KtHomeHeader';
import { entryParams } from './workMenus';

/** What a trading account sells, buys and settles. */
export default function Zezeva2Home({ navigation }: PageProps): React.ReactNode {
  const authorities = useSelector((state: RootState) => state.account.authorities);
  const menu = user.getAuthMenuList(zezeva2Menu, authorities, 'MENU');
  return (
    <View style={styles.page}>
      <Header headerStyle={styles.noBar} />
      <ScrollView>
        <View style={styles.top} />
        <KtHomeHeader />
        {!menu.some(({ children }) => children?.length) && (
          <PhaseView isSmall phase="after" emptyText="您没有任何模块的使用权限，请联系管理员" style={styles.none} />
        )}
        <KtMenuCard data={menu} isBuilt={isBuilt} onPress={(entry) => navigation.navigate(entry.path!, entryParams(entry))} />
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: role.page },
  noBar: { height: 0 },
  none: { marginHorizontal: 8, padding: 16, borderRadius: 12, backgroundColor: role.surface },
  top: { position: 'absolute', top: -400, left: 0, right: 0, height: 524, backgroundColor: role.action },
});
