import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { GesturesModal } from '@/components/overlay/GesturesModal';
import { color, role } from '@/components/theme';

/** The cart, floating above the screen, with the number of its rows. */
export const GesturesCartNum = ({ data, onPress }: { data: readonly unknown[]; onPress: () => void }): React.ReactNode => (
  <GesturesModal icon="cart" iconFont={30} accessibilityLabel={`购物车，${data.length}件商品`} onPress={onPress}>
    {data.length > 0 && (
      <View pointerEvents="none" style={styles.badge}>
        <Text style={styles.count}>{data.length > 99 ? '99+' : data.length}</Text>
      </View>
    )}
  </GesturesModal>
);

const styles = StyleSheet.create({
  badge: {
    position: 'absolute',
    right: -2,
    top: -4,
    minWidth: 20,
    height: 20,
    paddingHorizontal: 5,
    borderRadius: 10,
    backgroundColor: role.danger,
  },
  count: { fontSize: 12, lineHeight: 20, textAlign: 'center', color: color.white },
});
