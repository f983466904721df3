// A second visit fetches nothing that hasn't changed.
const assert = require('assert');

module.exports = async phone => {
  await phone.start();
  const sent = [];
  phone.server.on('request', (request, response) => response.on('finish', () => response.statusCode === 200 && sent.push(request.url)));
  await phone.reload();
  await phone.start();
  assert.deepEqual(sent, []);
};
