import React from 'react';
import { StyleSheet, View } from 'react-native';
import { Icon } from '../base/Icon';
import { Touch } from '../base/Touch';
import { color, role } from '../theme';

interface Props {
  /** How many stars there are. */
  num?: number;
  star?: number;
  /** What is rated, if several ratings stand together. */
  label?: string;
  onChange?: (rate: { star: number }) => void;
}

/** A rating by stars. */
export function KtRate({ num = 5, star: given = 0, label = '', onChange }: Props): React.ReactNode {
  const [chosen, setChosen] = React.useState(given);
  const choose = (star: number): void => {
    setChosen(star);
    onChange?.({ star });
  };
  return (
    <View style={styles.stars} accessibilityRole="radiogroup">
      {Array.from({ length: num }, (_, index) => index + 1).map((star) => (
        <Touch
          key={star}
          accessibilityRole="radio"
          accessibilityLabel={`${label}${star}星`}
          accessibilityState={{ checked: star === chosen }}
          disabled={!onChange}
          onPress={() => choose(star)}
        >
          <Icon name={star <= chosen ? 'star' : 'unstar'} style={{ fontSize: 26, color: star <= chosen ? color.menuBg3 : role.edge }} />
        </Touch>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ stars: { flexDirection: 'row', gap: 8 } });
