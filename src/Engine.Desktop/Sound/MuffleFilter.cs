/*
 * Looks up the filter functions by name at run time, makes one low-pass filter, then sets its gain
 * for the highs and attaches it to whichever source it is handed. If one of the three functions is
 * missing, the filter stays 0, and from then on applying and disposing do nothing.
 */
using Silk.NET.OpenAL;

namespace Vorax.Engine.Desktop;

/// <summary>Takes the highs from single voices. Needs an extension of OpenAL; without it nothing sounds muffled.</summary>
internal sealed unsafe class MuffleFilter : IDisposable
{
    private const int FilterType = 0x8001;
    private const int LowPass = 1;
    private const int GainOfHighs = 2;
    private const int DirectFilter = 0x20005;

    private readonly AL al;
    private readonly uint filter;
    private readonly delegate* unmanaged[Cdecl]<uint, int, float, void> setFloat;

    public MuffleFilter(AL al)
    {
        this.al = al;
        var generate = (delegate* unmanaged[Cdecl]<int, uint*, void>)al.GetProcAddress("alGenFilters");
        var setInteger = (delegate* unmanaged[Cdecl]<uint, int, int, void>)al.GetProcAddress("alFilteri");
        setFloat = (delegate* unmanaged[Cdecl]<uint, int, float, void>)al.GetProcAddress("alFilterf");
        if (generate is null || setInteger is null || setFloat is null)
            return;
        uint made;
        generate(1, &made);
        filter = made;
        setInteger(filter, FilterType, LowPass);
    }

    public void Apply(uint source, float brightness)
    {
        if (filter == 0)
            return;
        // The gain must be set before the filter is attached, since the source takes the values as
        // they stand at that moment. A brightness of 1.4 counts as 1, one of -0.2 as 0.
        setFloat(filter, GainOfHighs, Math.Clamp(brightness, 0, 1));
        // The source copies the values: one filter serves all.
        al.SetSourceProperty(source, (SourceInteger)DirectFilter, filter);
    }

    public void Dispose()
    {
        if (filter == 0)
            return;
        uint gone = filter;
        ((delegate* unmanaged[Cdecl]<int, uint*, void>)al.GetProcAddress("alDeleteFilters"))(1, &gone);
    }
}
