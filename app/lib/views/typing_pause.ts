import { useEffect, useRef, useState } from 'preact/hooks';

/** Reports what is typed as soon as no further letter has come for so many milliseconds. */
export function useTypingPause(pause: number, report: (text: string) => void) {
  const [isTyping, setTyping] = useState(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const latest = useRef(report);
  latest.current = report;
  useEffect(() => () => clearTimeout(timer.current), []);

  const stop = () => {
    clearTimeout(timer.current);
    setTyping(false);
  };
  const type = (text: string) => {
    clearTimeout(timer.current);
    setTyping(true);
    timer.current = setTimeout(() => {
      latest.current(text);
      setTyping(false);
    }, pause);
  };
  return { isTyping, type, stop };
}
