/** The criteria for rating courses, with the server's fields for the average and for one person's rating. */
export const criteria = [
  { title: '内容实用', average: 'practicalAverage', score: 'practicalScore' },
  { title: '通熟易懂', average: 'understandAverage', score: 'understandScore' },
  { title: '逻辑清晰', average: 'logisticsAverage', score: 'logisticsScore' },
] as const;
