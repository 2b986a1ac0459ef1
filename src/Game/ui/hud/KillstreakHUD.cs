using Vorax.Engine;

namespace Vorax.Campaign;

/// <summary>Pips on the pistol that tell how long a kill streak still lasts.</summary>
public partial class KillstreakHUD : Component;
