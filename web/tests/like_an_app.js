// What a phone does to an app: it is turned, put away, interrupted by a call and left with the back gesture.
module.exports = async phone => {
  const {page} = phone, {width, height} = page.viewport();
  const turn = isUpright => page.setViewport({...page.viewport(), isLandscape: !isUpright, width: isUpright ? height : width, height: isUpright ? width : height});
  const rests = async () => {
    const {seconds} = await phone.ask('game');
    await new Promise(done => setTimeout(done, 500));
    return seconds === (await phone.ask('game')).seconds;
  };
  const isSilent = () => page.evaluate(() => Object.values(AL.contexts).every(({audioCtx}) => audioCtx.state === 'suspended'));

  await phone.start();
  await phone.enter('House_Normal_Floor_1');

  await turn(true);
  await phone.until('rest while it is held upright', async () => await rests() && isSilent());
  await phone.picture('upright');
  await turn(false);
  await phone.until('play after that', async () => !await rests() && !await isSilent());

  const fingers = await page.createCDPSession(), {point: [x, y]} = await phone.reach('press', '56_0_0');
  await fingers.send('Input.dispatchTouchEvent', {type: 'touchStart', touchPoints: [{x: x * width, y: y * height}]});
  await phone.until('the teddy in the hand', async () => (await phone.ask('game')).held);
  await fingers.send('Input.dispatchTouchEvent', {type: 'touchCancel', touchPoints: []});
  await phone.until('the teddy let go when a call comes', async () => !(await phone.ask('game')).held);

  await page.evaluate(async () => {
    const graphics = canvas.getContext('webgl2').getExtension('WEBGL_lose_context');
    graphics.loseContext();
    await new Promise(done => setTimeout(done, 100));
    graphics.restoreContext();
  });
  const isEmpty = async () => (await page.screenshot()).length < 50000; // of one colour
  await phone.until('the room drawn anew after the graphics were lost', async () => !await isEmpty());

  await page.goBack();
  await phone.until('the town, by the back gesture', async () => await phone.place() === 'Town');
  await phone.tap((await phone.ask('way', 'House_Normal_Floor_1')).on_map);
  await page.goBack(); // nobody leaves the game from a loading picture
  await phone.arrive('House_Normal_Floor_1');
  await phone.tap('btn_back');
  await phone.arrive('Town');
  await phone.tap('btn_settings');
  await phone.until('the settings', async () => !(await phone.ask('tap', 'btn_settings')).point);
  await phone.wait(1); // until they have come
  await page.goBack();
  await phone.until('the settings closed', async () => (await phone.ask('tap', 'btn_settings')).point);
  await phone.tap('btn_back');
  await phone.until('the title', async () => (await phone.ask('tap', 'btn_play')).point);
  await phone.wait(1);
  await page.goBack();
  await phone.until('the page left', () => page.url() === 'about:blank');
};
