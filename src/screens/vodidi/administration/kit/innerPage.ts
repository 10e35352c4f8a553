import { type Endpoint, pagedAs } from '@/api/endpoint';

/** Some look-ups put their page into a record of its own. This gives the page itself. */
export const innerPage = <Body extends object, Row>(
  load: Endpoint<Body, { itemList?: Row } | undefined>,
): Endpoint<Body, Row | undefined> =>
  pagedAs(
    load,
    Object.assign(async (body?: Body & { rel?: string }) => (await load(body))?.itemList, { path: load.path }) as Endpoint<
      Body,
      Row | undefined
    >,
  );
