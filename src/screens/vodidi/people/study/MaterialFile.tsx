import React from 'react';
import type { StudyMaterial } from '@/api/records/people/studyMaterials';
import { FileItem } from '@/components/viewer/FileItem';

/** The material itself. A press shows it. */
export const MaterialFile = ({ doc: { fileName, filePath } }: { doc: StudyMaterial }): React.ReactNode => (
  <FileItem name={fileName} path={filePath} />
);
