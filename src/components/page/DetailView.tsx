import React from 'react';
import { StyleSheet, View } from 'react-native';
import { KeyboardScrollView } from '@/platform/KeyboardScrollView';
import type { ButtonProps } from '../base/Button';
import { Header } from '../base/Header';
import { PullControl } from '../base/PullControl';
import { SafeBottom } from '../base/SafeBottom';
import { KtDetailButton } from '../card/KtDetailButton';
import { AroundDialog, type Loses } from '../overlay/aroundDialog';
import { role } from '../theme';

interface Props extends React.PropsWithChildren {
  title?: string;
  /** Takes the title's place in the header. */
  center?: React.ReactNode;
  /** At the header's right. */
  right?: React.ReactNode;
  /** Buttons below the record, for what can be done with it. */
  buttons?: ButtonProps[];
  /** Always visible above the buttons: the amount to pay, for example. */
  footer?: React.ReactNode;
  /** A pull reads the record again. */
  onRefresh?: () => Promise<unknown>;
  onBack: () => void;
}

/** The details of one record between header and buttons. As in a dialog, these wait until a refused text was corrected. */
export function DetailView({ title = '详情', center, right, buttons, footer, onRefresh, onBack, children }: Props): React.ReactNode {
  const [around] = React.useState(() => ({ unsaved: new Set<Loses>(), refused: new Set<() => boolean>(), goBack: onBack }));
  return (
    <AroundDialog value={around}>
      <View style={styles.page}>
        <Header title={title} center={center} onBack={onBack} right={right} />
        <KeyboardScrollView
          style={styles.page}
          contentContainerStyle={styles.content}
          refreshControl={onRefresh && <PullControl onRefresh={onRefresh} />}
        >
          {children}
          {!buttons?.length && <SafeBottom />}
        </KeyboardScrollView>
        {footer}
        <KtDetailButton list={buttons} />
      </View>
    </AroundDialog>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: role.page },
  // A text that replaces the record, such as a failure, has the whole page.
  content: { flexGrow: 1 },
});
