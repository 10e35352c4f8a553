/** The company's only weighbridge. All worlds share it, and every listener gets its readings. */

const loaded = 12_860;
let load = loaded;
let reading = 0;

/** The next reading while a lorry drives onto the weighbridge and comes to rest. */
export function nextWeight(): number {
  reading = Math.round(load - (load - reading) * 0.6);
  return reading;
}

/** Brings the next weight after a lorry was weighed. A loaded lorry comes back empty, and an empty one loaded. Then a new one comes. */
export function weighNext({ grossWeight, tare }: { grossWeight?: number; tare?: number } = {}): void {
  load = grossWeight ? Math.round(grossWeight * 0.35) : tare ? tare * 3 : loaded;
  reading = 0;
}
