/** How the look-ups about customers and leads count their pages. */
export const byCurrent = { currentPageName: 'current', params: { current: 1, size: 20 } };
