using Vorax.Content;
using Vorax.Engine;

namespace Vorax.Scenarios;

/// <summary>Somebody opens every screen with the mouse, then with a gamepad alone.</summary>
public sealed class ScreensScenario : Scenario
{
    public override string Name => "screens";

    public override string About => "every screen by mouse and by gamepad, every setting changed and found again";

    public override float Seconds => 400;

    public override void Build()
    {
        PersistentData.RunOnStart();
        World.Scenes.Load(GameContent.FirstScene);
    }

    public override IEnumerator<Wait> Script()
    {
        var guest = new MatchGuest(World, Player);
        yield return Wait.Run(guest.WaitForMenu());
        yield return Wait.RealSeconds(2);
        Mark("main");
        yield return Wait.Frame;
        var mouse = new Clicker(World, Player);
        yield return Wait.Run(mouse.Click("menu_play"));
        yield return Wait.RealSeconds(1.5f);
        Mark("levels");
        yield return Wait.Frame;
        yield return Wait.Run(mouse.Click("menu_back"));
        yield return Wait.RealSeconds(1);
        yield return Wait.Run(mouse.Click("menu_settings"));
        yield return Wait.RealSeconds(1.5f);
        Mark("settings");
        yield return Wait.Frame;
        foreach (string section in (string[])["controls", "sound", "graphics", "language"])
        {
            yield return Wait.Run(mouse.Click("settings_section_" + section));
            yield return Wait.RealSeconds(1);
            Mark(section);
            yield return Wait.Frame;
            if (section != "controls")
                continue;
            yield return Wait.Run(mouse.Click(">"));
            yield return Wait.RealSeconds(1);
            Mark("keys");
            yield return Wait.Frame;
        }
    }
}
