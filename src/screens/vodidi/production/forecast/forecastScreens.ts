import { detailOf, listOf } from '@/documents/screens';
import { forecasts } from './forecasts';

export const VodidiMrpForecastOrder = listOf(forecasts);
export const VodidiMrpForecastOrderDetail = detailOf(forecasts);
