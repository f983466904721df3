#!/usr/bin/env bash
# Tells which parameters and local variables aren't written like_this.
cd "$(dirname "${BASH_SOURCE[0]}")/../.." || exit
# What seems to be of the type `co_await`, `call (`, `object.` or `Group::` is no new name, but a use of another one.
ctags -R --languages=C++ --langmap=C++:+.h --kinds-C++=lpz --fields=+n -f - engine game tests tools web | awk -F'\t' '
    $4 != "p" && $1 ~ /[A-Z]/ && !/\ttyperef:typename:(co_await|[A-Za-z_:]+([(.]| [(]|::\t))/ {
        match($0, /\tline:[0-9]+/)
        print $2 ":" substr($0, RSTART + 6, RLENGTH - 6) ": " $1 " has capitals"
        found = 1
    }
    END { exit found }'
