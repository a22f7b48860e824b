import type { ComponentChildren } from 'preact';
import { decodeHTMLEntity } from '../../lib/values';
import { BackIcon, Bar, BarTitle } from '../../lib/views/bar';
import { RichText } from '../../lib/views/rich_text';
import { router } from '../../routes';

interface HeaderProps {
  title: string;
  /** What else happens when the arrow is tapped, before the page is left. */
  onBack?: () => void;
}

export function NotificationDetailHeader({ title, onBack }: HeaderProps) {
  const goBack = () => {
    onBack?.();
    router.back(1, '/notifications');
  };
  return (
    <Bar start={<BackIcon onClick={goBack} />}>
      <BarTitle>{title}</BarTitle>
    </Bar>
  );
}

interface Props extends HeaderProps {
  heading?: string | null;
  /** Escaped markup. */
  text?: string | null;
  /** What else there is to read, and the button that leads on. */
  children?: ComponentChildren;
}

/** A notification to read. */
export const NotificationPage = ({ title, onBack, heading, text, children }: Props) => (
  <>
    <NotificationDetailHeader title={title} onBack={onBack} />
    <main class="page cards">
      <section class="card">
        <h2 class="card-head">{heading}</h2>
        <div class="card-body fields">
          {text && <RichText markup={decodeHTMLEntity(text)} />}
          {children}
        </div>
      </section>
    </main>
  </>
);

interface ActionProps {
  onClick: () => void;
  children: string;
}

/** Leads on to what the notification is about. */
export const NotificationAction = ({ onClick, children }: ActionProps) => (
  <button type="button" class="button" onClick={onClick}>
    {children}
  </button>
);
