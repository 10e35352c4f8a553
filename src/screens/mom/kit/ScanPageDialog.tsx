import React from 'react';
import { StyleSheet, View } from 'react-native';
import { Header, HeaderIcon } from '@/components/base/Header';
import type { FormValues } from '@/components/form/formField';
import { KtDialog, type KtDialogProps } from '@/components/form/KtDialog';

const labels = { scan: '扫码', recoil: '反冲', add: '添加' };

export type ScanIcon = keyof typeof labels;

type Props = KtDialogProps & {
  /** The icons at the header's right. The screen decides what they do. */
  iconList: readonly ScanIcon[];
  onPress: (icon: ScanIcon) => void;
  /** The content of the page is a list that scrolls by itself. */
  isPaged?: boolean;
};

/** A full page on which codes are scanned. */
export class ScanPageDialog extends KtDialog<FormValues, Props> {
  protected override renderHeader(): React.ReactNode {
    const { title, iconList, onPress } = this.props;
    return (
      <Header
        title={title}
        onBack={this.goBack}
        right={iconList.map((icon) => (
          <HeaderIcon key={icon} name={icon} label={labels[icon]} onPress={() => onPress(icon)} />
        ))}
      />
    );
  }

  protected override renderBody(): React.ReactNode {
    return this.props.isPaged ? <View style={styles.body}>{this.props.children}</View> : super.renderBody();
  }
}

const styles = StyleSheet.create({ body: { flex: 1 } });
