import type { Document } from './documents';

/** Opens each document in a new tab, where the browser shows or saves it. */
export async function openDocuments(documents: Document[]): Promise<void> {
  documents.forEach(({ url }) => window.open(url, '_blank', 'noopener'));
}
