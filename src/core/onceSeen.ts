/** Runs a step once what has just been drawn can be seen. Returns what calls it off. */
export function onceSeen(step: () => void): () => void {
  let isOff = false;
  requestAnimationFrame(() => setTimeout(() => isOff || step()));
  return () => void (isOff = true);
}
