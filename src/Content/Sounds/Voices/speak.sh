#!/usr/bin/env bash
# Speaks the English column of ../../Texts/voice.csv into one small file for each line. Run it after changing a spoken
# text; the game itself needs none of these tools. Wants espeak-ng and sox.
set -euo pipefail
cd "$(dirname "$0")"
raw=$(mktemp --suffix=.wav)
trap 'rm -f "$raw"' EXIT

# Names that the synthesiser would stumble over.
pronounce() {
    sed -E 's/Seekboi/seek boy/g; s/Grubb/grub/g; s/Boomie/boomy/g; s/[Bb]eamer/beemer/g; s/[Vv]orax/voh-racks/g
            s/[Zz]oids/zoyds/g; s/[Ii]nkmaster/ink master/g; s/[Oo]verkill/over kill/g; s/[Ii]carus/icka-russ/g'
}

tail -n +2 ../../Texts/voice.csv | while IFS=';' read -r id text _; do
    id=${id//\"/}
    text=$(sed 's/^"//; s/"$//; s/""/"/g' <<<"$text" | pronounce)
    espeak-ng -v en-us -s 158 -p 32 -g 1 -w "$raw" -- "$text" </dev/null
    # Silence at both ends goes, the level becomes even, and four bits a sample are enough for a machine.
    sox -D "$raw" -e ima-adpcm "$id.wav" \
        silence 1 0.01 0.5% reverse silence 1 0.01 0.5% reverse highpass 90 gain -10 compand 0.01,0.1 -60,-42,-20,-17,0,-12 norm -2
done
