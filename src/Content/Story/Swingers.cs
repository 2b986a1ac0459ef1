using Vorax.Content.Enemies;

namespace Vorax.Content.Story;

/// <summary>Somebody on a rope below a lantern. He faces the way that he flies.</summary>
internal static class Swingers
{
    public static readonly Material Shadow = Paper.Of(Color.Hex("#060A18"), Color.Black, -30, -29, takesGlow: 0.05f);

    /// <summary>To and fro.</summary>
    /// <param name="rope">Its length in units of the picture.</param>
    /// <param name="rate">Swings in about six seconds.</param>
    public static void Add(StoryStage stage, float depth, Vector2 lantern, float rope, float size, float degrees, float rate)
    {
        var (pivot, man) = Hang(stage, depth, lantern, rope, size);
        StoryStage.Live(pivot, (self, time) => Swing(self, man, size, degrees, time * rate - 1.2f));
    }

    /// <summary>Puts a rope and who hangs on it where they are at a phase of the swing. He turns about where the rope turns.</summary>
    public static void Swing(GameObject pivot, GameObject man, float size, float degrees, float phase)
    {
        float angle = degrees * MathF.Sin(phase);
        float ahead = Math.Clamp(MathF.Cos(phase) * 5, -1, 1);
        pivot.LocalRotation = Maths.Euler(0, 0, angle);
        man.LocalScale = new Vector3(size * ahead, size, size);
        man.LocalRotation = Maths.Euler(0, 0, -angle * 0.35f);
    }

    /// <summary>One moment of a swing, from a second of the picture on.</summary>
    public static void Hold(StoryStage stage, float depth, Vector2 lantern, float rope, float size, float degrees, float appears)
    {
        var (pivot, _) = Hang(stage, depth, lantern, rope, size);
        pivot.LocalRotation = Maths.Euler(0, 0, degrees);
        var full = pivot.LocalScale;
        StoryStage.Live(pivot, (self, time) => self.LocalScale = time < appears ? Vector3.Zero : full);
    }

    /// <summary>A rope that can be turned about its lantern, and who hangs on it.</summary>
    public static (GameObject Pivot, GameObject Man) Hang(StoryStage stage, float depth, Vector2 lantern, float rope, float size)
    {
        var pivot = stage.Hold(depth, lantern);
        var line = new MeshBuilder().Paint(EnemyMeshes.Shining(HookColors.Light * 0.38f));
        StoryStage.On(pivot, Land.Bar(line, new(0, 0), new(0, -rope), 0.045f * MathF.Sqrt(size)).Build("Rope"), Shadow);
        return (pivot, StoryStage.On(pivot, People.Swinging, Shadow, new(0, -rope, -0.05f), size: size));
    }
}
