namespace Vorax.Content.Enemies;

/// <summary>A guardian amid the turrets that it shields: placed as one, and taken apart from the middle.</summary>
public static class GuardPost
{
    private const int Turrets = 3;
    private const float Away = 15;

    public static readonly Template Template = new("Guard post", static root =>
    {
        var post = root.Add<SpawnContainer>();
        post.spawnTransforms.Add(new(GuardianTemplate.Template, new GameObject("Guardian", root)));
        for (int i = 0; i < Turrets; i++)
        {
            var turn = Maths.Euler(0, 0, i * 360f / Turrets);
            post.spawnTransforms.Add(new(ParticleTurretTemplate.Template, new GameObject("Turret", root) { LocalPosition = Vector3.Transform(new(0, Away, 0), turn) }));
        }
    });
}
