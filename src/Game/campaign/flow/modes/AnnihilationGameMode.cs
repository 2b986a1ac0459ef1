namespace Vorax.Campaign;

/// <summary>Only counts the time.</summary>
public sealed class AnnihilationGameMode(GameManager owner) : BaseGameMode(owner)
{
    public override void Execute()
    {
        if (owner.IsActive)
            owner.gameTime += owner.Clock.DeltaTime;
    }
}
