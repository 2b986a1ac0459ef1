namespace Vorax.Tests;

public class StateMachineTests
{
    private readonly StateMachine machine = new();
    private readonly List<string> calls = [];

    private sealed class Noted(string name, List<string> calls, Action? execute = null) : IState
    {
        public void Enter() => calls.Add($"{name} enters");

        public void Execute()
        {
            calls.Add($"{name} runs");
            execute?.Invoke();
            calls.Add($"{name} ran");
        }

        public void Exit() => calls.Add($"{name} exits");
    }

    [Fact]
    public void A_change_from_inside_a_state_takes_effect_at_once_and_the_new_one_runs_in_the_next_step()
    {
        var b = new Noted("b", calls);
        machine.ChangeState(new Noted("a", calls, () => machine.ChangeState(b)));
        machine.Update();
        Assert.Equal(["a enters", "a runs", "a exits", "b enters", "a ran"], calls);
        machine.Update();
        Assert.Equal("b ran", calls[^1]);
    }

    [Fact]
    public void An_inactive_machine_keeps_its_state_and_refuses_others()
    {
        machine.ChangeState(new Noted("a", calls));
        machine.state = StateMachine.MachineStates.Inactive;
        machine.ChangeState(new Noted("b", calls));
        machine.Update();
        machine.state = StateMachine.MachineStates.Active;
        machine.Update();
        Assert.Equal(["a enters", "a runs", "a ran"], calls);
    }

    [Fact]
    public void A_paused_machine_changes_states_without_running_them()
    {
        machine.state = StateMachine.MachineStates.Paused;
        var a = new Noted("a", calls);
        machine.ChangeState(a);
        machine.Update();
        machine.ChangeState(a);
        machine.ChangeState(null);
        Assert.Equal(["a enters", "a exits", "a enters", "a exits"], calls);
    }
}
