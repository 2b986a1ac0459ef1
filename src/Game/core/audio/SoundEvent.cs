namespace Vorax;

/// <summary>Posts a sound event, and ends it again.</summary>
public sealed class SoundEvent : SoundHandlerBase
{
    public bool stopOnDestroy;
    public bool stopOnDisable;
    public string eventName = "";

    /// <summary>Posted to end the sound; without one the sound itself is stopped.</summary>
    public string stopEventName = "";

    /// <summary>Sounds there instead of on the own object.</summary>
    public GameObject? gameObjectOverride;

    public uint eventID { get; private set; }

    private GameObject Target => gameObjectOverride.Exists() ? gameObjectOverride : Object;

    public override void TriggerSound()
    {
        if (eventName != "")
            eventID = World.Sound.Post(eventName, Target);
    }

    public void StopSound()
    {
        if (string.IsNullOrEmpty(stopEventName))
            World.Sound.Stop(eventID);
        else
            World.Sound.Post(stopEventName, Target);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        if (stopOnDisable)
            StopSound();
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        if (stopOnDestroy)
            StopSound();
    }
}
