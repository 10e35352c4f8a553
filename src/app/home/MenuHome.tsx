import React from 'react';
import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { KtMenuCard } from '@/components/card/KtMenuCard';
import { PhaseView } from '@/components/list/PhaseView';
import type { PageProps } from '@/components/page/pageProps';
import { role } from '@/components/theme';
import type { MenuEntry } from '@/core/menus/menu';
import type { RootState } from '@/core/store/appStore';
import { user } from '@/core/user';
import { isBuilt } from './isBuilt';
import { HomeFrame, HomePull } from './HomeFrame';
import { entryParams } from './workMenus';

/** A home that shows all pages of its system that the account may open. */
export function MenuHome({ menu: all, navigation }: PageProps & { menu: MenuEntry[] }): React.ReactNode {
  const authorities = useSelector((state: RootState) => state.account.authorities);
  const menu = user.getAuthMenuList(all, authorities, 'MENU');
  return (
    <HomeFrame refreshControl={<HomePull />}>
      {!menu.some(({ children }) => children?.length) && (
        <PhaseView isSmall phase="after" emptyText="您没有任何模块的使用权限，请联系管理员" style={styles.none} />
      )}
      <KtMenuCard data={menu} isBuilt={isBuilt} onPress={(entry) => navigation.navigate(entry.path!, entryParams(entry))} />
    </HomeFrame>
  );
}

const styles = StyleSheet.create({ none: { marginHorizontal: 8, padding: 16, borderRadius: 12, backgroundColor: role.surface } });
