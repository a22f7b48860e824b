import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { build, preview } from 'vite';

/** Builds the gallery, which is no part of the built app, and serves it with a demo server behind it. */
export async function serveGallery(): Promise<{ address: string; close: () => Promise<void> }> {
  const folder = await mkdtemp(join(tmpdir(), 'tallis-gallery-'));
  const common = { configFile: 'vite.config.ts', logLevel: 'error' } as const;
  const input = 'www/gallery.html';
  await build({ ...common, build: { outDir: folder, emptyOutDir: true, rolldownOptions: { input } } });
  const server = await preview({ ...common, build: { outDir: folder }, preview: { port: 0 } });
  return {
    address: `${server.resolvedUrls?.local[0]}gallery.html`,
    async close() {
      await server.close();
      await rm(folder, { recursive: true });
    },
  };
}
