import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { call, prepared } from '@/api/endpoint';
import { type Annex, yavelEmail } from '@/api/yavelEmail';
import type { Person } from '@/api/yavelFriend';
import { Header } from '@/components/base/Header';
import { Icon } from '@/components/base/Icon';
import { Input } from '@/components/base/Input';
import { LoadingView } from '@/components/base/LoadingView';
import { Touch } from '@/components/base/Touch';
import { KtDetailButton } from '@/components/card/KtDetailButton';
import { Html, plainText } from '@/components/extras/Html';
import { KtListFailedView } from '@/components/list/KtListFailedView';
import type { ListPhase } from '@/components/list/ListLoader';
import { DetailView } from '@/components/page/DetailView';
import { UnsavedPage } from '@/components/page/UnsavedPage';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import { type Entered, sendChange } from '@/documents/sendOnce';
import { KeyboardScrollView } from '@/platform/KeyboardScrollView';
import { pickFile } from '@/platform/pickFile';
import { upload } from '../chat/attachments';
import { personName } from '../people/people';
import type { ScreenProps } from '../screenProps';
import { AnnexList } from './AnnexList';
import { queryMailDetail, quoteMail, receiversOf } from './mailDetail';

interface State {
  /** The phase of loading the edited, answered or forwarded mail. Nothing can be written before it is loaded, or text would be lost. */
  phase: ListPhase;
  /** The receivers. Each has a mail number. */
  receivers: Person[];
  /** Undefined until the user types a subject. */
  mailTheme?: string;
  mailContent: string;
  quoted: string;
  annexes: Annex[];
}

interface Params {
  /** The mail that is edited, answered or forwarded. */
  id?: string;
  mailboxType?: string;
  tag?: 'edit' | 'reply';
  /** The subject, until the user types another one. */
  mailTheme?: string;
  /** The receiver of an answer. */
  sendUserMailNo?: string;
  receiver?: string;
}

/** Writes a new mail, an answer, or a draft. */
export default class YavelEmailAdd extends React.Component<ScreenProps<Params>, State> {
  private params = this.props.route.params ?? {};
  private isDraft = this.params.tag === 'edit';
  private isReply = this.params.tag === 'reply';
  /** The sender of the answered mail. They always stay among the receivers. */
  private answered: Person[] =
    this.isReply && this.params.sendUserMailNo ? [{ mailNo: this.params.sendUserMailNo, nikeName: this.params.receiver }] : [];
  override state: State = {
    phase: this.params.id ? 'before' : 'after',
    receivers: this.answered,
    mailContent: '',
    quoted: '',
    annexes: [],
  };

  private get written(): unknown {
    const { receivers, mailContent, annexes } = this.state;
    return [this.theme, mailContent, receivers, annexes];
  }

  /** The content that is not lost if the user leaves: it was loaded or sent. */
  private kept = this.written;
  private keep = (): void => void (this.kept = this.written);

  override componentDidMount(): void {
    void this.load();
  }

  private async load(): Promise<void> {
    const { id } = this.params;
    if (!id) return;
    this.setState({ phase: 'before' });
    try {
      const mail = await queryMailDetail(id, this.params.mailboxType);
      const annexes = mail.chatMailAnnexList ?? [];
      if (!this.isDraft) {
        this.setState({ quoted: quoteMail(mail), annexes, phase: 'after' }, this.keep);
        return;
      }
      const { mailTheme, mailContent = '', replyMail: quoted = '' } = mail;
      this.setState({ mailTheme, mailContent, receivers: receiversOf(mail), quoted, annexes, phase: 'after' }, this.keep);
    } catch (message) {
      this.setState({ phase: 'error' });
      unit.Toast.show(message);
    }
  }

  private chooseReceivers = (): void =>
    this.props.navigation.navigate('YavelContactSelect', {
      title: '选择收件人',
      tag: 'email',
      receivers: this.state.receivers,
      cb: (chosen: Person[]) => {
        const others = chosen.filter(({ mailNo }) => mailNo && !this.answered.some((answered) => answered.mailNo === mailNo));
        this.setState({ receivers: [...this.answered, ...others] });
        const unreachable = chosen.filter(({ mailNo }) => !mailNo).map(personName);
        if (unreachable.length) unit.Toast.show(`${unreachable.join('、')}没有邮箱，不能作为收件人`);
      },
    });

  private addFile = async (): Promise<void> => {
    const file = await pickFile().catch(unit.Toast.show);
    if (!file) return;
    try {
      const linkAddress = await upload(file, 'file');
      const annex = { annexName: file.name, annexType: file.name.split('.').at(-1), linkAddress };
      this.setState(({ annexes }) => ({ annexes: [...annexes, annex] }));
    } catch (message) {
      unit.warn(['file upload error', message]);
      unit.Toast.show(message);
    }
  };

