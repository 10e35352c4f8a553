import type React from 'react';

export interface PagerProps {
  /** One element for each page. All pages stay mounted. */
  pages: React.ReactNode[];
  index: number;
  /** Called when the user has swiped to another page. */
  onSwipe: (index: number) => void;
  locked?: boolean;
}
