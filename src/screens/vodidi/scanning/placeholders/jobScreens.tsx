import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { demoApprovals, demoDetail } from '@/components/page/DemoStub';
import { role } from '@/components/theme';

export function VodidiStorageCustomerStockReplace(): React.ReactNode {
  const { top } = useSafeAreaInsets();
  return (
    <View style={[styles.page, { paddingTop: 16 + top }]}>
      <Text style={styles.text}>客户库存替换</Text>
    </View>
  );
}

export const VodidiStorageAttrBarcodeLabel = demoApprovals('条码标签作业属性', 'VodidiStorageAttrBarcodeLabelDetail');
export const VodidiStorageAttrBarcodeLabelDetail = demoDetail('条码标签作业属性-详情');

const styles = StyleSheet.create({
  page: { flex: 1, paddingHorizontal: 12, backgroundColor: role.page },
  text: { fontSize: 16, color: role.ink },
});
