import React from 'react';
import { View } from 'react-native';
import { call } from '@/api/endpoint';
import { type Collected, yavelCollection } from '@/api/yavelCollection';
import { Header } from '@/components/base/Header';
import { Touch } from '@/components/base/Touch';
import { KtDataList } from '@/components/list/KtDataList';
import { ListLoader } from '@/components/list/ListLoader';
import { SwipeRow } from '@/components/list/SwipeRow';
import { role } from '@/components/theme';
import { tellUnread } from '@/core/overlay/unread';
import { unit } from '@/core/unit';
import { sendChange } from '@/documents/sendOnce';
import type { ScreenProps } from '../screenProps';
import { CollectionCard } from './cards/CollectionCard';

/** The messages that the user has collected. With a `cb`, one of them is chosen and sent. */
export default class YavelCollection extends React.Component<ScreenProps<{ cb?: (collected: Collected) => void }>> {
  private collected = new ListLoader<Collected>({ load: yavelCollection.queryCollection, onError: tellUnread }, () => this.forceUpdate());

  override componentDidMount(): void {
    void this.collected.reload();
  }

  override componentWillUnmount(): void {
    this.collected.stop();
  }

  private delete = async ({ collectId }: Collected): Promise<void> => {
    await sendChange({}, call(yavelCollection.deleteCollection, { collectId }));
    await this.collected.readAgain();
  };

  private choose = (collected: Collected): void => {
    const { navigation, route } = this.props;
    // A quick second press comes when this screen is already closed. It must not close the screen below.
    if (!navigation.isFocused()) return;
    navigation.goBack();
    route.params?.cb?.(collected);
  };

  override render(): React.ReactNode {
    const { rows, paging, phase, refresh } = this.collected;
    const canChoose = Boolean(this.props.route.params?.cb);
    return (
      <View style={{ flex: 1, backgroundColor: role.page }}>
        <Header title={canChoose ? '选择收藏' : '我的收藏'} onBack={this.props.navigation.goBack} />
        <KtDataList
          data={rows}
          {...paging}
          emptyText={phase === 'after' ? '还没有收藏' : unit.emptyData(phase)}
          onRefresh={() => void refresh()}
          keyExtractor={({ collectId }) => String(collectId)}
          renderItem={({ item }) => (
            <SwipeRow onDelete={() => void this.delete(item)}>
              <Touch
                accessibilityRole="button"
                disabled={!canChoose}
                onPress={() => this.choose(item)}
                style={{ padding: 12, backgroundColor: role.page }}
              >
                {/* A press on a picture chooses it, too. */}
                <View pointerEvents={canChoose ? 'none' : 'auto'}>
                  <CollectionCard content={JSON.stringify(item)} />
                </View>
              </Touch>
            </SwipeRow>
          )}
        />
      </View>
    );
  }
}
