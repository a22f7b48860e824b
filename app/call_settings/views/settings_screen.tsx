import { useEffect, useLayoutEffect, useRef } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { deviceStorage } from '../../lib/storage';
import { AddValidation } from '../../lib/views/add_validation';
import { Loader } from '../../lib/views/loader';
import type { SettingsState } from '../models/settings';

export function SettingsScreen({ settings }: { settings: SettingsState }) {
  useEffect(() => BUS.trigger(events.settings.load), []);
  const { loading } = settings;
  const configurable = deviceStorage.getItem('call_logger_configurable') === 'true';
  const isSwitched = useRef(false);
  return (
    <>
      {loading && <Loader />}
      <main class="page cards">
        {configurable && !loading && <CallLogger settings={settings} isSwitched={isSwitched} />}
        <PreferredSims settings={settings} />
      </main>
    </>
  );
}

interface CallLoggerProps {
  settings: SettingsState;
  /** The switch goes while the server is told of it, and comes back to whoever used it. */
  isSwitched: { current: boolean };
}

function CallLogger({ settings: { isLoggerEnabled, on_screen_msg }, isSwitched }: CallLoggerProps) {
  const control = useRef<HTMLInputElement>(null);
  useLayoutEffect(() => {
    if (isSwitched.current) control.current?.focus();
    isSwitched.current = false;
  }, []);
  const change = (enabled: boolean) => {
    isSwitched.current = true;
    BUS.trigger(enabled ? events.settings.enableCallLogger : events.settings.disableCallLogger, enabled);
  };
  return (
    <section class="card">
      <div class="card-body card-lead">
        <label class="choice whole">
          <b>Call Logger</b>
          <input
            ref={control}
            class="switch"
            type="checkbox"
            checked={isLoggerEnabled}
            onChange={({ currentTarget }) => change(currentTarget.checked)}
          />
        </label>
        <p class="row-line wrap">{on_screen_msg}</p>
      </div>
    </section>
  );
}

function PreferredSims({ settings: { preferredSims, simSubscriptionIds } }: { settings: SettingsState }) {
  const change = (id: string, preferred: boolean) =>
    BUS.trigger(preferred ? events.settings.addPreferredSim : events.settings.removePreferredSim, id);
  return (
    <section class="card">
      <h2 class="card-head">Preferred sim</h2>
      <div class="card-body">
        <div class="choices">
          {simSubscriptionIds.map((id, index) => (
            <label key={id} class="choice">
              <input
                class="tick"
                type="checkbox"
                checked={preferredSims.includes(id)}
                onChange={({ currentTarget }) => change(id, currentTarget.checked)}
              />
              Sim {index + 1}
            </label>
          ))}
        </div>
        <AddValidation errorMessages={messageFor(preferredSims, simSubscriptionIds)} />
        {preferredSims.length > 0 && simSubscriptionIds.length > 0 && <OtherSimLogged />}
      </div>
    </section>
  );
}

function messageFor(preferred: readonly string[], all: readonly string[]): string | undefined {
  if (all.length === 0) return 'Device not supported';
  if (preferred.length > 0) return undefined;
  return 'Please alteast selece one sim, otherwise all calls will be logged';
}

const OtherSimLogged = () => (
  <p class="row-line wrap">
    Different manufacturer having different specification in storing call log. And we try to support everyone.
    If your unmarked sim's calls are logged. Please click{' '}
    {/* biome-ignore lint/a11y/useValidAnchor lint/a11y/noAmbiguousAnchorText: the sentence around it explains it */}
    <a
      href="#/settings/index"
      onClick={(event) => {
        event.preventDefault();
        BUS.trigger(events.settings.sendLastCallInfo);
      }}
    >
      here
    </a>{' '}
    to send your data to analyse.
  </p>
);
