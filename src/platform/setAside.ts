import { defaultDatabaseDirectory } from 'expo-sqlite';
import BlobUtil from 'react-native-blob-util';

/** The endings of a database's files. All are renamed, because a journal that is left would be applied to the next database. */
const endings = ['', '-wal', '-shm'];

/** Renames a closed, damaged database, so that a new one can take its place. The last damaged one is kept for developers. */
export async function setAside(name: string): Promise<void> {
  const { fs } = BlobUtil;
  for (const ending of endings) {
    const path = `${defaultDatabaseDirectory}/${name}${ending}`;
    const aside = `${defaultDatabaseDirectory}/damaged-${name}${ending}`;
    if (await fs.exists(aside)) await fs.unlink(aside);
    if (await fs.exists(path)) await fs.mv(path, aside);
  }
}
