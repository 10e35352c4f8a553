import React from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

interface Props<Item> {
  dataSource: readonly Item[];
  numColumns?: number;
  renderItem: (entry: { item: Item; index: number }) => React.ReactNode;
  /** Fills the places that the last row leaves free. */
  columnEmptyComponent?: () => React.ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** A grid of equal columns. */
export function RowItem<Item>({ dataSource, numColumns = 2, renderItem, columnEmptyComponent, style }: Props<Item>): React.ReactNode {
  const free = (numColumns - (dataSource.length % numColumns)) % numColumns;
  const width = `${100 / numColumns}%` as const;
  return (
    <View style={[styles.grid, style]}>
      {dataSource.map((item, index) => (
        <View key={index} style={{ width }}>
          {renderItem({ item, index })}
        </View>
      ))}
      {columnEmptyComponent &&
        Array.from({ length: free }, (_, index) => (
          <View key={`free${index}`} style={{ width }}>
            {columnEmptyComponent()}
          </View>
        ))}
    </View>
  );
}

const styles = StyleSheet.create({ grid: { flexDirection: 'row', flexWrap: 'wrap' } });
