/*
 * Moves what is animated in a fixed order: Animate runs three step lists one after the other, and
 * each list is only made when somebody first asks for it. The two step structs tell a list what to
 * call on a component and where the component keeps its slot number.
 */
namespace Vorax.Engine;

public sealed partial class World
{
    internal StepList<AnimationStep> Animations => field ??= new StepList<AnimationStep>(this);

    internal StepList<SolverStep> Reaching => field ??= new StepList<SolverStep>(this);

    internal StepList<SolverStep> Aiming => field ??= new StepList<SolverStep>(this);

    // To aim is the last word: reaching afterwards would turn the tip away again.
    partial void Animate()
    {
        Animations.Run();
        Reaching.Run();
        Aiming.Run();
    }

    internal struct AnimationStep : IStep
    {
        public static void Run(Component component) => ((AnimationComponent)component).Animate();

        public static ref int SlotOf(Component component) => ref ((AnimationComponent)component).AnimationSlot;
    }

    /// <summary>
    /// Serves both Reaching and Aiming, so a solver has one SolverSlot for the two lists.
    /// </summary>
    internal struct SolverStep : IStep
    {
        public static void Run(Component component) => ((ChainSolver)component).Solve();

        public static ref int SlotOf(Component component) => ref ((ChainSolver)component).SolverSlot;
    }
}
