import React from 'react';
import type { StudyMaterial } from '@/api/records/people/studyMaterials';
import { FileItem } from '@/components/viewer/FileItem';

/** The file of a study material, which is opened by a press. */
export const MaterialFile = ({ doc: { fileName, filePath } }: { doc: StudyMaterial }): React.ReactNode => (
  <FileItem name={fileName} path={filePath} />
);
