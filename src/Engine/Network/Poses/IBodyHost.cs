namespace Vorax.Engine;

/// <summary>Part of a networked object that carries bodies without an identity of their own, each with a number from 1.</summary>
public interface IBodyHost
{
    /// <summary>Where the body truly was; none: there is none with that number, or it is too long ago.</summary>
    PoseMoment? PlaceAt(double time, ushort number);
}
