using static Vorax.Content.Sounds.Music.Drums;
using static Vorax.Content.Sounds.Music.Instruments;

namespace Vorax.Content.Sounds.Music;

/// <summary>
/// All music. The pieces share one key and differ in tempo, chords and voices; within a piece the fight decides what is
/// heard.
/// </summary>
internal static class Songs
{
    private const string FourOnTheFloor = "X...X...X...X...";

    private static readonly SoundLayer[] Rig = RustAndSalt();
    private static readonly SoundLayer[] Desert = LongShadows();
    private static readonly SoundLayer[] City = GlassCanyon();
    private static readonly SoundLayer[] RigGiant = Giant(148, "A C E", "A C E", "F A C", "E G# B");

    public static readonly SoundCue[] All =
    [
        Song("Music_Play_Menus", Harbour()),
        Song("Music_Play_Tutorial_Music", FirstFlight()),
        Song("Music_Play_Stage_Music", Rig),
        Song("Music_Play_Stage1", FirstLight()),
        Song("Music_Play_Rig", Rig),
        Song("Music_Play_Desert", Desert),
        Song("Music_Play_Stage2", LongOrbit()),
        Song("Music_Play_City", City),
        Song("Music_Play_FutureClubLoop", City),
        Song("Music_Play_Electro", LiveWire()),
        Song("Music_Play_Volcano", UnderTheCrust()),
        Song("Music_Play_Boss_Stage", RigGiant),
        Song("Music_Boss_Oil_Rig", RigGiant),
        Song("Music_Boss_Desert", Giant(140, "E G B", "F A C", "E G B", "D F A")),
        Song("Music_Boss_City", Giant(152, "A C E", "G B D", "F A C", "E G# B")),
        Song("Music_Boss_Electro", Giant(156, "D F A", "D F A", "C E G", "A C# E")),
        Song("Music_Boss_Volcano", Giant(144, "D F A", "A C E", "F A C", "E G# B")),
        new("Music_Pause_All", Groups.Music) { Does = static (sounds, _) => sounds.Pause(Groups.Music, true) },
        new("Music_Resume_All", Groups.Music) { Does = static (sounds, _) => sounds.Pause(Groups.Music, false) },
        new("Music_Volume_Off", Groups.Music) { Does = static (sounds, _) => sounds.Mute(Groups.Music, true) },
        new("Music_Volume_On", Groups.Music) { Does = static (sounds, _) => sounds.Mute(Groups.Music, false) },
    ];

    private static SoundCue Song(string name, params SoundLayer[] layers) => new(name, Groups.Music)
    {
        Layers = layers,
        Loops = true,
        Does = static (sounds, _) =>
        {
            sounds.StopGroup(Groups.Music);
            sounds.Pause(Groups.Music, false);
        },
        FadeIn = 0.3f,
        FadeOut = 1.2f,
        Volume = 0.6f,
        Importance = 100,
        Meters = ["Freq_Data_Low", "Freq_Data_Med", "Freq_Data_Hi"],
    };

    // Slow and wide.
    private static SoundLayer[] Harbour()
    {
        var score = new Score(92, 2, "A C E G", "F A C E", "C E G B", "G B D", "D F A C", "A C E G", "F A C E", "E G B D");
        return
        [
            new(score.Chords(Glass), 0.9f),
            new(score.Run(DeepBass, "0-------------..0-----2---------", 0, 0, 0), 0.6f),
            new(score.Run(Bell, "4.....3.....5... 2.......4......."), 0.4f),
            new(score.Tune(Bell, "........5-----4- 3-----.......... ........3-----4- 1-----.........."
                + "........4-----3- 2-----..3------- ................ ........1---2---"
                + "........3-----4- 5-----.......... ........5-----6- 3-----.........."
                + "........3---1--- 0-----..1------- ................ ................"), 0.45f),
            new(score.Drums(0.2f,
                new(Rim, "....o.......o..o", 0.5f, 0.3f),
                new(Shaker, "o.x.o.x.o.x.o.xo", 0.35f, -0.3f)), 0.3f),
        ];
    }

