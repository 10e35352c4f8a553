import React from 'react';
import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { ListItem } from '../base/ListItem';
import { UserAvatar } from '../base/UserAvatar';
import { colorUtils } from '../colorUtils';
import { role } from '../theme';

interface Props {
  data: { name?: string; list?: { label: string; value?: React.ReactNode; renderRightComponent?: () => React.ReactNode }[] };
  avatar?: React.ComponentProps<typeof UserAvatar>;
  center?: React.ReactNode;
  right?: React.ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** A person with some facts about them. */
export class UserInfoCard extends React.Component<Props> {
  /** Kept as long as the card lives. */
  private background = colorUtils.getRandColor(colorUtils.getMomHomeColor());

  override render(): React.ReactNode {
    const { data, avatar, center, right, style } = this.props;
    return (
      <ListItem
        disabled
        showBorder={false}
        style={[styles.card, style]}
        left={<UserAvatar title={data.name} width={44} height={44} style={{ backgroundColor: this.background }} {...avatar} />}
        center={
          center ?? (
            <View style={styles.center}>
              <Text style={styles.name}>{data.name}</Text>
              {data.list?.map(({ label, value, renderRightComponent }) => (
                <View key={label} style={styles.line}>
                  <Text style={styles.text}>{label}</Text>
                  {renderRightComponent?.() ?? <Text style={styles.text}>{value}</Text>}
                </View>
              ))}
            </View>
          )
        }
        right={right}
      />
    );
  }
}

const styles = StyleSheet.create({
  card: { paddingVertical: 12 },
  center: { marginLeft: 12 },
  name: { fontSize: 16, lineHeight: 22, fontWeight: '600', color: role.ink },
  line: { flexDirection: 'row', gap: 8 },
  text: { fontSize: 14, lineHeight: 20, color: role.quiet },
});
