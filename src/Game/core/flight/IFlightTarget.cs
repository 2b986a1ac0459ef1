namespace Vorax;

/// <summary>Somebody whom a flyer can look at and lead.</summary>
public interface IFlightTarget
{
    GameObject Object { get; }

    /// <summary>Where he will be after so many seconds.</summary>
    Vector3 GetPredictedPosition(float reactionTime);
}
