/** The company's one weighbridge. It stands outside the worlds: its readings go to whoever listens. */

const loaded = 12_860;
let load = loaded;
let reading = 0;

/** A lorry rolls onto the weighbridge and comes to rest there. */
export function nextWeight(): number {
  reading = Math.round(load - (load - reading) * 0.6);
  return reading;
}

/** A lorry leaves the bridge once it is weighed. A loaded one comes back empty, an empty one loaded; then the next one comes. */
export function weighNext({ grossWeight, tare }: { grossWeight?: number; tare?: number } = {}): void {
  load = grossWeight ? Math.round(grossWeight * 0.35) : tare ? tare * 3 : loaded;
  reading = 0;
}
