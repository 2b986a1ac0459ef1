using System.Diagnostics;
using Silk.NET.OpenGL;

namespace Vorax.Engine.Desktop;

/// <summary>
/// Asks the driver how long it draws the pixels of each picture, and hears the answer some pictures later: nobody waits.
/// Handing things over does not count. Without a graphics card that is when their corners are worked on, and a smaller
/// picture has as many.
/// </summary>
internal sealed class PictureTimer
{
    private const int MostUnderWay = 4;
    private const double NanosecondsPerMillisecond = 1e6;

    private readonly GL gl;
    private readonly uint[] begins = new uint[MostUnderWay];
    private readonly uint[] ends = new uint[MostUnderWay];
    private readonly double[] handingOver = new double[MostUnderWay];
    private long began;
    private int asked;
    private int heard;

    public PictureTimer(GL gl)
    {
        this.gl = gl;
        gl.GenQueries(begins);
        gl.GenQueries(ends);
    }

    private bool IsFull => asked - heard == MostUnderWay;

    public void Begin()
    {
        began = Stopwatch.GetTimestamp();
        if (!IsFull)
            gl.QueryCounter(begins[asked % MostUnderWay], QueryCounterTarget.Timestamp);
    }

    /// <summary>The driver knows nearly all that there is to draw.</summary>
    public void MarkHandedOver()
    {
        if (!IsFull)
            handingOver[asked % MostUnderWay] = Stopwatch.GetElapsedTime(began).TotalMilliseconds;
    }

    public void End()
    {
        if (!IsFull)
            gl.QueryCounter(ends[asked++ % MostUnderWay], QueryCounterTarget.Timestamp);
    }

    /// <summary>Drops the measurements that are still under way.</summary>
    public void Forget() => heard = asked;

    /// <summary>What the next picture took whose measurement is ready. False: none is.</summary>
    public bool TryHear(out double milliseconds)
    {
        milliseconds = 0;
        if (heard == asked)
            return false;
        int oldest = heard % MostUnderWay;
        uint end = ends[oldest];
        gl.GetQueryObject(end, QueryObjectParameterName.ResultAvailable, out int isAvailable);
        if (isAvailable == 0)
            return false;
        gl.GetQueryObject(begins[oldest], QueryObjectParameterName.Result, out long start);
        gl.GetQueryObject(end, QueryObjectParameterName.Result, out long ended);
        heard++;
        milliseconds = (ended - start) / NanosecondsPerMillisecond - handingOver[oldest];
        return true;
    }
}
