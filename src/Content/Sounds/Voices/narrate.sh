#!/usr/bin/env bash
# Speaks the English column of ../../Texts/story.csv, each line in the voice of the speaker that its notes name. Run it after
# changing one; the game itself needs none of these tools. Wants festival with festvox-us-slt-hts, flite, espeak-ng and sox.
set -euo pipefail
cd "$(dirname "$0")"
raw=$(mktemp --suffix=.wav)
trap 'rm -f "$raw"' EXIT

# Names that a synthesiser would stumble over.
pronounce() {
    sed -E 's/Vorax/Voh-racks/g; s/Corvin/Corvinn/g; s/lamplighter/lamp lighter/g'
}

tail -n +2 ../../Texts/story.csv | tr -d '"' | while IFS=';' read -r id text _ _ _ _ _ speaker _; do
    text=$(pronounce <<<"$text")
    case $speaker in
        Tessaly)
            text2wave -eval '(voice_cmu_us_slt_arctic_hts)' -o "$raw" <<<"$text"
            shape=(speed 0.92 treble -2 6000)
            ;;
        Corvin)
            flite -voice rms --setf duration_stretch=1.15 -t "$text" -o "$raw"
            shape=(speed 0.96)
            ;;
        HiveMind)
            espeak-ng -v en-us -s 105 -p 8 -g 6 -w "$raw" -- "$text" </dev/null
            shape=()
            ;;
        *) continue ;;
    esac
    # Silence at both ends goes, the level becomes even.
    sox -D "$raw" -r 22050 -e ima-adpcm "$id.wav" "${shape[@]}" \
        silence 1 0.01 0.5% reverse silence 1 0.01 0.5% reverse highpass 80 gain -10 compand 0.02,0.2 -60,-46,-20,-16,0,-10 norm -2
done
