import * as Updates from 'expo-updates';

/** Whether the update service has a newer script for the deployment. */
export async function findUpdate(deploymentKey: string): Promise<boolean> {
  if (!Updates.isEnabled) return false;
  await Updates.setExtraParamAsync('deployment-key', deploymentKey);
  return (await Updates.checkForUpdateAsync()).isAvailable;
}

/** Fetches the newest script and starts the application anew with it. One that fails at its start is taken back by the library. */
export async function installUpdate(): Promise<void> {
  await Updates.fetchUpdateAsync();
  await Updates.reloadAsync();
}
