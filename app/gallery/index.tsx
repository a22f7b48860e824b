import { type ComponentType, render } from 'preact';
import { useEffect, useState } from 'preact/hooks';
import { BUS } from '../context/bus';
import { events } from '../context/events';
import { interceptOutsideClicks } from '../lib/outside_click';
import './gallery.css';

/**
 * Shows the shared views in their states, for those who build with them. Every file of this folder is a topic, and
 * every component that it exports a specimen, both named after their names in the code. A file adds itself by
 * being there. With "?view=Image tiles" in the address, that one stands alone.
 */
const files = import.meta.glob<Record<string, ComponentType>>(['./*.tsx', '!./index.tsx', '!./screen.tsx'], {
  eager: true,
});
const wanted = new URLSearchParams(location.search).get('view');
const topics = Object.entries(files)
  .map(([file, views]) => ({
    id: file.replace(/^\.\/|\.tsx$/g, ''),
    views: Object.entries(views).filter(
      ([name, View]) => typeof View === 'function' && (!wanted || words(name) === wanted),
    ),
  }))
  .filter(({ views }) => views.length > 0);

/** "SearchBarWithTerm" and "search_bar_with_term" read "Search bar with term". */
function words(name: string): string {
  const text = name
    .replace(/_/g, ' ')
    .replace(/(?<=[a-z\d])([A-Z])/g, ' $1')
    .toLowerCase();
  return text.charAt(0).toUpperCase() + text.slice(1);
}

const Gallery = () => (
  <main class="gallery">
    <nav class="gallery-topics">
      {topics.map(({ id }) => (
        <a key={id} href={`#${id}`}>
          {words(id)}
        </a>
      ))}
    </nav>
    {topics.map(({ id, views }) => (
      <section key={id} id={id}>
        <h2 class="gallery-title">{words(id)}</h2>
        <div class="gallery-views">
          {views.map(([name, View]) => (
            <article key={name} aria-label={words(name)}>
              <h3 class="gallery-title">{words(name)}</h3>
              <div class="specimen">
                <View />
              </div>
            </article>
          ))}
        </div>
      </section>
    ))}
    <LastEvent />
  </main>
);

/** Tells what a tap has triggered, since no model listens here. */
function LastEvent() {
  const [last, setLast] = useState('Events appear here');
  useEffect(() => {
    const trigger = BUS.trigger.bind(BUS);
    BUS.trigger = (name, ...args) => {
      // Whatever still loads triggers that, too.
      if (name !== events.models.changed) setLast(`${name} ${JSON.stringify(args)}`);
      trigger(name, ...args);
    };
    return () => {
      BUS.trigger = trigger;
    };
  }, []);
  return (
    <p class="gallery-events" role="status" aria-label="Last event">
      {last}
    </p>
  );
}

interceptOutsideClicks();
render(<Gallery />, document.getElementById('gallery') as HTMLElement);
