import * as Updates from 'expo-updates';

/** Whether the update service has a newer script for the deployment. */
export async function findUpdate(deploymentKey: string): Promise<boolean> {
  if (!Updates.isEnabled) return false;
  await Updates.setExtraParamAsync('deployment-key', deploymentKey);
  return (await Updates.checkForUpdateAsync()).isAvailable;
}

/** Fetches the newest script, which runs from the application's next start on. If it fails then, the library returns to the old one. */
export const fetchUpdate = (): Promise<unknown> => Updates.fetchUpdateAsync();

export const restart = (): Promise<void> => Updates.reloadAsync();
