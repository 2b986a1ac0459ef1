namespace Vorax.Campaign;

/// <summary>Only counts the time.</summary>
public sealed class AnnihilationGameMode(GameManager owner) : BaseGameMode(owner)
{
    public override void Execute()
    {
        if (owner.isActive)
            owner.gameTime += owner.Clock.DeltaTime;
    }
}
