import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/base/Button';
import { role } from '@/components/theme';
import { Touch } from '../base/Touch';

interface Props {
  /** A link was pressed; without a route the dialog is only closed. */
  onPress: (route?: string) => void;
  confirm: () => void;
}

const Link = ({ text, onPress }: { text: string; onPress: () => void }): React.ReactNode => (
  <Touch accessibilityRole="link" onPress={onPress}>
    <Text style={styles.link}>{text}</Text>
  </Touch>
);

/** Asks for the consent without which nobody can sign in. */
export const PolicyDialog = ({ onPress, confirm }: Props): React.ReactNode => (
  <View style={styles.shade} accessibilityViewIsModal>
    <Touch accessibilityLabel="关闭" style={StyleSheet.absoluteFill} pressedStyle={StyleSheet.absoluteFill} onPress={() => onPress()} />
    <View style={styles.box}>
      <Text accessibilityRole="header" style={styles.title}>
        服务协议与隐私政策
      </Text>
      <Text style={styles.text}>
        登录前请阅读以下协议。我们按其中的说明使用相机、位置、麦克风和存储权限，用于扫码、签到、语音输入和文件上传。
      </Text>
      <View style={styles.links}>
        <Link text="《用户协议》" onPress={() => onPress('VodidiUserAgreement')} />
        <Link text="《隐私政策》" onPress={() => onPress('VodidiUserPolicy')} />
      </View>
      <Button title="同意并继续" onPress={confirm} />
      <Button title="暂不同意" type="white" color={role.quiet} onPress={() => onPress()} />
    </View>
  </View>
);

const styles = StyleSheet.create({
  shade: { flex: 1, justifyContent: 'center', padding: 24, backgroundColor: role.shade },
  box: { width: '100%', maxWidth: 380, alignSelf: 'center', padding: 24, gap: 12, borderRadius: 12, backgroundColor: role.surface },
  title: { fontSize: 18, fontWeight: '600', color: role.ink, textAlign: 'center' },
  text: { fontSize: 16, lineHeight: 24, color: role.quiet },
  links: { flexDirection: 'row', justifyContent: 'center', gap: 8 },
  link: { fontSize: 16, color: role.action },
});
