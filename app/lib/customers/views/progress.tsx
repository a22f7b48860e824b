import './progress.css';

interface Props {
  /** As the server sends it. */
  color?: string | null;
  children: string | null | undefined;
}

/** How far a ticket, or anything about one, has come. */
export const Progress = ({ color, children }: Props) => (
  <span class="progress-text" style={{ color: color || undefined }}>
    {children}
  </span>
);
