// Music goes through a few pieces of memory again and again: none may change before it was heard, and nothing lies between them.
module.exports = async phone => {
  await phone.start();
  await phone.page.evaluate(() => {
    const heard = globalThis.heard = [], {start} = AudioBufferSourceNode.prototype;
    AudioBufferSourceNode.prototype.start = function(when, ...more) {
      const samples = this.buffer.getChannelData(0), before = samples.slice();
      const piece = {when, seconds: this.buffer.duration, first: before[0], last: before.at(-1)};
      if (!this.loop) heard.push(piece);
      this.addEventListener('ended', () => { piece.isWhole = samples.every((sample, i) => sample === before[i]); });
      start.call(this, when, ...more);
    };
  });
  await phone.until('music', () => phone.page.evaluate(() => heard.filter(({isWhole}) => isWhole !== undefined).length > 60));
  const pieces = await phone.page.evaluate(() => heard);
  if (pieces.some(({isWhole}) => isWhole === false)) throw new Error('music changed while it was heard');
  pieces.slice(1).forEach(({when, first}, i) => {
    const {when: begin, seconds, last} = pieces[i];
    if (Math.abs(when - begin - seconds) > .001 || Math.abs(first - last) > .2) throw new Error(`music breaks off after piece ${i}`);
  });
};
