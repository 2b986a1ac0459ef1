namespace Vorax.Multiplayer;

public sealed partial class NetworkedPlayerData
{
    private readonly NetworkedHandData[] hands = new NetworkedHandData[2];
    private readonly RemoteRope[] ropes = new RemoteRope[2];

    /// <summary>At least one hand hangs on its rope.</summary>
    public bool isHanging => hands[0].isHooked || hands[1].isHooked;

    /// <summary>At least one hand's booster burns.</summary>
    public bool rocketBoostActive => hands[0].isRocketBoostActive || hands[1].isRocketBoostActive;

    public NetworkedHandData GetHandData(InputManager.Hand hand) => hands[hand == InputManager.Hand.LeftHand ? 0 : 1];

    public RemoteRope GetRope(InputManager.Hand hand) => ropes[hand == InputManager.Hand.LeftHand ? 0 : 1];

    // The left hand's come first.
    protected override void OnCreate()
    {
        FindPair(hands);
        FindPair(ropes);
        for (int i = 0; i < ropes.Length; i++)
            ropes[i].hand = hands[i];
    }

    private void FindPair<T>(T[] pair) where T : class
    {
        var found = new List<T>();
        Object.GetAll(found);
        found.CopyTo(pair);
    }
}
