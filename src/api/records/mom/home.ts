/** How many tasks of a kind wait for the user, by its name in the menu. Live, by how many they have become more or fewer. */
export interface TaskCount {
  name?: string | null;
  values?: number | null;
}

/** What a machine has reported. */
export interface LineAlert {
  prodLineName?: string | null;
  deviceName?: string | null;
  deviceNo?: string | null;
  alertInfo?: string | null;
}
