import React from 'react';
import { DispatchInfo } from '../kit/DispatchInfo';
import { entranceRows } from '../production/entranceRows';
import { StockInPage } from '../StockInPage';
import type { StockInPlan } from '../stockInRecords';
import { defectivePlacing } from './reworkPlacing';
import { defectiveSource } from './reworkSources';

/** Defective goods that customers send in for repair, in the lists and on the details. */
export class DefectiveStockinPage extends StockInPage {
  override source = defectiveSource;
  override placing = defectivePlacing;

  override renderEntrance(plan: StockInPlan): React.ReactNode {
    return <DispatchInfo title="仓库与人员" list={entranceRows(plan, false)} />;
  }
}
