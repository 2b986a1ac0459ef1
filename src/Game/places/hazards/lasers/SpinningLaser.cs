namespace Vorax.Places;

/// <summary>A wheel of beams: it spins up when a wave is over, and down after the next one.</summary>
public sealed class SpinningLaser : Component
{
    public enum SpinningLaserState
    {
        Inactive = 0,
        Spinning = 1,
    }

    public GameObject[] lasers = [];

    /// <summary>Seconds from nothing to full width and speed.</summary>
    public float smoothingTime = 1;

    /// <summary>Turns until a match begins: whoever waits sees what is to come.</summary>
    public bool turnsBeforeMatch;

    private double lastStateSwitchTime;
    private bool isSwitching;
    private Vector3 rotationRate;
    private Vector3 laserScale;
    private RotationalMovement rotationalMovement = null!;

    public SpinningLaserState state { get; private set; }

    protected override void OnStart()
    {
        rotationalMovement = Get<RotationalMovement>()!;
        rotationRate = rotationalMovement.rotationRate;
        laserScale = lasers[0].LocalScale;
        Ground.home?.onWaveComplete.Add(SpawnManager_OnWaveComplete);
        SetShare(0);
        if (!turnsBeforeMatch || IMatch.Now is not { } match)
            return;
        Switch();
        match.OnGameStart += GameManager_OnGameStart;
    }

    protected override void OnDestroy()
    {
        Ground.home?.onWaveComplete.Remove(SpawnManager_OnWaveComplete);
        if (IMatch.Now is { } match)
            match.OnGameStart -= GameManager_OnGameStart;
    }

    private void GameManager_OnGameStart(LevelData? levelData)
    {
        if (state == SpinningLaserState.Spinning)
            Switch();
    }

    public void SpawnManager_OnWaveComplete() => Switch();

    private void Switch()
    {
        state = state == SpinningLaserState.Inactive ? SpinningLaserState.Spinning : SpinningLaserState.Inactive;
        lastStateSwitchTime = Clock.Time;
        isSwitching = true;
    }

    protected override void OnFrame()
    {
        if (!isSwitching)
            return;
        float share = Math.Min(1, (float)(Clock.Time - lastStateSwitchTime) / smoothingTime);
        isSwitching = share < 1;
        SetShare(state == SpinningLaserState.Spinning ? share : 1 - share);
    }

    private void SetShare(float share)
    {
        rotationalMovement.rotationRate = rotationRate * share;
        foreach (var laser in lasers)
            laser.LocalScale = laserScale * share;
    }
}
