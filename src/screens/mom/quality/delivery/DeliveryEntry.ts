import { isNo } from '@/core/flags';
import type {
  CoverField,
  Delivery,
  DeliveryInspection,
  DeliveryItem,
  DeliveryReview,
  DeliverySheet,
  SavedDelivery,
} from '@/api/records/mom/deliveries';
import { textOf } from '@/components/form/entries';
import type { UploadEntry } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { filePaths } from '@/components/form/uploads';
import { inspectionRules } from '../../kit/inspection/inspectionRules';
import { InspectionSheet, type Reading } from '../../kit/inspection/InspectionSheet';
import { isMeasured, verdictOf } from '../../kit/inspection/judging';
import { standardText } from '../../kit/inspection/standards';

/** The two people who fill in a sheet: their rules, and the names under which the server keeps their readings. */
export const readers = {
  inspector: { rules: inspectionRules.delivery, value: 'inspectionValue', verdict: 'selfResult' },
  reviewer: { rules: inspectionRules.deliveryReview, value: 'reviewValue', verdict: 'reviewResult' },
} as const;

export type Reader = (typeof readers)[keyof typeof readers];

/** The standard of an item, as it is stored beside the readings. */
const standardOf = (item: DeliveryItem): string => (isMeasured(item) ? standardText(item) : '合格');

/** The stored readings of an inspector or a reviewer. */
export const storedSheet = (items: DeliveryItem[] | undefined, { rules, value, verdict }: Reader): InspectionSheet =>
  new InspectionSheet(rules, items ?? [], { given: (item: DeliveryItem) => ({ value: item[value] ?? '', flag: item[verdict] }) });

/**
 * Adds saved readings to a sheet: the n-th saved reading of an item becomes its n-th reading. The standards are not taken from the saved
 * sheet, which has descriptions in their place.
 */
export function withSaved(sheet: Delivery, saved: DeliverySheet | null | undefined): Delivery {
  if (!saved || saved.id !== sheet.id) return sheet;
  const counts = new Map<unknown, number>();
  const restored = (item: DeliveryItem): DeliveryItem => {
    const id = item.completeInspectionDetailsId;
    const nth = counts.get(id) ?? 0;
    counts.set(id, nth + 1);
    const found = saved.deliveryInspectionItemDtoList?.filter((each) => each.completeInspectionDetailsId === id)[nth];
    const isOpen = !item.inspectionValue || isNo(item.flag);
    return found && isOpen ? { ...item, inspectionValue: found.inspectionValue, flag: false } : item;
  };
  return {
    ...sheet,
    deliveryInspectionItemDtoList: sheet.deliveryInspectionItemDtoList?.map(restored),
    inspectionCoverFieldDtoList: sheet.inspectionCoverFieldDtoList?.map((field) => ({
      ...field,
      ...saved.inspectionCoverFieldDtoList?.find(({ id }) => id === field.id),
    })),
    qualityCompleteDeliveryInspectionToolingDtoList: saved.qualityCompleteDeliveryInspectionToolingDtoList,
  };
}

export interface ReviewForm {
  unqualifiedExplain?: Choice;
  unqualifiedPicture?: UploadEntry[];
}

/** A sheet while somebody fills it in. */
export class DeliveryEntry {
  readonly readings: InspectionSheet;
  covers: CoverField[];
  review: ReviewForm = {};
  private hasMore = false;
  private readonly begun: Reading[];

  /** `before`: this entry before the readings of other inspectors were added. */
  constructor(
    readonly delivery: Delivery,
    readonly reader: Reader,
    readonly before?: DeliveryEntry,
  ) {
    this.readings = new InspectionSheet(reader.rules, delivery.deliveryInspectionItemDtoList ?? [], {
      given: (item: DeliveryItem) => ({ value: item[reader.value] ?? '' }),
    });
    this.begun = this.readings.readings;
    this.covers = delivery.inspectionCoverFieldDtoList ?? [];
  }

  /** This entry, with what another inspector has saved meanwhile. What was entered here stays. */
  withOthers(saved: DeliverySheet | null | undefined): DeliveryEntry {
    const { delivery, reader, covers, begun } = this;
    const latest = new DeliveryEntry(withSaved(delivery, saved), reader, this);
    this.readings.readings.forEach((reading, place) => {
      if (reading !== begun[place]) latest.readings.put(place, reading.value);
    });
    latest.readings.failedAt = this.readings.failedAt;
    latest.covers = latest.covers.map((field, place) =>
      covers[place] === delivery.inspectionCoverFieldDtoList?.[place] ? field : { ...field, fieldData: covers[place]?.fieldData },
    );
    latest.hasMore = this.isChanged;
    return latest;
  }

  /** Whether something was entered that would be lost. */
  get isChanged(): boolean {
    return this.hasMore || this.readings.isChanged;
  }

  enterCover(place: number, fieldData: string): void {
    this.covers = this.covers.map((field, index) => (index === place ? { ...field, fieldData } : field));
    this.hasMore = true;
  }

  explain(review: ReviewForm): void {
    this.review = review;
    this.hasMore = true;
  }

  private sheetWith(readings: Reading[]): DeliverySheet {
    const { value, verdict } = this.reader;
    const { id, qualityCompleteDeliveryInspectionToolingDtoList } = this.delivery;
    return {
      id,
      deliveryInspectionItemDtoList: readings.map(({ item, value: read, flag }) => ({
        ...item,
        indicators: standardOf(item),
        [value]: read,
        [verdict]: flag,
      })),
      inspectionCoverFieldDtoList: this.covers,
      qualityCompleteDeliveryInspectionToolingDtoList,
    };
  }

  /** The sheet as it is saved, which may be incomplete. */
  save(): SavedDelivery {
    const { procedureName, produceNo } = this.delivery;
    return { ...this.sheetWith(this.readings.readings), procedureName, produceNo, completeInspectionState: 'WAIT_INSPECT' };
  }

  /** The complete sheet. Throws what is missing. */
  private finish() {
    const { readings, result } = this.readings.finish();
    const { completeInspectionItemId } = this.delivery;
    return { sheet: { ...this.sheetWith(readings), completeInspectionItemId }, verdict: verdictOf(result) };
  }

  inspected(): DeliveryInspection {
    const { sheet, verdict } = this.finish();
    return { ...sheet, checkResult: verdict };
  }

  reviewed(): DeliveryReview {
    const { sheet, verdict } = this.finish();
    const { unqualifiedExplain, unqualifiedPicture } = this.review;
    return {
      ...sheet,
      reviewResult: verdict,
      unqualifiedExplain: textOf(unqualifiedExplain),
      unqualifiedPicture: filePaths(unqualifiedPicture).join('#'),
    };
  }
}
