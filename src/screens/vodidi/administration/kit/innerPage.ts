import { altered, type Endpoint } from '@/api/endpoint';

/** Some look-ups wrap their page in another record. This takes it out. */
export const innerPage = <Body extends object, Row>(
  load: Endpoint<Body, { itemList?: Row } | undefined>,
): Endpoint<Body, Row | undefined> => altered(load, async (body) => (await load(body))?.itemList);
