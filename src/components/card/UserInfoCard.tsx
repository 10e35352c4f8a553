import React from 'react';
import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { ListItem } from '../base/ListItem';
import { UserAvatar } from '../base/UserAvatar';
import { colorUtils } from '../colorUtils';
import { role } from '../theme';
import { KtTextItemList } from './KtTextItemList';

interface Props {
  data: { name?: string; list?: { label: string; value?: React.ReactNode; renderRightComponent?: () => React.ReactNode }[] };
  avatar?: React.ComponentProps<typeof UserAvatar>;
  center?: React.ReactNode;
  right?: React.ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** A person or thing with a picture, a name and some facts. The card has no background of its own. */
export class UserInfoCard extends React.Component<Props> {
  /** The background of the letters that replace a missing picture. It stays the same while the card is shown. */
  private background = colorUtils.getRandColor(colorUtils.getMomHomeColor());

  override render(): React.ReactNode {
    const { data, avatar, center, right, style } = this.props;
    const ground = !avatar?.url && !avatar?.defaultAvatar && { backgroundColor: this.background };
    return (
      <ListItem
        disabled
        showBorder={false}
        style={[styles.card, style]}
        left={<UserAvatar title={data.name} width={44} height={44} style={ground} {...avatar} />}
        center={
          center ?? (
            <View style={styles.center}>
              <Text style={styles.name}>{data.name}</Text>
              <KtTextItemList
                list={data.list?.map(({ renderRightComponent: render, ...row }) => ({ render, ...row }))}
                textStyle={styles.fact}
              />
            </View>
          )
        }
        right={right}
      />
    );
  }
}

const styles = StyleSheet.create({
  // oxlint-disable-next-line react-native/no-color-literals -- no colour at all.
  card: { paddingVertical: 12, backgroundColor: 'transparent' },
  center: { marginLeft: 12, gap: 4 },
  name: { fontSize: 16, lineHeight: 22, fontWeight: '600', color: role.ink },
  fact: { fontSize: 14, lineHeight: 20 },
});
