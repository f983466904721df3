// The first visit: the town is built before the player's eyes, and their home opens by itself.
const assert = require('assert');

module.exports = async phone => {
  await phone.start();
  assert.equal(await phone.place(), 'House_Normal_Floor_2');
  await phone.picture('home');
};
