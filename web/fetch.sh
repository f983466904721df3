#!/usr/bin/env bash
# Brings into an empty folder what makes a page of the game: fetch.sh FOLDER. Debian 12 has the compiler; what goes on top of it, and
# the sources of the libraries, are Debian 13's. Nothing of that is installed.
set -euo pipefail
tools=$1
mkdir -p "$tools"/{apt/lists/partial,apt/archives/partial,sources}
here=$(. /etc/os-release && echo "$VERSION_CODENAME")
mirror=$(apt-get indextargets --format '$(REPO_URI)' "Codename: $here" | head -n 1) # the one that this machine uses
printf "%s [signed-by=/usr/share/keyrings/debian-archive-keyring.gpg] $mirror trixie main\n" deb deb-src >"$tools/apt/sources.list"
apt=(apt-get -qq -o Dir::Etc::sourcelist="$tools/apt/sources.list" -o Dir::Etc::sourceparts=- -o APT::Sandbox::User= -o Acquire::Retries=3
    -o Dir::State::lists="$tools/apt/lists" -o Dir::Cache="$tools/apt")
"${apt[@]}" update

cd "$tools/apt"
"${apt[@]}" download emscripten binaryen node-acorn libc6 libstdc++6 libgcc-s1
for package in *.deb; do dpkg -x "$package" "$tools"; done
libraries=(libsdl2 libsdl2-ttf freetype libogg libvorbis lz4 libpng1.6 zlib libwebp)
"${apt[@]}" source --download-only "${libraries[@]}" || true # of a newer packaging the archive may miss a file that isn't needed
for library in "${libraries[@]}"; do tar xf "$library"_*.orig.tar.?z -C "$tools/sources"; done
cd "$tools"
rm -rf apt usr/share/emscripten/cache/sysroot/lib/wasm32-emscripten/{lto,lto-pic,pic} # 1.2 GB
ln -sfn "$tools/usr/share/nodejs" usr/share/emscripten/node_modules

# They were made for a newer system: they bring its libraries.
mkdir -p binaryen/bin
for program in usr/bin/wasm*; do
    printf '#!/bin/sh\nexec %s/usr/lib64/ld-linux-x86-64.so.2 --library-path %s/usr/lib/x86_64-linux-gnu %s "$@"\n' \
        "$tools" "$tools" "$tools/$program" >"binaryen/bin/${program##*/}"
done
chmod +x binaryen/bin/*
cat >config <<END
LLVM_ROOT = '/usr/bin'
BINARYEN_ROOT = '$tools/binaryen'
NODE_JS = '$(command -v node)'
FROZEN_CACHE = True
LLVM_ADD_VERSION = '19'
CLANG_ADD_VERSION = '19'
END
