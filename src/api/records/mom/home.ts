/** How many tasks of a kind wait for the user. `name` is its name in the menu. In live messages, `values` is the change of the number. */
export interface TaskCount {
  name?: string;
  values?: number;
}

/** An alert from a machine. */
export interface LineAlert {
  prodLineName?: string;
  deviceName?: string;
  deviceNo?: string;
  alertInfo?: string;
}
