namespace Vorax.Scenarios;

/// <summary>Plays inside the game's own program, from its next picture on, and writes what it has to say to its output.</summary>
internal abstract class HiddenScript
{
    private readonly Action draw;
    private bool hasBegun;

    protected HiddenScript(World world)
    {
        World = world;
        draw = world.Draw!;
        world.Draw = DrawFrame;
    }

    protected World World { get; }

    protected abstract IEnumerator<Wait> Play();

    protected virtual void Draw() => draw();

    private void DrawFrame()
    {
        if (!hasBegun)
        {
            hasBegun = true;
            ScriptRunner.Start(World, Play());
        }
        Draw();
    }
}
