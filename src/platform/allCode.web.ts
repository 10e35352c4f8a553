const hasRun = (): boolean => {
  const [page] = performance.getEntriesByType('navigation') as PerformanceNavigationTiming[];
  return !page || page.domContentLoadedEventStart > 0;
};

/** The page's last script holds what screens share. Only the login can be drawn before it has run. */
export async function allCode(): Promise<void> {
  if (!hasRun()) await new Promise((resolve) => document.addEventListener('DOMContentLoaded', resolve, { once: true }));
}
