import React from 'react';

/** Who stands in something that is scrolled, and wants to know when it is. */
export const Scrolled = React.createContext<Set<() => void> | undefined>(undefined);
