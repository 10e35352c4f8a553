import React from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/base/Button';
import { config } from '@/core/config/config';
import { user } from '@/core/user';
import { openNotification } from '../push/openNotification';

interface Sample {
  title: string;
  message: () => object;
}

/** The server names a page by the number of its authority. */
const pageOf = (route: string): number | undefined => user.getPointRelPath(route).authorityId;

const approval = (route: string, approvalType: string, billNo: string) => () => ({
  sysId: 1,
  pushMessageType: 'APPROVE',
  approveMessageDto: JSON.stringify({ modelId: pageOf(route), approvalType, billNo }),
});

const samples: Sample[] = [
  {
    title: '群聊消息',
    message: () => ({
      sysId: 7,
      pushMessageType: 'CHAT',
      chatMessageDto: JSON.stringify({ chatId: '1', chatName: '发货沟通群', chatType: 'GROUP', groupType: 'SEND_GOODS_GROUP' }),
    }),
  },
  { title: '请假审批', message: approval('VodidiUserLeave', 'StaffVacationApproval', 'QJ20261222001') },
  { title: '打卡提醒', message: () => ({ sysId: 1, pushMessageType: 'CHECK_IN' }) },
  {
    title: '线索跟踪',
    message: () => ({ sysId: 17, pushMessageType: 'NOTICE', approveMessageDto: JSON.stringify({ modelId: '1139' }) }),
  },
  { title: '采购合同审批', message: approval('VodidiPurchaseSupplierContract', 'SupplierContract', 'HT20261222001') },
];

/** Opens notifications without a push service, for development only. */
export const PushSimulator = (): React.ReactNode =>
  config.environment === 'dev' && (
    <View style={styles.list}>
      {samples.map(({ title, message }) => (
        <Button key={title} title={'模拟: ' + title} onPress={() => void openNotification({ extra: JSON.stringify(message()) })} />
      ))}
    </View>
  );

const styles = StyleSheet.create({
  list: { gap: 8, padding: 16 },
});
