import React from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Header } from '@/components/base/Header';
import type { PageProps } from '@/components/page/pageProps';
import { role } from '@/components/theme';
import { MyWebView } from '@/platform/MyWebView';
import { agreement, type LegalText, policy } from './legalTexts';

const pageOf = ({ title, date, sections }: LegalText, bottom: number): string => `<!doctype html><html lang="zh-CN"><head>
<meta charset="utf-8"><meta name="viewport" content="width=device-width, initial-scale=1"><style>
body { margin: 0; padding: 16px 16px ${24 + bottom}px; font: 16px/1.7 sans-serif; color: ${role.ink}; background: ${role.surface}; }
h1 { margin: 0; font-size: 22px; } h2 { margin: 24px 0 8px; font-size: 18px; } p { margin: 8px 0; } small { font-size: 14px; color: ${role.quiet}; }
</style></head><body><h1>${title}</h1><small>生效日期：${date}</small>
${sections.map(([heading, ...paragraphs]) => `<h2>${heading}</h2>${paragraphs.map((text) => `<p>${text}</p>`).join('')}`).join('\n')}
</body></html>`;

/** The screen of a legal text. It can be read before signing in. */
const screenOf = (text: LegalText) =>
  function LegalPage({ navigation }: PageProps): React.ReactNode {
    const { bottom } = useSafeAreaInsets();
    return (
      <View style={styles.page}>
        <Header title={text.title} onBack={navigation.goBack} />
        <MyWebView source={{ html: pageOf(text, bottom) }} cacheEnabled={false} style={styles.page} />
      </View>
    );
  };

export const VodidiUserAgreement = screenOf(agreement);
export const VodidiUserPolicy = screenOf(policy);

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: role.surface } });
