import React from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeBottom } from '@/components/base/SafeBottom';
import { KtDetailButton } from '@/components/card/KtDetailButton';
import { KtDialog } from '@/components/form/KtDialog';
import { Official } from '@/components/viewer/Official';
import { type Approval, approval, type Asked } from '@/documents/ask';

/** The page scrolls by itself, so it fills what there is. */
class PageDialog extends KtDialog<object> {
  protected override renderBody(): React.ReactNode {
    const { children, BottomComponent } = this.props;
    return (
      <View style={styles.page}>
        {children}
        {!BottomComponent && <SafeBottom />}
      </View>
    );
  }
}

/** A request as a page that was filled in from a template. */
export const TemplatePage = ({ url, close }: Asked<void> & { url: string }): React.ReactNode => (
  <PageDialog title="查看" holds={false} showButton={false} close={close}>
    <Official url={url} />
  </PageDialog>
);

interface Props extends Asked<Approval> {
  /** Of the filled page, where the request has one: whoever decides on it reads that first, and can come back to it. */
  url?: string;
}

/** Asks for the approver's verdict. Who has read the page is taken to agree, until they say otherwise. */
export function VerdictDialog({ url, onSubmit, close }: Props): React.ReactNode {
  const [isReading, setReading] = React.useState(Boolean(url));
  if (isReading) {
    const buttons = [
      { title: '取消', type: 'white' as const, goesBack: true },
      { title: '审批', onPress: () => setReading(false) },
    ];
    return (
      <PageDialog title="查看" holds={false} BottomComponent={<KtDetailButton list={buttons} />} close={close}>
        <Official url={url} />
      </PageDialog>
    );
  }
  const ask = approval({ canReject: true, proposed: url ? 'Already_Ratify' : undefined, missing: '请填写审批结果' });
  return ask({ onSubmit, close: url ? () => setReading(true) : close });
}

const styles = StyleSheet.create({ page: { flex: 1 } });
