import React from 'react';
import { ScrollView, View } from 'react-native';
import { useSelector } from 'react-redux';
import { Header } from '@/components/base/Header';
import { LoadingView } from '@/components/base/LoadingView';
import { SafeBottom } from '@/components/base/SafeBottom';
import { QrcodeCard } from '@/components/extras/QrcodeCard';
import type { PageProps } from '@/components/page/pageProps';
import { role } from '@/components/theme';
import { getQrcodeStr } from '@/core/qrCodes';
import type { RootState } from '@/core/store/appStore';
import { portrait } from '../people/people';

/** The user's own card, for others to scan. */
export default function YavelUserQrcode({ navigation }: PageProps): React.ReactNode {
  const { chatUserId, nikeName = '', headPortrait } = useSelector((state: RootState) => state.yavel.userInfo);
  return (
    <View style={{ flex: 1, backgroundColor: role.page }}>
      <Header title="二维码名片" onBack={navigation.goBack} />
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={{ padding: 24 }}>
        {chatUserId ? (
          <QrcodeCard value={getQrcodeStr({ uid: chatUserId })} title={nikeName} avatar={portrait(headPortrait)} />
        ) : (
          <LoadingView />
        )}
        <SafeBottom />
      </ScrollView>
    </View>
  );
}
