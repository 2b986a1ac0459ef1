/*
 * Line drawings for HUD, menus and controls, each written as a short text that Icon takes in.
 * Points are x,y pairs from 0 to 62 with y upwards, so 31,31 is the middle. A slash parts one
 * stroke from the next, a tilde follows points where the line bends round, and an o ends a closed
 * outline. Later strokes often rely on the coordinates of earlier ones, so move them together.
 */
namespace Vorax.Content.Style;

/// <summary>The signs of HUD and menus, drawn like the letters: they stand among words as well as alone.</summary>
public static class Icons
{
    // Moving and fighting.
    public static readonly Icon Hook = new("24,62~ 24,48~ 38,48~ 38,62~ o / 31,48 31,2 / 4,30 4,2~ 31,2~ 31,12 / 58,30 58,2~ 31,2~ 31,12");
    public static readonly Icon Zip = new("4,6 40,42 / 18,48 46,48 46,20 / 30,62 60,62 60,32");
    /// <summary>
    /// The lower half mirrors the upper about y = 31: 44 becomes 62 - 44 = 18. Both meet at 31,31.
    /// </summary>
    public static readonly Icon SlowMotion = new("8,62 54,62 / 8,0 54,0 / 14,62 14,44~ 31,31 48,44~ 48,62 / 14,0 14,18~ 31,31 48,18~ 48,0 / 24,8 38,8");
    /// <summary>
    /// The last stroke, from 31,10 to 31,11, is so short that it shows as a dot; Warning and
    /// Gamepad do the same.
    /// </summary>
    public static readonly Icon Speed = new("0,0~ 0,52~ 62,52~ 62,0 / 31,10 46,34 / 31,10 31,11");
    public static readonly Icon Rope = new("0,6 16,6~ 16,56~ 40,56~ 40,20~ 62,20");
    public static readonly Icon Gun = new("0,50 60,50 60,34 30,34 24,2 8,2 14,34 0,34 o / 29,20 42,20~ 42,34");
    /// <summary>
    /// The four ticks run from the rim 16 units inwards, which leaves a gap of 30 in the middle for
    /// the target.
    /// </summary>
    public static readonly Icon Crosshair = new("7,55~ 7,7~ 55,7~ 55,55~ o / 31,62 31,46 / 31,0 31,16 / 0,31 16,31 / 62,31 46,31");
    public static readonly Icon Bolt = new("36,62 10,28 30,28 24,0 52,36 31,36 o");
    public static readonly Icon Bomb = new("6,42~ 6,0~ 48,0~ 48,42~ o / 38,42 46,50 / 46,50 54,58~ 62,50");
    public static readonly Icon Shield = new("31,62 56,52 56,28~22 31,0 6,28~22 6,52 o");
    /// <summary>
    /// Two open halves mirrored about x = 31 that share their ends at 31,4 and 31,44; move one end
    /// alone and the heart splits.
    /// </summary>
    public static readonly Icon Heart = new("31,4 2,32~ 2,58~ 31,58~ 31,44 / 31,44 31,58~ 60,58~ 60,32~ 31,4");
    public static readonly Icon Skull = new("14,18 4,18~ 4,62~ 58,62~ 58,18~ 48,18 48,0 14,0 o / 20,36 20,38 / 42,36 42,38 / 31,0 31,10");
    public static readonly Icon Fin = new("0,10 62,10 / 10,10 20,40~ 46,58 42,34~ 52,10");
    public static readonly Icon Shard = new("31,62 54,42 31,0 8,42 o / 8,42 31,34 54,42");
    public static readonly Icon Target = new("0,62~ 0,0~ 62,0~ 62,62~ o / 16,46~ 16,16~ 46,16~ 46,46~ o / 31,31 31,31.5");

