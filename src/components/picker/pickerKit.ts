import { Cascader } from './Cascader';
import { KtRegionRange } from './KtRegionRange';
import { Select } from './Select';

/** The pickers under the names by which screens ask for them. */
export const pickerKit = { KtSelect: Select, KtCascader: Cascader, KtRegionRange };
