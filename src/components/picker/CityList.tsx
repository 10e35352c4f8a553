import React from 'react';
import { loadRegions, regionTable } from '@/core/regions';
import { getTreeData } from '@/core/trees';
import type { Choice } from './choice';
import { Cascader } from './Cascader';

interface Props {
  title?: string;
  /** Offers "全部", which is handed over as it is instead of a path. */
  showAll?: boolean;
  /** A province or city may be chosen by itself. */
  changeOnSelect?: boolean;
  /** The chosen path, or the code of its last region. */
  value?: unknown;
  onChange: (path: Choice[]) => void;
  onClear?: () => void;
  /** Also called after a choice. */
  onClose: () => void;
}

/** The tree of regions. It is made of copies, since screens read the table itself. */
export async function regionTree(): Promise<Choice[]> {
  await loadRegions();
  const regions = regionTable.filter(({ level }) => level !== 'COUNTRY');
  return getTreeData(
    regions.map((region) => ({ ...region, value: region.adCode })),
    { label: 'name', id: 'adCode', pid: 'parentCode' },
  );
}

/** Province, city and district. */
export const CityList = ({
  title = '请选择省市区',
  showAll,
  changeOnSelect,
  value,
  onChange,
  onClear,
  onClose,
}: Props): React.ReactNode => (
  <Cascader
    title={title}
    data={regionTree}
    showAll={showAll}
    changeOnSelect={changeOnSelect}
    value={value}
    onPress={onChange}
    onClear={onClear}
    onClose={onClose}
  />
);
