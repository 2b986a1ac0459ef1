namespace Vorax.UI;

/// <summary>Hands out one tip after the other, in an order that is new at each start of the game.</summary>
public sealed class TipsManager : ManagedObject
{
    private TipListData.TipInfo[] orderedTips = [];
    private int tipIndex;

    public static TipsManager Instance => Get<TipsManager>();

    public TipListData tipListData
    {
        set
        {
            // A shuffle of its own, or the tips would change the course of the game.
            var chance = new Rng((int)World.Current.Random.State);
            orderedTips = [.. value.tipList.OrderBy(_ => chance.Value)];
            tipIndex = 0;
        }
    }

    /// <summary>None only if there is nothing that the player could use.</summary>
    public TipListData.TipInfo? GetTip()
    {
        for (int tried = 0; tried < orderedTips.Length; tried++)
        {
            var tip = orderedTips[tipIndex++ % orderedTips.Length];
            if (tip.isKnown)
                return tip;
        }
        return null;
    }
}
