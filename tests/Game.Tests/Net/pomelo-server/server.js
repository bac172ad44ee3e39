// A game server on Pomelo's own connector. Its arguments are a folder with node_modules, and the heartbeat in
// seconds. Once it listens it prints "port N"; after that it prints what clients do.
const { createRequire } = require('module');
const fs = require('fs');
const net = require('net');
const os = require('os');
const path = require('path');

// Pomelo hands options where an encoding belongs, which today's Node no longer overlooks.
const write = net.Socket.prototype.write;
net.Socket.prototype.write = function (data, encoding, done) {
  return write.call(this, data, typeof encoding === 'object' ? undefined : encoding, done);
};

const packages = process.argv[2];
const heartbeat = Number(process.argv[3]);

const base = fs.mkdtempSync(path.join(os.tmpdir(), 'pomelo-'));
process.on('exit', () => fs.rmSync(base, { recursive: true, force: true }));
fs.mkdirSync(path.join(base, 'config'));
fs.writeFileSync(path.join(base, 'config', 'master.json'), JSON.stringify({ id: 'master', host: '127.0.0.1', port: 3005 }));
fs.writeFileSync(path.join(base, 'config', 'servers.json'), '{}');
fs.writeFileSync(path.join(base, 'config', 'dictionary.json'), JSON.stringify(['10001', '10002']));
process.argv.length = 2;      // Pomelo reads the rest as its own

const pomelo = createRequire(path.join(packages, 'x.js'))('pomelo');
const app = pomelo.createApp({ base });
const dictionary = pomelo.components.dictionary(app);

const free = net.createServer().listen(0, '127.0.0.1', () => {
  const { port } = free.address();
  free.close(() => dictionary.start(() => listen(port)));
});

function listen(port) {
  const connector = pomelo.connectors.hybridconnector(port, '127.0.0.1', { heartbeat, useDict: true, distinctHost: true });
  app.components.__connector__ = { connector };
  app.components.__dictionary__ = dictionary;
  const server = { connector, dictionary };      // what the connector's coder works on

  connector.on('connection', socket => {
    console.log('connected');
    socket.on('heartbeat', () => console.log('beat'));
    socket.on('disconnect', () => console.log('gone'));
    socket.on('message', raw => {
      const message = connector.decode.call(server, raw);
      console.log('got', message.id, message.route, message.compressRoute, JSON.stringify(message.body));
      if (message.id) socket.send(connector.encode.call(server, message.id, message.route, { code: 0, data: message.body }));
      else for (const route of ['10002', '10004']) socket.send(connector.encode.call(server, 0, route, message.body));
    });
  });
  connector.start(() => connector.listeningServer.once('listening', () => console.log('port', port)));
}
