import React from 'react';
import { Official } from './Official';
import { ViewerPage } from './ViewerPage';

interface Props {
  url?: string;
  title?: string;
  onClose?: () => void;
}

export const OfficeFilePage = ({ url, title, onClose }: Props): React.ReactNode => (
  <ViewerPage title={title} onClose={onClose}>
    <Official url={url} />
  </ViewerPage>
);
