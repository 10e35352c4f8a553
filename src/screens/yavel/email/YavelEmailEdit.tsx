import React from 'react';
import { StyleSheet, View } from 'react-native';
import { call, type Call } from '@/api/endpoint';
import { type Mail, yavelEmail } from '@/api/yavelEmail';
import { Header } from '@/components/base/Header';
import { AboveBar } from '@/components/base/SafeBottom';
import { KtDetailButton } from '@/components/card/KtDetailButton';
import { KtDataList } from '@/components/list/KtDataList';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import { unlessBusy } from '@/core/unlessBusy';
import { sendChange } from '@/documents/sendOnce';
import { HeaderText } from '../HeaderText';
import type { ScreenProps } from '../screenProps';
import { canBeMarked, deletionId, findBox, mailList } from './mailBoxes';
import { MailRow } from './MailRow';

const idsOf = (mails: Mail[]) => mails.map(({ id }) => id);

/** Deletes several mails of a box, or marks them as read. */
export default class YavelEmailEdit extends React.Component<ScreenProps<{ title?: string; refresh?: () => void }>, { ticked: string[] }> {
  override state = { ticked: [] as string[] };
  private box = findBox(this.props.route.params?.title);
  private mails = mailList(this.box, () => this.forceUpdate());

  override componentDidMount(): void {
    void this.load();
  }

  /** The box may have changed, so its list is read again however the user leaves. */
  override componentWillUnmount(): void {
    this.mails.stop();
    this.props.route.params?.refresh?.();
  }

  private load = async (): Promise<void> => {
    await this.mails.readAgain();
    if (this.mails.phase === 'after' && !this.mails.rows.length) this.props.navigation.goBack();
  };

  private toggle({ id }: Mail): void {
    const { ticked } = this.state;
    this.setState({ ticked: ticked.includes(id) ? ticked.filter((other) => other !== id) : [...ticked, id] });
  }

  private change = async (change: (mails: Mail[]) => Call): Promise<void> => {
    const chosen = this.mails.rows.filter(({ id }) => this.state.ticked.includes(id));
    if (!chosen.length) {
      unit.Toast.show('请选择邮件');
      return;
    }
    // After a refusal, the mails stay ticked, so that the user can try again.
    if (await sendChange({}, change(chosen))) this.setState({ ticked: [] });
    await this.load();
  };

  private markMailRead = (): Promise<void> => this.change((mails) => call(yavelEmail.markMailRead, idsOf(mails)));

  private deleteMail = (): Promise<void> =>
    this.change((mails) =>
      call(yavelEmail.deleteMail, { idList: mails.map((mail) => deletionId(this.box, mail)), mailboxType: this.box.mailboxType }),
    );

  override render(): React.ReactNode {
    const { rows, paging, phase } = this.mails;
    const { ticked } = this.state;
    return (
      <View style={styles.page}>
        <Header
          title={`${this.box.name}(${rows.length})`}
          left={<HeaderText text="全选" onPress={() => this.setState({ ticked: idsOf(rows) })} />}
          right={<HeaderText text="取消" onPress={this.props.navigation.goBack} />}
        />
        <AboveBar>
          <KtDataList
            data={rows}
            extraData={ticked}
            {...paging}
            emptyText={unit.emptyData(phase)}
            onRefresh={() => void this.load()}
            renderItem={({ item }) => (
              <MailRow mail={item} box={this.box} checked={ticked.includes(item.id)} onPress={() => this.toggle(item)} />
            )}
          />
        </AboveBar>
        <KtDetailButton
          list={[
            ...(canBeMarked(this.box)
              ? [{ title: '标记已读', type: 'white' as const, onPress: () => void unlessBusy(this, this.markMailRead) }]
              : []),
            { title: '删除', onPress: () => void unlessBusy(this, this.deleteMail) },
          ]}
        />
      </View>
    );
  }
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: role.page } });
