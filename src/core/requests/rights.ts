/** If rights could not be loaded, they are asked for again after this time, even if nothing needs them. */
const pause = 10_000;

let asked: Promise<unknown> | undefined;
let missing: (() => Promise<unknown>) | undefined;

/** While the rights of an account are being loaded, all other requests wait, since each is made under one of these rights. */
export function waitForRights(rights: Promise<unknown>): void {
  missing = undefined;
  asked = rights;
  const settle = (): void => {
    if (asked === rights) asked = undefined;
  };
  rights.then(settle, settle);
}

/** Lets the user go on without rights, if these could not be loaded. The next request that needs them asks for them again. */
export function goWithoutRights(ask: () => Promise<unknown>): void {
  missing = ask;
  setTimeout(() => {
    if (missing === ask) rightsAsked()?.catch(() => undefined);
  }, pause);
}

/** Resolves when the rights are loaded, and rejects if they cannot be. Undefined if there is nothing to wait for. */
export function rightsAsked(): Promise<unknown> | undefined {
  if (asked || !missing) return asked;
  const ask = missing;
  // The requests that load the rights must not wait for themselves.
  missing = undefined;
  const rights = ask();
  waitForRights(rights);
  rights.catch(() => goWithoutRights(ask));
  return rights;
}
