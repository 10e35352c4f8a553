import { isNo, isYes } from '@/core/flags';
import React from 'react';
import { AppState, ScrollView, StyleSheet, Text, View } from 'react-native';
import { call, prepared } from '@/api/endpoint';
import type { ClockRecord } from '@/api/records/people/attendance';
import { vodidiHuman } from '@/api/vodidiHuman';
import { Clock } from '@/components/base/Clock';
import { Header } from '@/components/base/Header';
import { Icon } from '@/components/base/Icon';
import { PullControl } from '@/components/base/PullControl';
import { SafeBottom } from '@/components/base/SafeBottom';
import { TextButton } from '@/components/base/TextButton';
import { Touch } from '@/components/base/Touch';
import { KtUserCard } from '@/components/card/KtUserCard';
import { KtListEmptyView } from '@/components/list/KtListEmptyView';
import { PhaseView } from '@/components/list/PhaseView';
import { behindWait } from '@/components/overlay/waitFor';
import { FocusRefresh } from '@/components/page/FocusRefresh';
import type { PageProps } from '@/components/page/pageProps';
import { color, role } from '@/components/theme';
import { isFresh, isOutdated } from '@/core/outdated';
import { tellUnread } from '@/core/overlay/unread';
import { distanceBetween } from '@/core/services/geography';
import { type DeviceLocation, locationServices, withAddress } from '@/core/services/locationServices';
import { appStore } from '@/core/store/appStore';
import { unit } from '@/core/unit';
import { failureText } from '@/core/unit/texts';
import { ask, confirmation } from '@/documents/ask';
import { sendChange } from '@/documents/sendOnce';
import { placeOf, punchBody, type PunchParams, punchTitle, readClockRecord } from './clockRecord';
import { clockFault, dueRows, isInside, reachOf, rowsOf, type ShiftRow, workName } from './clockRules';
import { PunchLine } from './PunchLine';

interface State {
  clockInfo?: ClockRecord;
  /** Why the last reading failed. */
  desc: string;
  location?: DeviceLocation;
  isLocating: boolean;
  /** Whether punches need a picture. */
  photo: boolean;
}

const locating = '定位中请耐心等待，若失败请刷新定位';

/** What allows a punch. */
interface Ready {
  clockInfo: ClockRecord;
  location: DeviceLocation;
}

/** The place of a punch. That of whoever works outside is read by others, so its address is worth waiting for. */
const addressed = async ({ clockInfo, location }: Ready): Promise<DeviceLocation> =>
  clockInfo.punchCardAttendance === 'GO_OUT' ? withAddress(location, 15_000) : location;

/** The user's punches of today, and the button for the next one. */
export class VodidiDailyClockIn extends React.Component<PageProps, State> {
  override state: State = { desc: '', isLocating: false, photo: false };
  /** True while a punch, its change or the setting is being sent. If the page of the punch was opened, until the user is back here. */
  private isBusy = false;
  /** The user has gone to another application. An iPhone's notices only cover this one. */
  private hasLeft = false;
  /** When all was read last. */
  private readAt = 0;
  /** When the phone was last asked for the position. */
  private askedAt = 0;
  /** The position was wanted again so long after that that it may be another one by then. */
  private isAskedAgain = false;
  /** When the position that stands there was found. */
  private foundAt = 0;

  /** Whoever was away for a minute may be elsewhere, too. */
  private subscription = AppState.addEventListener('change', (state) => {
    if (state === 'background') this.hasLeft = true;
    if (state !== 'active' || !this.hasLeft) return;
    this.hasLeft = false;
    if (this.props.navigation.isFocused()) void this.readAll();
  });

  /** Whoever waits here for the end of their shift punches from where they are then, and at once. */
  private timer = setInterval(() => {
    if (AppState.currentState !== 'background' && this.props.navigation.isFocused()) void this.readAll(false);
  }, 4 * 60_000);

  override componentWillUnmount(): void {
    clearInterval(this.timer);
    this.subscription.remove();
  }

  // Reading

  /** Reads all again. Unless the user has asked for it, failures are only told on the page. */
  private readAll = async (isAsked = true): Promise<void> => {
    // Whoever comes back in the evening presses at once. The morning's position must not count until the new one is known.
    if (isOutdated(this.readAt)) this.setState({ clockInfo: undefined, location: undefined });
    this.readAt = Date.now();
    void this.locate(isAsked);
    await Promise.all([this.readRecord(isAsked), this.readSetting()]);
  };

  private onFocus = (wasAway: boolean): void => {
    // `FocusRefresh` also hears of the return that has just had all read.
    if (wasAway && Date.now() - this.readAt < 100) return;
    if (!wasAway) this.isBusy = false;
    void this.readAll(!wasAway);
  };

  /** The present position. What was asked for before the phone slept tells where the user was then, or fails. */
  private async findPosition(): Promise<DeviceLocation> {
    this.isAskedAgain = false;
    this.askedAt = Date.now();
    const found = locationServices.location.onceLocation();
    await Promise.allSettled([found]);
    return this.isAskedAgain ? this.findPosition() : found;
  }

