/*
 * Switches the beam on at the start of a match and off at its end, and lets callers change its
 * width in between. Scale starts a routine that writes the object's scale; a new call replaces one
 * still running, so the last caller wins. The scale noted in Initialize is what each match begins
 * with.
 */
namespace Vorax.Places;

/// <summary>The great beam of an arena: it burns while the match lasts, and waves make it wider and narrower.</summary>
public sealed class MiningLaser : Singleton<MiningLaser>
{
    private const string anticipationSound = "UI_Mining_Laser_Active";
    private const string scaleSound = "Enemy_Snake_Boss_Charge";

    private Routine? scaleCoroutine;
    private Vector3 originalScale;

    public LaserProjectile? laserProjectile { get; private set; }

    protected override void Initialize() => originalScale = Object.LocalScale;

    protected override void OnStart()
    {
        laserProjectile = Get<LaserProjectile>();
        // Off until a match starts, and for good where there is none to listen to.
        SetActive(false);
        if (IMatch.Now is not { } match)
            return;
        match.OnGameStart += GameManager_OnGameStart;
        match.OnGameComplete += GameManager_OnGameComplete;
    }

    protected override void OnDestroy()
    {
        if (IMatch.Now is not { } match)
            return;
        match.OnGameStart -= GameManager_OnGameStart;
        match.OnGameComplete -= GameManager_OnGameComplete;
    }

    private void GameManager_OnGameStart(LevelData? levelData)
    {
        if (laserProjectile is null)
            return;
        SetActive(true);
        // Scale leaves its last width standing, so a new match has to undo it.
        Object.LocalScale = originalScale;
    }

    private void GameManager_OnGameComplete(LevelData? levelData, GameManager.GameCompleteCondition gameCompleteState) => SetActive(false);

    private void SetActive(bool active)
    {
        if (laserProjectile is not null)
            laserProjectile.laserActive = active;
    }

    /// <summary>Warns, waits, and then follows the curve; the beam stays as wide as it ends.</summary>
    public void Scale(Curve scaleCurve, float delay)
    {
        scaleCoroutine?.Stop();
        scaleCoroutine = StartRoutine(DoScale(scaleCurve, delay));
    }

    private IEnumerator<Wait> DoScale(Curve scaleCurve, float delay)
    {
        World.Sound.Post(anticipationSound, Object);
        yield return Wait.Seconds(delay);
        World.Sound.Post(scaleSound, Object);
        // Begins at the first key, not at zero: a curve with keys from 0.5 to 2 seconds runs for
        // 1.5 and has no idle lead.
        float time = scaleCurve.Keys.Length > 0 ? scaleCurve.Keys[0].Time : 0;
        while (time < scaleCurve.LastTime)
        {
            time += TimeManager.deltaTime;
            float width = scaleCurve.Evaluate(time);
            // Width goes to both cross axes alike, while the length axis is held at 1.
            Object.LocalScale = new Vector3(width, width, 1);
            yield return Wait.Frame;
        }
    }
}
