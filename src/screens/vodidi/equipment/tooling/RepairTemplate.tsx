import React from 'react';
import type { ToolingRepair } from '@/api/records/equipment/tooling';
import { KtDetailButton } from '@/components/card/KtDetailButton';
import { Official } from '@/components/viewer/Official';
import { ViewerPage } from '@/components/viewer/ViewerPage';
import { unit } from '@/core/unit';
import { type Approval, approval, type Asked, dialog, type Question } from '@/documents/ask';

interface Props extends React.PropsWithChildren {
  url: string;
  close: () => void;
}

/** The document that belongs to a repair. */
const Template = ({ url, close, children }: Props): React.ReactNode => (
  <ViewerPage title="查看" onClose={close} bar={children}>
    <Official url={unit.getUploadUrl(url)} />
  </ViewerPage>
);

const verdict = approval({ proposed: 'Already_Ratify', missing: '请填写审批结果' });

/** The approver reads the document first, and can go back to it. */
function TemplateApproval({ url, ...asked }: Asked<Approval> & { url: string }): React.ReactNode {
  const [isRead, setRead] = React.useState(false);
  if (isRead) return verdict({ ...asked, close: () => setRead(false) });
  return (
    <Template url={url} close={asked.close}>
      <KtDetailButton
        list={[
          { title: '取消', type: 'white', onPress: asked.close },
          { title: '审批', onPress: () => setRead(true) },
        ]}
      />
    </Template>
  );
}

export const askForVerdict = ({ frockUrl }: ToolingRepair): Question<Approval> =>
  frockUrl ? dialog(TemplateApproval, { url: frockUrl }) : verdict;

export function showTemplate({ frockUrl }: ToolingRepair): Question<void> {
  if (!frockUrl) throw '当前数据没有模版';
  return ({ close }) => <Template url={frockUrl} close={close} />;
}
