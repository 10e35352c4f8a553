import { act, fireEvent, render, screen } from '@testing-library/react-native';
import React from 'react';
import { Text } from 'react-native';
import { KtTabList } from '@/components/list/KtTabList';

/** A phone's pager. It reports every change of the page, also the screen's own ones, and a busy screen gets the reports late. */
const mockPager = { page: 0, reports: [] as number[], onPageSelected: (_event: object): void => {} };

jest.mock('react-native-pager-view', () => {
  const { Component } = jest.requireActual<typeof import('react')>('react');
  return class extends Component<{ initialPage: number; onPageSelected: typeof mockPager.onPageSelected; children: React.ReactNode }> {
    override componentDidMount(): void {
      mockPager.page = this.props.initialPage;
    }
    setPage = (page: number): void => {
      if (page !== mockPager.page) mockPager.reports.push((mockPager.page = page));
    };
    override render(): React.ReactNode {
      mockPager.onPageSelected = this.props.onPageSelected;
      return this.props.children;
    }
  };
});

const swipe = (page: number): void => void mockPager.reports.push((mockPager.page = page));

/** Delivers all reports to the screen, and the reports that follow from them. */
function report(): void {
  for (let count = 0; mockPager.reports.length && count < 20; count++) {
    const position = mockPager.reports.shift()!;
    act(() => mockPager.onPageSelected({ nativeEvent: { position } }));
  }
}

it('stays on the tab that was pressed last, and follows the finger', () => {
  const tabs = ['甲', '乙', '丙', '丁'].map((title) => ({ title, value: title }));
  render(<KtTabList tabs={tabs} ListComponent={({ tabValue }) => <Text>{`${tabValue}的列表`}</Text>} />);
  const places = (): number[] => [
    screen.getAllByRole('tab').findIndex(({ props }) => props.accessibilityState?.selected),
    mockPager.page,
    mockPager.reports.length,
  ];
  fireEvent.press(screen.getByText('乙'));
  fireEvent.press(screen.getByText('丙'));
  report();
  expect(places()).toEqual([2, 2, 0]);
  swipe(3);
  report();
  swipe(2);
  swipe(1);
  report();
  expect(places()).toEqual([1, 1, 0]);
  fireEvent.press(screen.getByText('丁'));
  fireEvent.press(screen.getByText('乙'));
  report();
  expect(places()).toEqual([1, 1, 0]);
  fireEvent.press(screen.getByText('甲'));
  report();
  swipe(1);
  report();
  expect(places()).toEqual([1, 1, 0]);
});
