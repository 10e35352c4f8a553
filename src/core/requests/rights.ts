/** After so long, rights that could not be had are asked for even if nobody needs them. */
const pause = 10_000;

let asked: Promise<unknown> | undefined;
let missing: (() => Promise<unknown>) | undefined;

/** While the rights of an account are asked, nothing else is requested: every request is made under one of them. */
export function waitForRights(rights: Promise<unknown>): void {
  missing = undefined;
  asked = rights;
  const settle = (): void => {
    if (asked === rights) asked = undefined;
  };
  rights.then(settle, settle);
}

/** The user goes on without rights, as they could not be had. Whatever needs them next asks for them again. */
export function goWithoutRights(ask: () => Promise<unknown>): void {
  missing = ask;
  setTimeout(() => {
    if (missing === ask) rightsAsked()?.catch(() => undefined);
  }, pause);
}

/** What to wait for before rights are read; rejects when they cannot be had. Nothing once they are there. */
export function rightsAsked(): Promise<unknown> | undefined {
  if (asked || !missing) return asked;
  const ask = missing;
  // The requests that ask for them do not wait for themselves.
  missing = undefined;
  const rights = ask();
  waitForRights(rights);
  rights.catch(() => goWithoutRights(ask));
  return rights;
}
