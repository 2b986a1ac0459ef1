using Vorax.Content.Sounds;

namespace Vorax.Content.Story;

/// <summary>
/// One picture of the story. A lamp seems to be lit in it: it comes out of the dark from one place, and goes back there. While it is
/// seen the eye moves slowly, so that near and far part.
/// </summary>
internal sealed class StoryPicture : Component
{
    /// <summary>Metres from the eye to the plane on which one unit of the picture is one metre.</summary>
    public const float EyeDistance = 27.5f;

    private const float FadeInSeconds = 1.4f;
    private const float FadeOutSeconds = 0.7f;

    /// <summary>Far enough to reach the corners of a very wide window from any place.</summary>
    private const float FullReach = 62;
    private const float Softness = 16;

    /// <summary>What the eye turns about, metres behind the plane.</summary>
    private const float FocusDepth = 40;

    private float shown;
    private float seconds;

    /// <summary>All that can be seen.</summary>
    public GameObject Stage { get; private set; } = null!;

    public Animator Animator { get; private set; } = null!;

    /// <summary>Where it is lit from.</summary>
    public Vector2 Lamp { get; set; }

    /// <summary>The way of the eye: units aside, up and closer.</summary>
    public (Vector3 From, Vector3 To) EyeWay { get; set; } = (new(-1.2f, 0, -0.5f), new(1.2f, 0.3f, 1.5f));

    /// <summary>How long the eye takes for its way.</summary>
    public float Seconds { get; set; } = 8;

    public Camera Eye { get; set; } = null!;

    public static StoryPicture Add(GameObject parent, string name, Camera eye)
    {
        var root = new GameObject(name, parent);
        var picture = root.Add<StoryPicture>();
        picture.Eye = eye;
        picture.Stage = new GameObject("Stage", root);
        picture.Stage.SetActive(false);
        var lamp = picture.Stage.Add<SoundEvent>();
        lamp.eventName = StorySounds.Lamp;
        lamp.triggerOnEnable = true;
        picture.Animator = root.Add<Animator>();
        var dark = picture.Animator.Base.State("Dark");
        var lit = picture.Animator.Base.State("Lit", new Clip(1).Move(Animated.Float(0, share => picture.shown = share), static _ => 1));
        dark.To(lit, FadeInSeconds).When("isActive");
        lit.To(dark, FadeOutSeconds).WhenNot("isActive");
        return picture;
    }

    protected override void OnLateFrame()
    {
        if (Stage.ActiveSelf != shown > 0)
        {
            Stage.SetActive(shown > 0);
            seconds = 0;
        }
        if (shown <= 0)
            return;
        seconds += Clock.DeltaTime;
        float open = shown * shown;
        World.Drawing.Globals.Set(Paper.Lit, new Vector4(Lamp, open * FullReach, Softness * (0.3f + open)));
        World.Drawing.Screen.Exposure = Math.Min(1, shown * 1.5f);
        float share = GameSettingsManager.cameraMotionActive ? Maths.SmoothStep(0, 1, seconds / (Seconds * 1.15f)) : 0.5f;
        var place = Vector3.Lerp(EyeWay.From, EyeWay.To, share) - new Vector3(0, 0, EyeDistance);
        Eye.Object.SetPose(place, Maths.LookRotation(new Vector3(0, 0, FocusDepth) - place));
    }
}
