namespace Vorax.Scenarios;

/// <summary>Has no world of its own: it makes and starts what players get, in a folder that it leaves clean.</summary>
public abstract class ReleasedScenario : Scenario
{
    protected string Scratch { get; private set; } = "";

    /// <summary>Of a player who has come to the end.</summary>
    protected virtual string Data => Path.Combine(Scratch, "data");

    public override void Build()
    {
        Scratch = Directory.CreateTempSubdirectory($"vorax-{Name}-").FullName;
        ReleasedGame.MakeProgress(World, Data);
    }

    public override IEnumerator<Wait> Script()
    {
        yield return Wait.Frame;
    }

    public override void Finish()
    {
        try
        {
            if (Measures)
                Try();
        }
        finally
        {
            Directory.Delete(Scratch, recursive: true);
        }
    }

    protected abstract void Try();
}
