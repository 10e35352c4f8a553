import { defaultDatabaseDirectory } from 'expo-sqlite';
import BlobUtil from 'react-native-blob-util';

/** A database is these files. A journal that stayed behind would be played into the next one. */
const endings = ['', '-wal', '-shm'];

/** Renames a damaged database that nobody has open, so that a new one can take its place. The last one stays for whoever looks into it. */
export async function setAside(name: string): Promise<void> {
  const { fs } = BlobUtil;
  for (const ending of endings) {
    const path = `${defaultDatabaseDirectory}/${name}${ending}`;
    const aside = `${defaultDatabaseDirectory}/damaged-${name}${ending}`;
    if (await fs.exists(aside)) await fs.unlink(aside);
    if (await fs.exists(path)) await fs.mv(path, aside);
  }
}
