import React from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import { Header } from '@/components/base/Header';
import type { PageProps } from '@/components/page/pageProps';
import { pictures } from '@/components/pictures';
import { role } from '@/components/theme';
import { config } from '@/core/config/config';
import { unit } from '@/core/unit';

/** Shows the application's name and version. Support asks users for the version. */
export default function VodidiUserAboutUs({ navigation }: PageProps): React.ReactNode {
  return (
    <View style={styles.page}>
      <Header title="关于我们" onBack={navigation.goBack} />
      <View style={styles.body}>
        <Image source={pictures.logo} style={styles.logo} />
        <Text style={styles.name}>Lumora</Text>
        <Text selectable style={styles.text}>
          版本 {unit.getVersion()}（{config.bundleVersion}）
        </Text>
        <Text style={styles.text}>订单、仓库、生产与客户，一天的工作都在这里</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: role.page },
  body: { alignItems: 'center', padding: 32, gap: 12 },
  logo: { width: 88, height: 88, marginTop: 24, borderRadius: 12 },
  name: { fontSize: 22, fontWeight: '600', color: role.ink },
  text: { fontSize: 14, lineHeight: 20, color: role.quiet, textAlign: 'center' },
});
