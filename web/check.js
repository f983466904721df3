// Plays the page that web/build.sh made in Debian's Chromium, as a phone with touch: node web/check.js [TEST...]
// Each file of web/tests but phone.js is a test, and gets a new phone. Pictures go to build-phone/pictures.
const fs = require('fs'), os = require('os'), path = require('path');
const Phone = require('./tests/phone.js'), serve = require('./serve.js');

const build = path.join(__dirname, '../build-phone'), tests = path.join(__dirname, 'tests');
const CoresOfATest = 3; // a browser without graphics hardware draws with them

/// As `stage` tells it: the line that failed, and why.
function tell(failure, file) {
  const line = Number(failure.stack.split(file + ':')[1]?.split(':')[0]);
  const text = line ? `:${line}: ${fs.readFileSync(file, 'utf8').split('\n')[line - 1].trim()}` : '';
  console.log(`${path.relative('.', file)}${text}\n    ${failure.message}`);
}

/// True when it has passed.
async function play(name) {
  const file = path.join(tests, name + '.js'), pictures = path.join(build, 'pictures', name);
  fs.rmSync(pictures, {recursive: true, force: true});
  fs.mkdirSync(pictures, {recursive: true});
  const server = await serve(path.join(build, 'page'), 0);
  const folder = fs.mkdtempSync(path.join(os.tmpdir(), 'phone')), phone = new Phone(folder, server, pictures);
  try {
    await phone.launch();
    await require(file)(phone);
    if (phone.complaints.length) throw new Error(phone.complaints.join('\n    '));
    return true;
  } catch (failure) {
    tell(failure, file);
    await phone.picture('failed').catch(() => {});
    return false;
  } finally {
    await phone.browser?.close();
    fs.rmSync(folder, {recursive: true, force: true});
    server.close();
  }
}

async function main() {
  const all = fs.readdirSync(tests).map(file => path.parse(file).name).filter(name => name !== 'phone');
  const names = process.argv.length > 2 ? process.argv.slice(2) : all, waiting = [...names];
  const failed = [];
  const playNext = async () => {
    while (waiting.length) {
      const name = waiting.shift();
      if (!await play(name)) failed.push(name);
    }
  };
  await Promise.all(Array.from({length: Math.ceil(os.cpus().length / CoresOfATest)}, playNext));
  let passed = names.length - failed.length; // other browsers may have made one too slow: it has a second try, alone
  for (const name of failed) if (await play(name)) passed++;
  console.log(`${passed} passed, ${names.length - passed} failed`);
  process.exitCode = passed === names.length ? 0 : 1;
}
main();
