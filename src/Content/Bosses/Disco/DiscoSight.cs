namespace Vorax.Content.Bosses;

/// <summary>The dancer stands upright; this aims up and down for him. As soon as he stops looking at the player it holds still, too.</summary>
internal sealed class DiscoSight : Component
{
    /// <summary>Seconds between the last look and the shot, and a little less than that: who changes his course is not hit.</summary>
    private const float LeadTime = 0.326f;

    /// <summary>Wasps are faster there: with both as sharp as they can be nobody would get through.</summary>
    private const float HardModeLeadTime = 0.31f;
    private const float DegreesASecond = 150;

    public MovementController Dancer = null!;

    protected override void OnLateFrame()
    {
        if (Dancer.movementState != MovementStates.LookingAtTarget || Dancer.Get<GrappleEnemy>()?.prey is not { } player)
            return;
        float lead = LevelSettings.difficulty == LevelSettings.Difficulty.Hard ? HardModeLeadTime : LeadTime;
        var way = player.GetPredictedPosition(lead) - Position;
        Object.Rotation = Maths.RotateTowards(Object.Rotation, Maths.LookRotation(way), DegreesASecond * Clock.DeltaTime);
    }
}
