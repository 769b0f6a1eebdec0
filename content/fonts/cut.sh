#!/usr/bin/env bash
# Cuts the game's main font anew, with every character that it has and every one that content/ has come to use.
# Needs Debian's fonts-noto-cjk and fonttools.
set -euo pipefail
cd "$(dirname "$0")"
source=/usr/share/fonts/opentype/noto/NotoSansCJK-Bold.ttc
characters=$(mktemp)
trap 'rm -f "$characters"' EXIT

# The font's own characters, as the tool lists them, then all texts of tables, screens and pages.
ttx -q -o - -t cmap vaultkin-main.otf | grep -oP '<map code="0x\K[0-9a-f]+' | sort -u | while read -r code; do printf "\U$code"; done > "$characters"
cat ../tables/*.csv ../ui/*/*.xml >> "$characters"
find ../pages -type f \( -name '*.html' -o -name '*.json' \) -exec cat {} + >> "$characters"

pyftsubset "$source" --font-number=2 --text-file="$characters" --layout-features='' --drop-tables+=GSUB,GPOS,BASE,VORG,vhea,vmtx \
  --no-hinting --desubroutinize --output-file=vaultkin-main.new
mv vaultkin-main.new vaultkin-main.otf
