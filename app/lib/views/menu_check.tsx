import './popup_menu.css';

interface Props {
  checked: boolean;
  onChange: () => void;
  children: string;
}

/** An entry of a menu that is on or off. */
export const MenuCheck = ({ checked, onChange, children }: Props) => (
  <li>
    <label class="menu-item">
      <input class="tick" type="checkbox" checked={checked} onChange={onChange} />
      {children}
    </label>
  </li>
);
