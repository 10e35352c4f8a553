/** A file to upload: in browsers a `File`, on phones its path, name and type. */
export type PickedFile = File | { uri: string; name: string; type: string };

export interface UploadWatch {
  onProgress?: (sent: number, total: number) => void;
  /** Stops the upload, which then rejects with an empty text. */
  signal?: AbortSignal;
}

interface Request extends UploadWatch {
  method: 'POST' | 'PUT';
  url: string;
  headers: Record<string, string>;
  body: FormData | PickedFile;
}

/** The longest time without progress. A large file may take longer as a whole. */
const patience = 60_000;

const late = '网络不稳定，上传超时';
const offline = '网络异常，文件没有上传';
const overloaded = '服务器繁忙，文件没有上传';

export const signedOut = '登录已过期，文件没有上传';

/** Whether the way to the server has failed, or the session, and not the file. */
export const isInterrupted = (failure: unknown): boolean => [late, offline, overloaded, signedOut].includes(String(failure));

/** One value of a form, as React Native sends it. Browsers don't have this type. */
interface Part {
  fieldName: string;
  name?: string;
  headers: Record<string, string>;
}

/** React Native URL-encodes a file's name, and the server would keep the encoded name. Browsers send the name as it is. */
function keepNames(form: { getParts?: () => Part[] }): void {
  const getParts = form.getParts?.bind(form);
  if (!getParts) return;
  const keepName = ({ headers, ...part }: Part): Part => {
    const name = part.name?.replace(/["\r\n]/g, '_');
    const place = `form-data; name="${part.fieldName}"; filename="${name}"`;
    return { ...part, headers: name ? { ...headers, 'content-disposition': place } : headers };
  };
  form.getParts = () => getParts().map(keepName);
}

/** Uses XMLHttpRequest, not fetch: it reports progress, and on phones it streams a {uri, name, type} part from disk. */
export function upload({ method, url, headers, body, onProgress, signal }: Request): Promise<string> {
  return new Promise((resolve, reject) => {
    const request = new XMLHttpRequest();
    let timer: ReturnType<typeof setTimeout>;
    const fail = (reason: string): void => {
      clearTimeout(timer);
      reject(new Error(reason));
    };
    const stop = (reason: string): void => {
      fail(reason);
      request.abort();
    };
    const wait = (): void => {
      clearTimeout(timer);
      timer = setTimeout(() => stop(late), patience);
    };
    if (signal?.aborted) return fail('');
    signal?.addEventListener('abort', () => stop(''));
    request.open(method, url);
    Object.entries(headers).forEach(([name, value]) => request.setRequestHeader(name, value));
    request.upload.onprogress = (event) => {
      wait();
      onProgress?.(event.loaded, event.total);
    };
    request.onload = () => {
      const { status, responseText } = request;
      // The platform has ended the session: its answer says so, whatever a proxy has written there.
      const isOver = [401, 402].includes(status) && 'Authorization' in headers;
      const succeeded = status >= 200 && status < 300;
      if (!succeeded && !isOver) return fail(status >= 500 ? overloaded : `服务器没有接受文件（${status}）`);
      clearTimeout(timer);
      resolve(isOver ? JSON.stringify({ code: String(status) }) : responseText);
    };
    request.onerror = () => fail(offline);
    keepNames(body as object);
    request.send(body as FormData);
    wait();
  });
}
