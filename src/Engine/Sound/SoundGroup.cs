namespace Vorax.Engine;

/// <summary>Sounds that share a volume and are slowed down alike by slow motion.</summary>
public sealed class SoundGroup(string name)
{
    public string Name { get; } = name;

    /// <summary>Parameters from 0 to 100, full by default, that turn the group down. They multiply.</summary>
    public string[] Volumes { get; init; } = [];

    /// <summary>How much slow motion bends speed and pitch: 0 not at all, 1 as much as time itself.</summary>
    public float Bend { get; init; }

    /// <summary>The group never runs slower than this. At 0 a standing clock holds its sounds.</summary>
    public float SlowestRate { get; init; }

    /// <summary>Its sounds have notes, which follow <see cref="SoundEngine.Tuning"/>.</summary>
    public bool Sings { get; init; }

    /// <summary>While that group speaks, this one steps back to <see cref="StepsBackTo"/>.</summary>
    public SoundGroup? StepsBackFor { get; init; }

    /// <summary>It steps back as well while that parameter is above 0.</summary>
    public string? StepsBackWith { get; init; }

    public float StepsBackTo { get; init; } = 0.5f;

    public override string ToString() => Name;
}
