import React from 'react';
import { allCode } from '@/platform/allCode';

/**
 * A component whose libraries are loaded when it is first drawn.
 *
 * Screens are loaded that way already, but what two of them import goes into one file, which the web loads before any screen but the login.
 * So a heavy library is reached by one `import()` of its own, and never by a plain import from a screen.
 *
 * Until then, nothing is drawn. React's own `lazy` would show the loaded component up to 300 ms later.
 */
export function lazyComponent<Component extends React.ComponentType<any>>(load: () => Promise<Component>) {
  let loaded: Component | undefined;
  let loading: Promise<void> | undefined;
  /** Loads the component once, and again after a failure. */
  const start = (): Promise<void> =>
    (loading ??= allCode()
      .then(load)
      .then(
        (component) => void (loaded = component),
        (failure: unknown) => {
          loading = undefined;
          throw failure;
        },
      ));

  return function Lazy(props: React.ComponentPropsWithRef<Component>): React.ReactNode {
    const [state, setState] = React.useState<{ failure?: unknown }>({});
    React.useEffect(() => {
      let isShown = true;
      if (!loaded)
        start().then(
          () => isShown && setState({}),
          (failure: unknown) => isShown && setState({ failure }),
        );
      return () => void (isShown = false);
    }, []);
    // The `ErrorBoundary` around this component offers to try again.
    if (state.failure) throw state.failure;
    return loaded ? React.createElement(loaded, props) : null;
  };
}
