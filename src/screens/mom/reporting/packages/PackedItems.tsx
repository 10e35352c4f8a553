import type { WrittenDate } from '@/core/unit/dates';
import React from 'react';
import type { PackedItem } from '@/api/records/mom/packages';
import { Lines } from '@/components/base/Lines';
import { KtDialog } from '@/components/form/KtDialog';
import { unit } from '@/core/unit';
import type { Asked } from '@/documents/ask';
import { withUnitName } from '@/vocabulary/quantities';
import { FactsCard } from '../../kit/FactsCard';

const time = (date?: WrittenDate): string => unit.formatDate(date, 'YYYY.MM.DD HH:mm');

const Item = (item: PackedItem): React.ReactNode => (
  <FactsCard
    facts={[
      ['产品信息', item.productName],
      ['首件码', item.firstCode],
      ['首件时间', time(item.firstCodeDate)],
      ['末件码', item.finalCode],
      ['末件时间', time(item.finalCodeDate)],
      ['包装量', withUnitName(item.quantity, item.unitName)],
      ['报产人', item.staffName],
      ['报产时间', time(item.operateDate)],
    ]}
  />
);

/** The packages of a closed report. */
export const PackedItems = ({ items, close }: Asked<void> & { items: PackedItem[] }): React.ReactNode => (
  <KtDialog title="查看" holds={false} showButton={false} close={close}>
    <Lines lines={items} draw={(item) => <Item {...item} />} />
  </KtDialog>
);
