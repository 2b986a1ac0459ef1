namespace Vorax;

/// <summary>What there is to know about the game, in small pieces.</summary>
public sealed record TipListData(params TipListData.TipInfo[] tipList)
{
    /// <summary>The ids of its two texts.</summary>
    public readonly record struct TipInfo(string titleStringId, string descriptionStringId);
}
