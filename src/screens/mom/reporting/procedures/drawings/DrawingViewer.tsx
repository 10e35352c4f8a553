import { isYes } from '@/core/flags';
import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { LineProcedureRow } from '@/api/records/mom/lineProcedures';
import { Icon } from '@/components/base/Icon';
import { Touch } from '@/components/base/Touch';
import { color, role } from '@/components/theme';
import { PdfFile } from '@/components/viewer/PdfFile';
import { Turned } from '@/components/viewer/Turned';
import { InlineVideo } from '@/components/viewer/VideoViewer';
import { onConnected } from '@/core/connection';
import { onReturn } from '@/core/outdated';
import { unit } from '@/core/unit';
import type { Page } from '@/documents/operation';
import { run } from '@/documents/run';
import type { ProductQuality } from '@/vocabulary/manufacturing';
import { isByHours } from '@/screens/mom/kit/rows';
import { onePiece } from '../ProcedureReport';
import { reportingAfter } from '../report';
import { TapReports } from './TapReports';

const colours: Record<ProductQuality, string> = { 合格品: role.action, 不合格品: role.amount };

interface ButtonProps {
  icon: string;
  label: string;
  ground?: string;
  onPress: () => void;
}

const IconButton = ({ icon, label, ground = role.dark, onPress }: ButtonProps): React.ReactNode => (
  <Touch accessibilityRole="button" accessibilityLabel={label} onPress={onPress} style={[styles.button, { backgroundColor: ground }]}>
    <Icon name={icon} style={styles.icon} />
  </Touch>
);

interface Props {
  url: string;
  isVideo: boolean;
  row: LineProcedureRow;
  page: Page;
  /** Whether the procedure waits for its report. Otherwise its drawing can only be looked at. */
  isOpen: boolean;
  onClose: () => void;
}

/** A procedure's drawing or film. Workers report each piece beside it, without a dialog. */
export function DrawingViewer({ url, isVideo, row, page, isOpen, onClose }: Props): React.ReactNode {
  const insets = useSafeAreaInsets();
  const [isTurned, turn] = React.useState(false);
  const [, draw] = React.useReducer((drawings: number) => drawings + 1, 0);
  const [reports] = React.useState(() => new TapReports(row, page, draw));
  React.useEffect(() => reports.stop, [reports]);
  React.useEffect(() => onConnected(() => void reports.catchUp()), [reports]);
  React.useEffect(() => onReturn(() => void reports.readAgain()), [reports]);

  /** Pieces that need an inspection are reported by the usual dialogs. */
  const inspect = async (): Promise<void> => {
    try {
      onePiece(reports.current, '合格品');
      await run(reportingAfter(onClose), reports.current, page);
    } catch (reason) {
      unit.Toast.show(reason);
    }
    await reports.readAgain();
  };

  const buttons = (): ButtonProps[] => {
    if (!isOpen || isByHours(row)) return [];
    if (isYes(row.selfInspectionFlag))
      return [{ icon: 'inspection-report', label: '报产', ground: colours['合格品'], onPress: () => void inspect() }];
    return [
      { icon: 'report-success', label: '报产1个合格品', ground: colours['合格品'], onPress: () => void reports.report('合格品') },
      { icon: 'report-fail', label: '报产1个不合格品', ground: colours['不合格品'], onPress: () => void reports.report('不合格品') },
    ];
  };

  const { waitProductionQuantity, productionQuantity } = reports.row ?? {};
  const quantities = [`待加工量：${waitProductionQuantity ?? 0}`, `已加工量：${productionQuantity ?? 0}`];
  return (
    <View style={[styles.page, { paddingTop: insets.top, paddingBottom: insets.bottom }]}>
      <Turned isTurned={isTurned}>
        <View style={styles.bar}>
          <Text style={styles.quantities}>{isOpen && quantities.join(isTurned ? ' | ' : '\n')}</Text>
          <IconButton icon="back" label="返回" onPress={onClose} />
          <IconButton icon="screen-rotate" label="旋转" onPress={() => turn(!isTurned)} />
          <View style={styles.reports}>
            {buttons().map((button) => (
              <IconButton key={button.icon} {...button} />
            ))}
          </View>
        </View>
        <View style={styles.file}>
          {isVideo ? <InlineVideo item={{ url }} disableFullscreen /> : <PdfFile url={url} fitPolicy={0} />}
          {reports.last && <ReportResult quality={reports.last} />}
        </View>
      </Turned>
    </View>
  );
}

/** Shows for a short time what the last press has reported. */
const ReportResult = ({ quality }: { quality: ProductQuality }): React.ReactNode => (
  <View pointerEvents="none" accessibilityRole="alert" style={[styles.result, { backgroundColor: colours[quality] }]}>
    <Icon name="speaker" style={styles.icon} />
    <Text style={styles.resultText}>您已报产{quality}1个</Text>
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: role.dark },
  bar: { flexDirection: 'row', alignItems: 'center', gap: 2, paddingLeft: 12, backgroundColor: role.dark },
  // A press reports a piece at once: no thumb may land here on its way to another button.
  reports: { flexDirection: 'row', gap: 2, marginLeft: 28 },
  quantities: { flex: 1, fontSize: 14, lineHeight: 20, color: color.white },
  button: { width: 52, height: 48, alignItems: 'center', justifyContent: 'center' },
  icon: { fontSize: 24, color: color.white },
  file: { flex: 1, backgroundColor: role.page },
  result: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    minHeight: 44,
    paddingHorizontal: 12,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
  },
  resultText: { fontSize: 16, fontWeight: '600', color: color.white },
});
