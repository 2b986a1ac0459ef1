namespace Vorax;

/// <summary>Tells the sounds how high above the stage the player is.</summary>
public sealed class PlayerHeightParameter : Component
{
    public float offset = -40;
    public GameObject? playerTransform;

    protected override void OnFrame()
    {
        if (playerTransform.Exists())
            World.Sound.SetParameter("Stage_Vertical", playerTransform.Position.Y + offset);
    }
}
