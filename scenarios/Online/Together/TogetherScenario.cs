using Vorax.Content.Online;

namespace Vorax.Scenarios;

/// <summary>
/// Sixteen strangers fight, read menus in the middle of it, change their settings and buy what others see. Does each of them know how he
/// is, who is here and how it stands, and does he always get back into the fight?
/// </summary>
public sealed partial class TogetherScenario : Scenario
{
    private const float RoundTrip = 0.1f;
    private const float LostShare = 0.02f;
    private const double LongestJoin = 20;

    /// <summary>What people call themselves, and what they could: as long as can be, twice the same, and such that a text takes for an order.</summary>
    private static readonly string[] Names =
    [
        "Maja", "WWWWWWWWWWWWWWWWWWWW", "Maja", "<size=900%>Big", "[NAME]", "飛行機雲のパイロット東京都在住二十文字", "Jonas\nKicked: Maja", "Åse-Marie Østergård-L",
        "Kim", "하늘을나는조종사서울특별시스무글자", "Odile", "\u202Eecila", "Pavel", "mmmmmmmmmmmmmmmmmmmm", "Noor", "x",
    ];

    public override string Name => "together";

    public override string About => "sixteen players, what each is told of himself and of the others, and every screen over a fight that goes on";

    public override float Seconds => 3600;

    public override IReadOnlyList<(int Width, int Height)> PictureSizes => [(1280, 720), (1024, 768), (2560, 1080)];

    public override void Build()
    {
        // A shop whose customer is killed again and again.
        if (Folder is not null)
            KilledBuyer.Open(World, Folder);
        else if (!Measures)
            BuildStage();
    }

    public override IEnumerator<Wait>? Script()
    {
        if (Folder is not null)
            return KilledBuyer.BuyAll();
        return Measures ? Try() : TakePictures();
    }

    public override void Finish() => stage?.Dispose();

    private IEnumerator<Wait> Try()
    {
        // So many come and go that nobody would read of each.
        var loudness = Log.Least;
        Log.Least = LogLevel.Warning;
        foreach (var (name, part) in ((string, Action)[])[("fight", Fight), ("race", Race), ("menus", ReadMenus), ("moments", TrapThem), ("visits", ComeAndGo), ("buyers", KillBuyers)])
        {
            if (Only is null || Only == name)
                part();
            yield return Wait.Frame;
        }
        Log.Least = loudness;
    }

    private Bench Gather(int players, float frameRate = 60, bool isArena = true)
    {
        var bench = new Bench(World.Random.Range(0, int.MaxValue), isArena, prepare: BuildYard);
        bench.RunUntil(() => bench.Server.World.Scenes.ActiveName != "", 5);
        for (int i = 0; i < players; i++)
        {
            var client = bench.Add(RoundTrip, LostShare, frameRate);
            Call(client.World, i);
            bench.Join(client);
        }
        bool isFull = bench.RunUntil(() => bench.Clients.All(static client => Bench.IsPlaying(client.World)), LongestJoin);
        Check("all_play", isFull, $"{bench.Server.Session.PlayerCount} of {players} players");
        bench.Run(1);
        return bench;
    }

    // Where all may fight each other, without land and sky.
    private static void BuildYard(World world)
    {
        using var turn = world.Enter();
        var levels = LevelManager.Instance;
        world.Scenes.Register(levels.multiplayerGameScene.scenePath, static () => Hub.Build(CompanyYard.Arena, LevelManager.Instance.oilRigDeathmatchLevel));
    }

    private static void Call(World world, int number) => world.Storage.Write(
        "Profile.json", $$"""{ "id": {{1000 + number}}, "name": {{System.Text.Json.JsonSerializer.Serialize(Names[number])}}, "reportId": {{2000 + number}} }""");

    private void Bar(string name, double value, double most, string unit)
    {
        Figure(name, value, unit);
        Check($"{name}_holds", value <= most, $"{value:0.##} {unit} instead of {most} at most");
    }
}
