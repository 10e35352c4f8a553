import React from 'react';
import { connect } from 'react-redux';
import { yavelBusiness } from '@/api/yavelBusiness';
import type { PageProps } from '@/components/page/pageProps';
import type { RootState } from '@/core/store/appStore';
import { isMain } from '@/core/user/authorities';
import { type MyEntry, MyPage } from '@/components/business/MyPage';
import { isBuilt } from './isBuilt';

const entries: MyEntry[] = [
  { name: '用户协议', icon: 'my-protocol', color: '#ebb482', component: 'VodidiUserAgreement' },
  { name: '隐私政策', icon: 'my-privacy', color: '#73a2e3', component: 'VodidiUserPolicy' },
  { name: '关于我们', icon: 'warning', color: '#308cc7', component: 'VodidiUserAboutUs' },
];

interface Props extends PageProps {
  isMainAccount: boolean;
}

/** The user's own page in the commercial edition. Main accounts have no approvals. */
class VodidiCommercialUserIndex extends React.Component<Props, { unReadCount: number }> {
  override state = { unReadCount: 0 };

  private approveUnreadDataQuery = async (): Promise<void> => {
    if (this.props.isMainAccount) return;
    // Without an answer, the number of unread approvals stays as it was.
    const answer = await yavelBusiness.approveUnreadDataQuery({}).catch(() => undefined);
    if (answer) this.setState({ unReadCount: Math.max(0, answer.unReadCount ?? 0) });
  };

  override render(): React.ReactNode {
    const approvals: MyEntry = {
      name: '业务审批',
      icon: 'my-approval',
      color: '#069af0',
      component: 'VodidiDailyApprovalList',
      flg: true,
      hide: this.props.isMainAccount,
      count: this.state.unReadCount,
    };
    return (
      <MyPage
        isBuilt={isBuilt}
        {...this.props}
        entries={[approvals, ...entries]}
        onFocus={() => void this.approveUnreadDataQuery()}
        showSettings
      />
    );
  }
}

export default connect(({ account }: RootState) => ({ isMainAccount: isMain(account.userInfo) }))(VodidiCommercialUserIndex);
