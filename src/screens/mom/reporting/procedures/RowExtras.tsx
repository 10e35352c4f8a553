import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { LineProcedureRow, LoadedMaterial } from '@/api/records/mom/lineProcedures';
import { KtImage } from '@/components/base/KtImage';
import { TextButton } from '@/components/base/TextButton';
import { Touch } from '@/components/base/Touch';
import { fileTypeIcons } from '@/components/fileTypeIcons';
import { role } from '@/components/theme';
import { ImageZoomViewer } from '@/components/viewer/ImageZoomViewer';
import { unit } from '@/core/unit';
import type { Page } from '@/documents/operation';
import { run } from '@/documents/run';
import { isPicture } from '@/components/viewer/attachments';
import { withUnitName } from '@/vocabulary/quantities';
import { type ProcedureFile, procedureFiles } from '../../kit/procedureFiles';
import { isByHours, isOneByOne } from '../../kit/rows';
import { circulating } from './circulation/circulating';
import { showDrawing } from './drawings/showDrawing';
import type { Figure } from './figures';
import { canPrint, printMaterial } from './materials';

interface RowProps {
  row: LineProcedureRow;
  page: Page;
  /** Whether the procedure waits for its report. */
  isOpen: boolean;
}

interface FiguresProps {
  figures: Figure[];
  /** Opens what the second figure counts. */
  onPress?: () => void;
}

export const Figures = ({ figures, onPress }: FiguresProps): React.ReactNode => (
  <View style={styles.figures}>
    {figures.map(([title, value], index) => {
      const style = [styles.figure, figures.length === 3 && styles.third];
      const texts = (
        <>
          <Text style={styles.label}>{title}</Text>
          <Text style={[styles.value, index === 1 && onPress && styles.link]}>{value}</Text>
        </>
      );
      return index === 1 && onPress ? (
        <Touch key={title} accessibilityRole="button" accessibilityLabel={`${title} ${value}`} onPress={onPress} style={style}>
          {texts}
        </Touch>
      ) : (
        <View key={title} style={style}>
          {texts}
        </View>
      );
    })}
  </View>
);

function Material({ row, material, page, isOpen }: RowProps & { material: LoadedMaterial }): React.ReactNode {
  const { productName, remainingQuantity, baseUnitName, customValve } = material;
  return (
    <View style={styles.material}>
      <View style={styles.texts}>
        <Text style={styles.text}>{productName || '-'}</Text>
        {Boolean(customValve) && <Text style={styles.label}>{customValve}</Text>}
      </View>
      <Text style={styles.text}>{withUnitName(remainingQuantity || 0, baseUnitName)}</Text>
      {isOpen && (
        <TextButton
          title="打码"
          accessibilityLabel={`打码 ${productName ?? ''}`}
          disabled={!canPrint(material)}
          onPress={() => void run(printMaterial, { ...material, row, sizeValue: customValve }, page)}
          style={styles.print}
        />
      )}
    </View>
  );
}

/** The pictures of a procedure. They are hidden if there are more than three, as the row would have no room left. */
function Pictures({ paths }: { paths: string[] }): React.ReactNode {
  if (!paths.length || paths.length > 3) return null;
  const open = (path: string): void => {
    if (isPicture(path)) ImageZoomViewer.show([{ url: unit.getUploadUrl(path) }], { saveToLocalByLongPress: false });
    else unit.Toast.show('当前图片不支持预览');
  };
  return (
    <View style={styles.pictures}>
      {paths.map((path, index) => (
        <Touch key={path} accessibilityRole="imagebutton" accessibilityLabel={`查看第${index + 1}张图片`} onPress={() => open(path)}>
          <KtImage source={isPicture(path) ? { uri: path } : fileTypeIcons.getFileIcon(path)} style={styles.picture} />
        </Touch>
      ))}
    </View>
  );
}

/** The parts of a procedure's row that can be pressed besides its buttons: materials, pictures, drawings. */
export const RowExtras = ({ figures, ...props }: RowProps & { figures: Figure[] }): React.ReactNode => {
  const { row, page, isOpen } = props;
  const hasPackages = isOpen && isOneByOne(row) && !isByHours(row);
  return (
    <>
      <Figures figures={figures} onPress={hasPackages ? () => void run(circulating, row, page) : undefined} />
      {row.prodScanCodeMaterialDtoList?.map((material, index) => (
        <Material key={index} {...props} material={material} />
      ))}
      <Pictures paths={(row.fileUrlList ?? []).filter((path): path is string => Boolean(path))} />
      <View style={styles.files}>
        {(Object.keys(procedureFiles) as ProcedureFile[]).map((file) => (
          <TextButton key={file} title={file} onPress={() => void showDrawing(file, row, page, isOpen)} style={styles.print} />
        ))}
      </View>
    </>
  );
};

const styles = StyleSheet.create({
  figures: { flexDirection: 'row', flexWrap: 'wrap', marginHorizontal: 12, marginBottom: 8, borderRadius: 6, backgroundColor: role.page },
  figure: { width: '50%', flexGrow: 1, alignItems: 'center', paddingVertical: 8 },
  third: { width: '33.3%' },
  value: { fontSize: 16, lineHeight: 22, fontWeight: '600', color: role.ink },
  link: { color: role.action },
  material: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingLeft: 12,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: role.line,
  },
  texts: { flex: 1, paddingVertical: 6 },
  text: { fontSize: 14, lineHeight: 20, color: role.ink },
  label: { fontSize: 12, lineHeight: 16, color: role.quiet },
  print: { fontSize: 14 },
  pictures: { flexDirection: 'row', gap: 8, paddingHorizontal: 12, paddingVertical: 4 },
  picture: { width: 72, height: 72, borderRadius: 6 },
  files: { flexDirection: 'row' },
});
