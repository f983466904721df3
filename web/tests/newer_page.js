// The server gets a newer page while the old one is open: what that still needs is gone. It loads anew then, and nothing is lost.
const Salon = 'House_Makeup_Salon_Floor_1';

module.exports = async phone => {
  const teddy = () => phone.until('the teddy on the table', async () => (await phone.thing('56_0_0')).holder === '3_0_0');
  await phone.start();
  await phone.enter('House_Normal_Floor_1');
  await phone.drag('56_0_0', '3_0_0');
  await teddy();
  await phone.tap('btn_back');
  await phone.arrive('Town');

  let isNew = false, isThere = false;
  await phone.page.setRequestInterception(true);
  phone.page.on('request', request => {
    isNew ||= request.isNavigationRequest();
    if (isNew) request.continue();
    else request.respond({status: 404});
  });
  phone.page.once('load', () => { isThere = true; });
  await phone.tap((await phone.ask('way', Salon)).on_map);
  await phone.until('the newer page', () => isThere);
  await phone.start();
  await phone.enter(Salon);
  await phone.enter('House_Normal_Floor_1');
  await teddy();
};
