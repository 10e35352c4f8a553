import React from 'react';
import { ScrollView, View } from 'react-native';
import { Header } from '@/components/base/Header';
import { SafeBottom } from '@/components/base/SafeBottom';
import { QrcodeCard } from '@/components/extras/QrcodeCard';
import type { PageProps } from '@/components/page/pageProps';
import { role } from '@/components/theme';
import { getQrcodeStr } from '@/core/qrCodes';
import { chatUser, portrait } from '../people/people';

/** The user's own card, for others to scan. */
export default function YavelUserQrcode({ navigation }: PageProps): React.ReactNode {
  const { chatUserId = '', nikeName = '', headPortrait } = chatUser();
  return (
    <View style={{ flex: 1, backgroundColor: role.page }}>
      <Header title="二维码名片" onBack={navigation.goBack} />
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={{ padding: 24 }}>
        <QrcodeCard value={getQrcodeStr({ uid: chatUserId })} title={nikeName} avatar={portrait(headPortrait)} />
        <SafeBottom />
      </ScrollView>
    </View>
  );
}
