using System.Numerics;
using Vorax.Content.Enemies;
using Vorax.Engine;

namespace Vorax.Content.Story;

/// <summary>Somebody on a rope, to and fro below a lantern. He faces the way that he flies.</summary>
internal static class Swingers
{
    private static readonly Material Shadow = Paper.Of(Color.Hex("#060A18"), Color.Black, -30, -29, takesGlow: 0.12f);

    /// <param name="rope">Its length in units of the picture.</param>
    /// <param name="rate">Swings in about six seconds.</param>
    public static void Add(StoryStage stage, float depth, Vector2 lantern, float rope, float size, float degrees, float rate)
    {
        var pivot = stage.Hold(depth, lantern);
        var line = new MeshBuilder().Paint(EnemyMeshes.Shining(HookColors.Light * 0.5f));
        StoryStage.On(pivot, Land.Bar(line, new(0, 0), new(0, -rope), 0.045f * MathF.Sqrt(size)).Build("Rope"), Shadow);
        var man = StoryStage.On(pivot, People.Swinging, Shadow, new(0, -rope, -0.05f), size: size);
        StoryStage.Live(pivot, (self, time) =>
        {
            float phase = time * rate - 1.2f;
            float angle = degrees * MathF.Sin(phase);
            self.LocalRotation = Maths.Euler(0, 0, angle);
            // He turns about where the rope turns.
            float ahead = Math.Clamp(MathF.Cos(phase) * 5, -1, 1);
            man.LocalScale = new Vector3(size * ahead, size, size);
            man.LocalRotation = Maths.Euler(0, 0, -angle * 0.35f);
        });
    }
}
