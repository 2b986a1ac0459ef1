namespace Vorax.Toolbox;

/// <summary>Lets an authored event play a clip of the player beside it.</summary>
public sealed class AnimationUtility : Component
{
    public void Play(string animationName) => Get<ClipPlayer>()?.Play(animationName);
}
