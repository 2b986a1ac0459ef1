namespace Vorax.Enemies;

/// <summary>An enemy that can bring others back.</summary>
public interface IReviver
{
    PlayerEntity playerEntity { get; }

    List<IRevivable> revivableEntities { get; }

    bool isAbleToReviveOther { get; }

    void ReviveOther(IRevivable enemy);

    /// <summary>Goes to the nearest dead one, or back to the fight when there is none.</summary>
    void SeekRevive();
}
