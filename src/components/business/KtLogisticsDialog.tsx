import React from 'react';
import { KtDialog } from '../form/KtDialog';
import { KtLogistics, type KtLogisticsProps, type LogisticsValues } from './KtLogistics';

interface Props extends KtLogisticsProps {
  onSubmit: (values: LogisticsValues) => void;
  close: () => void;
}

/** The logistics form in a dialog of its own. */
export function KtLogisticsDialog({ onSubmit, close, ...logistics }: Props): React.ReactNode {
  const form = React.useRef<KtLogistics>(null);
  return (
    <KtDialog title="物流信息" holds={false} close={close} onSubmit={() => form.current?.onSubmit(onSubmit)}>
      <KtLogistics ref={form} {...logistics} />
    </KtDialog>
  );
}
