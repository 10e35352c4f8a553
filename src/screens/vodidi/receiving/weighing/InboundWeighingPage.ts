import { WeighPage } from './WeighPage';

/** Vehicles that bring goods: weighed loaded, then empty. */
export class InboundWeighingPage extends WeighPage {
  override weighType = 'INPUT' as const;
}
