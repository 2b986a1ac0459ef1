namespace Vorax.UI;

/// <summary>Something in the world to use. A use counts when the press begins and ends on it.</summary>
public abstract class UIElementBase : Component
{
    /// <summary>Explains the control while somebody points at it.</summary>
    public LocalizableString hoverText = new();

    /// <summary>Raised whenever one ray more or less points at it.</summary>
    public event Action<UIElementBase, int>? OnActiveRaycasterCountChanged;

    /// <summary>The rays that point at it.</summary>
    public List<IRaycaster> activeRaycasters { get; set; } = [];

    /// <summary>Where a ray last met it.</summary>
    public Vector3 lastRaycastedPosition { get; private set; }

    /// <summary>A hidden control cannot be pointed at.</summary>
    public bool isVisible { get; protected set; } = true;

    public abstract bool isEnabled { get; }

    /// <summary>The one that the player most likely wants: keys and gamepad begin here.</summary>
    public bool isPreferred { get; protected set; }

    /// <summary>Whether a ray may point at it. What cannot be used may still have something to say.</summary>
    public bool canBeHovered => isInReach && (isEnabled || hoverText.id != "");

    /// <summary>It is there, and no dialog lies over it.</summary>
    public bool isInReach => isVisible && ActiveAndEnabled && isOnTopLayer;

    /// <summary>No dialog lies over it.</summary>
    public bool isOnTopLayer => World.Shared<UIElements>().topLayer == layer;

    /// <summary>Where the ray meets it that keys or a gamepad lead.</summary>
    public virtual Vector3 focusPoint => Position;

    /// <summary>The dialog that it belongs to.</summary>
    private UILayer? layer;

    protected bool isHovered => activeRaycasters.Count > 0;

    protected bool isHeld
    {
        get
        {
            foreach (var raycaster in activeRaycasters)
            {
                if (raycaster.interactionState == IRaycaster.InteractionStates.Active && raycaster.pressedElement == this)
                    return true;
            }
            return false;
        }
    }

    protected override void OnEnable()
    {
        layer = Object.GetInParents<UILayer>(includeInactive: true);
        World.Shared<UIElements>().Add(this);
    }

    protected override void OnDisable() => World.Shared<UIElements>().Remove(this);

    public void Register(IRaycaster raycaster)
    {
        if (activeRaycasters.Contains(raycaster))
            return;
        activeRaycasters.Add(raycaster);
        OnActiveRaycasterCountChanged?.Invoke(this, activeRaycasters.Count);
    }

    public void Unregister(IRaycaster raycaster)
    {
        if (activeRaycasters.Remove(raycaster))
            OnActiveRaycasterCountChanged?.Invoke(this, activeRaycasters.Count);
    }

    public void SetRaycastInformation(Vector3 position) => lastRaycastedPosition = position;

    public abstract void Interact();

    /// <summary>A way was pressed while the control has the focus: x to the right, y up. True when it took that for itself.</summary>
    public virtual bool Step(Vector2 way) => false;
}
