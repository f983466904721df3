// When the browser has no room left the player hears of it and plays on, and nothing is lost once there is room again.
const assert = require('assert');

const Sofa = '1_0_0'; // where the teddy sits at first

module.exports = async phone => {
  await phone.start();
  await phone.enter('House_Normal_Floor_1');
  await phone.page.evaluate(() => { // what a full store does with a write
    Module.commit = IDBTransaction.prototype.commit;
    IDBTransaction.prototype.commit = IDBTransaction.prototype.abort;
  });
  await phone.drag('56_0_0', '3_0_0');
  const holder = await phone.holder('56_0_0');
  assert.notEqual(holder, Sofa);
  await phone.until('a word about it', async () => (await phone.ask('tap', 'm_Anim_Not_Saved')).is_shown);
  await phone.wait(.5);
  await phone.picture('not_saved');
  await phone.page.evaluate(() => { IDBTransaction.prototype.commit = Module.commit; });
  await phone.until('room again', () => phone.page.evaluate(() => !Module.world.isRefused()));
  await phone.kill();
  await phone.start();
  await phone.enter('House_Normal_Floor_1');
  assert.equal(await phone.holder('56_0_0'), holder);
};
