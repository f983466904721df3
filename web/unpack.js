// The worker's end of files.js, which has read the program once for all workers.
Module.instantiateWasm = (imports, begin) => {
  onmessage = ({data: [program, file]}) => {
    onmessage = null; // the pictures come back later, and end with the worker
    Module.file = new Uint8Array(new FileReaderSync().readAsArrayBuffer(file));
    begin(new WebAssembly.Instance(program, imports));
  };
  return {};
};
