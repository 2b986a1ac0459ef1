/*
 * Draws the byte histories kept by NetworkDiagnosticsManager and writes their figures beside them.
 * While enabled it listens to the manager's OnUpdate, and each call of Redraw rebuilds both lines
 * and the three texts from the manager's lists. The players' round trips come from their networked
 * records instead.
 */
using System.Globalization;
using System.Text;

namespace Vorax.Multiplayer;

/// <summary>Shows the traffic of the last minute as two lines and two texts, and how far away in time each player is.</summary>
public sealed class NetworkDiagnosticsController : Component
{
    public LineRenderer lineRendererReceived = null!;
    public LineRenderer lineRendererSent = null!;
    public float graphWidth = 1;
    public float graphHeight = 0.3f;
    public ITextElement tmpReceived = null!;
    public ITextElement tmpSent = null!;
    public ITextElement tmpPing = null!;

    /// <summary>
    /// Reused by both lines at each redraw. It is as long as the manager's lists can grow, so
    /// Draw's index stays within it.
    /// </summary>
    private readonly Vector3[] points = new Vector3[NetworkDiagnosticsManager.BUFFER];

    protected override void OnEnable()
    {
        if (NetworkDiagnosticsManager.Instance is not { } diagnostics)
            return;
        diagnostics.OnUpdate += Redraw;
        // The next OnUpdate may be up to a second away, so the present figures are shown at once.
        Redraw();
    }

    protected override void OnDisable()
    {
        if (NetworkDiagnosticsManager.Instance is { } diagnostics)
            diagnostics.OnUpdate -= Redraw;
    }

    private void Redraw()
    {
        var seen = NetworkDiagnosticsManager.Instance!;
        // Both lines share the larger maximum as their scale, which keeps their heights
        // comparable.
        Draw(lineRendererReceived, seen.bytesReceived, seen.maxSentOrReceived);
        Draw(lineRendererSent, seen.bytesSent, seen.maxSentOrReceived);
        tmpReceived.Text = Describe("Received", seen.lastReceived, seen.minReceived, seen.avgReceived, seen.maxReceived);
        tmpSent.Text = Describe("Sent", seen.lastSent, seen.minSent, seen.avgSent, seen.maxSent);
        tmpPing.Text = DescribePlayers();
    }

    private void Draw(LineRenderer line, List<int> values, int most)
    {
        // The casts avoid integer division. With a width of 1, four values lie at 0, 0.25, 0.5 and
        // 0.75; with a height of 0.3, 500 of at most 2000 bytes rises to 0.075. A maximum of 0
        // would divide by zero, so the line then lies flat.
        for (int i = 0; i < values.Count; i++)
            points[i] = new Vector3(i / (float)values.Count * graphWidth, most == 0 ? 0 : values[i] / (float)most * graphHeight, 0);
        line.SetPoints(points.AsSpan(0, values.Count));
    }

    private static string Describe(string what, int last, int least, int average, int most)
    {
        string[] figures = Array.ConvertAll([last, least, average, most], NetworkDiagnosticsManager.FormatBytes);
        return $"{what}: <pos=50%>{figures[0]}</pos>\n<size=80%>Min {figures[1]} <pos=33%> Avg {figures[2]} <pos=66%> Max {figures[3]}</size>";
    }

    private static string DescribePlayers()
    {
        var lines = new StringBuilder();
        foreach (var player in EntityManager.Instance?.networkedPlayers ?? [])
        {
            if (!player.Exists())
                continue;
            var record = player.networkedPlayerData;
            // X is the latest value, Y the least, Z the average and W the greatest; F0 drops the
            // decimals, so 47.4 reads 47.
            var ping = record.networkPing.Value;
            lines.Append(CultureInfo.InvariantCulture, $"{record.nickName.Value}: <pos=40%>{ping.X:F0} ms  <size=80%><color=grey>")
                .Append(CultureInfo.InvariantCulture, $"min {ping.Y:F0};avg {ping.Z:F0};max {ping.W:F0}</color></size></pos>\n");
        }
        return lines.ToString();
    }
}