  private locate = async (isAsked = true): Promise<void> => {
    // While Android asks for the permission, the application is in the background for a moment. That is no reason to ask twice.
    this.isAskedAgain = !isFresh(this.askedAt);
    if (this.state.isLocating) return;
    this.setState({ isLocating: true });
    let found: DeviceLocation | undefined;
    try {
      found = await this.findPosition();
    } catch (fault) {
      if (isAsked) this.tell(fault instanceof Error ? fault : '定位失败，请刷新定位');
    }
    const { location } = this.state;
    // The map service doesn't always tell the address: at the same place the last one holds.
    if (found && !found.address && location && distanceBetween(found, location) <= 50) found = { ...found, address: location.address };
    // An old position must not count as the present one. But whoever only waits here keeps that of the last hour.
    if (found || isAsked || Date.now() - this.foundAt > 60 * 60_000) {
      this.foundAt = Date.now();
      this.setState({ location: found });
    }
    this.setState({ isLocating: false });
    // The button for a new position also reads the punches again if that has failed.
    if (this.state.desc) await this.readRecord(isAsked);
  };

  /** Tells a fault only if this page is still open, since finding a position takes a while. */
  private tell(fault: unknown): void {
    if (this.props.navigation.isFocused()) tellUnread(fault);
  }

  private readRecord = async (isAsked = true): Promise<void> => {
    this.setState({ desc: '' });
    try {
      this.setState({ clockInfo: await readClockRecord() });
    } catch (message) {
      this.setState({ desc: failureText(message) });
      if (isAsked) this.tell(message);
    }
  };

  /** Reads whether a picture is needed. If that fails, the page works all the same: the server asks for the picture. */
  private readSetting = async (): Promise<void> => {
    const answer = await vodidiHuman.selectStaffPhotoSetting({}).catch(() => undefined);
    if (answer) this.setState({ photo: isYes(answer.isPhoto) });
  };

  // Punching

  /** Does one step at a time, behind the wait toast. `stays`: the step only ends when the user is back here. */
  private async send(text: string, step: () => Promise<{ stays: boolean } | void>): Promise<void> {
    if (this.isBusy) return;
    this.isBusy = true;
    // oxlint-disable-next-line local/unknown-is-not-none -- after a failure, no other page was opened.
    const done = await behindWait(text, step).catch((message: unknown) => unit.Toast.show(message));
    this.isBusy = Boolean(done?.stays);
  }

  /** The record and the position, if they allow a punch. If not, the user is told why. */
  private get ready(): Ready | undefined {
    const { clockInfo = {}, location } = this.state;
    const fault = clockFault(clockInfo, location);
    if (fault) unit.Toast.show(fault);
    return fault || !location ? undefined : { clockInfo, location };
  }

  private punch = (): void => {
    const { ready } = this;
    if (!ready) return;
    const { clockInfo } = ready;
    const due = dueRows(rowsOf(clockInfo));
    void this.send('正在校验打卡信息...', async () => {
      const location = await addressed(ready);
      const { code, message } = await vodidiHuman.checkPunchCard(punchBody(clockInfo, location, due.rowItem));
      if (Number(code) !== 0) throw message;
      const params: PunchParams = { photo: this.state.photo, clockInfo, location, btnDisabled: false, ...due };
      this.props.navigation.navigate('VodidiDailyClockInMap', params);
      return { stays: true };
    });
  };

  private move = async (row: ShiftRow): Promise<void> => {
    const made = unit.formatDate(row.punchCardTime, 'HH:mm');
    const question = `是否确认将${workName(row)}时间由「${made}已打卡更新为当前时间」`;
    if (!(await ask(confirmation(question, '确定'), async () => true))) return;
    const { ready } = this;
    if (!ready) return;
    const moved = prepared(async () => {
      const place = placeOf(ready.clockInfo, await addressed(ready));
      return call(vodidiHuman.updatePunchCardDate, { ...place, punchCardAttendanceId: row.punchCardAttendanceId });
    });
    await sendChange({}, moved, { wait: '正在更新打卡...', done: '更新打卡成功' });
    await this.readRecord();
  };

  private switchPhoto = (): void =>
    void this.send('正在提交中...', async () => {
      try {
        await vodidiHuman.updateStaffPhotoSetting({ isPhoto: !this.state.photo });
        await this.readSetting();
      } catch (message) {
        await this.readSetting();
        throw message;
      }
    });

  // Drawing

  private renderUser(): React.ReactNode {
    const { clockInfo, photo } = this.state;
    const setting = (
      <Touch
        accessibilityRole="switch"
        accessibilityState={{ checked: photo }}
        accessibilityLabel="打卡拍照"
        onPress={this.switchPhoto}
        style={styles.setting}
      >
        <Icon name={photo ? 'take-pictures' : 'no-pictures'} style={[styles.camera, photo && styles.on]} />
        <Text style={styles.small}>{photo ? '需拍照' : '免拍照'}</Text>
      </Touch>
    );
    return <KtUserCard user={clockInfo?.userStaffBo ?? appStore.getState().account.staffInfo} right={setting} />;
  }

