/** A browser gets the newest script with the page. */
export const findUpdate = async (_deploymentKey: string): Promise<boolean> => false;

export const fetchUpdate = async (): Promise<void> => {};

export const restart = async (): Promise<void> => location.reload();
