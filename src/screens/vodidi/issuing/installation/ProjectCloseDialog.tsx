import React from 'react';
import type { InstallationProject } from '@/api/records/issuing/installationProjects';
import type { StockOutItem } from '@/api/records/issuing/stockOut';
import { KtDetailButton } from '@/components/card/KtDetailButton';
import { KtProductList } from '@/components/card/KtProductList';
import { KtDialog } from '@/components/form/KtDialog';
import { ktOperateBtn } from '@/components/overlay/ktOperateBtn';
import { unit } from '@/core/unit';
import type { Asked } from '@/documents/ask';
import { counts, itemsOf, stockOutLine } from '../stockOutLines';
import { knownCurrency, reckoned } from '@/core/unit/money';

interface Props extends Asked<void> {
  project: InstallationProject;
}

/** The quantity that the project has really received, in whole numbers. */
export const used = ({ planCount, remainingStockOutCount }: StockOutItem) => ({
  label: '实际领用量',
  value: knownCurrency(reckoned(unit.math.subtract, planCount, remainingStockOutCount), { prefix: '', fixed: 0 }) ?? '-',
});

/** Shows what was issued before a plan is closed for good. */
export function ProjectCloseDialog({ project, onSubmit, close }: Props): React.ReactNode {
  const confirm = (): void => ktOperateBtn.confirm('您确认要结案吗', [{ text: '取消' }, { text: '确认', onPress: () => onSubmit() }]);
  const lines = itemsOf(project).map((item) => ({
    ...stockOutLine(item, item.planCount),
    expandList: [counts.issued, counts.returned, used].map((countOf) => countOf(item)),
  }));
  const buttons = [
    { title: '取消', type: 'white' as const, goesBack: true },
    { title: '结案', onPress: confirm },
  ];
  return (
    <KtDialog title="结案" holds={false} close={close} BottomComponent={<KtDetailButton list={buttons} />}>
      <KtProductList layoutType="column" list={lines} />
    </KtDialog>
  );
}
