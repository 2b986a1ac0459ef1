namespace Vorax.Multiplayer;

// On the server: his way back. He hangs where he has come back until he moves, and as long as he does nothing can hurt him, nor he anybody.
public sealed partial class RemotePlayer
{
    public const float SecondsDown = 3;

    /// <summary>Others wait for whoever takes part in an event.</summary>
    private const double LongestRestInEvent = 5;

    /// <summary>Until his own client has put him there.</summary>
    private const double LongestWayBack = 1.5;

    /// <summary>Metres from the place to the middle of whoever has not left it.</summary>
    private const float Still = 2;

    private bool hasShot;

    /// <summary>He is back on the server, too, and has not moved yet.</summary>
    private bool isResting;

    /// <summary>The player who has felled him last.</summary>
    internal RemotePlayer? killer { get; private set; }

    /// <summary>Whoever shoots can be hurt, too: from this moment on, or his first shot would pass through whom it strikes.</summary>
    internal void NoteShot()
    {
        hasShot = true;
        if (isResting)
            invulnerable = false;
    }

    /// <summary>Alive and as he is.</summary>
    internal void ReturnToStart()
    {
        if (!isDown && HubGrounds.Instance?.ChooseStart(this) is { } start)
            avatar.TellOwner(PlayerAvatar.TargetReturn, (start.Position, start.Rotation));
    }

    /// <param name="felledBy">Who gets the credit.</param>
    private IEnumerator<Wait> ComeBack(PlayerEntity? felledBy, DamageTypes with)
    {
        isDown = true;
        // He wants to start anew, and out of any hollow.
        bool isOwnWish = with == DamageTypes.System;
        var ground = HubGrounds.Instance?.At(isOwnWish ? Position with { Y = Math.Max(0, Position.Y) } : Position);
        fellAt = World.Network?.Time ?? 0;
        killer = felledBy as RemotePlayer;
        if (killer is not null && killer != this)
            killer.Win();
        avatar.TellOwner(PlayerAvatar.TargetRespawn, (NameOf(killer), felledBy?.type ?? PlayerEntityType.Unknown, (byte)with));
        yield return Wait.RealSeconds(SecondsDown);
        Reset();
        isDown = false;
        shield = MostShield;
        (lastHurtBy, mercyUntil) = (null, 0);
        // He may still be seen where he was lost.
        invulnerable = immuneToFallThreshold = true;
        var place = HubGrounds.Instance?.ChooseReturn(ground, this) ?? new Pose(Position, Rotation);
        avatar.TellOwner(PlayerAvatar.TargetReturn, (place.Position, place.Rotation));
        yield return Wait.Run(Rest(place.Position));
        invulnerable = immuneToFallThreshold = false;
    }

    // Where everybody fights everybody he would be shot before he sees anything.
    private IEnumerator<Wait> Arrive()
    {
        invulnerable = immuneToFallThreshold = true;
        yield return Wait.Run(Rest(Position));
        invulnerable = immuneToFallThreshold = false;
    }

    private IEnumerator<Wait> Rest(Vector3 place)
    {
        double since = Clock.UnscaledTime;
        hasShot = isResting = false;
        while (!IsAt(place) && Clock.UnscaledTime - since < LongestWayBack)
            yield return Wait.Frame;
        isResting = true;
        while (IsAt(place) && !HasRope && !hasShot && !(IsBusy && Clock.UnscaledTime - since > LongestRestInEvent))
            yield return Wait.Frame;
        isResting = false;
    }

    private bool IsAt(Vector3 place) => Vector3.Distance(Position, place) < Still;

    private bool HasRope => player?.networkedPlayerData is { } record
        && (record.GetHandData(InputManager.Hand.LeftHand).isHooked || record.GetHandData(InputManager.Hand.RightHand).isHooked);

    private bool IsBusy => GameEventManager.Instance?.IsBusy(player) == true;

    private static string NameOf(RemotePlayer? killer) => killer?.player?.networkedPlayerData.nickName.Value ?? "";
}
