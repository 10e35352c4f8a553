import React from 'react';

/** Functions to call when the surrounding view is scrolled. Undefined if nothing around scrolls. */
export const Scrolled = React.createContext<Set<() => void> | undefined>(undefined);
