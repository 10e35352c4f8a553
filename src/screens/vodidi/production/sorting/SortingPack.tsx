import { useIsFocused } from '@react-navigation/native';
import React from 'react';
import { Header, HeaderIcon } from '@/components/base/Header';
import { KtTabList } from '@/components/list/KtTabList';
import type { PageProps, TabPageProps } from '@/components/page/pageProps';
import { DocumentList } from '@/documents/DocumentList';
import type { Kind } from '@/documents/kind';
import { FedGoods } from './FedGoods';
import { packsIn } from './packRecords';

const [fed, packed] = ['已上料', '已分拣包装'] as const;
const tabs = [fed, packed].map((title) => ({ title, value: title }));

/** The packs of all tasks. */
const packs: Kind = { title: '分拣包装', tabs: [packsIn('PACK_COMPLETE_DETAIL', { title: packed })] };

/** The goods of one sorting task, and its packs. */
export function VodidiProdSortingPack(props: PageProps & { route: { params?: { detail_tabValue?: string } } }): React.ReactNode {
  const { route, navigation } = props;
  const isFocused = useIsFocused();
  const packedTab = React.useRef<DocumentList>(null);
  const header = ({ tab }: { tab: (typeof tabs)[number] }): React.ReactNode => (
    <Header
      title="分拣包装"
      onBack={() => navigation.goBack()}
      right={tab.value === packed && <HeaderIcon name="search" label="搜索" onPress={() => packedTab.current?.showSearch()} />}
    />
  );
  const draw = ({ tabValue, isActive, ...tab }: TabPageProps): React.ReactElement =>
    tabValue === fed ? (
      <FedGoods {...tab} isActive={isActive && isFocused} />
    ) : (
      <DocumentList {...tab} ref={packedTab} kind={packs} tabValue={tabValue} isActive={isActive} />
    );
  return <KtTabList {...props} tabs={tabs} tabIndex={route.params?.detail_tabValue} HeaderComponent={header} ListComponent={draw} />;
}
