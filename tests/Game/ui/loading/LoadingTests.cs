namespace Vorax.Tests;

public class LoadingTests : IDisposable
{
    private readonly World world = new();

    public void Dispose() => world.Dispose();

    [Theory]
    [InlineData(1.7f, 0, 1, true)]
    [InlineData(0, -0.3f, 0, false)]
    [InlineData(0.5f, 0.25f, 0.75f, false)]
    public void A_bar_stays_between_empty_and_full(float set, float added, float expected, bool isComplete)
    {
        var bar = world.Create("Bar").Add<LoadingBar>();
        bar.fillImage = new Fill();
        bar.Initialize();
        bar.SetProgress(set);
        bar.Increment(added);
        Assert.Equal((expected, isComplete), (bar.fillImage.Fill, bar.IsComplete));
    }

    [Fact]
    public void Words_about_loading_can_be_read_however_short_the_load_is()
    {
        var caption = new GameObject("Caption");
        var animator = caption.Add<Animator>();
        animator.Begin("isActive", 0);
        caption.Add<LoadingTextController>();
        caption.Enter();
        Run(0.9f);
        Assert.True(animator.GetBool("isActive"));
        Run(0.2f);
        Assert.False(animator.GetBool("isActive"));
    }

    [Fact]
    public void Two_large_scenes_can_have_a_small_one_between_them()
    {
        using var stand = new MenuStand();
        stand.World.Scenes.Register("Far away", static () => { });
        var passed = new List<string>();
        stand.World.Scenes.Loaded += passed.Add;
        SceneLoader.Instance!.LoadScene(
            new SceneReference("Far away"), useLoadingScene: true, stopAudio: true, showLoadingOverlay: false, fadeIn: true, fadeOut: true);
        stand.RunSeconds(0.4f);
        Assert.NotNull(LoadingSceneManager.Instance);
        stand.RunSeconds(4);
        Assert.Equal([SceneLoader.IntermediateScene, "Far away"], passed);
        Assert.Equal((1, false), (SceneLoader.Instance.loadingProgress, SceneLoader.Instance.loadingScene));
    }

    private void Run(float seconds)
    {
        for (int i = 0; i < seconds * 60; i++)
            world.Frame(1 / 60f);
    }

    private sealed class Fill : IFillElement
    {
        float IFillElement.Fill { get; set; }
    }
}
