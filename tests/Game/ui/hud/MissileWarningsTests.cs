namespace Vorax.Tests;

public class MissileWarningsTests : IDisposable
{
    private const string Calm = "No_Missile";

    private readonly World world = new();
    private readonly MissileWarnings warnings;
    private readonly Dart dart;

    public MissileWarningsTests()
    {
        warnings = new GameObject("Warnings").Enter().Add<MissileWarnings>();
        dart = new GameObject("Dart").Enter().Add<Dart>();
        warnings.Clear();
        warnings.Add(dart);
    }

    private string Beat => world.Sound.State("Missile_BPM");

    public void Dispose() => world.Dispose();

    [Theory]
    [InlineData(0, 90, -80, "Fourx")]
    [InlineData(0, 40, -80, "Eightx")]
    [InlineData(60, 90, -80, Calm)]
    [InlineData(0, 300, -80, Calm)]
    [InlineData(0, 90, 80, Calm)]
    public void The_music_warns_only_of_what_comes_for_the_player(float aside, float ahead, float speed, string expected)
    {
        Fly(new Vector3(aside, 0, ahead), speed);
        Assert.Equal(expected, Beat);
    }

    [Fact]
    public void It_goes_on_for_a_moment_after_the_danger_and_not_behind_a_menu()
    {
        Fly(new Vector3(0, 0, 40), -80);
        Run(0.5f);
        Fly(new Vector3(0, 0, -60), -80);
        Assert.Equal("Eightx", Beat);
        Run(2);
        Fly(new Vector3(0, 0, -200), -80);
        Assert.Equal(Calm, Beat);
        Fly(new Vector3(0, 0, 40), -80);
        warnings.Hide();
        Assert.Equal(Calm, Beat);
    }

    private void Fly(Vector3 place, float speed)
    {
        (dart.Position, dart.velocity) = (place, new Vector3(0, 0, speed));
        warnings.Show(Vector3.Zero, Vector3.Zero);
    }

    private void Run(float seconds)
    {
        for (int i = 0; i < seconds * 60; i++)
            world.Frame(1 / 60f);
    }

    private sealed class Dart : GrappleEnemy, IDisplayedMissile
    {
        public Vector3 velocity { get; set; }

        public bool displayedInHud => true;

        public float remainingLifespan => 1;

        public float explosionRange => 12;
    }
}
