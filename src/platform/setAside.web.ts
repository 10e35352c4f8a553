/** Browsers keep databases where nothing can be renamed, and nobody could look into a damaged one. */
export async function setAside(name: string): Promise<void> {
  const { deleteDatabaseAsync } = await import('expo-sqlite');
  for (const ending of ['', '-wal']) await deleteDatabaseAsync(name + ending);
}
