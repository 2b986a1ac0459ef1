using k8s;
using k8s.Models;

namespace Vorax.Tests;

// What Agones 1.56 knows of the fields that our manifests use: any other name is a mistake.

public sealed class Fleet : IKubernetesObject<V1ObjectMeta>
{
    public string ApiVersion { get; set; } = "";
    public string Kind { get; set; } = "";
    public V1ObjectMeta Metadata { get; set; } = new();
    public FleetSpec Spec { get; set; } = new();
}

public sealed class FleetSpec
{
    public AllocationOverflow? AllocationOverflow { get; set; }
    public GameServerTemplate Template { get; set; } = new();
}

public sealed class AllocationOverflow
{
    public Dictionary<string, string> Labels { get; set; } = [];
}

public sealed class GameServerTemplate
{
    public V1ObjectMeta Metadata { get; set; } = new();
    public GameServerSpec Spec { get; set; } = new();
}

public sealed class GameServerSpec
{
    public List<GameServerPort> Ports { get; set; } = [];
    public Dictionary<string, GameServerList> Lists { get; set; } = [];
    public GameServerEviction Eviction { get; set; } = new();
    public V1PodTemplateSpec Template { get; set; } = new();
}

public sealed class GameServerPort
{
    public string Name { get; set; } = "";
    public int ContainerPort { get; set; }
    public string Protocol { get; set; } = "UDP";
}

public sealed class GameServerList
{
    public int Capacity { get; set; }
    public List<string> Values { get; set; } = [];
}

public sealed class GameServerEviction
{
    public string Safe { get; set; } = "Never";
}

public sealed class FleetAutoscaler : IKubernetesObject<V1ObjectMeta>
{
    public string ApiVersion { get; set; } = "";
    public string Kind { get; set; } = "";
    public V1ObjectMeta Metadata { get; set; } = new();
    public AutoscalerSpec Spec { get; set; } = new();
}

public sealed class AutoscalerSpec
{
    public string FleetName { get; set; } = "";
    public AutoscalerSync Sync { get; set; } = new();
    public AutoscalerPolicy Policy { get; set; } = new();
}

public sealed class AutoscalerSync
{
    public string Type { get; set; } = "";
    public AutoscalerInterval FixedInterval { get; set; } = new();
}

public sealed class AutoscalerInterval
{
    public int Seconds { get; set; }
}

public sealed class AutoscalerPolicy
{
    public string Type { get; set; } = "";
    public AutoscalerBuffer Buffer { get; set; } = new();
}

public sealed class AutoscalerBuffer
{
    public int BufferSize { get; set; }
    public int MinReplicas { get; set; }
    public int MaxReplicas { get; set; }
}
