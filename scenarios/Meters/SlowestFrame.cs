using System.Runtime;

namespace Vorax.Scenarios;

/// <summary>Times frames in processor time, so that other programs do not count.</summary>
public sealed class SlowestFrame : Component
{
    private double last;
    private double lastCompiled;

    /// <summary>Milliseconds of the slowest frame since the last reset.</summary>
    public double Milliseconds { get; private set; }

    /// <summary>The same without the time in which code was compiled that ran for the first time.</summary>
    public double CompiledMilliseconds { get; private set; }

    /// <summary>Milliseconds by which frames took longer than they stand for.</summary>
    public double Overrun { get; private set; }

    public void Reset()
    {
        Milliseconds = CompiledMilliseconds = Overrun = 0;
        last = ThreadTime.Milliseconds;
        lastCompiled = TimeOfCompiler;
    }

    protected override void OnFrame()
    {
        double now = ThreadTime.Milliseconds;
        double took = now - last;
        last = now;
        double compiled = TimeOfCompiler;
        double compiling = compiled - lastCompiled;
        lastCompiled = compiled;
        Milliseconds = Math.Max(Milliseconds, took);
        CompiledMilliseconds = Math.Max(CompiledMilliseconds, took - compiling);
        Overrun += Math.Max(0, took - Clock.UnscaledDeltaTime * 1000);
    }

    private static double TimeOfCompiler => JitInfo.GetCompilationTime(currentThread: true).TotalMilliseconds;
}
