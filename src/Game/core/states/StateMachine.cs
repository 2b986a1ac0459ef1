namespace Vorax;

/// <summary>Runs one state at a time. A change takes effect inside the call that asks for it.</summary>
public sealed class StateMachine
{
    public enum MachineStates
    {
        /// <summary>Keeps its state, runs nothing and refuses changes.</summary>
        Inactive = 0,
        Active = 1,

        /// <summary>Runs nothing, while changes go on.</summary>
        Paused = 2,
    }

    public MachineStates state { get; set; } = MachineStates.Active;

    public IState? currentState { get; set; }

    public void ChangeState(IState? newState)
    {
        if (state == MachineStates.Inactive)
            return;
        currentState?.Exit();
        currentState = newState;
        newState?.Enter();
    }

    public void Update()
    {
        if (state == MachineStates.Active)
            currentState?.Execute();
    }
}
