namespace Vorax.Toolbox;

/// <summary>Lets an authored event set a parameter of the animator beside it.</summary>
public sealed class AnimatorUtility : Component
{
    public string integerPropertyName = "State";
    public string boolPropertyName = "isActive";

    public void SetInteger(int value) => Get<Animator>()?.SetInteger(integerPropertyName, value);

    public void SetBool(bool value) => Get<Animator>()?.SetBool(boolPropertyName, value);
}
