// React Native has no types for the browser's own snapping.
export const snapping = {
  list: { scrollSnapType: 'y mandatory' } as object,
  row: { scrollSnapAlign: 'center' } as object,
  reportsEnd: false,
};
