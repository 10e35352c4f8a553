import React from 'react';
import { View } from 'react-native';
import { ChoiceRow } from '../outbound/ChoiceRow';
import type { Material } from './materials';
import { MaterialsDialog } from './MaterialsDialog';
import type { PickingPlaces } from './pickingPlaces';

interface Props {
  materials: Material[];
  places: PickingPlaces;
  /** Has the materials counted, and opens their dialog then. */
  onCount: (open: () => void) => void;
  onChange: (materials: Material[]) => void;
}

/** The row of the materials that received goods have used up: whether their places were chosen, and the dialog that asks for them. */
export function MaterialsRow({ materials, places, onCount, onChange }: Props): React.ReactNode {
  const [isOpen, setOpen] = React.useState(false);
  return (
    <View style={{ marginTop: 8 }}>
      <ChoiceRow
        title="自动领料仓库指定"
        state={materials.some(({ dataList }) => dataList.length) ? '去修改' : '去指定'}
        onPress={() => onCount(() => setOpen(true))}
      />
      {isOpen && <MaterialsDialog materials={materials} places={places} onChange={onChange} close={() => setOpen(false)} />}
    </View>
  );
}
