/** A filled-in form, with its seal once it has been accepted. */
export const RegistrationPicture = ({ isAccepted }: { isAccepted: boolean }) => (
  <svg
    class="registration-picture"
    viewBox="0 0 280 200"
    aria-hidden="true"
    fill="none"
    stroke-linecap="round"
    stroke-linejoin="round"
  >
    <ellipse cx="140" cy="186" rx="104" ry="10" fill="var(--line)" />
    <path
      d="M78 22a10 10 0 0 1 10-10h76l38 38v118a10 10 0 0 1-10 10H88a10 10 0 0 1-10-10Z"
      fill="var(--surface)"
      stroke="var(--border)"
      stroke-width="4"
    />
    <path d="M164 12v28a10 10 0 0 0 10 10h28" stroke="var(--border)" stroke-width="4" />
    <circle cx="110" cy="62" r="13" fill="var(--accent-tint)" stroke="var(--accent)" stroke-width="4" />
    <path d="M92 98a18 18 0 0 1 36 0" stroke="var(--accent)" stroke-width="4" />
    <path d="M146 72h34M146 92h24M98 122h72M98 142h52" stroke="var(--line)" stroke-width="7" />
    {isAccepted && (
      <>
        <circle cx="194" cy="148" r="30" fill="var(--approved)" stroke="var(--page)" stroke-width="6" />
        <path d="m181 149 9 9 17-19" stroke="var(--surface)" stroke-width="7" />
      </>
    )}
  </svg>
);
