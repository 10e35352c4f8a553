import React from 'react';
import { ScrollView, Text, View } from 'react-native';
import { Header, HeaderIcon } from '@/components/base/Header';
import { SafeBottom } from '@/components/base/SafeBottom';
import { role } from '@/components/theme';
import type { ScreenProps } from '../screenProps';

/** Shows the text of a scanned code that is no person's card. */
export default function YavelScanResult({ navigation, route }: ScreenProps<{ type?: string; content?: string }>): React.ReactNode {
  const { type, content = '' } = route.params ?? {};
  return (
    <View style={{ flex: 1, backgroundColor: role.page }}>
      <Header
        title={type === 'pic' ? '识别结果' : '扫描结果'}
        left={<HeaderIcon name="close" label="关闭" onPress={navigation.goBack} />}
      />
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={{ padding: 10 }}>
        <Text selectable style={{ fontSize: 16, lineHeight: 24, color: role.ink }}>
          {content}
        </Text>
        <SafeBottom />
      </ScrollView>
    </View>
  );
}
