using System.Globalization;

namespace Vorax.UI;

/// <summary>The figures of the match: time, points, multiplier, waves and enemies. It leaves when the match ends.</summary>
public sealed class WallUI : Component
{
    // Each may be missing.
    public ITextElement? timeText;
    public ITextElement? pointsText;
    public ITextElement? shardText;
    public ITextElement? wavesText;

    /// <summary>How many enemies are left.</summary>
    public ITextElement? enemiesText;
    public GameObject? background;

    private bool initialized;
    private int shownSeconds = -1;
    private int shownEnemies = -1;

    public static bool shouldShowWallUI =>
        GameManager.Instance?.levelData is { gameMode: not (GameManager.GameMode.Tutorial or GameManager.GameMode.Sandbox) };

    public static bool shouldShowTimer =>
        GameManager.Instance?.levelData is { } level && GameManagerUtility.HasClock(level.gameMode);

    protected override void OnStart() => Initialize();

    protected override void OnFrame()
    {
        ShowEnemies();
        ShowTime();
    }

    private void ShowEnemies()
    {
        if (enemiesText is null || EntityManager.Instance is not { } registry)
            return;
        int left = 0;
        foreach (var enemy in registry.enemies)
            left += enemy is { isActivatingOrAlive: true, hasBody: true } ? 1 : 0;
        if (left == shownEnemies)
            return;
        shownEnemies = left;
        Span<char> letters = stackalloc char[8];
        left.TryFormat(letters, out int count, default, CultureInfo.InvariantCulture);
        enemiesText.Write(letters[..count]);
    }

    private void ShowTime()
    {
        if (timeText is null || !shouldShowWallUI || !shouldShowTimer)
            return;
        int seconds = (int)MathF.Ceiling(GameManager.Instance!.gameTime);
        if (seconds == shownSeconds)
            return;
        shownSeconds = seconds;
        var time = TimeSpan.FromSeconds(seconds);
        Span<char> letters = stackalloc char[16];
        time.TryFormat(letters, out int count, time.TotalHours >= 1 ? @"h\:mm\:ss" : @"mm\:ss", CultureInfo.InvariantCulture);
        timeText.Write(letters[..count]);
    }

    protected override void OnDestroy()
    {
        if (ScoreManager.Instance is { } score)
        {
            score.OnPointsChanged -= ShowPoints;
            score.OnShardsAdded -= ShowShards;
        }
        if (GameManager.Instance is { } match)
            match.OnGameComplete -= Leave;
        if (SpawnManager.Instance is { } spawner)
            spawner.OnWaveStart -= ShowWave;
    }

    public void Show()
    {
        Initialize();
        if (!shouldShowWallUI)
            return;
        SetActive(true);
        SetActive(timeText, shouldShowTimer);
    }

    public void Hide()
    {
        Initialize();
        SetActive(false);
    }

    private void Initialize()
    {
        if (initialized)
            return;
        initialized = true;
        Write(timeText, "");
        Write(pointsText, "0");
        Write(shardText, "x1");
        Write(wavesText, "1/1");
        SetActive(false);
        if (ScoreManager.Instance is { } score)
        {
            score.OnPointsChanged += ShowPoints;
            score.OnShardsAdded += ShowShards;
            ShowPoints(0, score.points);
            ShowShards(0);
        }
        if (GameManager.Instance is { } match)
        {
            match.OnGameComplete += Leave;
            if (match is { wave: > 0, levelData.spawnWaves.Count: > 0 })
                ShowWave(match.wave, (match.wave - 1) % match.levelData.spawnWaves.Count);
        }
        if (SpawnManager.Instance is { } spawner)
            spawner.OnWaveStart += ShowWave;
    }

    private void SetActive(bool active)
    {
        SetActive(timeText, active);
        SetActive(pointsText, active);
        SetActive(shardText, active);
        SetActive(wavesText, active);
        SetActive(enemiesText, active);
        background?.SetActive(active);
    }

    private static void SetActive(ITextElement? text, bool active) => (text as Component)?.Object.SetActive(active);

    private void ShowPoints(long before, long now)
    {
        if (pointsText is not null)
            NumberFormatUtility.WriteScore(pointsText, now);
    }

    private void ShowShards(int added) =>
        Write(shardText, "x" + ScoreManager.Instance!.shards.ToString("n0", CultureInfo.InvariantCulture));

    private void ShowWave(int wave, int waveIndex)
    {
        if (GameManager.Instance?.levelData is not { showWaveNotifications: true } level)
            Write(wavesText, "1/1");
        else if (level.gameMode == GameManager.GameMode.Endless)
            Write(wavesText, wave.ToString(CultureInfo.InvariantCulture));
        else
            Write(wavesText, $"{waveIndex + 1}/{level.spawnWaves.Count}");
    }

    private void Leave(LevelData? level, GameManager.GameCompleteCondition condition) => Hide();

    private static void Write(ITextElement? display, string text)
    {
        if (display is not null)
            display.Text = text;
    }
}
