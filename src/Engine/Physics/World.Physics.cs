/*
 * Ties physics to the world: the first use of Physics creates it, and until then stepping, showing
 * and closing skip it.
 */
namespace Vorax.Engine;

public sealed partial class World
{
    private Physics? physics;

    public Physics Physics => physics ??= new Physics(this);

    partial void ShowLastStep() => physics?.ShowLastStep();

    partial void StepPhysics() => physics?.Step(Clock.PhysicsDelta);

    partial void ShowBetweenSteps() => physics?.ShowBetweenSteps(Clock.StepFraction);

    partial void Close() => physics?.Dispose();
}
