namespace Vorax.Toolbox;

/// <summary>Posts a sound event when its object leaves the pool or goes back.</summary>
public sealed class SoundEventPoolable : Component, IPoolable
{
    public bool triggerOnInitialize;
    public bool triggerOnCleanup;
    public string eventName = "";

    /// <summary>Sounds there instead of on the own object.</summary>
    public GameObject? gameObjectOverride;

    public uint eventID { get; private set; }

    public void Initialize()
    {
        if (triggerOnInitialize)
            TriggerSound();
    }

    public void Cleanup()
    {
        if (triggerOnCleanup)
            TriggerSound();
    }

    public void Unload() { }

    public void TriggerSound()
    {
        if (eventName != "")
            eventID = World.Sound.Post(eventName, gameObjectOverride.Exists() ? gameObjectOverride : Object);
    }

    public void StopSound() => World.Sound.Stop(eventID);
}
