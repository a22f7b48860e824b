import { build, preview } from 'vite';

// Builds the app and serves it together with the demo app server.

const mode = 'demo';

await build({ mode, logLevel: 'warn' });
const server = await preview({ mode, preview: { host: 'localhost' } });
server.printUrls();
