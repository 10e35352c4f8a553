import { momCommon } from '@/api/momCommon';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import { appStore } from '@/core/store/appStore';
import { unit } from '@/core/unit';
import type { Page } from '@/documents/operation';

const usual = '制令单号';

/** By company: somebody may work for another one next. */
const known = new Map<unknown, string>();

const company = (): unknown => {
  const { staffInfo, userInfo } = appStore.getState().account;
  return staffInfo.companyId ?? userInfo.cid;
};

/** What the company calls the number of a manufacture order. Drawings cannot wait: see `askCaption`. */
export const orderCaption = (): string => known.get(company()) ?? usual;

/** Asks for it once. A failure is told, and leaves the question open. */
export async function askCaption(permission: PermissionRecord): Promise<string> {
  const asked = company();
  if (!known.has(asked)) {
    try {
      known.set(asked, (await momCommon.getDocumentNameAttribute(withRel({ documentNameType: 'ZZ' }, permission))) || usual);
    } catch (message) {
      unit.Toast.show(message);
    }
  }
  return orderCaption();
}

/** Of a kind whose cards name manufacture orders: `prepare: prepareCaption`. */
export const prepareCaption = ({ permissions }: Page): Promise<string> => askCaption(permissions.perSearchRel);
