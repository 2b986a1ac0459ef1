namespace Vorax.Engine;

/// <summary>Sound that the <see cref="Musician"/> makes or packs, a short stretch at a time.</summary>
internal interface ISoundWork
{
    /// <summary>Does one stretch. False: there is none to do.</summary>
    bool Work();

    /// <summary>Ends what cannot go on.</summary>
    void Fail();
}
