import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Header } from '@/components/base/Header';
import { ListItem } from '@/components/base/ListItem';
import type { PageProps } from '@/components/page/pageProps';
import { role } from '@/components/theme';

export default function YavelUserGeneral({ navigation }: PageProps): React.ReactNode {
  return (
    <View style={styles.page}>
      <Header title="通用" onBack={navigation.goBack} />
      <ListItem
        onPress={() => navigation.navigate('YavelUserChatClear')}
        style={styles.row}
        center={<Text style={styles.text}>清空聊天记录</Text>}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: role.page },
  row: { marginTop: 10 },
  text: { fontSize: 16, textAlign: 'center', color: role.ink },
});
