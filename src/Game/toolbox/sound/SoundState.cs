namespace Vorax.Toolbox;

/// <summary>Puts a group of sound states into one of them.</summary>
public sealed class SoundState : SoundHandlerBase
{
    public string stateGroupName = "";
    public string stateName = "";

    public override void TriggerSound()
    {
        if (stateGroupName != "" && stateName != "")
            World.Sound.SetState(stateGroupName, stateName);
    }
}
