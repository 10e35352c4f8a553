import React from 'react';
import { product } from '@/api/product';
import type { CrmProjectProduct } from '@/api/records/crm/projects';
import type { Chosen } from '@/components/form/formField';
import { choices } from '@/components/form/lookup';
import { SearchPermission } from '@/components/page/SearchPermission';
import { withRel } from '@/components/page/permissions';
import { Select } from '@/components/picker/Select';
import { getDistinctProductName } from '@/core/productTexts';
import type { Asked } from '@/documents/ask';

interface Props extends Asked<CrmProjectProduct[]> {
  /** The products that the project already has. */
  data: CrmProjectProduct[];
}

/** Asks for the products of a project. */
export const ProjectProductDialog = ({ data, onSubmit, close }: Props): React.ReactNode => (
  <Select
    title="商品信息"
    multiple
    searchName="productName"
    params={withRel({}, React.use(SearchPermission))}
    list={choices(product.getDealListPlus, getDistinctProductName, 'productId')}
    defaultValue={data.map((entry) => ({ ...entry, label: entry.productName ?? '', value: entry.productId }))}
    onPress={(chosen: Chosen<CrmProjectProduct>[]) =>
      onSubmit(chosen.map(({ productId, label: productName, unitName }) => ({ productId, productName, unitName })))
    }
    onClose={close}
  />
);
