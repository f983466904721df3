// Offers a folder to the browsers of this network: node web/serve.js FOLDER
const fs = require('fs/promises'), http = require('http'), path = require('path'), {promisify} = require('util');
const gzip = promisify(require('zlib').gzip);

const Types = {
  html: 'text/html; charset=utf-8', js: 'text/javascript; charset=utf-8', json: 'application/json', png: 'image/png', svg: 'image/svg+xml',
  ttf: 'font/ttf', txt: 'text/plain; charset=utf-8', wasm: 'application/wasm', webmanifest: 'application/manifest+json',
};
const Shrinks = /^(text|application|font)|svg/;

async function answer(folder, request, response) {
  const {pathname} = new URL(request.url, 'http://here');
  const file = path.join(folder, path.normalize(decodeURIComponent(pathname)), pathname.endsWith('/') ? 'index.html' : '');
  const {mtimeMs, size} = await fs.stat(file), mark = `"${mtimeMs}-${size}"`;
  // What has a mark of its contents in its name never brings anything else.
  response.setHeader('Cache-Control', /\.[0-9a-f]{8,}(\/|$)/.test(pathname) ? 'max-age=31536000, immutable' : 'no-cache');
  response.setHeader('ETag', mark);
  if (request.headers['if-none-match'] === mark) return response.writeHead(304).end();
  const type = Types[path.extname(file).slice(1)];
  response.setHeader('Content-Type', type ?? 'application/octet-stream');
  const bytes = await fs.readFile(file), isPacked = Shrinks.test(type) && /gzip/.test(request.headers['accept-encoding']);
  if (isPacked) response.setHeader('Content-Encoding', 'gzip');
  response.end(isPacked ? await gzip(bytes) : bytes);
}

/// Resolves to the server once it listens: there, or at the next port that is free.
function serve(folder, port) {
  const server = http.createServer((request, response) => {
    if (server.isAway) return request.destroy(); // tests play that the network is lost
    answer(folder, request, response).catch(() => response.writeHead(404).end());
  });
  return new Promise((done, fail) => {
    server.on('listening', () => done(server));
    server.on('error', failure => failure.code === 'EADDRINUSE' ? server.listen(++port) : fail(failure));
    server.listen(port);
  });
}

/// This machine as the others of its network know it. Nothing is sent there: only the way is asked for.
function findOwnAddress() {
  const socket = require('dgram').createSocket('udp4').unref();
  return new Promise(done => {
    socket.on('error', () => done('localhost'));
    socket.connect(9, '192.0.2.1', () => done(socket.address().address));
  });
}

async function main() {
  const server = await serve(process.argv[2], 8000), page = `http://${await findOwnAddress()}:${server.address().port}`;
  console.log(`\nOn a phone in this Wi-Fi, point the camera here or open ${page}\n`);
  require('child_process').spawnSync('qrencode', ['-t', 'ANSIUTF8', page], {stdio: 'inherit'});
  console.log('\nIf nothing comes there: is the phone in the same Wi-Fi, and does this machine\'s firewall let it in?\nControl-C ends this.');
}

module.exports = serve;
if (require.main === module) main();
