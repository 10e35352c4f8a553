import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { loadChat } from '@/chat/loadChat';
import { Button } from '@/components/base/Button';
import { Header } from '@/components/base/Header';
import { ktOperateBtn } from '@/components/overlay/ktOperateBtn';
import type { PageProps } from '@/components/page/pageProps';
import { role } from '@/components/theme';
import { events } from '@/core/events';
import { unit } from '@/core/unit';
import { chatUser } from '../people/people';

async function clear(): Promise<void> {
  try {
    const { chatDb } = await loadChat();
    await chatDb.delMsgUserAll({ uid: String(chatUser().chatUserId) });
    events.post('freshNewMessage', {});
    unit.Toast.show('聊天记录已清空');
  } catch {
    unit.Toast.show('操作失败');
  }
}

const ask = (): void =>
  ktOperateBtn.confirm('清空后无法恢复，确定清空这台设备上的所有聊天记录吗？', [
    { text: '取消' },
    { text: '清空', onPress: () => void clear() },
  ]);

/** Deletes the user's conversations from this device. */
export default function YavelUserChatClear({ navigation }: PageProps): React.ReactNode {
  return (
    <View style={styles.page}>
      <Header title="清空聊天记录" onBack={navigation.goBack} />
      <Text style={styles.text}>聊天记录只保存在这台设备上。清空后会话和消息都会删除，联系人和群不受影响。</Text>
      <Button title="清空聊天记录" type="white" color={role.danger} onPress={ask} style={styles.button} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: role.page },
  text: { padding: 16, fontSize: 14, lineHeight: 22, color: role.quiet },
  button: { marginHorizontal: 16 },
});
