import React from 'react';
import type { ProjectDemand } from '@/api/records/afterSale/projectDemands';
import { Listeners } from '@/core/Listeners';

/** The demand on which somebody is about to work: the one whose lines were pressed last. */
let chosen: ProjectDemand | undefined;
const listeners = new Listeners();

export function chooseDemand(demand?: ProjectDemand): void {
  chosen = demand;
  listeners.tell();
}

export const useChosenDemand = (): ProjectDemand | undefined => React.useSyncExternalStore(listeners.add, () => chosen);

/** Nobody works on what has gone from the list, or stands there anew. */
export const useForgetting = (demand: ProjectDemand): void =>
  React.useEffect(
    () => () => {
      if (chosen === demand) chooseDemand();
    },
    [demand],
  );
