import { config } from '@/core/config/config';
import { localFile } from '@/platform/localFile';
import { upload } from '@/platform/upload';
import { mayUseVendors } from './vendorConsent';

export interface ObjectToUpload {
  path: string;
  /** Name of the object below the application's prefix. */
  name: string;
  mime?: string;
}

const retries = 3;

/** The bucket's address for uploads: the vendor's endpoint of the region, unless the settings name another one. */
function bucketAddress(bucket: string): string {
  const { region, endpoint } = config.oss;
  return endpoint ?? `https://${bucket}.${region}.aliyuncs.com/`;
}

/** The platform's object storage. */
export const ossUpload = {
  /** False while nothing may be sent to the vendor yet. Each upload signs itself, so there is nothing else to start. */
  init: mayUseVendors,

  async upload({ path, name, mime = 'application/octet-stream' }: ObjectToUpload, onProgress?: (sent: number, total: number) => void) {
    if (!(await ossUpload.init())) throw new Error('请先阅读并同意隐私政策');
    const { bucket, objectKey } = config.oss[config.environment];
    const key = objectKey + name;
    const { presignPut } = await import('./presignPut');
    const target = { name: bucket, address: bucketAddress(bucket), region: config.oss.region.replace('oss-', ''), ...config.oss.secret };
    const body = await localFile(path, name, mime);
    const send = () => upload({ method: 'PUT', url: presignPut(target, key, mime), headers: { 'content-type': mime }, body, onProgress });

    let sending = send();
    for (let retry = 0; retry < retries; retry += 1) sending = sending.catch(send);
    await sending;
    return { Location: key };
  },
};
