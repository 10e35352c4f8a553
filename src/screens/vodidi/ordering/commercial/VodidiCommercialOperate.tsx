import React from 'react';
import { vodidiCommercial } from '@/api/vodidiCommercial';
import { Header, HeaderIcon } from '@/components/base/Header';
import { KtHeaderMenu } from '@/components/base/KtHeaderMenu';
import type { Choice } from '@/components/picker/choice';
import { KtTabList } from '@/components/list/KtTabList';
import type { PageProps } from '@/components/page/pageProps';
import { CommercialStatsList } from './CommercialStatsList';

const tabs = [
  { title: '客户订单', value: '0' },
  { title: '客户发货', value: '1' },
  { title: '客户收款', value: '客户收款' },
];

/** Whether a tab can be limited to one subject. Payments can't. */
const hasSubjects = (tabValue: string): boolean => tabValue !== '客户收款';

const everything: Choice = { label: '全部', value: '' };

interface State {
  category: Choice[];
  navIndex: number;
  tabIndex: number;
}

/** What customers have ordered, received and paid. */
export default class VodidiCommercialOperate extends React.Component<PageProps, State> {
  override state: State = { category: [everything], navIndex: 0, tabIndex: 0 };
  private listRef: CommercialStatsList | null = null;

  override componentDidMount(): void {
    // If the subjects cannot be read, the lists show all of them.
    vodidiCommercial.querySubjectList({}).then(
      (subjects = []) =>
        this.setState({
          category: [everything, ...subjects.map(({ subjectId, subjectName }) => ({ label: subjectName, value: subjectId }))],
        }),
      () => undefined,
    );
  }

  private chooseSubject = ({ value }: Choice): void =>
    this.setState(({ category }) => ({ navIndex: category.findIndex((subject) => subject.value === value), tabIndex: 0 }));

  override render(): React.ReactNode {
    const { category, navIndex, tabIndex } = this.state;
    return (
      <KtTabList
        {...this.props}
        tabs={tabs}
        tabIndex={tabIndex}
        onChangeTab={(tab) => this.setState({ tabIndex: tabs.indexOf(tab) })}
        HeaderComponent={({ tab }) => (
          <Header
            title="运营"
            right={
              <>
                {hasSubjects(tab.value) && category.length > 1 && (
                  <KtHeaderMenu list={category} index={navIndex} onPress={this.chooseSubject} />
                )}
                <HeaderIcon name="search" label="搜索" onPress={() => this.listRef?.showSearch()} />
              </>
            }
          />
        )}
        ListComponent={(props) => (
          <CommercialStatsList
            {...props}
            key={navIndex}
            ref={(list) => void (this.listRef = list)}
            subjectItem={hasSubjects(props.tabValue) ? category[navIndex] : undefined}
          />
        )}
      />
    );
  }
}
