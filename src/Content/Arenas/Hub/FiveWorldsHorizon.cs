/*
 * Takes the horizons of the five zones and keeps of each only what lies far out in its own slice.
 * Build goes through them in turn, yielding the share done, and Show turns a mesh, drops what lies
 * elsewhere or faces away, and puts up the rest. Islands lets Show judge whole connected pieces
 * instead of single triangles. The moon is built as it is, without that cutting.
 */
using static Vorax.Content.Arenas.FiveWorldsLayout;

namespace Vorax.Content.Arenas;

/// <summary>Behind each district the horizon of its zone, turned so that the best of it stands there.</summary>
internal static class FiveWorldsHorizon
{
    /// <summary>What is nearer belongs to the places that the horizons were made for.</summary>
    private const float Nearest = 660;

    private const float CityTurn = -61;
    private const float VolcanoTurn = -37;
    /// <summary>
    /// OfElectro turns by this too, so that arcs aimed at the spire still meet it when the value
    /// changes.
    /// </summary>
    private const float ElectroTurn = -106;

    /// <summary>In parts, so that the loading picture keeps moving.</summary>
    public static IEnumerable<float> Build()
    {
        Show(RigHorizon.FormFar(new Rng(12)), LandingAxis, 0, new Material(SceneryShaders.Still));
        Show(RigHorizon.FormMountains(), LandingAxis, 0, RigHorizon.MountainHaze);
        RigHorizon.BuildMoon();
        yield return 0.25f;
        Show(DesertHorizon.FormMesas(), ArchesAxis, 0, FiveWorldsFloor.Sandstone);
        yield return 0.4f;
        Show(CityHorizon.FormHouses(), CanyonAxis, CityTurn, CityHorizon.Facades);
        yield return 0.7f;
        Show(VolcanoHorizon.FormWall(700), CraterAxis, VolcanoTurn, VolcanoForms.Stone);
        yield return 0.85f;
        Show(ElectroHorizon.FormWorks(), PylonsAxis, ElectroTurn, new Material(SceneryShaders.Still));
        yield return 1;
    }

    /// <summary>Where something of the electric field's horizon stands here.</summary>
    public static Vector3 OfElectro(Vector3 place) => Vector3.Transform(place, Maths.Euler(0, ElectroTurn, 0));

    private static void Show(MeshBuilder far, float axis, float turn, Material material)
    {
        var around = Maths.Euler(0, turn, 0);
        if (turn != 0)
            far.Deform(point => Vector3.Transform(point, around));
        // Has to come after the turn, because corners are looked up by their exact position, and
        // before the drops, so that each middle is taken from the whole piece.
        var islands = new Islands(far);
        // One corner is enough to ask about, as the three of a triangle always share an island.
        far.Drop((a, _, _) => IsElsewhere(islands.MiddleOf(a), axis)).Drop(Scenery.TurnedAwayFrom(Scenery.Reachable));
        Scenery.ShowFar("Horizon", far.Build("Horizon"), material);
    }

    /// <summary>
    /// Height doesn't count. For the landing (0, 50, -700) stays: it is 700 out and at 180 degrees.
    /// Comparing floats exactly works because AxisAt returns one of the very constants passed in as
    /// axis.
    /// </summary>
    private static bool IsElsewhere(Vector3 place, float axis) =>
        place with { Y = 0 } is var flat && (flat.Length() < Nearest || AxisAt(flat) != axis);

    /// <summary>What hangs together by its corners: a house stands here or there, but is never cut in two.</summary>
    private sealed class Islands
    {
        private readonly Dictionary<Vector3, int> corners = [];
        private readonly List<int> parents = [];
        /// <summary>
        /// Sums and counts hold good only at a root; those of a number that was joined to another
        /// are left stale.
        /// </summary>
        private readonly List<Vector3> sums = [];
        private readonly List<int> counts = [];

        /// <summary>
        /// Drop serves only to visit each triangle here: the answer is always false, so none goes.
        /// </summary>
        public Islands(MeshBuilder mesh) => mesh.Drop((a, b, c) =>
        {
            Join(NumberOf(a), NumberOf(b));
            Join(NumberOf(b), NumberOf(c));
            return false;
        });

        public Vector3 MiddleOf(Vector3 corner)
        {
            int root = RootOf(corners[corner]);
            return sums[root] / counts[root];
        }

        /// <summary>
        /// Equal positions get one number, which is what ties neighbouring triangles together, and
        /// a corner shared by many counts once in the middle.
        /// </summary>
        private int NumberOf(Vector3 corner)
        {
            if (corners.TryGetValue(corner, out int number))
                return number;
            corners[corner] = number = parents.Count;
            parents.Add(number);
            sums.Add(corner);
            counts.Add(1);
            return number;
        }

        private int RootOf(int number)
        {
            // Each step also hangs the number on its grandparent, which shortens the way for later
            // calls.
            while (parents[number] != number)
                number = parents[number] = parents[parents[number]];
            return number;
        }

        private void Join(int first, int second)
        {
            var (to, from) = (RootOf(first), RootOf(second));
            // Without this a piece would add its own sum and count to itself each time a triangle
            // closes a loop.
            if (to == from)
                return;
            parents[from] = to;
            sums[to] += sums[from];
            counts[to] += counts[from];
        }
    }
}
