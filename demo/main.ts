import { serve } from '@hono/node-server';

import { createServer } from './server';
import { Shop } from './shop';

const port = Number(process.env.PORT) || 8080;
const hostname = process.env.HOST || '127.0.0.1';
const baseUrl = process.env.PUBLIC_URL || `http://localhost:${port}`;
// The operator's pages need no login, so they are never offered to other computers.
const operator = process.env.OPERATOR === '1' && ['127.0.0.1', 'localhost', '::1'].includes(hostname);

const shop = new Shop({ baseUrl, password: process.env.DEMO_PASSWORD });
const server = serve({
  fetch: createServer(shop, { clientDir: process.env.CLIENT_DIR || 'dist', operator }).fetch,
  port,
  hostname,
});

server.on('listening', () => {
  console.log(`Kestrova is open at ${baseUrl}`);
  console.log(operator ? `Operator's page: ${baseUrl}/operator` : "Operator's page: off (OPERATOR=1 turns it on)");
});
server.on('error', (error: NodeJS.ErrnoException) => {
  console.error(error.code === 'EADDRINUSE' ? `Port ${port} is taken; set PORT to another one.` : error);
  process.exit(1);
});
