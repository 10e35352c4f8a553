import type React from 'react';

export type Screen = React.ComponentType<any>;

/** Loads a screen when its route is first opened. */
export type Loader = () => Promise<{ default: Screen }>;

/** Route name and what loads its screen: `VodidiStockinCommodity: () => import('./VodidiStockinCommodity')`. */
export type Routes = Record<string, Loader>;
