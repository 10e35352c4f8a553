import { useIsFocused } from '@react-navigation/native';
import React from 'react';
import { StyleSheet, View } from 'react-native';
import { call } from '@/api/endpoint';
import type { DeliveryTest } from '@/api/records/quality/deliveryTests';
import type { InspectionItem } from '@/api/records/quality/inspectionItems';
import { vodidiInspection } from '@/api/vodidiInspection';
import { Button } from '@/components/base/Button';
import { role } from '@/components/theme';
import type { Question } from '@/documents/ask';
import { type HeadProps, type Kind, noDetail } from '@/documents/kind';
import type { Page } from '@/documents/operation';
import { buttonsOf, run } from '@/documents/run';
import { onceScanned } from '@/documents/scan';
import { adding } from '@/documents/usual';
import { CodeField } from '@/components/scanner/CodeField';
import type { Inspection } from '../entry/InspectionDialog';
import { inspect, sampleItems, sampleResults } from './sampleInspection';
import { samplesIn } from './samples';

interface Found {
  sample: DeliveryTest;
  items: InspectionItem[];
}

/** The sample with this code, and the items of its inspection. Throws why it cannot be inspected now. */
async function find(page: Page, barcodeNum: string): Promise<Found> {
  const sample = await page.read(call(vodidiInspection.getDeliveryTestByBarcode, { barcodeNum }));
  if (!sample) throw '没有找到该条码的送检样品';
  if (sample.status === 'PENDING_TESTED') throw '请先去送检';
  if (sample.status === 'TESTED') throw '该数据已检验';
  return { sample, items: await sampleItems(page, sample) };
}

/** Asks for the readings, and returns them together with their sample. */
const inspectFound =
  (page: Page, { sample, items }: Found): Question<Inspection & Pick<Found, 'sample'>> =>
  ({ onSubmit, close }) =>
    inspect(page, sample, items, true)({ onSubmit: (inspection) => onSubmit({ ...inspection, sample }), close });

/** Inspects a sample. Its code was read already, or is read with the camera. */
const inspectScanned = (code?: string) =>
  adding({
    title: '扫码检验',
    ask: (page) => {
      const question = (found: Found) => inspectFound(page, found);
      return code === undefined ? onceScanned((scanned) => find(page, scanned), question) : find(page, code).then(question);
    },
    send: ({ sample, ...inspection }) => sampleResults(sample, inspection),
  });

/** Reads codes with the camera, or from a terminal's own reader, which types them. */
function ScanHead({ page }: HeadProps): React.ReactNode {
  const isFocused = useIsFocused();
  const [button] = buttonsOf([inspectScanned()], undefined, page);
  return (
    <View style={styles.head}>
      {!button?.disabled && <CodeField isActive={isFocused} onRead={(code) => void run(inspectScanned(code), undefined, page)} />}
      <Button {...button} style={styles.button} />
    </View>
  );
}

/** Samples that are inspected by scanning their codes. */
export const scannedSamples: Kind<DeliveryTest> = {
  title: '扫码检验',
  detailRoute: 'VodidiQualityTestSampleDetail',
  tabs: [
    // These samples are only opened by their codes.
    samplesIn('扫码检验', 'TESTING', { value: '0', search: undefined, detail: noDetail, Head: ScanHead }),
    samplesIn('检验结果', 'TESTED', { value: '1' }),
  ],
};

const styles = StyleSheet.create({
  head: { paddingTop: 4, paddingBottom: 12, backgroundColor: role.surface },
  button: { marginHorizontal: 12, marginTop: 4 },
});
