import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { groupTypes } from '@/chat/chatTypes';
import { Header, HeaderIcon } from '@/components/base/Header';
import { Touch } from '@/components/base/Touch';
import { UserAvatar } from '@/components/base/UserAvatar';
import { KtDataList } from '@/components/list/KtDataList';
import { SwipeRow } from '@/components/list/SwipeRow';
import { FocusRefresh } from '@/components/page/FocusRefresh';
import { listRow, role } from '@/components/theme';
import { waitFor } from '@/components/overlay/waitFor';
import { events } from '@/core/events';
import { unit } from '@/core/unit';
import { chatUser } from '../people/people';
import type { ScreenProps } from '../screenProps';
import { askToDelete } from './askToDelete';
import { businessGroupList, deleteGroup, type ListedGroup, withChats } from './businessGroups';
import { complaintLine, previewOf, templateOf } from './conversationTexts';
import { Preview, UnreadBadge } from './ConversationRow';

const day = (date: string | undefined, pattern: string): string => (date ? unit.formatDate(date, pattern) : '');

/** The business groups of one kind: shipments, consultations or complaints. */
export default class YavelBusAdvisoryList extends React.Component<ScreenProps<{ title?: string; sourceType?: number }>> {
  private params = this.props.route.params ?? {};
  private sourceType = Number(this.params.sourceType);
  private subscription?: () => void;
  private groups = businessGroupList(this.sourceType, () => this.forceUpdate());

  override componentDidMount(): void {
    this.subscription = events.subscribe('freshNewMessage', () => void this.showChats());
  }

  override componentWillUnmount(): void {
    this.subscription?.();
    this.groups.stop();
  }

  /** Shows the last messages of the groups, which are stored on this device. The groups themselves are only read at the next focus. */
  private async showChats(): Promise<void> {
    const { rows } = this.groups;
    // oxlint-disable-next-line local/unknown-is-not-none -- the shown groups stay as they are.
    const shown = await withChats(rows, this.sourceType).catch(() => rows);
    if (rows !== this.groups.rows) return;
    this.groups.rows = shown;
    this.forceUpdate();
  }

  private open = ({ groupId, groupName, customerLogo, groupType }: ListedGroup): void => {
    if (!groupId) {
      unit.Toast.show('该群还没创建！');
      return;
    }
    this.props.navigation.navigate('YavelChatDetail', {
      from: 'YavelBusAdvisoryList',
      title: groupName || '群聊',
      type: 2,
      id: groupId,
      name: groupName,
      avatar: customerLogo,
      groupType,
    });
  };

  private msgDel = async ({ groupId }: ListedGroup): Promise<void> => {
    if (!groupId) {
      unit.Toast.show('该群还没创建！');
      return;
    }
    await waitFor('正在提交中...', async () => {
      await deleteGroup(String(groupId)).catch(() => {
        throw '操作失败';
      });
      await this.groups.readAgain();
    });
  };

  private renderLines({ billNo = '', title = '', createDate, chat }: ListedGroup): React.ReactNode {
    const line = (text: string): React.ReactNode => (
      <Text numberOfLines={1} style={styles.text}>
        {text}
      </Text>
    );
    if (this.sourceType === groupTypes.shipment) {
      return (
        <>
          {line(`托运单号：${billNo}`)}
          {line(`${title}    ${day(createDate, 'YYYY.MM.DD HH:mm')}`)}
        </>
      );
    }
    if (this.sourceType === groupTypes.afterSales) {
      return (
        <>
          {line(`${title}  ${day(createDate, 'YYYY.MM.DD')}`)}
          {line(complaintLine(templateOf(chat?.template)))}
        </>
      );
    }
    if (!chat) return null;
    return (
      <>
        <Preview text={previewOf(chat, chatUser())} />
        {chat.chat_last_msg_date > 0 && line(unit.getChatTime(chat.chat_last_msg_date))}
      </>
    );
  }

  private renderGroup = ({ item }: { item: ListedGroup }): React.ReactElement => {
    const { groupName, customerLogo, chat } = item;
    const msgCount = chat?.chat_num ?? 0;
    return (
      <SwipeRow onDelete={() => askToDelete(() => void this.msgDel(item))}>
        <Touch accessibilityRole="button" accessibilityLabel={groupName} onPress={() => this.open(item)} style={styles.row}>
          <View>
            <UserAvatar url={customerLogo && unit.getUploadUrl(customerLogo)} title={groupName} width={50} height={50} radius={4} />
            {msgCount > 0 && <UnreadBadge text={String(msgCount)} />}
          </View>
          <View style={styles.texts}>
            <Text numberOfLines={1} style={styles.name}>
              {groupName}
            </Text>
            {this.renderLines(item)}
          </View>
        </Touch>
      </SwipeRow>
    );
  };

  override render(): React.ReactNode {
    const { navigation } = this.props;
    const { rows, paging, phase, reload, readAgain } = this.groups;
    return (
      <View style={styles.page}>
        <Header
          title={this.params.title}
          onBack={navigation.goBack}
          right={
            <>
              {this.sourceType === groupTypes.consultation && (
                <HeaderIcon name="add" label="新建咨询" onPress={() => navigation.navigate('YavelBusAdvisorySelect')} />
              )}
              <HeaderIcon
                name="search"
                label="搜索会话"
                onPress={() => navigation.navigate('YavelChatListSearch', { sourceType: this.sourceType })}
              />
            </>
          }
        />
        <KtDataList
          data={rows}
          {...paging}
          emptyText={unit.emptyData(phase)}
          onRefresh={() => void reload()}
          keyExtractor={(group, index) => String(group.groupId ?? index)}
          renderItem={this.renderGroup}
        />
        <FocusRefresh onUpdate={() => void readAgain()} />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: role.page },
  row: { ...listRow, minHeight: 78, paddingVertical: 10 },
  texts: { flex: 1 },
  name: { fontSize: 16, lineHeight: 23, color: role.ink },
  text: { fontSize: 14, lineHeight: 20, color: role.quiet },
});
