import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { call } from '@/api/endpoint';
import { type MailDetail, yavelEmail } from '@/api/yavelEmail';
import { LoadingView } from '@/components/base/LoadingView';
import { UserAvatar } from '@/components/base/UserAvatar';
import { Html } from '@/components/extras/Html';
import { KtListFailedView } from '@/components/list/KtListFailedView';
import { DetailView } from '@/components/page/DetailView';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import { type Entered, sendChange } from '@/documents/sendOnce';
import { portrait } from '../people/people';
import type { ScreenProps } from '../screenProps';
import { AnnexList } from './AnnexList';
import { drafts, inbox } from './mailBoxes';
import { queryMailDetail, splitNumbers } from './mailDetail';

interface Params {
  id?: string;
  mailboxType?: string;
  /** Hears that the mail was read. */
  onRead?: () => void;
}

interface State {
  mail?: MailDetail;
  hasFailed: boolean;
}

/** A mail, with the mail that it answers. */
export default class YavelEmailDetail extends React.Component<ScreenProps<Params>, State> {
  override state: State = { hasFailed: false };
  private params = this.props.route.params ?? {};
  private id = this.params.id ?? '';
  private mailboxType = Number(this.params.mailboxType);

  override componentDidMount(): void {
    void this.load();
  }

  private async load(): Promise<void> {
    this.setState({ hasFailed: false });
    try {
      this.setState({ mail: await queryMailDetail(this.id, this.params.mailboxType) });
    } catch (message) {
      this.setState({ hasFailed: true });
      unit.Toast.show(message);
      return;
    }
    try {
      if (this.mailboxType !== inbox.mailboxType) return;
      await yavelEmail.markMailRead([this.id]);
      this.params.onRead?.();
    } catch (message) {
      unit.Toast.show(message);
    }
  }

  /** Opens the screen for writing, to answer or forward the mail. */
  private compose(tag: string | undefined, prefix: string): void {
    const { mail = {} } = this.state;
    const { mailTheme = '', sendUserMailNo } = mail;
    this.props.navigation.navigate('YavelEmailAdd', {
      id: this.id,
      mailboxType: this.params.mailboxType,
      tag,
      // The prefix is not repeated if the subject already starts with it.
      mailTheme: mailTheme.startsWith(prefix) ? mailTheme : prefix + mailTheme,
      ...(tag === 'reply' && { sendUserMailNo, receiver: mail.sendUserName }),
    });
  }

  private entered: Entered = {};

  private sendDraft = async (): Promise<void> => {
    const { mailTheme, reveUserMailNos, mailContent, chatMailAnnexList } = this.state.mail ?? {};
    const mail = call(yavelEmail.sendMail, {
      sendId: this.id,
      mailTheme,
      reveMailNos: splitNumbers(reveUserMailNos),
      mailContent,
      mailAnnexList: chatMailAnnexList,
    });
    if (!(await sendChange(this.entered, mail, { done: '邮件发送成功' }))) return;
    this.props.navigation.popTo('YavelEmailList', { refresh: true, draft: true }, { merge: true });
  };

  private get buttons() {
    if (!this.state.mail) return [];
    if (this.mailboxType === drafts.mailboxType) {
      return [
        { title: '编辑', type: 'white' as const, onPress: () => this.compose('edit', '') },
        { title: '发送', onPress: () => void this.sendDraft() },
      ];
    }
    const forward = { title: '转发', type: 'white' as const, onPress: () => this.compose(undefined, '转发：') };
    return this.mailboxType === inbox.mailboxType
      ? [forward, { title: '回复', onPress: () => this.compose('reply', '回复：') }]
      : [forward];
  }

  private renderMail({
    mailTheme,
    headPortrait,
    sendUserName,
    receiveUserName,
    dateTime,
    mailContent,
    replyMail,
    chatMailAnnexList = [],
  }: MailDetail) {
    return (
      <>
        <View style={styles.block}>
          <Text style={styles.theme}>{mailTheme}</Text>
          <View style={styles.person}>
            <UserAvatar url={portrait(headPortrait)} title={sendUserName} width={40} height={40} />
            <View style={styles.names}>
              <Text style={styles.name}>{sendUserName}</Text>
              <Text style={styles.note}>发给 {receiveUserName}</Text>
              <Text style={styles.note}>{unit.formatDate(dateTime, 'YYYY-MM-DD HH:mm')}</Text>
            </View>
          </View>
        </View>
        {Boolean(mailContent) && (
          <View style={[styles.block, styles.next]}>
            <Text selectable style={styles.content}>
              {mailContent}
            </Text>
          </View>
        )}
        <AnnexList list={chatMailAnnexList} />
        {Boolean(replyMail) && (
          <View style={[styles.block, styles.next, styles.quoted]}>
            <Html html={replyMail ?? ''} />
          </View>
        )}
      </>
    );
  }

  override render(): React.ReactNode {
    const { mail, hasFailed } = this.state;
    return (
      <DetailView
        title={mail?.mailTheme || '邮件'}
        buttons={this.buttons}
        onRefresh={() => this.load()}
        onBack={this.props.navigation.goBack}
      >
        {mail ? this.renderMail(mail) : hasFailed ? <KtListFailedView /> : <LoadingView />}
      </DetailView>
    );
  }
}

const styles = StyleSheet.create({
  block: { padding: 16, backgroundColor: role.surface },
  next: { marginTop: 12 },
  quoted: { borderLeftWidth: 3, borderColor: role.line },
  theme: { fontSize: 18, lineHeight: 26, fontWeight: '600', color: role.ink },
  person: { flexDirection: 'row', gap: 12, marginTop: 12 },
  names: { flex: 1 },
  name: { fontSize: 16, lineHeight: 21, color: role.ink },
  note: { fontSize: 12, lineHeight: 18, color: role.quiet },
  content: { fontSize: 16, lineHeight: 24, color: role.ink },
});
