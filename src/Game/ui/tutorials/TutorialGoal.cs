namespace Vorax.UI;

/// <summary>Whatever touches it opens another scene at once, without a fade.</summary>
public sealed class TutorialGoal : Component
{
    public string nextScene = "";

    protected override void OnTriggerEnter(Collider mine, Collider other) => World.Scenes.Load(nextScene);
}
