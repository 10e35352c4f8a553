import React from 'react';
import { Header } from '@/components/base/Header';
import { KtTabList } from '@/components/list/KtTabList';
import type { PageProps } from '@/components/page/pageProps';
import { ResetForm } from './ResetForm';

const tabs = [
  { title: '忘记密码', value: '1' },
  { title: '忘记账号和密码', value: '2' },
] as const;

/** Sets a new password with the help of the account's mobile number. */
export default function Forget({ navigation, route }: PageProps): React.ReactNode {
  return (
    <KtTabList
      navigation={navigation}
      route={route}
      tabs={tabs}
      HeaderComponent={() => <Header title="找回密码" onBack={navigation.goBack} />}
      ListComponent={(props) => <ResetForm {...props} />}
    />
  );
}
