// One page at a time has the town: the one that was first, until the player wants to go on in the other.
const assert = require('assert');

const board = window => window.until('a word about it', () => window.page.$eval('#board button', button => button.checkVisibility()));

module.exports = async phone => {
  await phone.start();
  const second = await phone.openTab({type: 'window'});
  await board(second);
  await second.picture('open_already');
  assert.equal(await phone.place(), 'House_Normal_Floor_2');

  await second.page.tap('#board button');
  await second.start();
  assert.equal(await second.place(), 'Town'); // the same one: only a first visit leads into a room
  await board(phone);

  await second.page.close();
  await phone.start();
};