    // For the first lessons: light and friendly.
    private static SoundLayer[] FirstFlight()
    {
        var score = new Score(112, 2, "C E G B", "A C E G", "F A C E", "G B D", "C E G B", "E G B D", "F A C E", "G B D");
        return
        [
            Layers.Ground(score.Chords(Pad), 0.6f),
            Layers.Ground(score.Run(DeepBass, "0-----0-......2-", 0, 0, 0), 0.6f),
            Layers.Calm(score.Run(Bell, "4...2...3...1..."), 0.4f),
            Layers.Swing(score.Run(Pluck, "0.2.4.3.2.4.5.3."), 0.5f),
            Layers.Swing(score.Drums(0.1f,
                new(Kick, "X.....x.X......."),
                new(Clap, "....x.......x...", 0.6f),
                new(Hat, "..x...x...x...xo", 0.5f, 0.2f)), 0.55f),
            Layers.Fight(score.Drums(0.1f, new(Snare, "....X.......X..o", 0.7f), new(Hat, "oxoxoxoxoxoxoxox", 0.4f, -0.2f)), 0.5f),
            Layers.Fight(score.Tune(Lead, "3---4---5-----3- 2-----1-........ 0---1---3-----2- 1-------........"
                + "1---3---5---6--- 5-----4-3------- 2---3---4-----2- 4---------------"
                + "6---5---4-----3- 4-----3-........ 5---4---3-----2- 3-----2-........"
                + "1---3---5---3--- 6-----5-3------- 4---5---4---2--- 1---------------"), 0.4f),
        ];
    }

    // The oil rig: steady and heavy.
    private static SoundLayer[] RustAndSalt()
    {
        var score = new Score(128, 2, "A C E G", "F A C E", "D F A C", "E G B D", "A C E G", "C E G B", "F A C E", "G B D F");
        return
        [
            Layers.Ground(score.Chords(Pad), 0.65f),
            Layers.Ground(score.Run(DeepBass, "0-------------..0-----0---0-2---", 0, 0, 0), 0.6f),
            Layers.Calm(score.Run(Bell, "5.......3....... 4.......2...1..."), 0.4f),
            Layers.Swing(score.Run(Pluck, "0.24.20.3.24.203"), 0.5f),
            Layers.Swing(score.Drums(0.15f,
                new(Kick, "X.........x.....", 0.9f),
                new(Rim, "....x..o....x.o.", 0.5f, 0.3f),
                new(Shaker, "o.x.o.x.o.x.o.x.", 0.4f, -0.3f)), 0.5f),
            Layers.Fight(score.Run(DriveBass, "0.00.00.0.00.030", 0, 0, 0), 0.65f),
            Layers.Fight(score.Drums(0.12f,
                new(Kick, FourOnTheFloor),
                new(Snare, "....X.......X... ....X.......X..o ....X.......X... ....X..o..o.XoXx", 0.8f),
                new(Hat, "..x...x...x...x.", 0.5f, 0.2f),
                new(Anvil, "..............x. ................", 0.3f, -0.5f)), 0.7f),
            Layers.Frenzy(score.Tune(Lead, "5-----4-3-----2- 3-------........ 5-----4-3-----1- 0-------..0-1-2-"
                + "2-----3-4-----5- 5-------4-3-.... 3-----4-3-2-1-2- 3---------------"
                + "5---5---6---5-4- 3-----------3-4- 4---4---5---4-3- 1-----------1-2-"
                + "3---3---4---3-1- 0---1---3---4--- 5-------4------- 2---3---4-------"), 0.45f),
            .. Layers.Alarm(score),
        ];
    }

