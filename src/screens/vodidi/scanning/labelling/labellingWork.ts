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

/** How goods come in whose labels are printed at once. */
export interface LabellingWork {
  title: string;
  inputWay?: LabellingPlansQuery['inputWay'];
  /** The choice of the plan stays on screen above a long one. */
  isInputFixed?: boolean;
  /** A plan line comes in as any number of pieces that differ. */
  hasPieces?: boolean;
  /** What the packs of a product can be. */
  packingsOf: (line: LabellingLine) => Choice[];
  /** What the user reads of goods in pieces whose quantity is no whole number. */
  notCounted: string;
  stockIn: (line: LabellingLine, goods: LabelledGoods) => Call;
  /** What has come in. */
  done: Kind;
}
