import type { IncomingMessage, ServerResponse } from 'node:http';
import { fileURLToPath } from 'node:url';
import { getRequestListener } from '@hono/node-server';
import { type Connect, type Plugin, runnerImport } from 'vite';

type Listener = (request: IncomingMessage, response: ServerResponse) => Promise<void>;

const folder = fileURLToPath(new URL('.', import.meta.url));

/** What the app server answers. Stand-ins for other services live under "/demo/". */
const OWN_PATHS = /^\/(vantro\/|service\/|demo\/|login_check\.php|dcr_submit\.php)/;

/** Answers the app's requests with the demo app server, on the address that serves the app itself. */
export function demoServer(): Plugin {
  const servers = new Map<string, Promise<Listener>>();

  const answer: Connect.NextHandleFunction = (request, response, next) => {
    if (!OWN_PATHS.test(request.url ?? '')) return next();
    const name = stateName(request);
    const server = servers.get(name) ?? startServer();
    servers.set(name, server);
    server
      .then((listener) => listener(request, response))
      .catch((error) => {
        servers.delete(name);
        next(error);
      });
  };

  return {
    name: 'tallis-demo-server',
    // Tells the app that it may play a phone, see app/platform/demo_phone.ts.
    config: (_, { mode }) =>
      mode === 'development' || mode === 'demo' ? { define: { 'import.meta.env.TALLIS_DEMO': 'true' } } : {},
    configureServer({ middlewares, watcher }) {
      watcher.add(folder).on('all', (_, file) => {
        if (file.startsWith(folder)) servers.clear();
      });
      middlewares.use(answer);
    },
    configurePreviewServer({ middlewares }) {
      middlewares.use(answer);
    },
  };
}

/**
 * The server keeps in its modules what users submit. A browser with a cookie "demo" gets a server of its own under
 * that name, so that tests that run at the same time never see each other's records.
 */
const stateName = (request: IncomingMessage) =>
  /(?:^|; )demo=([^;]+)/.exec(request.headers.cookie ?? '')?.[1] ?? '';

async function startServer(): Promise<Listener> {
  const { module } = await runnerImport<typeof import('./server')>(`${folder}server.ts`, {
    configFile: false,
  });
  return getRequestListener(module.server.fetch, { overrideGlobalObjects: false });
}
