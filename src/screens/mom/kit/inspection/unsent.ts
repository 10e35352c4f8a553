import { useNavigation } from '@react-navigation/native';
import React from 'react';
import type { Call } from '@/api/endpoint';
import { alert } from '@/components/overlay/alert';
import { beforeLeaving } from '@/components/page/beforeLeaving';
import type { PageProps } from '@/components/page/pageProps';
import type { Page } from '@/documents/operation';

/** Sends what was entered under that name. After that it cannot be lost. */
export const sendEntered = ({ method, body }: Call, page: Page, name: string): Call => ({
  method: async (asked) => method(asked).then(() => page.enter?.({ [name]: undefined })),
  body,
});

/**
 * Whoever leaves a sheet with readings that would be lost is asked first. `isUnsent` says whether there are any: it is asked when the
 * screen is drawn, and once more when it is left, as they may have been sent by then.
 */
export function useUnsent(isUnsent: () => boolean): void {
  const navigation = useNavigation<PageProps['navigation']>();
  const latest = React.useRef(isUnsent);
  React.useEffect(() => void (latest.current = isUnsent));
  const hasBegun = isUnsent();
  React.useEffect(() => {
    if (!hasBegun) return undefined;
    const mayGo = async (): Promise<boolean> =>
      !latest.current() ||
      new Promise((answer) => {
        alert('', '确认放弃已填写的检验结果吗?', [
          { text: '取消', onPress: () => answer(false) },
          { text: '确认', onPress: () => answer(true) },
        ]);
      });
    return beforeLeaving({ navigation }, mayGo);
  }, [hasBegun, navigation]);
}
