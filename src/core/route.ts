import type React from 'react';
import { allCode } from '@/platform/allCode';
import { rightsAsked } from './requests/rights';

export type Screen = React.ComponentType<any>;

/** Loads a screen when its route is first opened. */
export type Loader = () => Promise<{ default: Screen }>;

/** Route name and what loads its screen. */
export type Routes = Record<string, Loader>;

/** A type error that names the screens which are missing in a list of names: nobody could open them. */
type Complete<Name, Named> = [Exclude<Name, Named>] extends [never] ? unknown : { missing: Exclude<Name, Named> };

/**
 * The routes of one subject. Its screens come in one file, when the first of them is opened. With an `import()` for each, the code that
 * two of them share would go into the file that every screen waits for.
 */
export function routesOf<Screens extends object, Name extends keyof Screens & string>(
  load: () => Promise<Screens & Record<Name, Screen>>,
  names: Complete<keyof Screens, Name> & Name[],
  /** These show what the device keeps. They open without a network, when the user's rights can't be loaded. */
  kept: readonly Name[] = [],
): Routes {
  const loadOne = async (name: Name): Promise<{ default: Screen }> => {
    const [screens] = await Promise.all([allCode().then(load), kept.includes(name) ? undefined : rightsAsked()]);
    return { default: screens[name] };
  };
  return Object.fromEntries(names.map((name) => [name, () => loadOne(name)]));
}
