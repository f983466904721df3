// One page at a time has the town: the one that was first, until the player wants to go on in the other.
const assert = require('assert');

const board = window => window.until('a word about it', () => window.page.$eval('#board button', button => button.checkVisibility()));

module.exports = async phone => {
  await phone.start();
  await phone.enter('House_Normal_Floor_1');
  const second = await phone.openTab({type: 'window'});
  await board(second);
  await second.picture('open_already');
  assert.equal(await phone.place(), 'House_Normal_Floor_1');

  await phone.drag('56_0_0', '3_0_0');
  const holder = await phone.holder('56_0_0');
  assert.notEqual(holder, '1_0_0'); // the sofa, where the teddy sits at first
  await second.page.tap('#board button');
  await second.start();
  await second.enter('House_Normal_Floor_1');
  assert.equal(await second.holder('56_0_0'), holder);
  await board(phone);

  await second.page.close();
  await phone.start();
};
