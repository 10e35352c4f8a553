/** Delays `call` until there was no further call for that time. It gets the arguments of the last one. */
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
