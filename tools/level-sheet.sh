#!/bin/bash
# One picture of every level at its start (above) and in mid-play (below), ten in a row, as most people will see it:
# tools/level-sheet.sh SHEET.png [SWITCH of ./play]...
set -euo pipefail
. "$(dirname "$(readlink -f "$0")")/project.sh"

sheet=$(realpath "${1:?Use: tools/level-sheet.sh SHEET.png [SWITCH]...}")
shift
command -v montage >/dev/null || { packages=(imagemagick) && install_packages; }
build play quarlow

pictures=$(mktemp -d)
trap 'rm -r "$pictures"' EXIT
count=0
for recipe in "$root"/data/LevelRecipes/*.json; do
    level=$(basename "$recipe" .json)
    row=$((count++ / 10))
    cat >"$pictures/script" <<END
0 pilot 0
1 picture $pictures/$row-1-$level.png
1.1 pilot 10
1.1 picture $pictures/$row-2-$level.png
1.2 quit
END
    "$root/build/play/bin/quarlow" --offscreen --fast --quality play --level "$level" --script "$pictures/script" "$@"
done
montage "$pictures"/*.png -tile 10x -geometry 270x+4+4 "$sheet"