    // The desert: hand drums, a drone, a tune that circles.
    private static SoundLayer[] LongShadows()
    {
        var score = new Score(118, 2, "E G B", "F A C E", "E G B D", "D F A C", "E G B D", "A C E G", "F A C E", "E G B D");
        return
        [
            Layers.Ground(score.Chords(Glass), 0.7f),
            Layers.Ground(score.Run(DeepBass, "0---------------", 0, 0, 0), 0.55f),
            Layers.Calm(score.Tune(Bell, "3-----4-3-2-3--- ................ 1-----2-1-0-1--- ................"
                + "3-----4-5-4-3--- ................ 2-----1-0------- ................"), 0.4f),
            Layers.Swing(score.Run(Pluck, "0..3..2.0..4..2."), 0.5f),
            Layers.Swing(score.Drums(0.2f,
                new(Tom, "X.....x...x.....", 0.8f, -0.2f),
                new(HighTom, "...o..o...o..x.o", 0.6f, 0.3f),
                new(Shaker, "x.oxo.oxx.oxo.ox", 0.4f)), 0.55f),
            Layers.Fight(score.Run(DriveBass, "0..0..0.0..0..2.", 0, 0, 0), 0.6f),
            Layers.Fight(score.Drums(0.15f,
                new(Kick, "X..x..x.X..x..x."),
                new(Clap, "....X.......X...", 0.7f),
                new(Tom, "..........x..x.. ..........x.xxxx", 0.7f, -0.3f),
                new(Hat, "o.xoo.xoo.xoo.xo", 0.4f, 0.3f)), 0.7f),
            Layers.Frenzy(score.Tune(Lead, "3---3-4-3-2-3--- ..3-4-5-4-3-2--- 1---1-2-1-0-1--- ..1-2-3-2-1-0---"
                + "3---3-4-5-6-5--- ..5-4-3-4-2-3--- 2---2-3-2-1-0--- ......0-1-2-3---"
                + "3-------5-----4- 3---2---3------- 5-------6-----5- 4---3---5-------"
                + "3---4---5-4-3--- 1---3---........ 3-------2---1--- 3---------------"), 0.42f),
            .. Layers.Alarm(score),
        ];
    }

    // The city: neon, a lifted beat, chords that never settle.
    private static SoundLayer[] GlassCanyon()
    {
        var score = new Score(132, 2, "F A C E", "G B D", "A C E G", "C E G B", "F A C E", "G B D", "E G B D", "A C E G");
        return
        [
            Layers.Ground(score.Chords(Pad), 0.6f),
            Layers.Ground(score.Run(DeepBass, "0-----..0-..2-..", 0, 0, 0), 0.6f),
            Layers.Calm(score.Run(Bell, "3...5...4...6... 5...3...4...2..."), 0.35f),
            Layers.Swing(score.Run(Pluck, "0242.3.50242.3.1"), 0.48f),
            Layers.Swing(score.Drums(0.1f,
                new(Kick, FourOnTheFloor, 0.8f),
                new(OpenHat, "..x...x...x...x.", 0.35f, 0.1f)), 0.5f),
            Layers.Fight(score.Run(DriveBass, "..0...0...0.0.3.", 0, 0, 0), 0.65f),
            Layers.Fight(score.Drums(0.12f,
                new(Clap, "....X.......X... ....X.......X.x.", 0.8f),
                new(Snare, "..........o..o.. ..........o.oxxX", 0.5f),
                new(Hat, "xoxoxoxoxoxoxoxo", 0.45f, -0.2f)), 0.65f),
            Layers.Frenzy(score.Tune(Lead, "5---3---5-6-5--- 4---2---4-5-4--- 3---1---3-4-3--- 4-----3-1-------"
                + "5---6---8-7-6--- 7---6---5-4----- 3---4---5-6-5--- 4-------6-------"
                + "5-----6-5---3--- ............3-5- 7-----6-5---4--- ............4-5-"
                + "3-4-5-..4-5-6-.. 3-4-5-..4-3-2-.. 5--------------- ................"), 0.42f),
            .. Layers.Alarm(score),
        ];
    }

