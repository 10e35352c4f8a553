import * as Updates from 'expo-updates';

/** Whether the update service has a newer script for the deployment. */
export async function findUpdate(deploymentKey: string): Promise<boolean> {
  if (!Updates.isEnabled) return false;
  await Updates.setExtraParamAsync('deployment-key', deploymentKey);
  return (await Updates.checkForUpdateAsync()).isAvailable;
}

/** Fetches the newest script. The application runs it from its next start on; one that fails then is taken back by the library. */
export const fetchUpdate = (): Promise<unknown> => Updates.fetchUpdateAsync();

export const restart = (): Promise<void> => Updates.reloadAsync();
