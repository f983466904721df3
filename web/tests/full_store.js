// When the browser has no room left the player hears of it, plays on, and nothing is lost once there is room again.
const assert = require('assert');

module.exports = async phone => {
  await phone.start();
  await phone.enter('House_Normal_Floor_1');
  const browser = await phone.page.createCDPSession(), origin = new URL(phone.page.url()).origin;
  await browser.send('Storage.overrideQuotaForOrigin', {origin, quotaSize: 1});
  await phone.drag('56_0_0', '3_0_0');
  await phone.until('a word about it', async () => (await phone.ask('tap', 'm_Anim_Not_Saved')).point);
  await phone.picture('not_saved');
  await browser.send('Storage.overrideQuotaForOrigin', {origin});
  await phone.until('room again', () => phone.page.evaluate(() => !Module.world.isRefused()));
  await phone.reload();
  await phone.start();
  await phone.enter('House_Normal_Floor_1');
  assert.equal((await phone.thing('56_0_0')).holder, '3_0_0');
};
