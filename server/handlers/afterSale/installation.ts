import { askForMaterial, enterService, materials, promoVideos, services } from '../../world/afterSale/installation';
import { nextId } from '../../world/ordering/orders';
import { isWithin, search } from '../collection';
import type { Handlers } from '../handler';
import { page } from '../page';

/** Installations at customers', and the videos that show how it is done. */
export const installServices = {
  vodidiOrder: {
    installServicePage: (body) => page(search(services, body).filter(isWithin(body)), body),
    installServiceDetail: ({ id }) => services.find((service) => service.id === String(id)),
    installServiceSave: (body) => void enterService(body),
    installMaterialPage: (body) => page(search(materials, body).filter(isWithin(body)), body),
    installMaterialSave: (body) => askForMaterial(body),
  },
  vodidiSale: {
    promoVideoPage: (body) => page(search(promoVideos, body), body),
    promoVideoSave: (body) => void promoVideos.unshift({ ...body, id: nextId(), createDate: Date.now() }),
  },
} satisfies Handlers;
