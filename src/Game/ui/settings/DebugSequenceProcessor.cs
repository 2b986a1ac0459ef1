namespace Vorax.UI;

/// <summary>Presses of a gamepad's face buttons that open the game for those who build it. Released builds know none.</summary>
/// <param name="sequence">Another one than that of the build, to open everything.</param>
/// <param name="zoneXSequence">The same, to see no more than the levels that are being tried.</param>
public sealed class DebugSequenceProcessor(GameObject gameObject, IReadOnlyList<int>? sequence = null, IReadOnlyList<int>? zoneXSequence = null)
{
    // The other two use a control and leave the screen.
    private const int Three = 4;
    private const int Four = 8;

    private static readonly Control[] buttons = [Control.PadSouth, Control.PadEast, Control.PadWest, Control.PadNorth];

#if DEBUG
    private static readonly IReadOnlyList<int> debugButtonSequence =
        [Three, Three, Four, Four, Three, Four, Three, Four, Four, Four, Three, Three, Four, Three, Three, Four];
    private static readonly IReadOnlyList<int> zoneXButtonSequence =
        [Four, Four, Three, Three, Four, Three, Four, Three, Three, Three, Four, Four, Three, Four];
#else
    private static readonly IReadOnlyList<int> debugButtonSequence = [];
    private static readonly IReadOnlyList<int> zoneXButtonSequence = [];
#endif

    private readonly IReadOnlyList<int> sequence = sequence ?? debugButtonSequence;
    private readonly IReadOnlyList<int> zoneXSequence = zoneXSequence ?? zoneXButtonSequence;
    private int currentDebugPasswordIndex;
    private int currentZoneXPasswordIndex;

    /// <summary>Buttons pressed in the same frame count one after the other.</summary>
    public void Update()
    {
        for (int i = 0; i < buttons.Length; i++)
        {
            if (gameObject.World.Devices[buttons[i]].Pressed)
                ValidateDebugButtonInput(1 << i);
        }
    }

    public void ValidateDebugButtonInput(int button)
    {
        if (Completes(sequence, ref currentDebugPasswordIndex, button))
            EnableDebug();
        if (Completes(zoneXSequence, ref currentZoneXPasswordIndex, button))
            EnableZoneX();
    }

    /// <summary>A wrong press begins the sequence anew, and counts for nothing itself.</summary>
    private static bool Completes(IReadOnlyList<int> sequence, ref int index, int button)
    {
        if (sequence.Count == 0)
            return false;
        index = button == sequence[index] ? index + 1 : 0;
        if (index < sequence.Count)
            return false;
        index = 0;
        return true;
    }

    /// <summary>The menu shows the levels that are being tried, and opens no others.</summary>
    public void EnableZoneX()
    {
        gameObject.World.Sound.Post("Player_UI_Announce_Ultra_Kill", gameObject);
        LevelManager.Instance.showsTestLevels = true;
        if (MainMenuManager.Instance is not null)
            LevelManager.Instance.LoadMainMenu();
    }

    /// <summary>Everything is open, and the menu shows the levels that are being tried.</summary>
    public void EnableDebug()
    {
        gameObject.World.Sound.Post("Player_UI_Play_Health_Pickup", gameObject);
        GameSettingsManager.gameMode = GameSettingsManager.GameModes.Debug;
        SaveDataUtility.CompleteAll(includingStory: false);
    }

    public static void Reset() => GameSettingsManager.gameMode = GameSettingsManager.GameModes.Standard;
}
