/*
 * Gives an object an animator with two states, whose clips move one shared value to false or true,
 * so that callers only set or clear "isActive" and show does the visible work.
 */
namespace Vorax.Content.Style;

/// <summary>The simplest animation: something is there while the flag "isActive" is set.</summary>
internal static class Switch
{
    private const float Delay = 0.05f;

    public static Animator Add(GameObject on, Action<bool> show)
    {
        var shown = Animated.Switch(false, show);
        var animator = on.Add<Animator>();
        var away = animator.Base.State("Away", new Clip(Delay).Move(shown, static _ => false));
        var there = animator.Base.State("There", new Clip(Delay).Move(shown, static _ => true));
        away.To(there).When("isActive");
        there.To(away).WhenNot("isActive");
        return animator;
    }
}
