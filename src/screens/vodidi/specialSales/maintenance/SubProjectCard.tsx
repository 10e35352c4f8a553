import React from 'react';
import type { SubProject } from '@/api/records/specialSales/maintenance';
import { KtPartCard, sumRow } from '@/components/card/KtPartCard';
import { equipmentLine, partFacts, spendingOf } from './subProjects';

interface Props {
  part: SubProject;
  /** The title of the tab under which its project is shown. */
  tabTitle: string;
  /** The one that is to be started or ended. */
  isChosen: boolean;
  /** Nothing can be done with it without this. */
  onChoose?: () => void;
  /** Says how many pieces of equipment there are. */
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
