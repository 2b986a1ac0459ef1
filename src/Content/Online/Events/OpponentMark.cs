namespace Vorax.Content.Online;

/// <summary>Whoever fights somebody finds him: a pointer leads to each opponent.</summary>
internal sealed class OpponentMark : Component
{
    /// <summary>Farther than a fight reaches.</summary>
    private const float Farthest = 450;

    private PlayerAvatar avatar = null!;
    private PointOfInterest mark = null!;

    /// <param name="body">Of a player, as others see him.</param>
    public static void AddTo(GameObject body)
    {
        var opponent = body.Add<OpponentMark>();
        opponent.avatar = body.Get<PlayerAvatar>()!;
        opponent.mark = new GameObject("Mark", body).Add<PointOfInterest>();
        opponent.mark.type = PointOfInterest.PointOfInterestType.Player;
        opponent.mark.maxScaleDistance = Farthest;
        opponent.mark.Object.SetActive(false);
    }

    protected override void OnFrame() => mark.Point(
        avatar is { IsOwned: false, body.isDown: false } && (GameManager.Instance is { } place && GameManagerUtility.IsMultiplayer(place.gameMode)
            || GameEventManager.Instance?.localEvent is FightGameEvent { state: GameEventState.Started } fight && fight.Holds(avatar.player)));
}