    // The power plant: sixteenths under tension.
    private static SoundLayer[] LiveWire()
    {
        var score = new Score(138, 2, "A C E G", "A C E G", "F A C E", "G B D F", "D F A C", "D F A C", "E G B D", "E G B D");
        return
        [
            Layers.Ground(score.Chords(Pad), 0.55f),
            Layers.Ground(score.Run(DeepBass, "0---....0---..0-", 0, 0, 0), 0.6f),
            Layers.Calm(score.Run(Pluck, "0.......3.....2."), 0.4f),
            Layers.Swing(score.Run(Acid, "00.30.0200.30.45", 1, 0.2f), 0.45f),
            Layers.Swing(score.Drums(0.1f,
                new(Kick, "X.....X...x.....", 0.9f),
                new(Hat, "x.xxx.xxx.xxx.xx", 0.4f, 0.2f)), 0.5f),
            Layers.Fight(score.Run(DriveBass, "0.0.0.0.0.0.0.03", 0, 0, 0), 0.6f),
            Layers.Fight(score.Drums(0.1f,
                new(Kick, FourOnTheFloor),
                new(Snare, "....X.......X..x ....X..x....X.xx", 0.75f),
                new(OpenHat, "..x...x...x...x.", 0.35f, -0.2f)), 0.7f),
            Layers.Frenzy(score.Run(Pluck, "0246420513575310", 3, 0.3f), 0.4f),
            Layers.Frenzy(score.Tune(Lead, "5-5-..5-..4-5--- 5-5-..5-..7-6--- 5-5-..5-..4-3--- 3-3-..4-..5-4---"), 0.38f),
            .. Layers.Alarm(score),
        ];
    }

    // The volcano: toms, a heavy bass, and a tune that climbs.
    private static SoundLayer[] UnderTheCrust()
    {
        var score = new Score(124, 2, "D F A C", "F A C E", "A C E G", "G B D", "D F A C", "A C E G", "F A C E", "G B D");
        return
        [
            Layers.Ground(score.Chords(Pad), 0.65f),
            Layers.Ground(score.Run(DeepBass, "0-----------0---", 0, 0, 0), 0.65f),
            Layers.Calm(score.Run(Bell, "2.......0....... 3.......1......."), 0.35f),
            Layers.Swing(score.Run(Pluck, "0.0.3.2.0.0.4.3."), 0.48f),
            Layers.Swing(score.Drums(0.25f,
                new(Tom, "X...x...X...x.x.", 0.9f, -0.2f),
                new(HighTom, "......x.......xx", 0.7f, 0.3f)), 0.6f),
            Layers.Fight(score.Run(DriveBass, "0.000.000.000.20", 0, 0, 0), 0.62f),
            Layers.Fight(score.Drums(0.2f,
                new(Kick, "X..X..X.X..X..X."),
                new(Snare, "....X.......X... ....X.......X.Xx", 0.8f),
                new(Anvil, "X............... ........x.......", 0.35f, 0.4f),
                new(Hat, "x.x.x.x.x.x.x.x.", 0.4f, 0.2f)), 0.72f),
            Layers.Frenzy(score.Tune(Lead, "2-----3-5------- 4-----3-2------- 3-----5-6------- 5-----4-3-------"
                + "5-----6-7------- 6-----5-6------- 8-----7-6-5-6--- 4---------------"
                + "7-------6---5--- 4---5---6------- 5-------4---3--- 2---3---5-------"
                + "3-3-..4-5------- 6-6-..5-3------- 4---5---4---2--- 4---------------"), 0.42f),
            .. Layers.Alarm(score),
        ];
    }

    // The ice mountain: bells over a long climb, and a beat as clear as the air.
    private static SoundLayer[] FirstLight()
    {
        var score = new Score(126, 2, "C E G B", "G B D", "A C E G", "E G B D", "F A C E", "C E G B", "D F A C", "G B D F");
        return
        [
            Layers.Ground(score.Chords(Glass), 0.7f),
            Layers.Ground(score.Run(DeepBass, "0-------....0-..", 0, 0, 0), 0.55f),
            Layers.Calm(score.Run(Bell, "5.3.....4.2..... 6.4.....3......."), 0.42f),
            Layers.Swing(score.Run(Pluck, "0.2.4.5.4.2.3.1."), 0.48f),
            Layers.Swing(score.Drums(0.12f,
                new(Kick, "X.......X.x.....", 0.85f),
                new(Rim, "....o.......o...", 0.5f, 0.25f),
                new(Shaker, "x.o.x.o.x.o.x.oo", 0.35f, -0.3f)), 0.5f),
            Layers.Fight(score.Run(DriveBass, "0..00..00..00.2.", 0, 0, 0), 0.62f),
            Layers.Fight(score.Drums(0.12f,
                new(Kick, FourOnTheFloor),
                new(Clap, "....X.......X... ....X.......X..x", 0.7f),
                new(Hat, "o.xoo.xoo.xoo.xx", 0.42f, 0.2f)), 0.68f),
            Layers.Frenzy(score.Tune(Lead, "4---5---7------- 6---5---4------- 5---4---3---4--- 2---------------"
                + "5---6---8------- 7---6---5---6--- 3---5---4---3--- 4---------------"
                + "7-----6-5---4--- 6-----5-4---2--- 5-----4-3---1--- 2---3---4---5---"
                + "8-------7---6--- 5---6---7------- 3---4---5---6--- 4---------------"), 0.4f),
            .. Layers.Alarm(score),
        ];
    }

