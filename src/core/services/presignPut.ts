import { HmacSHA256, SHA256 } from 'crypto-es';

export interface Bucket {
  name: string;
  /** The bucket's address for uploads, with a "/" at the end. */
  address: string;
  region: string;
  secretId: string;
  secretKey: string;
}

const encode = (text: string): string =>
  encodeURIComponent(text).replace(/[!'()*]/g, (sign) => '%' + sign.charCodeAt(0).toString(16).toUpperCase());

/** The address to which an object may be put for a day, by version 4 of the vendor's signatures: one HMAC chain, no SDK. */
export function presignPut(bucket: Bucket, key: string, contentType: string, now = new Date()): string {
  const time = now.toISOString().replace(/[-:]|\.\d+/g, '');
  const scope = [time.slice(0, 8), bucket.region, 'oss', 'aliyun_v4_request'];
  const path = key.split('/').map(encode).join('/');
  const parameters = {
    'x-oss-credential': [bucket.secretId, ...scope].join('/'),
    'x-oss-date': time,
    'x-oss-expires': '86400',
    'x-oss-signature-version': 'OSS4-HMAC-SHA256',
  };
  const query = Object.entries(parameters)
    .map(([name, value]) => `${encode(name)}=${encode(value)}`)
    .join('&');
  const request = ['PUT', `/${bucket.name}/${path}`, query, `content-type:${contentType}\n`, '', 'UNSIGNED-PAYLOAD'].join('\n');
  const textToSign = ['OSS4-HMAC-SHA256', time, scope.join('/'), SHA256(request).toString()].join('\n');

  const first = HmacSHA256(scope[0] ?? '', 'aliyun_v4' + bucket.secretKey);
  const signingKey = scope.slice(1).reduce((signed, part) => HmacSHA256(part, signed), first);
  const signature = HmacSHA256(textToSign, signingKey).toString();
  return `${bucket.address}${path}?${query}&x-oss-signature=${signature}`;
}
