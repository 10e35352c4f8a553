import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { Collected } from '@/api/yavelCollection';
import { parseRecord } from '@/chat/previews';
import { role, yavelColor } from '@/components/theme';

const kinds: Record<string, string | undefined> = { image: '[图片]', file: '[文件]', '2': '[图片]', '3': '[文件]' };

/** Collected messages that were sent on. */
export function CollectionCard({ content }: { content: string }): React.ReactNode {
  const { msgSources, collectMessage = [] } = parseRecord<Collected>(content) ?? {};
  return (
    <View style={styles.card}>
      {collectMessage.slice(0, 3).map(({ sendUserNick, msgType, sendContent }, index) => (
        <Text key={index} numberOfLines={2} style={styles.text}>
          {sendUserNick}：{kinds[msgType] ?? sendContent}
        </Text>
      ))}
      <Text style={styles.note}>{msgSources ? `收藏自${msgSources}` : '收藏内容'}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { width: 230, padding: 12, borderRadius: 10, backgroundColor: yavelColor.white },
  text: { fontSize: 14, lineHeight: 21, color: role.ink },
  note: { marginTop: 6, fontSize: 12, color: role.quiet },
});
