namespace Vorax;

/// <summary>Voice lines that say the same in different words.</summary>
public sealed class AudioDataList
{
    public List<AudioData> audioDataItems = [];

    /// <summary>One of them, each as likely as the others. There must be at least one.</summary>
    public AudioData GetRandom() => audioDataItems[World.Current.Random.Range(0, audioDataItems.Count)];
}
