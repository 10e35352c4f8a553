const busy = new WeakSet<object>();

/**
 * Does what a press asks for. While that is under way, further presses on the same thing, a screen or a record, are ignored:
 * the second of two quick ones comes before the button is drawn as disabled. Answers what the step does, or nothing when ignored.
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
