import React from 'react';
import { DispatchInfo } from '../kit/DispatchInfo';
import { entranceRows } from '../production/entranceRows';
import { StockInPage } from '../StockInPage';
import type { StockInPlan } from '../stockInRecords';
import { transferPlacing } from './transferPlacing';
import { transferSource } from './transferSource';

/** Goods that come from another warehouse, in the lists and on the details. */
export class TransferStockinPage extends StockInPage {
  override source = transferSource;
  override placing = transferPlacing;

  override renderEntrance(plan: StockInPlan): React.ReactNode {
    return <DispatchInfo title="仓库与人员" list={entranceRows(plan, this.tab.value === 'INVALID')} />;
  }
}
