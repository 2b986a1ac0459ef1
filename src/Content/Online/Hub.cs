/*
 * Builds the shared place in steps and yields its progress. The arena comes first, then a "Hub"
 * root gathers managers, grounds, start places, shots and walls, and on a machine that is no
 * server also the player's rig and displays. The grounds must be listed before the spawner, the
 * giants and the music are set up, since these read the first one. The root enters the world at
 * the end, when all of it is wired.
 */
using Vorax.Content.Arenas;
using Vorax.Content.Boot;
using Vorax.Content.Bosses;
using Vorax.Content.Hud;
using Vorax.Content.Match;
using Vorax.Content.Menus;
using Vorax.Content.Player;

namespace Vorax.Content.Online;

/// <summary>A place that online players share, as the server and its clients build it.</summary>
public static class Hub
{
    /// <summary>Where all fly together.</summary>
    public static readonly Arena Together = FiveWorlds.Arena;

    /// <summary>Where they fight each other.</summary>
    public static readonly Arena Fight = OilRig.Arena with { StartPlaces = RigBattleground.Places, BuildGrounds = RigBattleground.Build };

    private const int MostPointers = 4;
    private const float FarthestPointed = 180;

    private const int StartRows = 6;
    private const int StartPlacesInRow = 3;
    private const float BetweenStartPlaces = 2.2f;

    /// <param name="hasPlayer">Off for who takes part without a rig. A server has none anyway: nobody looks, listens or swings there.</param>
    public static IEnumerable<float> Build(Arena arena, LevelData level, bool hasPlayer = true)
    {
        // As an iterator this runs nothing until the caller takes the first step. The level is set
        // before the arena is built, so that whatever runs there finds it.
        LevelSettings.activeLevelData = level;
        AudioManager.Instance?.PrepareMusic(level.music);
        foreach (float progress in arena.Build())
            yield return progress * MainMenu.ShareOfArena;
        var root = new GameObject("Hub");
        root.Add<EntityManager>();
        root.Add<GameManager>();
        var start = new GameObject("Start", root) { LocalPosition = arena.Start };
        var spawner = root.Add<SpawnManager>();
        var grounds = root.Add<HubGrounds>();
        // An arena without its own grounds gets one that spans its spawn bounds, so entry zero
        // exists below. A BuildGrounds function must therefore return at least one ground.
        grounds.all.AddRange(arena.BuildGrounds?.Invoke() ?? [new HubGround { box = arena.SpawnBounds }]);
        spawner.ground = grounds.all[0];
        if (grounds.all[0] is GiantsGround bowl)
            Giants.AddTo(root, bowl);
        spawner.playerRespawnFallbackTransform = start;
        var fall = new GameObject("Fall", root) { LocalPosition = new(0, arena.FallHeight, 0) }.Add<FallingThreshold>();
        (fall.fallSound, fall.deepest) = (arena.FallSound, HollowGround.Deep);
        root.Add<NetworkDiagnosticsManager>();
        OnlineShots.Add(root);
        arena.BuildEvents?.Invoke(root);
        root.Add<TalkRelay>();
        foreach (var place in arena.StartPlaces.Count > 0 ? arena.StartPlaces : InRows(arena.Start))
            AddStart(root, place, arena.SpawnBounds.Center);
        OuterWalls.Add(root, arena.Walls);
        // Without any network this test passes too, so a place built offline still gets its
        // player.
        if (hasPlayer && World.Current.Network is not { IsServer: true })
        {
            AddPlayer(root, start, arena);
            AddMusic(root, level, grounds);
        }
        root.Enter();
        yield return 1;
    }

    // Whoever begins there sees the middle of the place.
    private static void AddStart(GameObject root, Vector3 place, Vector3 middle)
    {
        var start = new GameObject("Start", root);
        // The height is taken out of the direction, so that nobody starts tilted when the middle
        // lies higher or lower than his place.
        start.SetLocalPose(place, Maths.LookRotation((middle - place) with { Y = 0 }));
        start.Add<PlayerStartPoint>();
    }

    // Side by side on the deck, the first in front.
    private static IEnumerable<Vector3> InRows(Vector3 front)
    {
        for (int i = 0; i < StartRows * StartPlacesInRow; i++)
        {
            // For i = 5 the row is 1 and the place 2, which gives an offset of (2.2, 0, -2.2).
            // Subtracting half of the last index centres a row on the front point; the 18 places
            // reach back 11 metres.
            var (row, place) = Math.DivRem(i, StartPlacesInRow);
            yield return front + new Vector3(place - (StartPlacesInRow - 1) / 2f, 0, -row) * BetweenStartPlaces;
        }
    }

    // Much goes on at once, most of it far away.
    private static void AddPointers(GameObject root)
    {
        var pointers = Pointers.Add(root);
        pointers.mostPointers = MostPointers;
        pointers.maxScaleDistance = FarthestPointed;
    }

    private static void AddMusic(GameObject root, LevelData level, HubGrounds grounds)
    {
        var music = root.Add<HubMusic>();
        (music.ownPiece, music.bowl, music.pieces) = (level.music, grounds.all[0] as GiantsGround, Giants.Music);
    }

    private static void AddPlayer(GameObject root, GameObject start, Arena arena)
    {
        LastingSystems.Ensure();
        start.Add<HubArrival>();
        start.Add<ManualRespawn>();
        PlayerRig.AddBooster(root);
        PlayerRig.Preload(root.Add<PreloadOnStart>());
        root.Add<HurtArcs>();
        root.Add<VoiceChatController>();
        root.Add<Talk>();
        root.Add<TalkMark>();
        SharedHud.Add(root);
        // The shop stand is handed this sheet, so the sheet has to be made first.
        var sheet = SharedSheet.Add(root);
        if (arena.Shop is { } shop)
            ShopStand.Add(root, shop, sheet);
        root.Add<VoipManager>();
        AddPointers(root);
        TrafficPanel.Add(root);
    }
}
