import React from 'react';
import type { ProjectDemand } from '@/api/projectDemands';

/** The demand on which somebody is about to work: the one whose lines were pressed last. */
let chosen: ProjectDemand | undefined;
const listeners = new Set<() => void>();

const subscribe = (listener: () => void): (() => void) => {
  listeners.add(listener);
  return () => void listeners.delete(listener);
};

export function chooseDemand(demand?: ProjectDemand): void {
  chosen = demand;
  listeners.forEach((listener) => listener());
}

export const useChosenDemand = (): ProjectDemand | undefined => React.useSyncExternalStore(subscribe, () => chosen);

/** Nobody works on what has gone from the list, or stands there anew. */
export const useForgetting = (demand: ProjectDemand): void =>
  React.useEffect(
    () => () => {
      if (chosen === demand) chooseDemand();
    },
    [demand],
  );
