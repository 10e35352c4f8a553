import type { Kind } from '@/documents/kind';

/** What most methods of customer relations call a page and its size. */
export const byCurrentPage = { pageNames: ['currentPage', 'pageSize'] } satisfies Kind['paging'];
