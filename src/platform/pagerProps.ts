import type React from 'react';

export interface PagerProps {
  /** One element a page; all stay mounted. */
  pages: React.ReactNode[];
  index: number;
  /** The user has swiped to another page. */
  onSwipe: (index: number) => void;
  locked?: boolean;
}
