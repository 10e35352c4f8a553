import { act, fireEvent, render, screen } from '@testing-library/react-native';
import React from 'react';
import { Layer } from '@/core/overlay/Layer';
import { OverlayHost } from '@/core/overlay/OverlayHost';
import { Toast } from '@/core/overlay/Toast';
import { BlocDialog } from '@/screens/vodidi/purchasing/bloc/BlocDialog';
import { press, tap } from '../standIn';

test('a refused quantity stays with its product when the one above is taken out', async () => {
  const detailDTOList = ['抛光砖', '仿古砖', '木纹砖'].map((productName) => ({
    productName,
    value: productName,
    planPurchaseQuantity: 20,
  }));
  render(<OverlayHost />);
  act(() => void Layer.show(() => <BlocDialog purchase={{ detailDTOList }} onSubmit={jest.fn()} close={jest.fn()} />));
  fireEvent.changeText(screen.getByLabelText('仿古砖计划采购量'), '0');
  await tap('确定');
  await press('删除抛光砖');
  expect(screen.getByLabelText('仿古砖计划采购量')).toHaveDisplayValue('0');
  expect(screen.getByLabelText('木纹砖计划采购量')).toHaveDisplayValue('20');
  act(() => {
    Layer.closeAll();
    Toast.hide();
  });
});
