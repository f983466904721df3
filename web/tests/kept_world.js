// What a player did is there again when the page is.
module.exports = async phone => {
  await phone.start();
  await phone.enter('House_Normal_Floor_1');
  await phone.drag('56_0_0', '3_0_0');
  await phone.until('the teddy on the table', async () => (await phone.thing('56_0_0')).holder === '3_0_0');
  await phone.picture('teddy');
  await phone.reload();
  await phone.start();
  await phone.enter('House_Normal_Floor_1');
  await phone.until('the teddy on the table', async () => (await phone.thing('56_0_0')).holder === '3_0_0');
};
