/** Options of one request; `requestClient` obeys them. */
export interface RequestOptions {
  /** The body is JSON, not form-encoded. */
  raw?: boolean;
  /** The body is a multipart form with a file. */
  file?: boolean;
  /** Fields of the answer in which null has a meaning. All other fields are left out if they are null. */
  nullable?: readonly string[];
  /** The answer is a picture; it resolves as an address that an image can show. */
  buffer?: boolean;
  /** The service that answers, by its name in the configuration's `urls`; else the platform's API. */
  url?: 'uploadApi' | 'aiApi';
  /** The system that the request belongs to; else the user's current one. */
  sysId?: number;
}

/** Sends the calls of all API groups. In the application this is `requestClient`, in tests a stand-in. */
export interface Transport {
  get(path: string, params: unknown, options: RequestOptions): Promise<unknown>;
  post(path: string, body: unknown, options: RequestOptions): Promise<unknown>;
}
