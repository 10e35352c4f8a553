import { vodidiProduction } from '@/api/vodidiProduction';
import { choiceField, choices, type Named } from '@/components/form/lookup';
import { materialLabel } from './materials';

/** The field for any material that the company buys. */
export const boughtMaterial = (title: string): Named<'material'> => {
  const bought = { excludeFixedAssets: true, status: 'Enable', type: 'OUTSOURCING' } as const;
  const materials = choices(vodidiProduction.bomGetProductByType, materialLabel, 'productId', bought);
  return {
    ...choiceField(title, 'material', 'condition', materials, { placeholder: `请选择${title}` }),
    isMarked: true,
    empties: ['planNum'],
  };
};
