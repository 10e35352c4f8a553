import { StockInPage } from '../StockInPage';
import { defectivePlacing } from './reworkPlacing';
import { defectiveSource } from './reworkSources';

/** Defective goods that customers send in for repair, in the lists and on the details. */
export class DefectiveStockinPage extends StockInPage {
  override source = defectiveSource;
  override placing = defectivePlacing;
}
