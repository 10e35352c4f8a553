/** A record whose fields nobody has typed. */
export type Body = Record<string, any>;

/** Refuses the call for something that isn't there, with a text that the user reads: `all.find(…) ?? refuse('…')`. */
export function refuse(text: string): never {
  throw text;
}

/** Hands out ids, each one higher than the last. */
export const idsAfter = (last: number) => (): string => String(++last);

/** An entry of a list that begins anew at its end. */
export const at = <Entry>(list: readonly Entry[], index: number): Entry => list[index % list.length]!;

/** Freight is by a vehicle of its own, 1, or with others, 2. */
export function checkFreight({ transType }: Body): void {
  if (transType && transType !== 1 && transType !== 2) throw '运输方式不正确';
}
