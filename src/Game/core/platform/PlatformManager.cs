using Vorax.Campaign;
using Vorax.Engine;

namespace Vorax;

/// <summary>Who plays, and from where. On a desk that is a profile kept beside the player's progress, known at once.</summary>
public sealed partial class PlatformManager : Singleton<PlatformManager>
{
    private const string ProfileFile = "Profile.json";

    private bool? forcedDeveloper;

    public enum VoraxDestinations
    {
        MainMenu = 0,
        Level = 1,
        Tutorial = 2,
        Sandbox = 3,
        ChallengeMenu = 4,
    }

    /// <summary>Names of those who build the game.</summary>
    public static List<string> developerUsernames => World.Current.Shared<Developers>().Names;

    /// <summary>What the program was started with.</summary>
    public static LaunchDetails launchDetails => World.Current.Shared<LaunchDetails>();

    /// <summary>Raised whenever <see cref="forceLoggedInUserIsDeveloper"/> is written.</summary>
    public event Action<bool>? OnIsLoggedInUserADeveloperChanged;

    /// <summary>Never 0.</summary>
    public ulong loggedInUserID { get; private set; }

    public string loggedInUserName { get; private set; } = "";

    /// <summary>Stands for this player in reports, where nothing must lead to him.</summary>
    public ulong reportID { get; private set; }

    public bool isLoggedInUserADeveloper => forcedDeveloper ?? ValidateDeveloperUsername(loggedInUserName);

    /// <summary>Overrules the list of developers.</summary>
    public bool? forceLoggedInUserIsDeveloper
    {
        get => forcedDeveloper;
        set
        {
            forcedDeveloper = value;
            OnIsLoggedInUserADeveloperChanged?.Invoke(isLoggedInUserADeveloper);
        }
    }

    public static bool ValidateDeveloperUsername(string name) => developerUsernames.Contains(name);

    /// <summary>The name under which a place can be reached again from outside.</summary>
    public static string GetDestinationAPIName(VoraxDestinations destination, LevelData? levelData, LevelSettings.Difficulty difficulty) =>
        destination == VoraxDestinations.Level && levelData is not null
            ? $"{destination}_{levelData.levelName}_{difficulty}"
            : $"{VoraxDestinations.MainMenu}";

    /// <summary>What a link to a place must carry besides its name.</summary>
    public static string GetDeeplinkMessageOverride(VoraxDestinations destination) =>
        destination == VoraxDestinations.Level ? Records.ToJson(new DestinationInfo { mods = LevelSettings.mods }, isCompact: true) : "";

    protected override void Initialize()
    {
        var profile = World.Storage.Load(ProfileFile, static () => new Profile()) ?? new Profile();
        if (profile.id == 0 || profile.reportId == 0)
        {
            profile.Complete();
            Keep(profile);
        }
        loggedInUserID = profile.id;
        loggedInUserName = profile.name;
        reportID = profile.reportId;
        services = new LocalPlatform(World.Storage, loggedInUserID, loggedInUserName, achievementGoals);
    }

    private void Keep(Profile profile)
    {
        try
        {
            World.Storage.Save(ProfileFile, profile);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Debug.LogWarning($"{ProfileFile} cannot be written: {fault.Message}");
        }
    }

    /// <summary>What the message of a link holds.</summary>
    public sealed class DestinationInfo
    {
        public LevelSettings.Mods mods = new();
    }

    private sealed class Profile
    {
        public ulong id;
        public string name = "";
        public ulong reportId;

        // The game's own generator would give everybody the same.
        public void Complete()
        {
            id = id == 0 ? Draw() : id;
            reportId = reportId == 0 ? Draw() : reportId;
            name = name == "" ? $"Player {id % 10000:0000}" : name;
        }

        private static ulong Draw() => (ulong)System.Random.Shared.NextInt64(1, long.MaxValue);
    }

    private sealed class Developers
    {
        public readonly List<string> Names = [];
    }
}
