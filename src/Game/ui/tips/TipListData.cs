namespace Vorax.UI;

/// <summary>What there is to know about the game, in small pieces.</summary>
public sealed record TipListData(params TipListData.TipInfo[] tipList)
{
    /// <summary>The ids of its two texts.</summary>
    public readonly record struct TipInfo(string titleStringId, string descriptionStringId)
    {
        /// <summary>Where it speaks of an ability or an enemy: whether the player has that, or has met him.</summary>
        public Func<bool>? isEarned { get; init; }

        public bool isKnown => isEarned?.Invoke() ?? true;
    }
}
