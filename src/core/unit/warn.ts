/** The debug log. A built application keeps none: the values may hold what only the user should see. */
export function warn(...values: unknown[]): void {
  if (__DEV__) console.debug(...values.flat());
}
