using System.Security.Cryptography;

namespace Vorax;

/// <summary>Who plays, and from where. On a desk that is a profile kept beside the player's progress, known at once.</summary>
public sealed partial class PlatformManager : Singleton<PlatformManager>
{
    private const string ProfileFile = "Profile.json";

    private Profile profile = new();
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

    /// <summary>Somebody else plays.</summary>
    public event Action? OnUserChanged;

    /// <summary>Never 0.</summary>
    public ulong loggedInUserID { get; private set; }

    public string loggedInUserName { get; private set; } = "";

    /// <summary>Stands for this player in reports, where nothing must lead to him.</summary>
    public ulong reportID { get; private set; }

    public bool isLoggedInUserADeveloper => forcedDeveloper ?? ValidateDeveloperUsername(loggedInUserName);

    /// <summary>Empty for whoever has none.</summary>
    public byte[] publicKey
    {
        get
        {
            using var player = OpenKey();
            return player?.ExportSubjectPublicKeyInfo() ?? [];
        }
    }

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
    public static string GetDestinationAPIName(VoraxDestinations destination, string? levelName, LevelSettings.Difficulty difficulty) =>
        destination == VoraxDestinations.Level && levelName is not null
            ? $"{destination}_{levelName}_{difficulty}"
            : $"{VoraxDestinations.MainMenu}";

    /// <summary>What a link to a place must carry besides its name.</summary>
    public static string GetDeeplinkMessageOverride(VoraxDestinations destination) =>
        destination == VoraxDestinations.Level ? Records.ToJson(new DestinationInfo { mods = LevelSettings.mods }, isCompact: true) : "";

    /// <summary>Shows that it is he who says it; empty for whoever has no key.</summary>
    public byte[] Sign(ReadOnlySpan<byte> said)
    {
        using var player = OpenKey();
        return player?.SignData(said, HashAlgorithmName.SHA256) ?? [];
    }

    protected override void Initialize()
    {
        profile = World.Storage.Load(ProfileFile, static () => new Profile()) ?? Profile.Find(World.Storage);
        if (profile.id == 0 || profile.reportId == 0 || (profile.key == "" && SharedBoards is not null))
        {
            profile.Complete(needsKey: SharedBoards is not null);
            Keep();
        }
        reportID = profile.reportId;
        Use();
    }

    /// <summary>
    /// Whoever bears that name plays from now on. Nobody is forgotten, and a new name makes a new player. Only who has never said his name
    /// keeps what he has earned, and is called so from now on.
    /// </summary>
    public void LogIn(string name)
    {
        if (name == profile.name)
            return;
        profile.LogIn(name, needsKey: SharedBoards is not null);
        Keep();
        Use();
        OnUserChanged?.Invoke();
    }

    // Without them nobody needs a key, nor the library that makes one, which not every Linux has.
    private static Uri? SharedBoards => ServiceAddresses.Parse(ServiceAddresses.Instance.boards);

    private void Use()
    {
        loggedInUserID = profile.id;
        loggedInUserName = profile.name;
        (services as IDisposable)?.Dispose();
        var local = new LocalPlatform(World.Storage, loggedInUserID, loggedInUserName, achievementGoals);
        if (profile.formerId != 0)
            local.TakeOver(profile.formerId);
        services = SharedBoards is { } shared
            ? new SharedPlatform(local, shared, loggedInUserID, loggedInUserName, profile.key).Begin()
            : local;
    }

    private ECDsa? OpenKey()
    {
        if (profile.key == "")
            return null;
        var player = ECDsa.Create();
        player.ImportPkcs8PrivateKey(Convert.FromBase64String(profile.key), out _);
        return player;
    }

    private void Keep()
    {
        try
        {
            World.Storage.Save(ProfileFile, profile);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{ProfileFile} cannot be written: {fault.Message}");
        }
    }

    /// <summary>What the message of a link holds.</summary>
    public sealed class DestinationInfo
    {
        public LevelSettings.Mods mods = new();
    }

    private sealed class Profile : Player
    {
        /// <summary>Before a number, for who has not said his name; nobody can choose small letters.</summary>
        private const string Nameless = "Player ";

        public ulong reportId;
        public List<Player> others = [];

        /// <summary>A lost one comes back by what its players have earned; else it is a new player's.</summary>
        public static Profile Find(Storage storage) => LocalPlatform.FindPlayers(storage) switch
        {
            [var (id, name), .. var others] => new() { id = id, name = name, others = [.. others.Select(static other => new Player { id = other.ID, name = other.Name })] },
            _ => new(),
        };

        // The game's own generator would give everybody the same.
        public void Complete(bool needsKey)
        {
            Identify(needsKey);
            reportId = reportId == 0 ? Draw() : reportId;
            name = name == "" ? $"{Nameless}{id % 10000:0000}" : name;
        }

        public void LogIn(string newName, bool needsKey)
        {
            var known = others.Find(other => other.name == newName);
            if (known is null && name.StartsWith(Nameless, StringComparison.Ordinal))
            {
                name = newName;
                return;
            }
            var next = known ?? new Player { name = newName };
            next.Identify(needsKey);
            others.Remove(next);
            var former = new Player();
            former.Become(this);
            others.Add(former);
            Become(next);
        }
    }

    private class Player
    {
        public ulong id;
        public string name = "";

        /// <summary>Proves that he is who he says. It never leaves this folder.</summary>
        public string key = "";

        /// <summary>From before ids were made of keys; 0 for none.</summary>
        public ulong formerId;

        public void Become(Player other) => (id, name, key, formerId) = (other.id, other.name, other.key, other.formerId);

        /// <summary>Once for each player. Who has an id already gets another with his key, and takes along what he has earned.</summary>
        public void Identify(bool needsKey)
        {
            if (key != "")
                return;
            if (!needsKey)
            {
                id = id == 0 ? Draw() : id;
                return;
            }
            using var drawn = ECDsa.Create(ECCurve.NamedCurves.nistP256);
            key = Convert.ToBase64String(drawn.ExportPkcs8PrivateKey());
            (formerId, id) = (id, PlayerKey.IdOf(drawn.ExportSubjectPublicKeyInfo()));
        }
    }

    private static ulong Draw() => (ulong)System.Random.Shared.NextInt64(1, long.MaxValue);

    private sealed class Developers
    {
#if DEBUG
        public readonly List<string> Names = [.. ServiceAddresses.Instance.developers];
#else
        public readonly List<string> Names = [];
#endif
    }
}
