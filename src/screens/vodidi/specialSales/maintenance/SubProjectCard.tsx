import React from 'react';
import type { SubProject } from '@/api/records/specialSales/maintenance';
import { KtPartCard, sumRow } from '@/components/card/KtPartCard';
import { equipmentLine, partFacts, spendingOf } from './subProjects';

interface Props {
  part: SubProject;
  /** The title of the tab that shows the project. */
  tabTitle: string;
  /** The part is chosen, to be started or ended. */
  isChosen: boolean;
  /** Without it, the part cannot be chosen. */
  onChoose?: () => void;
  /** Shows how many pieces of equipment there are. */
  isCounted: boolean;
}

/** When, by whom and for how much a part of a project is carried out, and its equipment. */
export function SubProjectCard({ part, tabTitle, ...choice }: Props): React.ReactNode {
  const spending = spendingOf(part, tabTitle);
  return (
    <KtPartCard
      number={part.sonProjectNo}
      rows={[...partFacts(part, tabTitle), ...(spending ? [sumRow(spending.label, spending.total, spending.parts)] : [])]}
      equipment={(part.itemDtoList ?? []).map(equipmentLine)}
      {...choice}
    />
  );
}
