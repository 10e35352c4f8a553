/** A record without known types. */
export type Body = Record<string, any>;

/** Refuses the call if a record is missing. The user reads the text: `all.find(…) ?? refuse('…')`. */
export function refuse(text: string): never {
  throw text;
}

/** Makes a function that gives a higher id at each call. */
export const idsAfter = (last: number) => (): string => String(++last);

/** An entry of a list. After the end, it begins again at the start. */
export const at = <Entry>(list: readonly Entry[], index: number): Entry => list[index % list.length]!;

/** Checks the type of freight: 1 is a vehicle of its own, 2 a shared one. */
export function checkFreight({ transType }: Body): void {
  if (transType && transType !== 1 && transType !== 2) throw '运输方式不正确';
}
