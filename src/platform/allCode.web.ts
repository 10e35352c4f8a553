let loading: Promise<void> | undefined;

/** Runs the file that holds what screens share, and grows with them. Only the login can be drawn without it. */
export function allCode(): Promise<void> {
  loading ??= new Promise((resolve, reject) => {
    // The development server's page has it all in one file.
    const file = document.querySelector<HTMLMetaElement>('meta[name=all-code]');
    if (!file) return resolve();
    const script = document.createElement('script');
    script.src = file.content;
    script.onload = () => resolve();
    script.onerror = () => {
      loading = undefined;
      reject(new Error('The application could not be loaded'));
    };
    document.head.append(script);
  });
  return loading;
}
