namespace Vorax;

/// <summary>
/// Two states of one kind that take turns: a state that gives the next command while it runs is not the one that begins.
/// </summary>
internal struct StatesInTurn<T> where T : BaseMovementState, new()
{
    private T? next;
    private T? last;

    /// <summary>Makes both before the fight begins.</summary>
    public void Prepare(FlightController owner) => (next, last) = (new T { owner = owner }, new T { owner = owner });

    public T Next(FlightController owner)
    {
        (next, last) = (last ?? new T { owner = owner }, next);
        return next;
    }
}
