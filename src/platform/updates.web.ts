/** A browser gets the newest script with the page. */
export const findUpdate = async (_deploymentKey: string): Promise<boolean> => false;

export const installUpdate = async (): Promise<void> => location.reload();
