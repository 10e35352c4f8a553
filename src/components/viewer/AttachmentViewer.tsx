import React from 'react';
import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { unit } from '@/core/unit';
import { role } from '../theme';
import { fileViewer } from './fileViewer';
import { PdfFile } from './PdfFile';
import { Official } from './Official';
import { InlineVideo, type VideoOptions } from './VideoViewer';

interface Props {
  url?: string;
  options?: VideoOptions;
  style?: StyleProp<ViewStyle>;
}

/** A file inside a screen, whose header says what it is. */
export class AttachmentViewer extends React.Component<Props, { page: number }> {
  override state = { page: 0 };

  private renderFile(url: string): React.ReactNode {
    const { options = {} } = this.props;
    switch (fileViewer.getFileType(url)) {
      case 'pdf':
        return (
          <>
            <PdfFile {...options} url={unit.getUploadUrl(url)} onPage={(page) => this.setState({ page })} />
            <Text style={styles.page}>- {this.state.page} -</Text>
          </>
        );
      case 'video':
        return <InlineVideo {...options} />;
      case 'office':
        return <Official url={unit.getUploadUrl(url)} />;
      case 'unkown':
        return <Text style={styles.refusal}>该格式文件暂不支持预览内容</Text>;
    }
  }

  override render(): React.ReactNode {
    const { url, style } = this.props;
    return url ? <View style={[styles.file, style]}>{this.renderFile(url)}</View> : null;
  }
}

const styles = StyleSheet.create({
  file: { flex: 1 },
  page: { fontSize: 14, lineHeight: 28, color: role.quiet, textAlign: 'center' },
  refusal: { padding: 24, fontSize: 14, color: role.quiet, textAlign: 'center' },
});
