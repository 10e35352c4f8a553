import React from 'react';
import type { ProjectDocument } from '@/api/records/saleProjects/saleProjects';
import { fileTypeIcons } from '@/components/fileTypeIcons';
import type { Page } from '@/documents/operation';
import { run } from '@/documents/run';
import { readBook } from './applicationOperations';
import { FileItem } from '@/components/viewer/FileItem';
import type { ProjectSide } from './sides';

/** The file of a document. The application book is no file, but a page of its own. */
export const fileOf = (side: ProjectSide) => {
  const book = readBook(side);
  return function DocumentFile({ doc, page }: { doc: ProjectDocument; page: Page }): React.ReactNode {
    const { documentType, documentName, wordPath } = doc;
    if (documentType !== 'PROJECT_APPLY') return <FileItem name={documentName} path={wordPath} />;
    return <FileItem name={side.bookTitle} picture={fileTypeIcons.getFileIcon('.doc')} onPress={() => void run(book, doc, page)} />;
  };
};
