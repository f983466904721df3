// Without network the player is told so and stays where they are; once it is back, the second try leads there.
const assert = require('assert');

const Salon = 'House_Makeup_Salon_Floor_1';

module.exports = async phone => {
  await phone.start();
  await phone.tap('btn_back');
  await phone.arrive('Town');
  await phone.setOnline(false);
  await phone.tap((await phone.ask('way', Salon)).on_map);
  await phone.until('the message', async () => (await phone.ask('tap', 'btn_again')).point);
  await phone.picture('no_network');
  await phone.tap('btn_stay');
  await phone.arrive('Town');

  await phone.tap((await phone.ask('way', Salon)).on_map);
  await phone.until('the message', async () => (await phone.ask('tap', 'btn_again')).point);
  await phone.setOnline(true);
  await phone.tap('btn_again');
  await phone.arrive(Salon);
  assert.equal(await phone.place(), Salon);
  await phone.picture('salon');
};
