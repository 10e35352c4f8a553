import { altered, type Endpoint } from '@/api/endpoint';

/** Some look-ups put their page into a record of its own. This gives the page itself. */
export const innerPage = <Body extends object, Row>(
  load: Endpoint<Body, { itemList?: Row } | undefined>,
): Endpoint<Body, Row | undefined> => altered(load, async (body) => (await load(body))?.itemList);
