import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { Collected } from '@/api/yavelCollection';
import { parseRecord } from '@/chat/previews';
import type { TouchProps } from '@/components/base/Touch';
import { ChatImageBubble } from '@/components/chat/ChatImageBubble';
import { role, yavelColor } from '@/components/theme';
import { getFileName } from '@/core/fileKinds';
import { unit } from '@/core/unit';

interface Props {
  content: string;
  /** What opens the menu of the message with the card. */
  held?: Pick<TouchProps, 'onLongPress' | 'delayLongPress'>;
}

const pictures = ['image', '2'];
const files = ['file', '3'];

/** Collected messages, kept or sent on. */
export function CollectionCard({ content, held }: Props): React.ReactNode {
  const { msgSources, collectMessage = [] } = parseRecord<Collected>(content) ?? {};
  return (
    <View style={styles.card}>
      {collectMessage.map(({ sendUserNick, msgType, sendContent }, index) =>
        pictures.includes(msgType) ? (
          <View key={index}>
            <Text style={styles.text}>{sendUserNick}：</Text>
            <ChatImageBubble msg={{ message: { content: unit.getUploadUrl(sendContent) } }} {...held} />
          </View>
        ) : (
          <Text key={index} style={styles.text}>
            {sendUserNick}：{files.includes(msgType) ? getFileName(sendContent) : sendContent}
          </Text>
        ),
      )}
      <Text style={styles.note}>{msgSources ? `收藏自${msgSources}` : '收藏内容'}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { width: 230, padding: 12, borderRadius: 10, backgroundColor: yavelColor.white },
  text: { fontSize: 14, lineHeight: 21, color: role.ink },
  note: { marginTop: 6, fontSize: 12, color: role.quiet },
});
