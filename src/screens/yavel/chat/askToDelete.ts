import { ktOperateBtn } from '@/components/overlay/ktOperateBtn';

/** Asks before a conversation is deleted: its messages are kept on this device alone. */
export const askToDelete = (onDelete: () => void): void =>
  ktOperateBtn.confirm('删除后聊天记录无法恢复，您确认要删除吗？', [{ text: '取消' }, { text: '删除', onPress: onDelete }]);
