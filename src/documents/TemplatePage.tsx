import React from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeBottom } from '@/components/base/SafeBottom';
import { KtDetailButton } from '@/components/card/KtDetailButton';
import { KtDialog } from '@/components/form/KtDialog';
import type { ApprovalForm } from '@/components/page/approvalRows';
import { Official } from '@/components/viewer/Official';
import { type Approval, approval, type Asked } from './ask';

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

/** A document as a page that was filled in from a template. */
export const TemplatePage = ({ url, close }: Asked<void> & { url: string }): React.ReactNode => (
  <PageDialog title="查看" holds={false} showButton={false} close={close}>
    <Official url={url} />
  </PageDialog>
);

interface Props extends Asked<Approval> {
  url: string;
  canReject?: boolean;
}

/**
 * Asks for the verdict on such a document. Its approver reads the page first, and is taken to agree until they say otherwise. They can
 * come back to it: what they have entered stays.
 */
export function TemplateVerdict({ url, canReject, onSubmit, close }: Props): React.ReactNode {
  const [isReading, setReading] = React.useState(true);
  const [entered, enter] = React.useState<ApprovalForm>();
  if (isReading) {
    const buttons = [
      { title: '取消', type: 'white' as const, goesBack: true },
      { title: '审批', onPress: () => setReading(false) },
    ];
    return (
      <PageDialog
        title="查看"
        holds={Boolean(entered?.approvalRemark?.value)}
        BottomComponent={<KtDetailButton list={buttons} />}
        close={close}
      >
        <Official url={url} />
      </PageDialog>
    );
  }
  const keeping = { entered, enter };
  return approval({ canReject, proposed: 'Already_Ratify', missing: '请填写审批结果', keeping })({
    onSubmit,
    close: () => setReading(true),
  });
}

const styles = StyleSheet.create({ page: { flex: 1 } });