    // Progress.
    public static readonly Icon Star = new("31,62 39,39 62,38 44,23 50,0 31,13 12,0 18,23 0,38 23,39 o");
    public static readonly Icon Trophy = new("14,62 48,62 48,40~ 31,22~ 14,40~ o / 14,54 0,54~ 0,38~ 17,34 / 48,54 62,54~ 62,38~ 45,34 / 31,24 31,8 / 16,0 46,0");
    public static readonly Icon Lock = new("8,34 54,34 54,0 8,0 o / 16,34 16,62~ 46,62~ 46,34 / 31,14 31,20");
    /// <summary>
    /// The same as Lock but for the end of the shackle: it stops at y = 50, 16 above the body,
    /// instead of reaching it at 34. Change both together.
    /// </summary>
    public static readonly Icon Unlocked = new("8,34 54,34 54,0 8,0 o / 16,34 16,62~ 46,62~ 46,50 / 31,14 31,20");
    public static readonly Icon Clock = new("0,62~ 0,0~ 62,0~ 62,62~ o / 31,48 31,30 43,22");
    public static readonly Icon Check = new("4,30 24,8 58,54");

    // Menus.
    public static readonly Icon Play = new("14,60 56,31 14,2 o");
    public static readonly Icon Pause = new("18,58 18,4 / 44,58 44,4");
    public static readonly Icon Again = new("56,44 48,58~ 2,58~ 2,2~ 58,2~ 58,26 / 58,60 56,44 40,46");
    public static readonly Icon Home = new("0,30 31,60 62,30 / 10,38 10,0 52,0 52,38 / 24,0 24,20 38,20 38,0");
    public static readonly Icon Back = new("34,56 8,31 34,6 / 8,31 58,31");
    public static readonly Icon Warning = new("31,60 62,2 0,2 o / 31,42 31,24 / 31,13 31,14");
    public static readonly Icon Close = new("8,54 54,8 / 54,54 8,8");
    /// <summary>
    /// Three sliders. Each bar breaks for 16 units around its knob: the top one stops at 20 and
    /// goes on at 36, with the knob at 28.
    /// </summary>
    public static readonly Icon Settings = new("0,50 20,50 / 36,50 62,50 / 28,58 28,42 / 0,12 30,12 / 46,12 62,12 / 38,20 38,4 / 0,31 8,31 / 24,31 62,31 / 16,39 16,23");
    public static readonly Icon Sound = new("0,42 14,42 32,58 32,4 14,20 0,20 o / 44,46 54,40~ 54,22~ 44,16");
    public static readonly Icon Microphone = new("20,62~ 20,26~ 42,26~ 42,62~ o / 8,36 8,14~ 54,14~ 54,36 / 31,14 31,0 / 18,0 44,0");
    public static readonly Icon Person = new("20,62~ 20,36~ 42,36~ 42,62~ o / 4,0 4,24~ 58,24~ 58,0");
    /// <summary>
    /// The person behind is left open on the side where the one in front covers it.
    /// </summary>
    public static readonly Icon People = new("12,60~ 12,38~ 32,38~ 32,60~ o / 0,2 0,26~ 44,26~ 44,2 / 44,60~ 54,60~ 54,38~ 44,38 / 52,27~ 62,24~ 62,2");
    public static readonly Icon World = new("0,62~ 0,0~ 62,0~ 62,62~ o / 18,62~ 18,0~ 44,0~ 44,62~ o / 0,31 62,31");
    public static readonly Icon Screen = new("0,60 62,60 62,18 0,18 o / 31,18 31,4 / 14,4 48,4");
    public static readonly Icon Book = new("31,54 31,4 / 31,54 20,60~ 0,60 0,8 20,8~ 31,4 / 31,54 42,60~ 62,60 62,8 42,8~ 31,4");

    // Controls.
    public static readonly Icon MouseLeft = new("10,62~ 10,0~ 52,0~ 52,62~ o / 31,62 31,34 / 10,34 52,34 / 31,60 12,60~ 12,34 31,34 *");
    public static readonly Icon MouseRight = new("10,62~ 10,0~ 52,0~ 52,62~ o / 31,62 31,34 / 10,34 52,34 / 31,60 50,60~ 50,34 31,34 *");
    public static readonly Icon Gamepad = new("14,50 48,50~ 62,50~ 62,8~ 50,8~ 42,22 20,22 12,8~ 0,8~ 0,50~ 14,50 / 18,42 18,30 / 12,36 24,36 / 42,32 42,33 / 48,39 48,40");
}
