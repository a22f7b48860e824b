import { Spinner } from '../../lib/views/loader';

interface Props {
  loaderHidden?: boolean;
  small?: boolean;
}

/** Stands among the content that it waits for. */
export const ContentLoader = ({ loaderHidden = false, small }: Props) =>
  loaderHidden ? null : (
    <div class="content-loader" role="status" aria-label="Loading">
      <Spinner small={small} />
    </div>
  );
