/** Deletes the damaged database: browsers can't rename one, and nobody could look into it. */
export async function setAside(name: string): Promise<void> {
  const { deleteDatabaseAsync } = await import('expo-sqlite');
  for (const ending of ['', '-wal']) await deleteDatabaseAsync(name + ending);
}
