// Writes the page with the drawings that it names in it, so that it has a picture before anything else is fetched:
// node web/draw_page.js > index.html
const {readFileSync} = require('fs'), {dirname, join} = require('path');
const pieces = new Map();

const styleOf = drawing => drawing.match(/<svg[^>]*>/)[0].match(/ (stroke|fill|font|text|paint)[\w-]*="[^"]*"/g)?.join('') ?? '';

/// The group of that name, to its own end.
function groupOf(drawing, id) {
  const start = drawing.indexOf(`<g id="${id}"`), tags = /<g[\s>]|<\/g>/g;
  tags.lastIndex = start;
  for (let open = 0, tag; (tag = tags.exec(drawing));) {
    open += tag[0] === '</g>' ? -1 : 1;
    if (!open) return drawing.slice(start, tags.lastIndex);
  }
  throw Error(`there is no ${id}`);
}

/// Drawings take pieces of others: each comes in once.
function bringPieces(text, folder) {
  return text.replace(/href="([^"#]+)#([^"]+)"/g, (_, file, id) => {
    const path = join(folder, file), name = `${file}-${id}`.replace(/[^\w-]/g, '_');
    if (!pieces.has(name)) {
      const drawing = readFileSync(path, 'utf8');
      pieces.set(name, '');
      pieces.set(name, `<g id="${name}"${styleOf(drawing)}>${bringPieces(groupOf(drawing, id), dirname(path))}</g>`);
    }
    return `href="#${name}"`;
  });
}

const page = readFileSync('web/page.html', 'utf8').replace(/<svg data-from="([^"]*)"><\/svg>/g, (_, path) =>
  readFileSync(path, 'utf8').replace(/<!--.*?-->/gs, '').replace(/ (set|component|fields|sway|drift|slice|grow|data-[\w]+)=("[^"]*"|'[^']*')/g, ''));
const whole = bringPieces(page, 'content/screens');
process.stdout.write(whole.replace('<defs id="pieces">', `$&${[...pieces.values()].join('')}`));
