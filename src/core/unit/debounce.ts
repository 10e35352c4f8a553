/** Calls on once the calls have paused for that long, with what the last one was given. */
export function debounce<Arguments extends unknown[]>(
  call: (...given: Arguments) => unknown,
  milliseconds: number,
): (...given: Arguments) => void {
  let timer: ReturnType<typeof setTimeout> | undefined;
  return (...given) => {
    clearTimeout(timer);
    timer = setTimeout(() => call(...given), milliseconds);
  };
}
