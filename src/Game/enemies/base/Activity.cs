namespace Vorax.Enemies;

/// <summary>What an enemy does. Looks, warnings and sounds follow from it alone, on every machine and for late comers, too.</summary>
/// <param name="What">Of the class's own enumeration, or of <see cref="Activities"/>.</param>
/// <param name="Step">How far that has come where no clock could tell: somebody has arrived, aims well, or fires.</param>
/// <param name="Start">When it, or its step, began: see <see cref="TimeManager.moment"/>.</param>
/// <param name="Target">Whom it is about, where that has a number.</param>
/// <param name="Seed">Of the dice that all throw alike.</param>
public readonly record struct Activity(byte What, byte Step, double Start, NetworkReference Target, int Seed) : IWireValue<Activity>
{
    /// <summary>Whether it is still what somebody did before, perhaps in another step.</summary>
    public bool Continues(in Activity last) => What == last.What && Seed == last.Seed;

    /// <summary>Whether it has come as far as that step since then.</summary>
    public bool Reaches(byte step, in Activity last) => Step >= step && !(Continues(last) && last.Step >= step);

    public void Write(NetworkWriter writer)
    {
        writer.Write(What);
        writer.Write(Step);
        writer.Write(Start);
        writer.Write(Target);
        writer.Write(Seed);
    }

    public static Activity Read(NetworkReader reader) =>
        new(reader.ReadByte(), reader.ReadByte(), reader.ReadDouble(), NetworkReference.Read(reader), reader.ReadInt32());
}

/// <summary>What all enemies can do. The enumeration of each class counts from 0.</summary>
public static class Activities
{
    /// <summary>Its last health is gone, and it burns for a while before it dies.</summary>
    public const byte Burns = 250;

    /// <summary>Shoots and flies in turns: the steps are those of <see cref="AttackSteps"/>.</summary>
    public const byte Attacks = 251;
    public const byte Revived = 252;
    public const byte Dead = 253;
    public const byte KnockedBack = 254;
    public const byte AtRest = 255;
}

public enum AttackSteps : byte
{
    Aims = 0,
    Fires = 1,
    Flies = 2,
}
