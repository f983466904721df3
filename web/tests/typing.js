// A name is written with the phone's keyboard, which is there as soon as the finger leaves the pencil.
module.exports = async phone => {
  const field = () => phone.page.evaluate(() => document.activeElement.value);
  const askForKeyboard = async () => {
    await phone.until('the pencil', async () => (await phone.ask('tap', 'm_Obj_Btn_Edit')).point);
    await phone.wait(1); // until nothing moves
    await phone.tap('m_Obj_Btn_Edit');
    if (await field() === undefined) throw new Error('the keyboard must come with the touch');
    await phone.until('the name to write on', field);
  };

  await phone.start();
  if (await phone.place() !== 'Town') await phone.tap('btn_back');
  await phone.until('the town', async () => await phone.place() === 'Town');
  await phone.tap('btn_character');
  await phone.until('the mirror', async () => (await phone.ask('tap', 'btn_ok')).point);
  await phone.wait(1); // until nothing moves
  await phone.tap('btn_ok');
  await askForKeyboard();
  await phone.type('Jürgen🐱'); // the font has no cat
  await phone.page.keyboard.press('Backspace');
  await phone.picture('typing');
  await phone.page.keyboard.press('Enter');
  await phone.until('the end of typing', async () => await field() === undefined);
  await askForKeyboard();
  if (await field() !== 'Jürge') throw new Error(`the name is ${await field()}`);
};
