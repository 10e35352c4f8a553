import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { call } from '@/api/endpoint';
import { type FriendRequest, yavelFriend } from '@/api/yavelFriend';
import { loadChat } from '@/chat/loadChat';
import { Button } from '@/components/base/Button';
import { Header } from '@/components/base/Header';
import { KtDataList } from '@/components/list/KtDataList';
import { ListLoader } from '@/components/list/ListLoader';
import type { PageProps } from '@/components/page/pageProps';
import { role } from '@/components/theme';
import { events } from '@/core/events';
import { tellUnread } from '@/core/overlay/unread';
import { unit } from '@/core/unit';
import { unlessBusy } from '@/core/unlessBusy';
import { getChatCount } from '@/chat/messagingStart';
import { sendChange } from '@/documents/sendOnce';
import { friendChanged } from './friendChanged';
import { chatUser } from './people';
import { PersonRow } from './PersonRow';

/** Requests of people who want to be the user's friends. */
export default class YavelContactNewList extends React.Component<PageProps> {
  private requests = new ListLoader<FriendRequest>({ load: yavelFriend.queryNewFriendList, onError: tellUnread }, () => this.forceUpdate());

  private subscription?: () => void;

  override componentDidMount(): void {
    this.subscription = events.subscribe('friendsChanged', this.show);
    this.show();
  }

  override componentWillUnmount(): void {
    this.subscription?.();
    this.requests.stop();
  }

  private show = (): void => {
    void this.requests.reload();
    void this.forgetCount();
  };

  /** Resets the number of new requests, as the user has seen them. */
  private async forgetCount(): Promise<void> {
    const { chatDb } = await loadChat();
    await chatDb.setStatistics({ uid: String(chatUser().chatUserId), type: 'contact_new_friend', tag: 'reset' });
    await getChatCount();
  }

  private agree = async ({ id, friendsId = '' }: FriendRequest): Promise<void> => {
    if (await sendChange({}, call(yavelFriend.applyFriendAgree, { id, friendsId }))) void friendChanged({ uid: friendsId, isFriend: 1 });
    await this.requests.reload();
    void getChatCount();
  };

  private renderRequest = ({ item }: { item: FriendRequest }): React.ReactElement => (
    <PersonRow
      person={{ ...item, companyName: item.message || item.companyName }}
      right={
        String(item.status) === '0' ? (
          <Button title="接受" isSmall onPress={() => void unlessBusy(item, () => this.agree(item))} />
        ) : (
          <Text style={styles.done}>已添加</Text>
        )
      }
      onPress={() => this.props.navigation.navigate('YavelContactUserInfo', { uid: item.friendsId, source: 3 })}
    />
  );

  override render(): React.ReactNode {
    const { rows, paging, phase, refresh } = this.requests;
    return (
      <View style={styles.page}>
        <Header title="新的朋友" onBack={this.props.navigation.goBack} />
        <KtDataList
          data={rows}
          {...paging}
          emptyText={unit.emptyData(phase)}
          onRefresh={() => void refresh()}
          renderItem={this.renderRequest}
        />
      </View>
    );
  }
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: role.page }, done: { fontSize: 14, color: role.quiet } });
