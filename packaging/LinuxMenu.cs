/*
 * Writes a shell script and the icon it names into the folder of the Linux game. The script finds
 * its own folder each time it runs and writes an entry with full paths, so it has to be run again
 * once the folder has been moved.
 */
namespace Vorax.Packaging;

/// <summary>A script beside the game that puts it into the system's menu, wherever its folder lies.</summary>
internal static class LinuxMenu
{
    /// <summary>
    /// The text is not interpolated, so each $ reaches the shell. The order of the three sed steps
    /// matters: a folder a$b becomes a\$b, then a\\$b; doubling first would leave the new backslash
    /// single.
    /// </summary>
    private const string Script = """
        #!/bin/sh
        # Puts Vorax into the menu of your desktop, or takes it out again: add-to-menu --remove
        set -eu
        entries="${XDG_DATA_HOME:-$HOME/.local/share}/applications"
        entry="$entries/vorax.desktop"
        if [ "${1:-}" = --remove ]; then
            rm -f "$entry"
            exit
        fi
        folder=$(cd "$(dirname "$0")" && pwd)
        # The letters that mean something in such an entry, first inside quotes, then in a text. Some desktops look for the first word as it
        # is written, with each % twice: so that is another program.
        program=$(printf '%s' "$folder/Vorax" | sed -e 's/[\\"`$]/\\&/g' -e 's/\\/\\\\/g' -e 's/%/%%/g')
        mkdir -p "$entries"
        cat >"$entry" <<END
        [Desktop Entry]
        Type=Application
        Name=Vorax
        Comment=Swing, shoot, and never slow down
        Comment[de]=Schwingen, schießen, nie langsamer werden
        Comment[fr]=Se balancer, tirer, ne jamais ralentir
        Comment[es]=Balancearse, disparar y no frenar nunca
        Comment[ja]=スイングして、撃って、決して止まるな
        Comment[ko]=스윙하고, 쏘고, 절대 속도를 늦추지 마라
        Exec=env "$program"
        Icon=$(printf '%s' "$folder/Vorax.png" | sed 's/\\/\\\\/g')
        Categories=Game;ActionGame;
        StartupWMClass=vorax
        END

        """;

    public static void AddTo(string folder)
    {
        // A carriage return after #!/bin/sh would keep the script from starting, so the endings do
        // not depend on the source file's.
        File.WriteAllText(Path.Combine(folder, "add-to-menu"), Script.ReplaceLineEndings("\n"));
        File.WriteAllBytes(Path.Combine(folder, "Vorax.png"), IconPainter.Png(256));
    }
}
