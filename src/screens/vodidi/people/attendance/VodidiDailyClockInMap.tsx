import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { call } from '@/api/endpoint';
import { vodidiHuman } from '@/api/vodidiHuman';
import { Button } from '@/components/base/Button';
import { Header } from '@/components/base/Header';
import { KtImage } from '@/components/base/KtImage';
import { SafeBottom } from '@/components/base/SafeBottom';
import { TextButton } from '@/components/base/TextButton';
import { pathOf } from '@/components/form/uploads';
import { KtListEmptyView } from '@/components/list/KtListEmptyView';
import { ktOperateBtn } from '@/components/overlay/ktOperateBtn';
import { behindWait } from '@/components/overlay/waitFor';
import type { PageProps } from '@/components/page/pageProps';
import { role } from '@/components/theme';
import { isOutdated } from '@/core/outdated';
import { uploadService } from '@/core/services/uploadService';
import { unit } from '@/core/unit';
import { unlessBusy } from '@/core/unlessBusy';
import { type Entered, sendChange } from '@/documents/sendOnce';
import { MapCircle, MapMarker, MapView } from '@/platform/Map';
import type { LocalFile } from '@/platform/pickFile';
import { takePicture } from '@/components/picker/takePicture';
import { isInterrupted } from '@/platform/upload';
import { punchBody, type PunchParams, punchTitle } from './clockRecord';
import { isEarly, reachOf, workName } from './clockRules';

/** The map with the user's position, and the punch itself. */
export class VodidiDailyClockInMap extends React.Component<PageProps<PunchParams>, { photoUrl?: string }> {
  /** The stored picture. It is kept after a failed punch, so that no other one is needed. */
  override state: { photoUrl?: string } = {};
  /** A picture that could not be stored without a network. It need not be taken again. */
  private keptBack?: LocalFile;
  private openedAt = Date.now();

  private get given(): PunchParams {
    return this.props.route.params as PunchParams;
  }

  private renderHeader = (): React.ReactNode => <Header title="打卡地图" onBack={this.props.navigation.goBack} />;

  /** The path of the picture. Undefined if the user has closed the camera without taking one. */
  private async takePhoto(): Promise<string | undefined> {
    const file = this.keptBack ?? (await takePicture());
    if (!file) return undefined;
    const upload = () => uploadService.uploadFile({ ...file, filename: file.name });
    const stored = await behindWait('正在上传中...', upload).catch((failure: unknown) => {
      this.keptBack = isInterrupted(failure) ? file : undefined;
      throw failure;
    });
    this.keptBack = undefined;
    const photoUrl = pathOf(stored);
    this.setState({ photoUrl });
    return photoUrl;
  }

  /** Leads back to the punches of today, which are read again there with the position. */
  private leave = (): void => this.props.navigation.popTo('VodidiDailyClockIn', { refresh: true }, { merge: true });

  private carryOut = async (): Promise<void> => {
    if (isOutdated(this.openedAt)) {
      this.leave();
      throw '定位已过时，请重新打卡';
    }
    const { photo, clockInfo, location, rowItem } = this.given;
    const photoUrl = photo ? (this.state.photoUrl ?? (await this.takePhoto())) : undefined;
    if (photo && !photoUrl) return;
    const body = { ...punchBody(clockInfo, location, rowItem), photoUrl };
    const entered: Entered = {};
    const isMade = await sendChange(entered, call(vodidiHuman.addPunchCard, body), { wait: '正在打卡...', done: '打卡成功' });
    // After a lost answer, the punches of today tell whether it was made.
    if (isMade || entered.isInDoubt) this.leave();
  };

  private punch = (): void => void unlessBusy(this, this.carryOut).catch((message: unknown) => unit.Toast.show(message));

  /** Right after the first punch of a shift, the same button clocks out: whoever presses once more to be sure is asked. */
  private press = (): void => {
    const { clockInfo, rowItem } = this.given;
    if (!isEarly(clockInfo, rowItem)) return this.punch();
    ktOperateBtn.confirm(`下班时间 ${rowItem?.time}，确认现在下班打卡吗？`, [{ text: '取消' }, { text: '确认', onPress: this.punch }]);
  };

  override render(): React.ReactNode {
    if (!this.props.route.params?.location) {
      return (
        <View style={styles.page}>
          {this.renderHeader()}
          <KtListEmptyView desc="定位失败，请刷新定位" />
        </View>
      );
    }
    const { photo, clockInfo, location, btnDisabled, rowItem, prevRowItem } = this.given;
    const { photoUrl } = this.state;
    const circles = (clockInfo.attendanceAddress ?? []).map(({ latitude, longitude, radius }) => ({
      center: { latitude: Number(latitude) || 0, longitude: Number(longitude) || 0 },
      radius: Number(radius) || 0,
    }));
    const reach = reachOf(clockInfo, location);
    const before = prevRowItem?.punchCardTime && `${workName(prevRowItem)}已打卡 ${unit.formatDate(prevRowItem.punchCardTime, 'HH:mm')}`;
    return (
      <View style={styles.page}>
        {this.renderHeader()}
        <MapView camera={{ target: location, zoom: 17 }} style={styles.map}>
          {circles.map((circle, index) => (
            <MapCircle key={index} {...circle} strokeWidth={1} strokeColor={role.action} fillColor={role.area} />
          ))}
          <MapMarker position={location} accessibilityLabel="我的位置" />
        </MapView>
        <View style={styles.foot}>
          <Text style={styles.address}>{location.address}</Text>
          {reach && <Text style={styles.text}>{`距离公司：${reach.distance}米`}</Text>}
          {rowItem && (
            <Text style={styles.text}>{[`${workName(rowItem)}时间 ${rowItem.time ?? ''}`, before].filter(Boolean).join('，')}</Text>
          )}
          {photoUrl && (
            <View style={styles.photo}>
              <KtImage source={{ uri: unit.getUploadUrl(photoUrl) }} style={styles.picture} />
              <TextButton title="重新拍照" onPress={() => this.setState({ photoUrl: undefined })} />
            </View>
          )}
          {/* The button that led here has the same name: whoever is in a hurry takes that for the punch. */}
          <Text style={styles.open}>{`还未完成${punchTitle(clockInfo)}，请点击下方按钮`}</Text>
          <Button
            title={photo && !photoUrl ? `拍照并${punchTitle(clockInfo)}` : punchTitle(clockInfo)}
            icon={photo ? 'take-pictures' : undefined}
            disabled={btnDisabled}
            onPress={this.press}
          />
          <SafeBottom />
        </View>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: role.surface },
  map: { flex: 1 },
  foot: { padding: 16, gap: 8 },
  address: { fontSize: 16, lineHeight: 22, fontWeight: '600', color: role.ink },
  text: { fontSize: 14, lineHeight: 20, color: role.ink },
  open: { fontSize: 16, lineHeight: 22, fontWeight: '600', color: role.danger },
  photo: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  picture: { width: 56, height: 56, borderRadius: 6 },
});
