#!/usr/bin/env bash
# Brings all code into the form that .clang-format describes. `format.sh --dry-run -Werror` only says what isn't.
cd "$(dirname "${BASH_SOURCE[0]}")/../.." || exit
find engine game tests tools web -name '*.cpp' -print0 -o -name '*.h' -print0 |
    xargs -0 -P "$(nproc)" -n 40 clang-format-19 -i "$@"
