import type { ServiceState } from '@/api/records/specialSales/serviceOrders';
import { changeService, findService, placeService, priceService, services } from '../../world/specialSales/service';
import { isWithin, search, unique } from '../collection';
import type { Handlers } from '../handler';
import { page } from '../page';

const inState = ({ orderStatus, paymentStatus }: ServiceState) => search(services, { orderStatus, paymentStatus });

/** Services that are sold to customers. */
export const serviceOrders = {
  vodidiOrder: {
    getServiceOrderPage: ({ customerId, materialId, ...asked }) =>
      page(
        search(inState(asked), { customerId })
          .filter(isWithin(asked))
          .filter(({ orderMerchandiseDTO }) => !materialId || orderMerchandiseDTO?.some((line) => line.materialId === materialId)),
        asked,
      ),
    getServiceOrderDetail: findService,
    getServiceCustomerInfo: ({ customerName, ...asked }) => page(unique(search(inState(asked), { customerName }), 'customerId'), asked),
    getServiceProductInfo: ({ productCondition = '', ...asked }) =>
      page(
        unique(
          inState(asked).flatMap(({ orderMerchandiseDTO }) => orderMerchandiseDTO ?? []),
          'materialId',
        ).filter(({ productName }) => productName?.includes(productCondition)),
        asked,
      ),
    serviceOrderAddition: priceService,
    updateServiceOrderEcho: findService,
    insertServiceOrder: (body) => void placeService(body),
    updateServiceOrder: changeService,
  },
} satisfies Handlers;
