// While something else covers the page the game rests; then it goes on where it was.
const assert = require('assert');

module.exports = async phone => {
  await phone.start();
  await phone.arrive('House_Normal_Floor_2');
  await phone.putAway();
  const {seconds} = await phone.ask('game');
  await new Promise(done => setTimeout(done, 1000));
  assert.equal((await phone.ask('game')).seconds, seconds);
  await phone.takeBack();
  await phone.wait(.5);
  assert.equal(await phone.place(), 'House_Normal_Floor_2');
};
