/** On phones a file is named by its place on disk, on the web it is the browser's own File. */
export type PickedFile = File | { uri: string; name: string; type: string };

interface Request {
  method: 'POST' | 'PUT';
  url: string;
  headers: Record<string, string>;
  body: FormData | PickedFile;
  onProgress?: (sent: number, total: number) => void;
}

/** A large file may take long, but a connection on which nothing moves is given up. */
const patience = 60_000;

const late = '网络不稳定，上传超时';
const offline = '网络异常，文件没有上传';
const overloaded = '服务器繁忙，文件没有上传';

/** Whether the way to the server has failed, and not the file. */
export const isInterrupted = (failure: unknown): boolean => [late, offline, overloaded].includes(String(failure));

/** One value of a form, as React Native sends it. Browsers have no such thing. */
interface Part {
  fieldName: string;
  name?: string;
  headers: Record<string, string>;
}

/** React Native writes a file's name as in an address, and the server would keep it under that name. Browsers send it as it is. */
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

/** XMLHttpRequest, not fetch: on phones it streams a {uri, name, type} part from disk, and it reports progress everywhere. */
export function upload({ method, url, headers, body, onProgress }: Request): Promise<string> {
  return new Promise((resolve, reject) => {
    const request = new XMLHttpRequest();
    let timer: ReturnType<typeof setTimeout>;
    const fail = (reason: string): void => {
      clearTimeout(timer);
      reject(new Error(reason));
    };
    const wait = (): void => {
      clearTimeout(timer);
      timer = setTimeout(() => {
        fail(late);
        request.abort();
      }, patience);
    };
    request.open(method, url);
    Object.entries(headers).forEach(([name, value]) => request.setRequestHeader(name, value));
    request.upload.onprogress = (event) => {
      wait();
      onProgress?.(event.loaded, event.total);
    };
    request.onload = () => {
      const succeeded = request.status >= 200 && request.status < 300;
      if (!succeeded) return fail(request.status >= 500 ? overloaded : `服务器没有接受文件（${request.status}）`);
      clearTimeout(timer);
      resolve(request.responseText);
    };
    request.onerror = () => fail(offline);
    keepNames(body as object);
    request.send(body as FormData);
    wait();
  });
}
