using Vorax.Engine;

namespace Vorax.Multiplayer;

/// <summary>A place of the online world that ropes hold on to.</summary>
public sealed class HookPoint : Component
{
    public HookPointHighlightState highlightState { get; private set; }

    public void SetHighlightState(HookPointHighlightState state) => highlightState = state;

    protected override void OnEnable() => EntityManager.Instance?.RegisterHookPoint(this);

    protected override void OnDisable() => EntityManager.Instance?.UnregisterHookPoint(this);
}
