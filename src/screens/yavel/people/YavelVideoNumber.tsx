import React from 'react';
import { View } from 'react-native';
import { Header } from '@/components/base/Header';
import { KtListEmptyView } from '@/components/list/KtListEmptyView';
import type { PageProps } from '@/components/page/pageProps';
import { role } from '@/components/theme';

/** Channels that publish videos. The platform has none yet. */
export default function YavelVideoNumber({ navigation }: PageProps): React.ReactNode {
  return (
    <View style={{ flex: 1, backgroundColor: role.page }}>
      <Header title="视频号" onBack={navigation.goBack} />
      <KtListEmptyView desc="暂无视频号" />
    </View>
  );
}
