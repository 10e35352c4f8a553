import type { Call } from '@/api/endpoint';
import type { LabellingLine, LabellingPlansQuery } from '@/api/records/scanning/labelling';
import type { Choice } from '@/components/picker/choice';
import type { Kind } from '@/documents/kind';
import type { PrinterChoice } from '@/stock/outbound/printing';
import type { Place } from '../work/place';
import type { Piece } from './pieces';

/** Goods of a plan line with the place to which they come, and the printer of their labels. */
export interface LabelledGoods {
  place: Place;
  printer?: PrinterChoice;
  pieces: Piece[];
}

/** The settings for goods that come in while their labels are printed. */
export interface LabellingWork {
  title: string;
  inputWay?: LabellingPlansQuery['inputWay'];
  /** The choice of the plan stays on the screen when its long list is scrolled. */
  isInputFixed?: boolean;
  /** A plan line comes in as any number of pieces that differ. */
  hasPieces?: boolean;
  /** The packings that can be chosen for a product. */
  packingsOf: (line: LabellingLine) => Choice[];
  /** The fault that is shown if goods that are counted in pieces get a fraction. */
  notCounted: string;
  stockIn: (line: LabellingLine, goods: LabelledGoods) => Call;
  /** The records of goods that have come in. */
  done: Kind;
}
