import { appStore } from '@/core/store/appStore';

/** What the request client is about to send. A form-encoded body is a text, a JSON body a record or a list. */
interface Request {
  headers: { sysId?: number | string };
  body?: unknown;
}

const defaultRel = '/app/search';
/** Messaging and manufacturing do not check under which authority a request is made. */
const systemsWithoutRel = [7, 16];

/** The first page that the account may open, with the first of its operations. */
function firstGrantedRel(): string {
  const granted = appStore.getState().account.authorities.filter((authority) => authority.hasAuthFlag);
  const page = granted.find((authority) => authority.authorityType === 'MID_MENU');
  if (!page) return '';
  const { authorityId, authorityNumAmount = 0 } = page;
  const operation = granted.find(
    ({ parentId, authorityNum }) =>
      parentId === authorityId && authorityNum !== undefined && (authorityNumAmount & authorityNum) === authorityNum,
  );
  return [authorityId, operation?.authorityNum].filter(Boolean).join(',');
}

function withRel(body: unknown, rel: () => string): unknown {
  if (typeof body === 'string') {
    const pairs = body.split('&').filter((pair) => pair && pair !== 'rel=');
    return pairs.some((pair) => pair.startsWith('rel=')) ? body : [...pairs, 'rel=' + rel()].join('&');
  }
  const named = (body as { rel?: string } | undefined)?.rel;
  if (named) return body;
  return Array.isArray(body) ? Object.assign([...body], { rel: rel() }) : { ...(body as object), rel: rel() };
}

/** Every request says under which authority it is made: one that names none gets a default. The caller's own record stays as it is. */
export function getTempRel<R extends Request>(request: R): R {
  const sysId = Number(request.headers.sysId ?? 1);
  const body = withRel(request.body, () => (systemsWithoutRel.includes(sysId) ? defaultRel : firstGrantedRel() || defaultRel));
  return body === request.body ? request : { ...request, body };
}
