const busy = new WeakSet<object>();

/**
 * Runs the step that a press starts. Until it ends, further presses on the same screen or record (`pressed`) are ignored: a quick second
 * one comes before the button is drawn as disabled. Returns the answer of the step, or undefined if the press was ignored.
 */
export async function unlessBusy<Answer>(pressed: object, step: () => Promise<Answer>): Promise<Answer | undefined> {
  if (busy.has(pressed)) return undefined;
  busy.add(pressed);
  try {
    return await step();
  } finally {
    busy.delete(pressed);
  }
}
