import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { role } from '@/components/theme';

/** An empty page, as there are no moments yet. */
export default (): React.ReactNode => (
  <View style={styles.page}>
    <Text style={styles.text}> 朋友圈 </Text>
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: role.page },
  text: { fontSize: 16, color: role.quiet },
});
