import type { Document } from './documents';

/** The browser shows or saves a document in a page of its own. */
export async function openDocuments(documents: Document[]): Promise<void> {
  documents.forEach(({ url }) => window.open(url, '_blank', 'noopener'));
}
