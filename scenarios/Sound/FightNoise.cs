namespace Vorax.Scenarios;

/// <summary>Music and shots, as loud and as many as in the middle of a level for somebody who has practised.</summary>
internal sealed class FightNoise : Component
{
    private const string Piece = "Music_Play_City";
    private const float Speed = 70;
    private const float Heat = 80;

    /// <summary>How often a second each is heard, and from how far away. Counted in fights of the campaign.</summary>
    private static readonly (string Name, float Often, float Distance)[] Sounds =
    [
        ("Player_UI_Play_Pistol_Shot", 2, 0.3f),
        ("Player_UI_Play_Rope_Click", 4, 0.3f),
        ("Player_UI_Play_Grapple_Whip", 0.3f, 0.3f),
        ("Player_UI_Play_Grapple_Release", 0.3f, 0.3f),
        ("Enemy_Play_Laser_Shot", 3, 40),
        ("Environment_Play_Enemy_Impact", 0.8f, 40),
        ("Enemy_Play_Small_Enemy_Destroy", 0.5f, 40),
        ("Enemy_Missile_Explosion", 0.3f, 30),
    ];

    private GameObject[] sources = [];

    protected override void OnStart()
    {
        sources = [.. Sounds.Select(sound => World.Create(sound.Name))];
        World.Sound.SetParameter("Player_Speed", Speed);
        World.Sound.Post("Player_Play_Wind", Object);
        World.Sound.Post(Piece);
    }

    protected override void OnFrame()
    {
        World.Sound.Excite(Heat - World.Sound.Parameter(SoundEngine.Excitement));
        for (int i = 0; i < Sounds.Length; i++)
        {
            if (World.Random.Value >= Sounds[i].Often * Clock.DeltaTime)
                continue;
            sources[i].Position = World.Random.OnUnitSphere * Sounds[i].Distance;
            World.Sound.Post(Sounds[i].Name, sources[i]);
        }
    }
}
