namespace Vorax.Content.Boot;

/// <summary>Tells the player once that the disk takes nothing, or what it has lost, as soon as he can read it.</summary>
internal sealed class SaveNews : Component
{
    private readonly NewsCard card = new(Icons.Warning, MenuColors.Danger, width: 860, seconds: 14);

    protected override void OnLateFrame()
    {
        if (!card.IsShown && BootstrapManager.Instance is null && SceneLoader.Instance is { loadingScene: false } && FindNews() is { } news)
            card.Show(new LocalizableString(news).GetValue(), new LocalizableString(news + "_why").GetValue());
        card.Draw(World);
    }

    private string? FindNews() => World.Storage.TakeRefusal()
        ? "not_saved"
        : World.Storage.TakeLoss() switch
        {
            PersistentData.FileName => "progress_lost",
            LocalPlatform.FileName => "boards_lost",
            _ => null,
        };
}
