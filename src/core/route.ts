import type React from 'react';
import { allCode } from '@/platform/allCode';
import { rightsAsked } from './requests/rights';

export type Screen = React.ComponentType<any>;

/** Loads a screen when its route is first opened. */
export type Loader = () => Promise<{ default: Screen }>;

/** Route name and what loads its screen. */
export type Routes = Record<string, Loader>;

/** Says which screens a list of names has left out: nobody could open them. */
type Complete<Name, Named> = [Exclude<Name, Named>] extends [never] ? unknown : { missing: Exclude<Name, Named> };

/**
 * The routes of one subject. Its screens come in one file, when the first of them is opened. An `import()` for each would
 * put what two of them share into the file that every screen waits for.
 */
export function routesOf<Screens extends object, Name extends keyof Screens & string>(
  load: () => Promise<Screens & Record<Name, Screen>>,
  names: Complete<keyof Screens, Name> & Name[],
): Routes {
  const loadOne = async (name: Name): Promise<{ default: Screen }> => {
    const [screens] = await Promise.all([allCode().then(load), rightsAsked()]);
    return { default: screens[name] };
  };
  return Object.fromEntries(names.map((name) => [name, () => loadOne(name)]));
}
