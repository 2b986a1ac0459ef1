using Vorax.Content.Menus;
using Vorax.Content;

namespace Vorax.Tests;

public class FirstQuestionsTests
{
    // The key that pulls the rope chooses in menus.
    [Fact]
    public void Whoever_still_pulls_as_the_lesson_ends_answers_nothing_by_that()
    {
        using var world = new World();
        GameContent.Register(world);
        var desk = new Devices();
        world.Actions.source = new DeviceActions(desk);
        world.Scenes.Load(FirstQuestions.Scene);
        Press();
        Press();
        Run(1);
        Assert.Equal("questions_difficulty", Asked());
        Press();
        Run(0.5f);
        Assert.Equal("questions_phobia", Asked());

        string? Asked() => world.Shared<UIElements>().topLayer?.Object.Name;

        void Press()
        {
            desk.Report(Control.Space, true);
            Run(0.1f);
            desk.Report(Control.Space, false);
            Run(0.1f);
        }

        void Run(float seconds)
        {
            for (int i = 0; i < seconds * 60; i++)
                world.Frame(1 / 60f);
        }
    }
}
