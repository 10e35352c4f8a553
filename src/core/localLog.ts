import { store } from './unit/store';
import { warn } from './unit/warn';

const logKey = 'kt-localLog-timeout';
const maximum = 10;

async function getLog(): Promise<unknown[]> {
  const text = await store.get(logKey);
  try {
    const entries: unknown = JSON.parse(text || '[]');
    return Array.isArray(entries) ? entries : [];
  } catch (error) {
    warn('localLog get', error);
    return [];
  }
}

async function write(entry: unknown): Promise<void> {
  try {
    const entries = [entry, ...(await getLog())].slice(0, maximum);
    await store.set(logKey, JSON.stringify(entries));
  } catch (error) {
    warn('localLog addLog', error);
  }
}

let lastWrite = Promise.resolve();

/** A short log kept on the device, newest entry first. */
export const localLog = {
  logKey,
  getLog,
  /** Entries are written one after another, so that none is lost when several come at once. */
  addLog: (entry: unknown): Promise<void> => (lastWrite = lastWrite.then(() => write(entry))),
};
