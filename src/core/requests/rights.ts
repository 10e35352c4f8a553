let asked: Promise<unknown> | undefined;

/** While the rights of an account are asked, nothing else is requested: every request is made under one of them. */
export function waitForRights(rights: Promise<unknown>): void {
  asked = rights;
  const settle = (): void => {
    if (asked === rights) asked = undefined;
  };
  rights.then(settle, settle);
}

/** What to wait for before rights are read; rejects when the server refuses them. Nothing once they are there. */
export const rightsAsked = (): Promise<unknown> | undefined => asked;
