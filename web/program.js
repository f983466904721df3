// The program comes packed, whether the server can do that or not. Its address ends with the same mark as this script's, so that a
// browser keeps both until they change.
{
  const mark = Module.mark = new URL(document.currentScript.src).search;
  Module.instantiateWasm = (imports, done) => {
    (async () => {
      const unpacked = (await fetch('fern_hollow.packed' + mark)).body.pipeThrough(new DecompressionStream('gzip'));
      const program = new Response(unpacked, {headers: {'Content-Type': 'application/wasm'}});
      done((await WebAssembly.instantiateStreaming(program, imports)).instance);
    })();
    return {};
  };
}
