import { StockInPage } from '../StockInPage';
import { transferPlacing } from './transferPlacing';
import { transferSource } from './transferSource';

/** Goods that come from another warehouse, in the lists and on the details. */
export class TransferStockinPage extends StockInPage {
  override source = transferSource;
  override placing = transferPlacing;
}
