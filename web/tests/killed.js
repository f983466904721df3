// The browser ends without a goodbye, just after a thing was let go and stored.
const assert = require('assert');

module.exports = async phone => {
  await phone.start();
  await phone.enter('House_Normal_Floor_1');
  await phone.drag('56_0_0', '3_0_0');
  await phone.wait(1.2);
  await phone.kill();
  await phone.start();
  await phone.enter('House_Normal_Floor_1');
  assert.equal((await phone.thing('56_0_0')).holder, '3_0_0');
};
