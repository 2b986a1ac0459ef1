using Silk.NET.OpenGL;

namespace Vorax.Engine.Desktop;

/// <summary>Asks the driver when it began and ended each picture, and hears the answer some pictures later: nobody waits.</summary>
internal sealed class PictureTimer
{
    private const int MostUnderWay = 4;
    private const double NanosecondsPerMillisecond = 1e6;

    private readonly GL gl;
    private readonly uint[] begins = new uint[MostUnderWay];
    private readonly uint[] ends = new uint[MostUnderWay];
    private int asked;
    private int heard;

    public PictureTimer(GL gl)
    {
        this.gl = gl;
        gl.GenQueries(begins);
        gl.GenQueries(ends);
    }

    public void Begin()
    {
        if (asked - heard < MostUnderWay)
            gl.QueryCounter(begins[asked % MostUnderWay], QueryCounterTarget.Timestamp);
    }

    public void End()
    {
        if (asked - heard < MostUnderWay)
            gl.QueryCounter(ends[asked++ % MostUnderWay], QueryCounterTarget.Timestamp);
    }

    /// <summary>Nobody wants to hear of the pictures so far any more.</summary>
    public void Forget() => heard = asked;

    /// <summary>What the oldest picture took that nobody has heard of yet.</summary>
    public bool TryHear(out double milliseconds)
    {
        milliseconds = 0;
        if (heard == asked)
            return false;
        uint end = ends[heard % MostUnderWay];
        gl.GetQueryObject(end, QueryObjectParameterName.ResultAvailable, out int isAvailable);
        if (isAvailable == 0)
            return false;
        gl.GetQueryObject(begins[heard % MostUnderWay], QueryObjectParameterName.Result, out long began);
        gl.GetQueryObject(end, QueryObjectParameterName.Result, out long ended);
        heard++;
        milliseconds = (ended - began) / NanosecondsPerMillisecond;
        return true;
    }
}
