import type { Kind } from '@/documents/kind';

/** What most methods of customer relations call a page and its size. */
export const byCurrentPage = { pageNames: ['currentPage', 'pageSize'] } satisfies Kind['paging'];

/** For a picker: how the look-ups about customers, leads and contracts count their pages. */
export const byCurrent = { currentPageName: 'current', params: { size: 20 } };
