import { build, preview } from 'vite';

// Builds the app and serves it together with the demo app server.

const mode = 'demo';

await build({ mode, logLevel: 'warn' });
const server = await preview({ mode, preview: { host: 'localhost' } });
// The demo plays a phone there, so that calls and text messages can be tried as well.
if (server.resolvedUrls) server.resolvedUrls.local = server.resolvedUrls.local.map((url) => `${url}?phone`);
server.printUrls();
