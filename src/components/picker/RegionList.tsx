import React from 'react';
import { FlatList, StyleSheet, Text } from 'react-native';
import { loadRegions, type Region, regionTable } from '@/core/regions';
import { unit } from '@/core/unit';
import { SafeBottom } from '../base/SafeBottom';
import { Touch } from '../base/Touch';
import { role } from '../theme';

interface Props {
  /** The smallest regions that can be chosen. */
  level?: Region['level'];
  /** The region whose parts are listed. Default: the country, with its provinces. */
  item?: Region;
  onPress: (region: Region) => void;
}

const country = '100000';
const levels: Region['level'][] = ['COUNTRY', 'PROVINCE', 'CITY', 'AREA'];

/** The parts of one region. */
export class RegionList extends React.Component<Props> {
  override componentDidMount(): void {
    loadRegions().then(() => this.forceUpdate(), unit.Toast.show);
  }

  override render(): React.ReactNode {
    const { level = 'AREA', item, onPress } = this.props;
    const parts = regionTable.filter(
      (region) => region.parentCode === (item?.adCode ?? country) && levels.indexOf(region.level) <= levels.indexOf(level),
    );
    return (
      <FlatList
        keyboardShouldPersistTaps="handled"
        data={parts}
        keyExtractor={({ adCode }) => adCode}
        ListFooterComponent={SafeBottom}
        renderItem={({ item: region }) => (
          <Touch accessibilityRole="button" onPress={() => onPress(region)} style={styles.row}>
            <Text style={styles.name}>{region.name}</Text>
          </Touch>
        )}
      />
    );
  }
}

const styles = StyleSheet.create({
  row: {
    minHeight: 48,
    justifyContent: 'center',
    paddingHorizontal: 16,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: role.line,
  },
  name: { fontSize: 16, color: role.ink },
});
