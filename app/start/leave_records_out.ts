import { type ComponentChildren, options } from 'preact';

/**
 * Where a text belongs, a damaged answer may hold a whole record. Drawing it would take the screen down, so only
 * that text is left out.
 */
export function leaveRecordsOut(): void {
  const next = options.vnode;
  options.vnode = (vnode) => {
    const { props } = vnode;
    if (props.children) props.children = withoutRecords(props.children);
    next?.(vnode);
  };
}

function withoutRecords(children: ComponentChildren): ComponentChildren {
  if (!Array.isArray(children)) return isRecord(children) ? null : children;
  return children.some(isRecord) ? children.map((child) => (isRecord(child) ? null : child)) : children;
}

/** An element has no constructor of its own, so that no answer can pass for one. */
const isRecord = (child: unknown): boolean =>
  typeof child === 'object' && child !== null && child.constructor === Object;
