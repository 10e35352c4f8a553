import { isYes } from '@/core/flags';
import { momTooling } from '@/api/momTooling';
import type { ScannedTooling, TaskTooling, ToolingChange, ToolingTask } from '@/api/records/mom/toolingTasks';
import type { Chosen, FormField, GivenValues } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { choiceField, choices } from '@/components/form/lookup';
import type { Page } from '@/documents/operation';

type ChosenTooling = Chosen<ScannedTooling>;

/** `current` is taken off, and `change` put on. If nothing is taken off, `toolName` holds pieces of one `type` instead. */
export interface ToolingForm {
  current?: { value?: ChosenTooling[] };
  change?: { value?: ChosenTooling[] };
  type?: Choice;
  toolName?: { value?: ChosenTooling[] };
}

export const toolingLabel = ({ toolingName, toolingNo }: TaskTooling): string => `${toolingName ?? ''} ${toolingNo ?? ''}`;

/** The value of a piece in a picker. Two entries with the same value are the same piece. */
const valueOf = ({ toolingId, toolingNo }: TaskTooling): string => `${toolingId ?? ''}-${toolingNo ?? ''}`;

export const toolingChoice = (tooling: ScannedTooling): ChosenTooling => ({
  ...tooling,
  label: toolingLabel(tooling).trim(),
  value: valueOf(tooling),
});

/** A piece as it is sent. */
const pieceOf = ({ toolingId, toolingNo, toolingName, toolingType, toolingBarcode }: ChosenTooling): ScannedTooling => ({
  toolingId,
  toolingNo,
  toolingName,
  toolingType,
  ...(toolingBarcode && { toolingBarcode }),
});

export const changeOf = ({ id }: ToolingTask, { current, change, toolName }: ToolingForm): ToolingChange => ({
  toolingReplaceId: id,
  currentItemList: (current?.value ?? []).map(pieceOf),
  replaceItemList: (change?.value ?? toolName?.value ?? []).map(pieceOf),
});

/** The pieces that lie ready. */
const pieces = ({ id }: ToolingTask, toolingType?: string) =>
  choices(momTooling.addToolingPull, (tooling) => toolingChoice(tooling).label, valueOf, {
    toolingReplaceId: id,
    ...(toolingType && { toolingType }),
  });

/** The rows of a dialog and their first values, and how it takes scanned pieces. */
export interface ToolingDialog {
  fields: (task: ToolingTask, page: Page, onScan: () => void) => FormField<ToolingForm>[];
  begin: (task: ToolingTask) => GivenValues<ToolingForm>;
  /** The row in which a scanned piece belongs. */
  rowOf: (tooling: ScannedTooling) => 'current' | 'change' | 'toolName';
  /** The message if a scanned piece is in the dialog already. */
  repeated: string;
}

export const replacing: ToolingDialog = {
  fields: (task, page, onScan) => [
    {
      type: 'select',
      title: '当前工装',
      name: 'current',
      required: Boolean(task.currentItemList?.length),
      onScan,
      attr: { multiple: true, list: (task.currentItemList ?? []).map(toolingChoice) },
    },
    { ...choiceField('更换工装', 'change', 'toolingName', pieces(task, task.toolingType), { multiple: true }), required: true, onScan },
  ],
  begin: () => ({}),
  rowOf: ({ flag }) => (isYes(flag) ? 'current' : 'change'),
  repeated: '扫码对象错误，请核实后再扫',
};

export const installing: ToolingDialog = {
  fields: (task, page, onScan) => [
    {
      ...choiceField('工装类型', 'type', 'toolingType', choices(momTooling.toolingTypePull, 'toolingType', 'toolingType')),
      required: true,
    },
    {
      ...choiceField('工装名称', 'toolName', 'toolingName', pieces(task), { multiple: true }),
      required: true,
      onScan,
      within: { row: 'type', as: 'toolingType' },
      follow: ({ toolName }) => typeOf(toolName?.value),
    },
  ],
  begin: ({ replaceItemList, toolingType }) => ({ type: replaceItemList?.[0]?.toolingType || toolingType || '' }),
  rowOf: () => 'toolName',
  repeated: '已选中该工装',
};

/** The type follows from the chosen pieces, whatever was planned. If the type were chosen afterwards, it would empty the pieces. */
function typeOf(mounted?: readonly ScannedTooling[]): Pick<GivenValues<ToolingForm>, 'type'> {
  const type = mounted?.[0]?.toolingType;
  return type ? { type } : {};
}

/** Adds a scanned piece to what a dialog holds. Throws if the dialog holds that piece already. */
export function withScanned(
  { rowOf, repeated }: ToolingDialog,
  task: ToolingTask,
  held: ToolingForm,
  scanned: ScannedTooling,
): GivenValues<ToolingForm> {
  const value = valueOf(scanned);
  const present = [held.current, held.change, held.toolName].flatMap((row) => row?.value ?? []);
  if (present.some((each) => each.value === value)) throw repeated;
  const row = rowOf(scanned);
  // A code may only tell the id of its piece, without the name.
  const known = scanned.toolingName ? undefined : task.currentItemList?.find((each) => valueOf(each) === value);
  const choice = toolingChoice({ ...scanned, ...(known && { toolingName: known.toolingName }) });
  const all = [...(held[row]?.value ?? []), choice];
  return { [row]: all, ...(row === 'toolName' && typeOf(all)) };
}
