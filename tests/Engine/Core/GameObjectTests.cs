namespace Vorax.Tests;

public class GameObjectTests : IDisposable
{
    private readonly World world = new();

    public void Dispose() => world.Dispose();

    private interface ITarget;

    private sealed class Mark : Component, ITarget;

    [Fact]
    public void Components_are_found_in_hierarchy_order_with_or_without_the_inactive()
    {
        var root = world.Create("Root");
        var top = root.Add<Mark>();
        var hidden = new GameObject("Hidden", root).Add<Mark>();
        var deep = new GameObject("Deep", new GameObject("Middle", root)).Add<Mark>();
        hidden.Object.SetActive(false);

        Assert.Equal([top, deep], Below(false));
        Assert.Equal([top, hidden, deep], Below(true));
        Assert.Same(top, deep.Object.Parent!.GetInParents<ITarget>());
        Assert.Null(hidden.Object.GetInChildren<ITarget>());
        Assert.Same(hidden, hidden.Object.GetInChildren<ITarget>(includeInactive: true));
        Assert.Same(top, world.FindAny<ITarget>());

        List<ITarget> Below(bool includeInactive)
        {
            List<ITarget> found = [];
            root.GetAllInChildren(found, includeInactive);
            return found;
        }
    }

    [Fact]
    public void A_million_small_turns_leave_an_object_as_large_as_it_was()
    {
        var top = world.Create("Top");
        var turn = Maths.Euler(0.3f, 0.7f, 0.1f);
        for (int i = 0; i < 1_000_000; i++)
            top.Rotation *= turn;
        Assert.Equal(1, top.TransformVector(Vector3.UnitX).Length(), 4);
        top.LocalRotation = default;
        Assert.Equal(Vector3.UnitX, top.TransformVector(Vector3.UnitX));
    }

    [Fact]
    public void A_new_parent_leaves_the_object_where_it_stands()
    {
        var carrier = world.Create("Carrier");
        carrier.SetPose(new Vector3(3, -2, 5), Maths.Euler(20, 70, 5));
        carrier.LocalScale = new Vector3(2);
        var child = world.Create("Child");
        child.SetPose(new Vector3(-1, 4, 2), Maths.Euler(0, 90, 0));
        child.SetParent(carrier);
        AssertNear(new Vector3(-1, 4, 2), child.Position);
        AssertNear(Vector3.UnitX, child.Forward);
        AssertNear(Vector3.One, child.Scale);

        carrier.Position += Vector3.UnitY;
        AssertNear(new Vector3(-1, 5, 2), child.Position);
        var point = new Vector3(0.3f, -7, 2);
        AssertNear(point, child.InverseTransformPoint(child.TransformPoint(point)));
        child.SetParent(null);
        AssertNear(new Vector3(-1, 5, 2), child.Position);
        Assert.Equal([carrier, child], world.Roots);
    }

    [Fact]
    public void What_hangs_below_is_only_alive_together_with_its_parent()
    {
        var parent = world.Create("Parent");
        parent.SetActive(false);
        var child = world.Create("Child");
        child.SetParent(parent);
        Assert.True(child is { ActiveSelf: true, Active: false });
        child.SetParent(null);
        Assert.True(child.Active);
        child.SetParent(parent);
        parent.SetActive(true);
        Assert.True(child.Active);
        parent.Destroy();
        Assert.False(child.Exists());
        Assert.Null(child.OrNone());
    }

    [Fact]
    public void Nothing_hangs_below_itself()
    {
        var top = world.Create("Top");
        var below = new GameObject("Below", top);
        Assert.Throws<InvalidOperationException>(() => top.SetParent(below));
    }

    [Fact]
    public void A_templates_specimen_answers_without_living()
    {
        var template = new Template("Thing", thing => thing.Add<Mark>());
        Assert.Same(template.Specimen, template.Specimen);
        Assert.NotNull(template.Specimen.Get<Mark>());
        world.Frame(0.01f);
        Assert.False(template.Specimen.Active);
        Assert.Empty(world.Roots);
    }

    private static void AssertNear(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 1e-4f, $"expected {expected}, found {actual}");
}
