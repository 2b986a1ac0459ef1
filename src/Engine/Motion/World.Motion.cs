namespace Vorax.Engine;

public sealed partial class World
{
    internal StepList<AnimationStep> Animations => field ??= new StepList<AnimationStep>(this);

    partial void Animate() => Animations.Run();

    internal struct AnimationStep : IStep
    {
        public static void Run(Component component) => ((AnimationComponent)component).Animate();

        public static ref int SlotOf(Component component) => ref ((AnimationComponent)component).AnimationSlot;
    }
}