  private get theme(): string {
    return this.state.mailTheme ?? this.params.mailTheme ?? '';
  }

  /** The text of a draft. A draft has no field for the quoted mail, so the quote becomes part of the text. */
  private async draftContent(): Promise<string> {
    const { mailContent, quoted } = this.state;
    return quoted && !this.isDraft ? `${mailContent}\n\n${await plainText(quoted)}` : mailContent;
  }

  private entered: Entered = {};

  private submit = async (send: typeof yavelEmail.sendMail, done: string, params: object): Promise<void> => {
    const { receivers, mailContent, annexes } = this.state;
    const fault = !receivers.length ? '收件人不能为空' : !this.theme ? '邮件主题不能为空' : undefined;
    if (fault) {
      unit.Toast.show(fault);
      return;
    }
    const isSent = send === yavelEmail.sendMail;
    const mail = prepared(async () =>
      call(send, {
        mailTheme: this.theme,
        reveMailNos: receivers.map(({ mailNo = '' }) => mailNo),
        mailContent: isSent ? mailContent : await this.draftContent(),
        mailAnnexList: annexes,
        ...(this.isDraft && { sendId: this.params.id }),
        ...(isSent && { replyMailContent: this.state.quoted }),
      }),
    );
    if (!(await sendChange(this.entered, mail, { done }))) return;
    this.keep();
    this.props.navigation.popTo('YavelEmailList', params, { merge: true });
  };

  override render(): React.ReactNode {
    const { phase, receivers, mailContent, quoted, annexes } = this.state;
    if (phase !== 'after') {
      return (
        <DetailView title="写邮件" onRefresh={() => this.load()} onBack={this.props.navigation.goBack}>
          {phase === 'error' ? <KtListFailedView /> : <LoadingView />}
        </DetailView>
      );
    }
    return (
      <View style={styles.page}>
        <UnsavedPage holds={() => !unit.isEqual(this.written, this.kept)} />
        <Header title="写邮件" onBack={this.props.navigation.goBack} />
        <KeyboardScrollView style={styles.scroll}>
          <View style={styles.block}>
            <Touch accessibilityRole="button" accessibilityLabel="选择收件人" onPress={this.chooseReceivers} style={styles.row}>
              <Text style={styles.label}>收件人</Text>
              <Text style={styles.value}>{receivers.map(personName).filter(Boolean).join('、')}</Text>
              <Icon name="add" style={styles.icon} />
            </Touch>
            <View style={styles.row}>
              <Text style={styles.label}>主题</Text>
              <Input
                accessibilityLabel="邮件主题"
                value={this.theme}
                maxLength={100}
                onChangeText={(text) => this.setState({ mailTheme: text })}
                style={styles.input}
              />
            </View>
            <Input
              accessibilityLabel="邮件正文"
              placeholder="正文"
              multiline
              value={mailContent}
              onChangeText={(text) => this.setState({ mailContent: text })}
              style={styles.content}
            />
            <Touch accessibilityRole="button" onPress={() => void this.addFile()} style={styles.row}>
              <Icon name="email-annex" style={styles.icon} />
              <Text style={styles.value}>添加附件</Text>
            </Touch>
          </View>
          <AnnexList list={annexes} onDelete={(annex) => this.setState({ annexes: annexes.filter((other) => other !== annex) })} />
          {Boolean(quoted) && (
            <View style={styles.quoted}>
              <Html html={quoted} />
            </View>
          )}
        </KeyboardScrollView>
        <KtDetailButton
          list={[
            {
              title: '存草稿',
              type: 'white',
              onPress: () => void this.submit(yavelEmail.saveMail, '保存成功', { refresh: true, draft: true }),
            },
            { title: '发送', onPress: () => void this.submit(yavelEmail.sendMail, '邮件发送成功', { refresh: true }) },
          ]}
        />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: role.page },
  scroll: { flex: 1 },
  block: { paddingHorizontal: 16, backgroundColor: role.surface },
  row: {
    minHeight: 50,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: role.line,
  },
  label: { width: 52, fontSize: 16, color: role.quiet },
  value: { flex: 1, paddingVertical: 12, fontSize: 16, lineHeight: 21, color: role.ink },
  input: { flex: 1, height: 48 },
  icon: { fontSize: 20, color: role.action },
  content: { minHeight: 160, paddingVertical: 12, fontSize: 16, lineHeight: 23, textAlignVertical: 'top' },
  quoted: { marginTop: 12, padding: 16, backgroundColor: role.surface, borderLeftWidth: 3, borderColor: role.line },
});