    // The void: everything turns in threes over a bass that hardly moves.
    private static SoundLayer[] LongOrbit()
    {
        var score = new Score(120, 2, "A C E", "A C E G", "F A C E", "F A C E", "D F A C", "D F A C", "E G B", "E G B D");
        return
        [
            Layers.Ground(score.Chords(Pad), 0.7f),
            Layers.Ground(score.Run(DeepBass, "0---------------", 0, 0, 0), 0.65f),
            Layers.Calm(score.Run(Glass, "4..2..0..4..2..0 ..3..1..5..3..1."), 0.38f),
            Layers.Swing(score.Run(Pluck, "0..2..4..5..4.2. 0..3..5..6..5.3."), 0.5f),
            Layers.Swing(score.Drums(0.28f,
                new(Kick, "X.....x.....x...", 0.9f),
                new(HighTom, "...o.....o.....o", 0.5f, 0.35f),
                new(Rim, "......o.....o...", 0.4f, -0.35f)), 0.52f),
            Layers.Fight(score.Run(DriveBass, "0..0..0..0..0.0.", 0, 0, 0), 0.64f),
            Layers.Fight(score.Drums(0.2f,
                new(Kick, "X..x..X..x..X.x."),
                new(Snare, "....X.......X... ....X.......X.xx", 0.72f),
                new(Hat, "x..x..x..x..x.x.", 0.45f, 0.25f)), 0.7f),
            Layers.Frenzy(score.Run(Acid, "0..3..5..3..0.2.", 2, 0.2f), 0.36f),
            Layers.Frenzy(score.Tune(Lead, "5--4--3--------- ..3--4--5------- 5--6--7--------- ..6--5--3-------"
                + "3--4--5--------- ..6--5--4------- 5--4--2--------- ................"), 0.42f),
            .. Layers.Alarm(score),
        ];
    }

    // Bosses never let go of the beat: there is no calm layer, only more.
    private static SoundLayer[] Giant(float tempo, params string[] chords)
    {
        var score = new Score(tempo, 2, chords);
        return
        [
            new(score.Run(DriveBass, "0.00.0.00.00.030", 0, 0, 0), 0.7f),
            new(score.Drums(0.15f,
                new(Kick, "X..x..X.X..x..X."),
                new(Snare, "....X.......X... ....X.......X.oX", 0.8f),
                new(Tom, "................ ..........x.x.xx", 0.7f, -0.3f)), 0.7f),
            Layers.Ground(score.Chords(Pad, 2, 0.4f), 0.6f),
            Layers.Swing(score.Run(Acid, "0.3.2.0.4.3.2.1.", 2, 0.25f), 0.4f),
            Layers.Fight(score.Drums(0.12f,
                new(Hat, "xoxoxoxoxoxoxoxo", 0.45f, 0.2f),
                new(Anvil, "....x.......x...", 0.35f, -0.4f)), 0.5f),
            Layers.Frenzy(score.Run(Lead, "4---3---2---3--- 4---5---4---2---", 2), 0.42f),
            Layers.BossChange(score.Run(Pluck, "0101010101010101", 3, 0.2f), 0.5f),
            .. Layers.Alarm(score),
        ];
    }
}
