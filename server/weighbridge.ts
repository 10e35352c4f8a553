/** The company's one weighbridge. It stands outside the worlds: its readings go to whoever listens. */

const loaded = 12_860;
let load = loaded;
let reading = 0;

/** A lorry rolls onto the weighbridge and comes to rest there. */
export function nextWeight(): number {
  reading = Math.round(load - (load - reading) * 0.6);
  return reading;
}

/** A loaded lorry leaves the bridge once it is weighed, and comes back empty; then the next one comes. */
export function weighNext(gross?: number): void {
  load = gross ? Math.round(gross * 0.35) : loaded;
  reading = 0;
}
