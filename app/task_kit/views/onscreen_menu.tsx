/*
 * Shows a floating button that opens a layer with one row for each menu entry. Whether it is open
 * is the only state, and the shade, the second button and the layer's own `onClose` all end it
 * through the same function. A tapped row runs just its handler, so a handler that should end the
 * menu has no means here to do so.
 */
import { type LucideIcon, ZoomIn, ZoomOut } from 'lucide-preact';
import { useState } from 'preact/hooks';
import { FloatingButton } from '../../lib/views/floating_button';
import { Layer } from '../../lib/views/layer';
import './onscreen_menu.css';

interface Props {
  menuDefs: readonly {
    /**
     * Also the key of the row, so no two entries of a menu may share it.
     */
    label: string;
    icon: LucideIcon;
    handler: (tap: MouseEvent) => void;
  }[];
}

/** A floating button and the menu over it, which stays open for more than one choice. */
export function OnscreenMenu({ menuDefs }: Props) {
  const [isOpen, setOpen] = useState(false);
  const close = () => setOpen(false);
  return (
    <>
      <FloatingButton label="Menu" icon={ZoomIn} aria-expanded={isOpen} onClick={() => setOpen(true)} />
      {isOpen && (
        <Layer label="Menu" onClose={close}>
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
          <FloatingButton label="Menu" icon={ZoomOut} aria-expanded onClick={close} />
        </Layer>
      )}
    </>
  );
}
