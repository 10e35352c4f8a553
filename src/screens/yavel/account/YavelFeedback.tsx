import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { call } from '@/api/endpoint';
import { yavelAccount } from '@/api/yavelAccount';
import { Button } from '@/components/base/Button';
import { Header } from '@/components/base/Header';
import { Input } from '@/components/base/Input';
import { SafeBottom } from '@/components/base/SafeBottom';
import { uploadingMessage } from '@/components/form/entries';
import type { UploadEntry } from '@/components/form/formField';
import { UploadPicker } from '@/components/form/UploadPicker';
import { filePaths } from '@/components/form/uploads';
import type { PageProps } from '@/components/page/pageProps';
import { UnsavedPage } from '@/components/page/UnsavedPage';
import { role, yavelColor } from '@/components/theme';
import { regexp } from '@/core/regexp';
import { unit } from '@/core/unit';
import { type Entered, sendChange } from '@/documents/sendOnce';
import { KeyboardScrollView } from '@/platform/KeyboardScrollView';
import { chatUser } from '../people/people';

const longest = 200;
const mostPictures = 4;

interface State {
  content: string;
  pictures: UploadEntry[];
  phone: string;
  isUploading: boolean;
}

/** Complaints and suggestions, with pictures. */
export default class YavelFeedback extends React.Component<PageProps, State> {
  override state: State = { content: '', pictures: [], phone: '', isUploading: false };

  private isSent = false;

  private holds = (): boolean => {
    const { content, pictures, phone } = this.state;
    return !this.isSent && Boolean(content.trim() || pictures.length || phone);
  };

  private fault(): string | undefined {
    const { content, phone, isUploading } = this.state;
    if (isUploading) return uploadingMessage;
    if (!content.trim()) return '请填写问题描述';
    return phone && !regexp.phone.test(phone) ? '请填写正确的手机号码' : undefined;
  }

  private entered: Entered = {};

  private submit = async (): Promise<void> => {
    const fault = this.fault();
    if (fault) {
      unit.Toast.show(fault);
      return;
    }
    const { content, pictures, phone } = this.state;
    const advice = { chatUserId: chatUser().chatUserId, content, images: filePaths(pictures), phone };
    this.isSent = Boolean(await sendChange(this.entered, call(yavelAccount.complainAdvice, advice), { done: '感谢您的反馈' }));
    if (this.isSent) this.props.navigation.goBack();
  };

  override render(): React.ReactNode {
    const { content, pictures, phone } = this.state;
    return (
      <View style={styles.page}>
        <UnsavedPage holds={this.holds} />
        <Header title="投诉与反馈" onBack={this.props.navigation.goBack} />
        <KeyboardScrollView>
          <View style={styles.block}>
            <Input
              accessibilityLabel="问题描述"
              placeholder="请描述您遇到的问题或建议"
              multiline
              maxLength={longest}
              value={content}
              onChangeText={(text) => this.setState({ content: text })}
              style={styles.text}
            />
            <Text style={styles.count}>
              {content.length}/{longest}
            </Text>
          </View>
          <View style={styles.block}>
            <View style={styles.row}>
              <Text style={styles.label}>图片（选填）</Text>
              <Text style={styles.count}>
                {pictures.length}/{mostPictures}
              </Text>
            </View>
            <UploadPicker
              list={pictures}
              num={mostPictures}
              onChange={(list) => this.setState({ pictures: list })}
              onUploading={(isUploading) => this.setState({ isUploading })}
            />
          </View>
          <View style={[styles.block, styles.row]}>
            <Text style={styles.label}>联系电话</Text>
            <Input
              accessibilityLabel="联系电话"
              placeholder="选填，便于我们联系您"
              keyboardType="phone-pad"
              value={phone}
              onChangeText={(text) => this.setState({ phone: text })}
              style={styles.phone}
            />
          </View>
          <Button title="提交" color={yavelColor.main} onPress={() => void this.submit()} style={styles.submit} />
          <SafeBottom />
        </KeyboardScrollView>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: role.page },
  block: { marginTop: 12, paddingHorizontal: 16, paddingVertical: 12, backgroundColor: role.surface },
  text: { minHeight: 120, fontSize: 16, lineHeight: 22, textAlignVertical: 'top' },
  count: { fontSize: 12, textAlign: 'right', color: role.quiet },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 16 },
  label: { fontSize: 16, color: role.ink },
  phone: { flex: 1, height: 44, textAlign: 'right' },
  submit: { margin: 16 },
});
