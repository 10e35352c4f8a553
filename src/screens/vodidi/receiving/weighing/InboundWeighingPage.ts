import { inbound } from './weighKinds';
import { WeighPage } from './WeighPage';

/** Vehicles that bring goods. */
export class InboundWeighingPage extends WeighPage {
  override kind = inbound;
}
