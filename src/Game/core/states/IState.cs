namespace Vorax;

/// <summary>One way to behave. Its user makes a new one for every change.</summary>
public interface IState
{
    void Enter();

    void Execute();

    void Exit();
}
