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
    request.send(body as FormData);
    wait();
  });
}
