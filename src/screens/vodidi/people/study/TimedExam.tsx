import React from 'react';
import { AppState, Platform, StyleSheet, Text, View } from 'react-native';
import type { Exam } from '@/api/records/people/study';
import { Header } from '@/components/base/Header';
import { KeyboardListen } from '@/components/base/KeyboardListen';
import { PullControl } from '@/components/base/PullControl';
import { enterTyped } from '@/components/base/typed';
import { KtDetailButton } from '@/components/card/KtDetailButton';
import { Timer } from '@/components/extras/Timer';
import { PhaseView } from '@/components/list/PhaseView';
import { ktOperateBtn } from '@/components/overlay/ktOperateBtn';
import { behindWait } from '@/components/overlay/waitFor';
import { beforeLeaving } from '@/components/page/beforeLeaving';
import type { PageProps } from '@/components/page/pageProps';
import { role } from '@/components/theme';
import { Layer } from '@/core/overlay/Layer';
import { isUnanswered } from '@/core/requests/requestClient';
import { unit } from '@/core/unit';
import { unlessBusy } from '@/core/unlessBusy';
import { documentsChanged } from '@/documents/changes';
import { type Entered, sendOnce, tell } from '@/documents/sendOnce';
import { KeyboardScrollView } from '@/platform/KeyboardScrollView';
import { AnswerSheet } from './PaperView';
import { ExamSession } from './ExamSession';
import { leaveAnyway } from './leaveAnyway';
import { isUnfinished } from './paper';

/** An exam with a time limit. */
export class TimedExam extends React.Component<PageProps<Exam>, { isKeyboard: boolean }> {
  override state = { isKeyboard: false };
  private session = new ExamSession({ ...this.props.route.params } as Exam, () => this.forceUpdate(this.endIfOver));
  /** The time was over before the page was opened. Nothing is handed in then, unless the user says so. */
  private isOnlyRead = this.session.isOver;
  private entered: Entered = {};
  private isHandedIn = false;
  private stops: (() => void)[] = [];

  override componentDidMount(): void {
    void this.session.load();
    const subscription = AppState.addEventListener('change', (state) => {
      if (state === 'background') this.keep();
    });
    this.stops = [() => subscription.remove(), beforeLeaving(this.props, this.finish)];
  }

  override componentWillUnmount(): void {
    this.stops.forEach((stop) => stop());
  }

  /** Saves the answers when the application goes to the background, where the phone may end it. */
  private keep(): void {
    enterTyped();
    this.session.save().catch((reason: unknown) => unit.Toast.show(reason));
  }

  /** Ends the exam if its time is over. The countdown doesn't tell this if it was over from the start. */
  private endIfOver = (): void => {
    const { session } = this;
    if (!session.isOver) return;
    if (!this.isOnlyRead) return this.end();
    if (session.isLocked || !session.questions.length) return;
    session.lock();
    this.askToSubmit(`考试已于${unit.formatDate(session.exam.endTime, 'YYYY.MM.DD HH:mm')}结束，是否提交已保存的答案？`);
  };

  private end = (): void => {
    const { session } = this;
    if (session.isLocked || !session.questions.length) return;
    enterTyped();
    session.lock();
    // Closes open questions, such as whether to hand in the exam: they no longer matter.
    if (this.props.navigation.isFocused()) Layer.closeAll();
    void this.submit('考试时间已到，试卷已自动提交');
  };

  private submit = (done: string): Promise<unknown> =>
    unlessBusy(this.session, async () => {
      this.isOnlyRead = false;
      const handIn = sendOnce(this.entered, () => behindWait('正在提交中...', this.session.submit));
      // oxlint-disable-next-line local/unknown-is-not-none -- the user is told, and stays on the page.
      this.isHandedIn = await handIn.catch(tell);
      // If the answer was lost, the list tells whether the exam was handed in.
      documentsChanged();
      if (!this.isHandedIn) return;
      unit.Toast.show(done);
      this.props.navigation.goBack();
    });

  private askToSubmit = (question: string): void =>
    ktOperateBtn.confirm(question, [{ text: '取消' }, { text: '确认', onPress: () => void this.submit('试卷已提交') }]);

  private confirmEnd = (): void =>
    this.askToSubmit(isUnfinished(this.session.questions) ? '当前有未完成题目，确认提交试卷吗？' : '确认提交试卷');

  /** Saves the answers before the user leaves, so that they are there when they return. */
  private finish = async (): Promise<boolean> => {
    const { session } = this;
    if (this.isHandedIn || this.isOnlyRead || !session.questions.length) return true;
    enterTyped();
    const mayGo = await unlessBusy(this, async () => {
      try {
        await behindWait('正在保存中...', session.isLocked ? session.submit : session.save);
        return true;
      } catch (reason) {
        const mayBeIn = this.entered.isInDoubt || (session.isLocked && isUnanswered(reason));
        return leaveAnyway(reason, mayBeIn ? '试卷可能已经提交' : session.isLocked ? '试卷尚未提交' : '答案尚未保存');
      } finally {
        documentsChanged();
      }
    });
    return mayGo ?? false;
  };

  override render(): React.ReactNode {
    const { session, props } = this;
    const { exam, questions, phase, reason, isLocked } = session;
    const { testName, startTime, endTime } = exam;
    const hasQuestions = questions.length > 0;
    return (
      <View style={styles.page}>
        <Header title={testName ?? '考试'} onBack={() => props.navigation.goBack()} />
        {hasQuestions && startTime && endTime && (
          <View style={styles.time}>
            <Text style={styles.left}>考试剩余时间：</Text>
            <Timer startTime={startTime} endTime={endTime} onEnd={this.end} />
          </View>
        )}
        <KeyboardScrollView
          style={styles.page}
          contentContainerStyle={styles.content}
          refreshControl={phase === 'error' ? <PullControl onRefresh={session.load} /> : undefined}
        >
          {hasQuestions ? (
            <AnswerSheet questions={questions} disabled={isLocked} onAnswer={session.answer} />
          ) : (
            <PhaseView phase={phase} reason={reason} />
          )}
        </KeyboardScrollView>
        {Platform.OS === 'android' && <KeyboardListen onUpdate={(isKeyboard) => this.setState({ isKeyboard })} />}
        {hasQuestions && !this.state.isKeyboard && <KtDetailButton list={[{ title: '提交', onPress: this.confirmEnd }]} />}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: role.page },
  content: { flexGrow: 1, paddingTop: 8 },
  time: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', padding: 8, backgroundColor: role.surface },
  left: { fontSize: 14, color: role.ink },
});
