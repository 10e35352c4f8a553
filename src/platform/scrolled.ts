import React from 'react';
import type { HostInstance } from 'react-native';

/** Functions to call when the surrounding view is scrolled. Undefined if nothing around scrolls. */
export const Scrolled = React.createContext<Set<() => void> | undefined>(undefined);

/** Scrolls the surrounding view until this one can be seen. Undefined if nothing around scrolls. */
export const Revealing = React.createContext<((view: HostInstance) => unknown) | undefined>(undefined);
