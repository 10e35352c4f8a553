import { call, type Call, prepared } from '@/api/endpoint';
import { crmCustomerVisit } from '@/api/crmCustomerVisit';
import type { SignAction, VisitSign } from '@/api/records/crm/visits';
import type { FormField, UploadEntry } from '@/components/form/formField';
import { filePaths } from '@/components/form/uploads';
import { type DeviceLocation, locateNow } from '@/core/services/locationServices';
import { form } from '@/documents/ask';
import { operation } from '@/documents/operation';

/** The fields of a visit that signing in and out needs, in whichever list it stands. */
export interface Signed {
  id?: string;
  sign?: SignAction | null;
  signId?: string;
}

/** Whoever travels signs in and out, and few of them may add anything else: the server decides. */
export const ofVisits = { point: '新增', needed: 'never' } as const;

/** The record of a visit names its place, so the address is worth waiting for. */
const patience = 15_000;

/** Nothing is sent without a position. The position is read each time, as the last one may be that of another visit. */
const signAt = (signOf: (place: DeviceLocation) => VisitSign): Call =>
  prepared(async () => call(crmCustomerVisit.addCustomerVisitSign, signOf(await locateNow(patience))));

const photos = (num: number): FormField<{ image?: UploadEntry[] }>[] => [
  { type: 'upload', title: '上传图片', name: 'image', required: true, attr: { fileType: 'image', num } },
];

/** Signs in on arrival, with pictures of the place. */
export const signingIn = (pictures: number) =>
  operation({
    ...ofVisits,
    title: '签到',
    stays: true,
    isFor: ({ sign }: Signed) => sign !== 'SIGN_OUT',
    ask: () => form('签到', photos(pictures)),
    send: ({ id: visitId }, { image }) =>
      signAt(({ province, city, district, poiName, longitude, latitude }) => ({
        visitId,
        sign: 'SIGN_IN',
        photo: filePaths(image).join(';'),
        inProvince: province,
        inCity: city,
        inArea: district,
        inAddressDetail: poiName,
        inLongitude: longitude,
        inLatitude: latitude,
      })),
  });

export const signOut = operation({
  ...ofVisits,
  title: '签离',
  stays: true,
  isFor: ({ sign }: Signed) => sign === 'SIGN_OUT',
  ask: '您确认签离吗',
  send: ({ id: visitId, signId: id }) =>
    signAt(({ province, city, district, poiName, longitude, latitude }) => ({
      id,
      visitId,
      sign: 'SIGN_OUT',
      outProvince: province,
      outCity: city,
      outArea: district,
      outAddressDetail: poiName,
      outLongitude: longitude,
      outLatitude: latitude,
    })),
});
