/** Runs a step once the latest drawing is visible. Returns a function that cancels the step. */
export function onceSeen(step: () => void): () => void {
  let isOff = false;
  requestAnimationFrame(() => setTimeout(() => isOff || step()));
  return () => void (isOff = true);
}
