import './brand.css';
/** The app's mark. */
export const Logo = () => (
  <svg width="52" height="52" viewBox="0 0 52 52" aria-hidden="true">
    <rect width="52" height="52" rx="14" fill="var(--accent)" />
    <path d="M13 17h26M26 17v21" stroke="#fff" stroke-width="7" stroke-linecap="round" />
  </svg>
);

/** A day's route on the map. */
export const Banner = () => (
  <svg
    class="login-banner"
    viewBox="0 0 390 190"
    aria-hidden="true"
    fill="none"
    stroke-linecap="round"
    stroke-linejoin="round"
  >
    <g stroke="var(--page)" stroke-width="12">
      <path d="M-10 64 120 34 400 70M-10 132 400 150M66 47 84 200M177 42 166 200M286 56 301 200" />
    </g>
    <path d="M69 74 76 136 294 145 289 96" stroke="var(--accent)" stroke-width="5" />
    <g fill="var(--surface)" stroke="var(--accent)" stroke-width="5">
      <circle cx="69" cy="74" r="8" />
      <circle cx="170" cy="140" r="8" />
    </g>
    <path d="M290 104c-15-19-21-28-21-39a21 21 0 0 1 42 0c0 11-6 20-21 39Z" fill="var(--accent)" />
    <circle cx="290" cy="65" r="8" fill="var(--surface)" />
  </svg>
);
