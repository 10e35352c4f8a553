import type { StaffDetails } from '@/api/records/people/staff';
import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { account } from '@/api/account';
import { vodidiHuman } from '@/api/vodidiHuman';
import { ImageLayer } from '../picker/ImageLayer';
import { UserAvatar } from '@/components/base/UserAvatar';

import { tellUnread } from '@/core/overlay/unread';
import { uploadService } from '@/core/services/uploadService';
import { appStore } from '@/core/store/appStore';
import { failureText } from '@/core/unit/texts';
import { Touch } from '../base/Touch';
import { UserCardSkeleton } from '../card/UserCardSkeleton';
import { pathOf } from '../form/uploads';
import { waitFor } from '../overlay/waitFor';
import { role } from '../theme';

interface Props {
  right?: React.ReactNode;
}

/** The details of the user that came with the sign-in. */
function signedIn(): StaffDetails {
  const { avatar, picture, ...staff } = appStore.getState().account.staffInfo;
  return { ...staff, profilePicture: avatar ?? picture };
}

/** Who the user is; a press on the picture replaces it. */
export class MyUserCard extends React.Component<Props, { staff?: StaffDetails }> {
  override state: { staff?: StaffDetails } = {};

  /** The page also calls this on each focus and refresh. */
  getUserInfo = async (): Promise<void> => {
    try {
      this.setState({ staff: (await account.myDetails({})) ?? {} });
    } catch (message) {
      tellUnread(message);
      this.setState(({ staff = signedIn() }) => ({ staff }));
    }
  };

  private uploadAvatar = (): void =>
    ImageLayer.show({ width: 300, height: 300, cropping: true }, (file) => {
      void waitFor('正在上传中...', async () => {
        const stored = await uploadService.uploadFile({ ...file, filename: file.name }).catch((message: unknown) => {
          throw `头像上传失败：${failureText(message)}`;
        });
        await this.staffUpdate({ picture: pathOf(stored) });
      });
    });

  /** The whole record has to be sent. It is loaded again first, since others may have changed it. */
  private staffUpdate = async (changed: { picture: string }): Promise<void> => {
    const staff = { ...(await account.myDetails({})), ...changed };
    await vodidiHuman.staffUpdate(staff);
    this.setState({ staff });
    // The work tab shows the picture, too.
    const { staffInfo } = appStore.getState().account;
    appStore.dispatch({ type: 'SET_STAFFINFO', info: { ...staffInfo, ...changed, avatar: changed.picture } });
    await this.getUserInfo();
  };

  override render(): React.ReactNode {
    const { staff } = this.state;
    if (!staff) return <UserCardSkeleton />;
    const { staffId, staffName, departmentName, positionName, profilePicture } = staff;
    const name = staffId ? staffName : appStore.getState().account.userInfo.cname;
    const place = [departmentName, positionName].filter(Boolean).join(' · ');
    return (
      <View style={styles.card}>
        <Touch accessibilityRole="button" accessibilityLabel="更换头像" onPress={this.uploadAvatar}>
          <UserAvatar url={profilePicture} title={name} width={60} height={60} />
        </Touch>
        <View style={styles.texts}>
          <Text numberOfLines={1} style={styles.name}>
            {name}
          </Text>
          {place !== '' && (
            <Text numberOfLines={1} style={styles.place}>
              {place}
            </Text>
          )}
        </View>
        {this.props.right}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  card: {
    minHeight: 100,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 16,
    paddingVertical: 16,
    backgroundColor: role.surface,
  },
  texts: { flex: 1 },
  name: { fontSize: 22, lineHeight: 28, fontWeight: '600', color: role.ink },
  place: { marginTop: 2, fontSize: 14, lineHeight: 19, color: role.quiet },
});
