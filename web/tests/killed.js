// The browser ends without a goodbye, once a thing that was let go is stored.
const assert = require('assert');

const Sofa = '1_0_0'; // where the teddy sits at first

module.exports = async phone => {
  await phone.start();
  await phone.enter('House_Normal_Floor_1');
  await phone.drag('56_0_0', '3_0_0');
  const holder = await phone.holder('56_0_0');
  assert.notEqual(holder, Sofa);
  await phone.wait(1.5);
  await phone.kill();
  await phone.start();
  await phone.enter('House_Normal_Floor_1');
  assert.equal(await phone.holder('56_0_0'), holder);
};
