import React from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { type ApprovalRow, vodidiControl } from '@/api/vodidiControl';
import { yavelGroup } from '@/api/yavelGroup';
import { Button } from '@/components/base/Button';
import { Header } from '@/components/base/Header';
import { SafeBottom } from '@/components/base/SafeBottom';
import type { PageProps } from '@/components/page/pageProps';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import { user } from '@/core/user';
import { openNotification } from '../push/openNotification';

type Samples = Record<string, object>;

const json = JSON.stringify;
const chat = (chatType: string, more?: object) => ({
  sysId: 7,
  pushMessageType: 'CHAT',
  chatMessageDto: json({ chatId: '1002', chatType, ...more }),
});
const approval = ({ moduleId, approvalType, dispatchNo }: ApprovalRow) => ({
  sysId: 1,
  pushMessageType: 'APPROVE',
  approveMessageDto: json({ modelId: moduleId, approvalType, billNo: dispatchNo }),
});
/** The server identifies a page by the number of its authority. */
const pageOf = (route: string): number | undefined => user.getPointRelPath(route).authorityId;

const samples = (): Samples => ({
  单聊消息: chat('SINGLE'),
  公司通知: chat('COMPANY_NOTICE'),
  部门通知: chat('DEPT_NOTICE'),
  预警通知: chat('WARNING_NOTICE'),
  会议通知: chat('MEETING_NOTICE'),
  系统消息: chat('SYSTEM_NOTICE'),
  任务通知: chat('TASK_NOTICE'),
  打卡通知: chat('CLOCK_NOTICE'),
  打卡提醒: { sysId: 1, pushMessageType: 'CHECK_IN' },
  另一家公司的打卡提醒: { companyId: 1002, pushMessageType: 'CHECK_IN' },
  线索跟踪: { sysId: 17, pushMessageType: 'NOTICE', approveMessageDto: json({ modelId: '1139' }) },
  汇报迟交审批: approval({ approvalType: 'DELAYED_OR_MISSING' }),
  采购合同审批: approval({
    moduleId: pageOf('VodidiPurchaseSupplierContract'),
    approvalType: 'SupplierContract',
    dispatchNo: 'HT20261222001',
  }),
});

/** A message in one of the user's groups. */
async function groupMessage(): Promise<Samples> {
  const [group] = (await yavelGroup.queryGroupByUserId({})) ?? [];
  return group ? { 群聊消息: chat('GROUP', { chatId: group.groupId, chatName: group.groupName, groupType: 'COMMON_GROUP' }) } : {};
}

/** The newest bill of each kind that waits for approval. */
async function waiting(): Promise<Samples> {
  const { itemList = [] } = await vodidiControl.approvalForWaitAuditSearch({ pageIndex: 1, pageSize: 1000 });
  return Object.fromEntries([...itemList].reverse().map((row) => [`${row.approvalTypeName}审批`, approval(row)]));
}

/** Opens notifications without a push service, for development. */
export default class PushSimulator extends React.Component<PageProps, { notices: Samples }> {
  override state = { notices: samples() };

  override componentDidMount(): void {
    for (const load of [groupMessage, waiting])
      load().then(
        (more) => this.setState(({ notices }) => ({ notices: { ...notices, ...more } })),
        (message) => unit.Toast.show(message),
      );
  }

  override render(): React.ReactNode {
    return (
      <View style={styles.page}>
        <Header title="模拟推送" onBack={this.props.navigation.goBack} />
        <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.list}>
          {Object.entries(this.state.notices).map(([title, message]) => (
            <Button key={title} type="white" title={`模拟: ${title}`} onPress={() => void openNotification({ extra: json(message) })} />
          ))}
          <SafeBottom />
        </ScrollView>
      </View>
    );
  }
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: role.page }, list: { gap: 8, padding: 16 } });
