/** How many tasks of a kind wait for the user, by its name in the menu. Live, by how many they have become more or fewer. */
export interface TaskCount {
  name?: string;
  values?: number;
}

/** What a machine has reported. */
export interface LineAlert {
  prodLineName?: string;
  deviceName?: string;
  deviceNo?: string;
  alertInfo?: string;
}
