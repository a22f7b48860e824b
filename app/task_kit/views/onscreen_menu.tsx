import { type LucideIcon, ZoomIn, ZoomOut } from 'lucide-preact';
import { useState } from 'preact/hooks';
import { useCloseOnBack } from '../../lib/back_button';
import { FloatingButton } from '../../lib/views/floating_button';
import './onscreen_menu.css';

interface Props {
  menuDefs: readonly {
    label: string;
    icon: LucideIcon;
    handler: (tap: MouseEvent) => void;
  }[];
}

/** A floating button and the menu over it, which stays open for more than one choice. */
export function OnscreenMenu({ menuDefs }: Props) {
  const [collapsed, setCollapsed] = useState(true);
  const close = () => setCollapsed(true);
  useCloseOnBack(!collapsed, close);
  return (
    <div class="onscreen-menu">
      <FloatingButton
        label="Menu"
        icon={collapsed ? ZoomIn : ZoomOut}
        aria-expanded={!collapsed}
        onClick={() => setCollapsed(!collapsed)}
      />
      {!collapsed && (
        <>
          {/* biome-ignore lint/a11y/noStaticElementInteractions lint/a11y/useKeyWithClickEvents: Escape and the button do the same */}
          <div class="shade" onClick={close} />
          <ul class="onscreen-menu-rows">
            {menuDefs.map(({ label, icon: Icon, handler }) => (
              <li key={label}>
                <button type="button" class="onscreen-menu-row" onClick={handler}>
                  {label}
                  <span class="onscreen-menu-icon">
                    <Icon />
                  </span>
                </button>
              </li>
            ))}
          </ul>
        </>
      )}
    </div>
  );
}
