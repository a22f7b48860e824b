import './skeleton_rows.css';
/** Stands in for the rows of a list that loads for the first time. */
export const SkeletonRows = ({ count = 6 }: { count?: number }) => (
  <div aria-hidden="true">
    {Array.from({ length: count }, (_, row) => (
      <div class="skeleton" key={row} />
    ))}
  </div>
);
