namespace Vorax.Content.Boot;

/// <summary>Tells the player once that the disk takes nothing, as soon as he can read it.</summary>
internal sealed class SaveNews : Component
{
    private readonly NewsCard card = new(Icons.Warning, MenuColors.Danger, width: 860, seconds: 14);

    protected override void OnLateFrame()
    {
        bool canBeRead = BootstrapManager.Instance is null && SceneLoader.Instance is { loadingScene: false };
        if (canBeRead && World.Storage.TakeRefusal())
            card.Show(new LocalizableString("not_saved").GetValue(), new LocalizableString("not_saved_why").GetValue());
        card.Draw(World);
    }
}
