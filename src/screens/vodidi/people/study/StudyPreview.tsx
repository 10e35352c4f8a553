import React from 'react';
import { AppState, StyleSheet, Text, View } from 'react-native';
import { call } from '@/api/endpoint';
import type { Course } from '@/api/records/people/study';
import { vodidiHuman } from '@/api/vodidiHuman';
import { Header } from '@/components/base/Header';
import { SafeBottom } from '@/components/base/SafeBottom';
import { behindWait } from '@/components/overlay/waitFor';
import { beforeLeaving } from '@/components/page/beforeLeaving';
import type { PageProps } from '@/components/page/pageProps';
import { role } from '@/components/theme';
import { AttachmentViewer } from '@/components/viewer/AttachmentViewer';
import { getFileType } from '@/core/fileKinds';
import { unit } from '@/core/unit';
import { unlessBusy } from '@/core/unlessBusy';
import { documentsChanged } from '@/documents/changes';
import { type Entered, lost, sendOnce } from '@/documents/sendOnce';
import { leaveAnyway } from './leaveAnyway';
import { StudyTime } from './StudyTime';

/** The document or the film of a course. When the user leaves, the time of study and the position in the film are sent. */
export class StudyPreview extends React.Component<PageProps<Course>, { paused: boolean }> {
  private course = { ...this.props.route.params } as Course;
  private learning = this.course.learningInformationEntity ?? {};
  private isFilm = getFileType(this.learning.fileUrl ?? '') === 'video';
  private time = new StudyTime(this.course.videoTime ?? 0);
  /** A film that was left in the middle continues at once. */
  override state = { paused: !(this.time.position > 0 && this.time.position < (this.learning.totalTime ?? 0)) };
  private isInFullscreen = false;
  private entered: Entered = {};
  private stops: (() => void)[] = [];

  override componentDidMount(): void {
    if (!this.isFilm) this.time.start();
    const subscription = AppState.addEventListener('change', (state) => {
      if (state === 'active') this.time.start();
      // On Android, a film in full screen counts as another application. If the user leaves that, the film stops by itself.
      else if (state === 'background' && !this.isInFullscreen) this.time.stop();
    });
    this.stops = [() => subscription.remove(), beforeLeaving(this.props, this.finish), this.time.stop];
  }

  override componentWillUnmount(): void {
    this.stops.forEach((stop) => stop());
  }

  private play = (): void => {
    this.time.play();
    this.setState({ paused: false });
  };

  private finish = async (): Promise<boolean> => {
    this.time.stop();
    this.setState({ paused: true });
    const { watched, position } = this.time;
    const visit = { id: this.course.id, watchTime: watched, videoTime: this.isFilm ? position : watched };
    const { method, body } = call(vodidiHuman.finishLearning, visit);
    const mayGo = await unlessBusy(this, async () => {
      try {
        if (!(await sendOnce(this.entered, () => behindWait('正在保存中...', () => method(body))))) throw lost;
        documentsChanged();
        // A notice that can't be opened leaves the user here: what was sent doesn't count again.
        this.time.saved();
        return true;
      } catch (reason) {
        return leaveAnyway(reason, this.entered.isInDoubt ? '学习时长可能已经保存' : '学习时长尚未保存');
      }
    });
    if (!this.isFilm) this.time.start();
    return mayGo ?? false;
  };

  private enterFullscreen = (isInFullscreen: boolean): void => void (this.isInFullscreen = isInFullscreen);

  override render(): React.ReactNode {
    const { fileUrl, photoUrl, learningName, totalTime } = this.learning;
    const { time } = this;
    const url = unit.getUploadUrl(fileUrl);
    return (
      <View style={styles.page}>
        <Header title={learningName ?? '学习预览'} onBack={() => this.props.navigation.goBack()} />
        {url ? (
          <AttachmentViewer
            url={url}
            options={{
              item: { url, pic: unit.getUploadUrl(photoUrl), orientation: 'VERTICAL_SCREEN' },
              paused: this.state.paused,
              from: time.position,
              onTime: time.reach,
              onPlay: this.play,
              onPause: time.stop,
              onEnd: () => time.end(totalTime),
              onEnterFullscreen: () => this.enterFullscreen(true),
              onExitFullscreen: () => this.enterFullscreen(false),
            }}
          />
        ) : (
          <Text style={styles.missing}>该课程暂无学习内容</Text>
        )}
        <SafeBottom />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: role.page },
  missing: { padding: 24, fontSize: 14, color: role.quiet, textAlign: 'center' },
});
