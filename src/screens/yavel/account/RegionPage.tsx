import React from 'react';
import { View } from 'react-native';
import { Header } from '@/components/base/Header';
import { RegionList } from '@/components/picker/RegionList';
import { role } from '@/components/theme';
import { type Region, regionTable } from '@/core/regions';
import type { ScreenProps } from '../screenProps';

interface Step {
  /** The level of the region whose parts are listed. Without it, the parts of the country are listed. */
  parent?: Region['level'];
  /** The route that lists the parts of the pressed region. Undefined on the last page. */
  next?: string;
}

interface Params {
  /** The regions chosen so far, the largest first. */
  item?: Region[];
  cb?: (path: Region[]) => void;
}

/** Whether a region has parts. Some cities have none. */
const hasParts = ({ adCode }: Region): boolean => regionTable.some(({ parentCode }) => parentCode === adCode);

/** A page with the regions of one level. The last page hands the whole path to the screen that opened the first one, and returns to it. */
export const createRegionPage =
  ({ parent, next }: Step) =>
  ({ navigation, route }: ScreenProps<Params>): React.ReactNode => {
    const { cb, item: chosen = [] } = route.params ?? {};
    const press = (region: Region): void => {
      const item = [...chosen, region];
      if (next && hasParts(region)) {
        navigation.navigate(next, { item, cb });
        return;
      }
      cb?.(item);
      navigation.pop(item.length);
    };
    return (
      <View style={{ flex: 1, backgroundColor: role.surface }}>
        <Header title="选择地区" onBack={navigation.goBack} />
        <RegionList item={chosen.find(({ level }) => level === parent)} onPress={press} />
      </View>
    );
  };
