using System.Numerics;
using Vorax.Campaign;
using Vorax.Engine;

namespace Vorax.Content.Enemies;

/// <summary>Bubbles that are hit in an enemy's place. One metre across: whoever carries one gives it its size.</summary>
public static class Shields
{
    private const float Radius = 0.5f;

    public static readonly Template Bubble = new("Shield", static root =>
    {
        root.Layer = Layers.Shield;
        var body = root.Add<Body>();
        body.Kinematic = true;
        var collider = root.Add<SphereCollider>();
        collider.Radius = Radius;

        var shield = root.Add<EnemyShield>();
        shield.canRevive = false;
        shield.healthMaxDefault = 3;
        shield.healthMaxHardMode = 8;
        shield.shieldColliders.Add(collider);
        shield.combinedRenderer = new GameObject("Skin", root).Add<MeshRenderer>();
        shield.combinedRenderer.Show(Skin, new Material(EnemyShaders.Bubble) { Color = EnemyPalette.Shield });
    });

    private static readonly Mesh Skin = BuildSkin();

    // Each facet carries in uv.x how near a point is to its rim and in uv.y a number of its own.
    private static Mesh BuildSkin()
    {
        var ball = new MeshBuilder().Sphere(Vector3.Zero, Radius, 2).Build("Ball");
        var skin = new MeshBuilder();
        var corners = ball.Triangles;
        for (int i = 0; i < corners.Length; i += 3)
        {
            var (a, b, c) = (ball.Vertices[corners[i]], ball.Vertices[corners[i + 1]], ball.Vertices[corners[i + 2]]);
            var middle = (a + b + c) / 3;
            float own = i / (float)corners.Length;
            skin.Face([a, b, middle], [new(1, own), new(1, own), new(0, own)]);
            skin.Face([b, c, middle], [new(1, own), new(1, own), new(0, own)]);
            skin.Face([c, a, middle], [new(1, own), new(1, own), new(0, own)]);
        }
        return skin.Build("Shield");
    }
}
