let loading: Promise<void> | undefined;

/** Loads the file with the code that screens share. Only the login can be drawn without it. */
export function allCode(): Promise<void> {
  loading ??= new Promise((resolve, reject) => {
    // The development server sends all code in one file, so there is nothing to load.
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
