import type { IncomingMessage, ServerResponse } from 'node:http';
import { fileURLToPath } from 'node:url';
import { getRequestListener } from '@hono/node-server';
import {
  type Connect,
  createServer,
  createServerModuleRunner,
  type DevEnvironment,
  type Plugin,
  type PreviewServer,
  type ViteDevServer,
} from 'vite';
import { signInHelp } from './sign_ins.ts';

type Listener = (request: IncomingMessage, response: ServerResponse) => Promise<void>;

const folder = fileURLToPath(new URL('.', import.meta.url));

/** What the app server answers. Stand-ins for other services live under "/demo/". */
const OWN_PATHS = /^\/(vantro\/|service\/|demo\/|login_check\.php|dcr_submit\.php)/;

const demoSettings = {
  // Lets the app play a phone, see app/platform/demo_phone.ts.
  'import.meta.env.TALLIS_DEMO': 'true',
  'import.meta.env.TALLIS_CHAT_WIDGET': '"/demo/chat_widget.js"',
  'import.meta.env.TALLIS_VIDEO_PICTURES': '"/demo/videos"',
};

/** Answers the app's requests with the demo app server, on the address that serves the app itself. */
export function demoServer(): Plugin {
  return {
    name: 'tallis-demo-server',
    config: (_, { mode }) => ({
      define: mode === 'development' || mode === 'demo' ? demoSettings : {},
    }),
    configureServer(server) {
      const { answer, restart } = demoServers(server.environments.ssr);
      server.middlewares.use(answer);
      server.watcher.add(folder).on('all', (_, file) => {
        if (file.startsWith(folder)) restart();
      });
      printSignIns(server);
    },
    async configurePreviewServer(server) {
      const loader = await createServer({
        configFile: false,
        root: folder,
        appType: 'custom',
        optimizeDeps: { noDiscovery: true },
        server: { middlewareMode: true, ws: false, watch: null },
      });
      server.httpServer.once('close', () => loader.close());
      server.middlewares.use(demoServers(loader.environments.ssr).answer);
      printSignIns(server);
    },
  };
}

/**
 * The demo server keeps in its modules what users submit. A browser with a cookie "demo" gets a server of its own
 * under that name, so that tests that run at the same time never see each other's records. It tells the time by the
 * clock of the user for whom it starts, who may sit elsewhere than the machine.
 */
function demoServers(environment: DevEnvironment) {
  const servers = new Map<string, Promise<Listener>>();

  const answer: Connect.NextHandleFunction = (request, response, next) => {
    if (!OWN_PATHS.test(request.url ?? '')) return next();
    const { demo: name = '', time_zone } = cookiesOf(request);
    if (time_zone && !servers.has(name)) process.env.TZ = time_zone;
    const server = servers.get(name) ?? startServer(environment);
    servers.set(name, server);
    server
      .then((listener) => listener(request, response))
      .catch((error) => {
        servers.delete(name);
        next(error);
      });
  };
  return { answer, restart: () => servers.clear() };
}

const cookiesOf = ({ headers }: IncomingMessage): Partial<Record<string, string>> =>
  Object.fromEntries((headers.cookie ?? '').split('; ').map((cookie) => cookie.split('=')));

async function startServer(environment: DevEnvironment): Promise<Listener> {
  const runner = createServerModuleRunner(environment, { hmr: false });
  try {
    const { server } = await runner.import<typeof import('./server')>(`${folder}server.ts`);
    return getRequestListener(server.fetch, { overrideGlobalObjects: false });
  } finally {
    await runner.close();
  }
}

function printSignIns(server: ViteDevServer | PreviewServer): void {
  const printAddress = server.printUrls;
  server.printUrls = () => {
    printAddress();
    server.config.logger.info(`\n${signInHelp()}\n`);
  };
}