  private renderPlace(): React.ReactNode {
    const { clockInfo = {}, location, isLocating } = this.state;
    const reach = reachOf(clockInfo, location);
    return (
      <View style={styles.panel}>
        <View style={styles.place}>
          <Text numberOfLines={3} style={styles.text}>
            {`当前位置：${location?.address ?? ''}`}
            {isInside(reach) && <Text style={styles.on}>(已进入考勤范围)</Text>}
          </Text>
          <Text style={styles.text}>{`距离公司：${reach ? `${reach.distance}米` : ''}`}</Text>
        </View>
        <TextButton title={isLocating ? '定位中' : '刷新'} disabled={isLocating} onPress={() => void this.locate()} />
      </View>
    );
  }

  private renderButton(clockInfo: ClockRecord): React.ReactNode {
    const { desc, location, isLocating, photo } = this.state;
    const fault = isLocating && !location ? locating : clockFault(clockInfo, location);
    // After a punch, the message of its success stands in front of why the punches were not read again.
    const hint = fault ?? (desc && '打卡记录加载失败，请刷新');
    const tint = { color: fault ? role.quiet : color.white };
    return (
      <View style={styles.foot}>
        <Touch
          accessibilityRole="button"
          accessibilityLabel={punchTitle(clockInfo)}
          accessibilityState={{ disabled: Boolean(fault) }}
          disabled={Boolean(fault)}
          onPress={this.punch}
          style={[styles.button, fault ? styles.disabled : undefined]}
        >
          {photo && <Icon name="take-pictures" style={[styles.camera, tint]} />}
          <Text style={[styles.title, tint]}>{punchTitle(clockInfo)}</Text>
          <Clock style={[styles.clock, tint]} />
        </Touch>
        {Boolean(hint) && <Text style={styles.reason}>{hint}</Text>}
      </View>
    );
  }

  private renderMain(): React.ReactNode {
    const { clockInfo, desc, location } = this.state;
    const rows = clockInfo && isNo(clockInfo.isShow) ? rowsOf(clockInfo) : [];
    if (clockInfo && rows.length) {
      return (
        <View style={styles.panel}>
          <View style={styles.rows}>
            {rows.map((row, index) => (
              <View key={index} style={[styles.row, index < rows.length - 1 && styles.divided]}>
                <PunchLine row={row} onMove={() => void this.move(row)} />
              </View>
            ))}
            {this.renderButton(clockInfo)}
          </View>
        </View>
      );
    }
    if (desc) return <PhaseView phase="error" reason={desc} />;
    if (!location) return <KtListEmptyView desc={locating} />;
    return clockInfo ? <KtListEmptyView desc="当日无排班记录，无需打卡" /> : <PhaseView phase="before" />;
  }

  override render(): React.ReactNode {
    const { navigation } = this.props;
    const records = (
      <Touch
        accessibilityRole="button"
        accessibilityLabel="打卡记录"
        onPress={() => navigation.navigate('VodidiDailyClockInList')}
        style={styles.records}
      >
        <Icon name="my-schedule" style={styles.recordsIcon} />
        <Text style={styles.recordsText}>记录</Text>
      </Touch>
    );
    return (
      <View style={styles.page}>
        <Header title="打卡" onBack={navigation.goBack} right={records} />
        <ScrollView
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={styles.content}
          refreshControl={<PullControl onRefresh={this.readAll} />}
        >
          {this.renderUser()}
          {this.renderPlace()}
          {this.renderMain()}
          <SafeBottom />
        </ScrollView>
        <FocusRefresh onUpdate={this.onFocus} />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: role.page },
  content: { flexGrow: 1, gap: 8 },
  panel: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 12, paddingVertical: 8, backgroundColor: role.surface },
  place: { flex: 1, gap: 4 },
  text: { fontSize: 14, lineHeight: 20, color: role.ink },
  on: { color: role.action },
  setting: { alignItems: 'center', paddingHorizontal: 4 },
  camera: { fontSize: 24, color: role.quiet },
  small: { fontSize: 12, lineHeight: 16, color: role.quiet },
  rows: { flex: 1 },
  row: { paddingVertical: 12 },
  divided: { borderBottomWidth: StyleSheet.hairlineWidth, borderColor: role.line },
  foot: { alignItems: 'center', paddingVertical: 16, gap: 8 },
  button: { width: 152, height: 152, borderRadius: 76, alignItems: 'center', gap: 4, backgroundColor: role.action },
  disabled: { backgroundColor: role.line },
  title: { fontSize: 22, lineHeight: 28, fontWeight: '600' },
  clock: { fontSize: 16, lineHeight: 22 },
  reason: { fontSize: 14, lineHeight: 20, textAlign: 'center', color: role.ink },
  records: { flexDirection: 'row', gap: 4, paddingHorizontal: 8 },
  recordsIcon: { fontSize: 18, color: color.white },
  recordsText: { fontSize: 14, color: color.white },
});
