import type { Endpoint, PageOf } from '@/api/endpoint';
import type { CheckResult, LineDevice } from '@/api/records/mom/equipment';
import type { FormField } from '@/components/form/formField';
import { choiceField, choices, type Named } from '@/components/form/lookup';

/** The fields that the equipment screens share. */

export const deviceLabel = ({ equiName, equiNo }: LineDevice): string => [equiName, equiNo].filter(Boolean).join(' ');

/** Loads so many rows at once that nobody has to scroll for more. */
export const allAtOnce = { pageSize: 99 };

/** The field for a device from a list. The device's number is sent. */
export const deviceField = <Name extends string, Asked extends { equiName?: string }>(
  name: Name,
  load: Endpoint<Asked, PageOf<LineDevice> | undefined>,
  asked: NoInfer<Partial<Asked>>,
): Named<Name> =>
  choiceField(
    '设备名称',
    name,
    'equiName',
    choices(load, deviceLabel, ({ equiNo }) => equiNo ?? '', asked),
    { ...allAtOnce, placeholder: '请选择' },
  );

/** The stored paths of pictures, without the empty ones that records may hold. */
export const storedPaths = (paths?: (string | null)[] | null): string[] => (paths ?? []).filter((path): path is string => Boolean(path));

export const picturesField = {
  type: 'upload',
  title: '上传图片',
  name: 'images',
  attr: { fileType: 'image', num: 3 },
} as const satisfies FormField;

export const checkResults: { label: string; value: CheckResult }[] = [
  { label: '正常', value: 'NORMAL' },
  { label: '异常', value: 'ABNORMAL' },
];
