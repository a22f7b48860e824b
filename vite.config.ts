import { defineConfig } from 'vitest/config';
import { demoServer } from './demo/plugin.ts';

/** React widgets run on preact. */
const preactForReact = {
  'react/jsx-runtime': 'preact/jsx-runtime',
  'react-dom': 'preact/compat',
  react: 'preact/compat',
};

const port = Number(process.env.PORT) || undefined;

export default defineConfig(({ mode }) => ({
  root: 'www',
  base: './',
  envPrefix: 'TALLIS_',
  envDir: '..',
  // Servers that run side by side on ports of their own must not share their prepared packages.
  cacheDir: `../node_modules/.vite/${port ?? 'default'}`,
  plugins: [demoServer()],
  server: { port },
  preview: { port },
  resolve: { alias: preactForReact },
  oxc: { jsx: { runtime: 'automatic', importSource: 'preact' } },
  // What "dist" holds is always fit for a deployment.
  build: {
    outDir: mode === 'demo' ? '../node_modules/.tallis-demo' : '../dist',
    emptyOutDir: true,
    // The first web views with cascade layers, which every style sheet is built on.
    target: ['chrome99', 'ios15.4'],
  },
  test: {
    root: '.',
    environment: 'happy-dom',
    include: ['app/**/*.test.{ts,tsx}', 'demo/**/*.test.ts'],
    restoreMocks: true,
    setupFiles: 'scripts/test_setup.ts',
    // The first test of a file waits for every module that it draws in.
    testTimeout: 30_000,
    hookTimeout: 30_000,
    server: {
      deps: { inline: ['downshift', 'react-swipeable', 'react-easy-crop', /@dnd-kit/, /react-virtual/] },
    },
  },
}));
