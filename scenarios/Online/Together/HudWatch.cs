using System.Globalization;

namespace Vorax.Scenarios;

/// <summary>Compares at the end of each frame what a player's record says with what his HUD is about to draw.</summary>
internal sealed class HudWatch : Component
{
    public static readonly string[] Told = ["health", "shield", "energy", "zips", "place", "timer", "missile"];

    private const float Exactly = 0.0001f;

    private readonly Dictionary<string, (object Value, int Wrong)> known = [];

    private ITextElement place = null!;
    private ITextElement time = null!;

    /// <summary>How often each has changed.</summary>
    public Dictionary<string, int> Changes { get; } = [];

    /// <summary>Frames after which the slowest change could be seen.</summary>
    public int Latest { get; private set; }

    public HashSet<string> Late { get; } = [];

    protected override void OnStart()
    {
        place = Find("Place");
        time = Find("Time");
    }

    protected override void OnLateFrame()
    {
        if (EntityManager.Instance is not { player: { hudController: { } hud } rig, networkedPlayer: { } own } registry || hud.hudState != PlayerHUDController.HUDStates.Enabled)
            return;
        var record = own.networkedPlayerData;
        Compare("health", MathF.Round(10 * record.health / record.healthMax), hud.healthBarController!.healthBarPips.Count(static pip => pip.inner!.ActiveSelf));
        Compare("shield", record.shield / record.shieldMax, FillOf(hud.shieldBar!));
        Compare("energy", rig.remainingSlowmoTime / SlowmoEnergy.Most, FillOf(hud.slowmoBar!));
        Compare("zips", record.zips.Value.ToString(CultureInfo.InvariantCulture), hud.zipEnergyController!.textMesh.Text);
        if (hud.gameEvent is { } shared)
        {
            int left = (int)Math.Max(0, shared.remainingTime);
            Compare("place", shared.hasLeader ? PlaceNames.Of(shared.GetPlayerPosition(own)) : "", place.Text);
            // Before the start nothing is counted.
            if (shared.remainingTime >= 0)
                Compare("timer", $"{left / 60:00}:{left % 60:00}", time.Text);
        }
        Compare("missile", registry.enemies.Any(static enemy => enemy is IDisplayedMissile { displayedInHud: true }), hud.missileWarnings!.isAlarmed);
    }

    private static float FillOf(HUDContinuousBar bar) => bar.fillRenderers[0].fill;

    private void Compare(string what, object said, object shown)
    {
        bool isShown = said is float number ? MathF.Abs(number - Convert.ToSingle(shown, CultureInfo.InvariantCulture)) < Exactly : said.Equals(shown);
        var (value, wrong) = known.GetValueOrDefault(what, (said, 0));
        if (!value.Equals(said))
            Changes[what] = Changes.GetValueOrDefault(what) + 1;
        wrong = isShown ? 0 : wrong + 1;
        known[what] = (said, wrong);
        Latest = Math.Max(Latest, wrong);
        if (wrong > 1)
            Late.Add($"{what} is {said} and reads {shown}");
    }

    // The one below the heading of an event: the match has a clock of its own.
    private ITextElement Find(string name)
    {
        var found = World.Roots.Select(static root => Below(root, "Event heading")).First(static heading => heading is not null)!;
        return Below(found, name)!.Get<ITextElement>()!;
    }

    private static GameObject? Below(GameObject root, string name)
    {
        if (root.Name == name)
            return root;
        foreach (var child in root.Children)
        {
            if (Below(child, name) is { } found)
                return found;
        }
        return null;
    }
}
