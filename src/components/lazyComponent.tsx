import React from 'react';

/**
 * A component whose libraries are loaded when it is first drawn.
 *
 * Screens are loaded that way already, but what two of them import goes into one file, which the web loads before any screen but the login.
 * So a heavy library is reached by one `import()` of its own, and never by a plain import from a screen.
 */
export function lazyComponent<Component extends React.ComponentType<any>>(load: () => Promise<Component>) {
  const Loaded = React.lazy(async () => ({ default: await load() }));
  return (props: React.ComponentPropsWithRef<Component>): React.ReactNode => (
    <React.Suspense fallback={null}>
      <Loaded {...props} />
    </React.Suspense>
  );
}
