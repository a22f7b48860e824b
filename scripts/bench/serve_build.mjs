import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { build, preview } from 'vite';

/** Builds one page of this project, or the app itself, into a folder of its own, and serves it. */
export async function serveBuild(root = 'www') {
  const outDir = await mkdtemp(join(tmpdir(), 'tallis-bench-'));
  const config = { configFile: 'vite.config.ts', root, mode: 'demo', logLevel: 'error' };
  await build({ ...config, build: { outDir, emptyOutDir: true } });
  const server = await preview({ ...config, build: { outDir }, preview: { port: 0, open: false } });
  return {
    address: server.resolvedUrls.local[0],
    async close() {
      await server.close();
      await rm(outDir, { recursive: true });
    },
  };
}
