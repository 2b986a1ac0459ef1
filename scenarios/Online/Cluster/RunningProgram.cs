/*
 * Runs one program as a child process and collects what it writes to its error stream. The
 * constructor starts it and begins reading; lines then arrive on another thread, and WaitFor polls
 * the collected text until the wanted words appear. The text is shared between these threads and
 * is touched under its own lock.
 */
using System.Diagnostics;
using System.Runtime.InteropServices;
using System.Text;

namespace Vorax.Scenarios.Cluster;

/// <summary>One of the programs as its operator has it. It does not outlive whoever started it.</summary>
public sealed class RunningProgram : IDisposable
{
    public const int Terminate = 15;

    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(90);

    private readonly Process process;
    private readonly StringBuilder said = new();

    /// <param name="program">The name of one that lies beside this program, or the whole path of a published one.</param>
    public RunningProgram(string program, string folder, string options, params ReadOnlySpan<(string Name, string Value)> environment)
    {
        bool isPublished = Path.IsPathRooted(program);
        // The folder stays one argument whatever it contains, but the options are cut at each
        // space, so no single option may hold one.
        string[] all = ["--data", folder, .. options.Split(' ')];
        var start = new ProcessStartInfo(isPublished ? program : "dotnet", isPublished ? all : [Path.Combine(AppContext.BaseDirectory, program + ".dll"), .. all])
        {
            RedirectStandardError = true,
        };
        foreach (var (name, value) in environment)
            start.Environment[name] = value;
        process = Process.Start(start)!;
        process.ErrorDataReceived += Keep;
        // Without this call Keep would never be raised, and a program that writes much could block
        // on a full pipe.
        process.BeginErrorReadLine();
    }

    public string Said
    {
        get
        {
            lock (said)
                return said.ToString();
        }
    }

    public bool HasExited => process.HasExited;

    public void WaitFor(string words, Action? meanwhile = null)
    {
        // Searches the whole text so far, so words that were said before the call count too.
        for (var clock = Stopwatch.StartNew(); !Said.Contains(words); Thread.Sleep(10))
        {
            // An early exit ends the wait at once instead of after 90 seconds.
            if (clock.Elapsed > Patience || HasExited)
                throw new TimeoutException($"It never said \"{words}\", but: {Said}");
            meanwhile?.Invoke();
        }
    }

    public int WaitForExit()
    {
        if (!process.WaitForExit(Patience))
            throw new TimeoutException($"It does not end. It said: {Said}");
        // Waits for the rest of what it said, too.
        process.WaitForExit();
        return process.ExitCode;
    }

    public void Signal(int number) => Signal(process.Id, number);

    public static void Signal(int process, int number)
    {
        if (Kill(process, number) != 0)
            throw new InvalidOperationException($"It does not take the signal {number}.");
    }

    /// <summary>As if its machine had lost its power.</summary>
    public void Kill()
    {
        process.Kill();
        process.WaitForExit();
    }

    public void Dispose()
    {
        if (!process.HasExited)
            process.Kill();
        process.Dispose();
    }

    private void Keep(object sender, DataReceivedEventArgs line)
    {
        // The end of the stream arrives as null, which adds just an empty line.
        lock (said)
            said.AppendLine(line.Data);
    }

    [DllImport("libc", EntryPoint = "kill")]
    private static extern int Kill(int process, int signal);
}
