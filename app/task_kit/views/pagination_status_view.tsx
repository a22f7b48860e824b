import { ContentLoader } from './content_loader';
import './task_kit.css';

/** What a model with `KitPaginatable` tells about its pages. */
interface Props {
  pageLoading?: boolean;
  currentPage?: number;
  totalPages?: number;
  totalCount?: number;
  small?: boolean;
}

/** Tells how much of a list has been loaded. */
export const PaginationStatusView = ({ pageLoading, currentPage, totalPages, totalCount, small }: Props) =>
  pageLoading ? (
    <ContentLoader small={small} />
  ) : (
    <p class="pagination-status">
      <span>
        Loaded page(s) {currentPage} of {totalPages}
      </span>
      <span>Total Records : {totalCount}</span>
    </p>
  );
