export * from './CrmStatisticsNewCustomer';
export * from './CrmStatisticsSale';
