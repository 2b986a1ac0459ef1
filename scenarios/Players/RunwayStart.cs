namespace Vorax.Scenarios;

/// <summary>Leaves a runway: a rope on each of its lanterns, then a pull on both.</summary>
internal sealed class RunwayStart(StartRunway runway, GrapplePlayer rig, ScriptedActions keys)
{
    private const float DegreesPerSecond = 500;
    private const float AimedWell = 2;

    /// <summary>Seconds after which a hook that did not bite is thrown again.</summary>
    private const float ThrowsEvery = 1;
    private const float Holds = 0.8f;
    private const float Patience = 15;

    private readonly Gaze gaze = new(rig, keys, DegreesPerSecond);

    public IEnumerator<Wait> TakeOff()
    {
        // The runway lets nobody swing before he is off.
        for (float waited = 0; waited < Patience; waited += rig.Clock.DeltaTime)
        {
            if (!runway.hookPointLeft.isHooked)
                Throw(PlayerAction.HookLeft, runway.hookPointLeft);
            else if (!runway.hookPointRight.isHooked)
                Throw(PlayerAction.HookRight, runway.hookPointRight);
            else
                keys.Hold(PlayerAction.Pull);
            yield return Wait.Frame;
            if (rig.startOnHook)
                break;
        }
        keys.ReleaseAll();
    }

    private void Throw(PlayerAction hook, HookPoint lantern)
    {
        bool isAimed = gaze.LookAt(lantern.Position) < AimedWell;
        keys.Hold(hook, isAimed && rig.Clock.UnscaledTime % ThrowsEvery < Holds ? 1 : 0);
    }
}
