/** What courses are judged by: what the server calls the average, and what one member of staff gives. */
export const criteria = [
  { title: '内容实用', average: 'practicalAverage', score: 'practicalScore' },
  { title: '通熟易懂', average: 'understandAverage', score: 'understandScore' },
  { title: '逻辑清晰', average: 'logisticsAverage', score: 'logisticsScore' },
] as const;
