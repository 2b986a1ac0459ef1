/*
 * Draws one picture per call of Draw: the world goes into an off-screen SceneTarget at the detail
 * that ChooseDetail picks, is finished onto the window, and the Screen passes go on top. DrawWorld
 * keeps the order of shadows, solid runs, transparent runs, World passes and overlays, then takes
 * one of two finishes. The Frame carries size, view and IsFinished from step to step, so the order
 * matters. PictureTimer measures DrawWorld, and its answers steer later pictures through Pace.
 */
using System.Diagnostics;
using Silk.NET.OpenGL;

namespace Vorax.Engine.Desktop;

/// <summary>Makes the picture of a world.</summary>
public sealed class Renderer : IDisposable
{
    // The world's picture never has fewer rows of pixels: enemies could not be made out any more.
    private const float FewestRows = 360;

    private readonly List<IDrawPass> passes = [];
    private readonly Frame frame;
    private readonly DrawList list;
    private readonly InstanceBuffer instances;
    private readonly ShadowMap shadow;
    private readonly FullScreen screen;
    private readonly GpuProgram resolve;
    private readonly Bloom bloom;
    private readonly Finish finish;
    private readonly SmallFinish smallFinish;
    private readonly PictureTimer timer;
    private SceneTarget? target;
    private int sceneChanges;

    public Renderer(GL gl)
    {
        Device = new GpuDevice(gl);
        frame = new Frame(Device);
        list = new DrawList(Device);
        instances = new InstanceBuffer(Device);
        shadow = new ShadowMap(Device);
        screen = new FullScreen(Device);
        resolve = screen.Load("resolve.frag");
        bloom = new Bloom(Device, screen);
        finish = new Finish(Device, screen);
        smallFinish = new SmallFinish(Device, screen, finish);
        timer = new PictureTimer(gl);
        // Stays last: it is handed a renderer whose constructor is still running, so Device and
        // the fields must be set by then.
        EffectPasses.AddTo(this);
    }

    public GpuDevice Device { get; }

    /// <summary>Draws the world less finely where pictures would come too late. Without one every picture is as good as it can be.</summary>
    public Pace? Pace { get; set; }

    /// <summary>Adds a pass behind those of the same stage.</summary>
    public void Add(IDrawPass pass) => passes.Add(pass);

    /// <summary>Draws into the window's own picture, ready to be shown or saved.</summary>
    public void Draw(World world, int width, int height)
    {
        long start = Stopwatch.GetTimestamp();
        Device.CollectGarbage();
        if (sceneChanges != world.Scenes.Changes)
            list.ForgetAll();
        sceneChanges = world.Scenes.Changes;
        world.Drawing.Aspect = (float)width / height;
        world.Drawing.Pixels = (width, height);
        frame.Begin(world, width, height);
        // Without a camera, or when covered, the world and its timing are skipped and the fade
        // color alone lies under the Screen passes.
        if (frame.Camera is { } camera && !frame.Drawing.IsCovered)
            DrawWorld(camera, ChooseDetail());
        else
            ClearScreen(frame.Drawing.Screen.Fade);
        DrawPasses(DrawStage.Screen);
        double milliseconds = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        world.Drawing.Cost = new DrawCost(frame.Calls, frame.Triangles, milliseconds);
    }

    internal bool HasModels(int frontOrder) => !list.FrontRuns(frontOrder).IsEmpty;

    /// <summary>Draws the models of a <see cref="FrontLayer"/> over all that is in the picture so far.</summary>
    internal void DrawModels(int frontOrder)
    {
        GlState.Set(Device.Gl, testsDepth: true, writesDepth: true, blends: false, Sides.Both);
        // OpenGL clears depth only while depth may be written, so the state is set first. Then the
        // world cannot hide these models, but they still hide each other.
        Device.Gl.Clear(ClearBufferMask.DepthBufferBit);
        foreach (var run in list.FrontRuns(frontOrder))
            Draw(run, frame.IsFinished);
        GlState.ForPass(Device.Gl, testsDepth: false);
    }

    public void Dispose()
    {
        target?.Dispose();
        smallFinish.Dispose();
        Device.CollectGarbage();
    }

    /// <summary>
    /// Smallest is the share of rows that leaves 360 of them: 1/3 in a window of 1080. Measurements
    /// go to Pace one by one until none is ready or the detail changes; those left were taken at
    /// the old detail, so they are forgotten and not held against the new one.
    /// </summary>
    private Detail ChooseDetail()
    {
        if (Pace is null)
            return Detail.Finest;
        Pace.Smallest = FewestRows / frame.Height;
        var before = Pace.Detail;
        while (Pace.Detail == before && timer.TryHear(out double milliseconds))
            Pace.Learn(milliseconds, frame.World.Clock.UnscaledDeltaTime * 1000);
        if (Pace.Detail != before)
            timer.Forget();
        return Pace.Detail;
    }

    private void DrawWorld(Camera camera, Detail detail)
    {
        timer.Begin();
        // Kept now because Resize replaces the frame's size, and FinishSmall needs the window's.
        var (width, height) = (frame.Width, frame.Height);
        var (fewer, lower) = detail.Of(width, height);
        frame.Resize(fewer, lower);
        PrepareLight(camera, detail);
        // Without smoothing there is one sample, which FinishSmall needs: it reads scene.Texture
        // without calling PublishColor.
        var scene = PrepareTarget(detail.IsSmooth ? frame.Drawing.Antialiasing : 1);
        scene.Begin();
        DrawRuns(0, DrawOrder.Transparent);
        frame.SolidScene = scene;
        DrawRuns(DrawOrder.Transparent, DrawOrder.Overlay);
        timer.MarkHandedOver();
        DrawPasses(DrawStage.World);
        DrawRuns(DrawOrder.Overlay, int.MaxValue);
        frame.SolidScene = null;
        if (detail.IsSmooth)
            FinishOnScreen(scene);
        else
            FinishSmall(scene, width, height);
        timer.End();
    }

    /// <summary>
    /// Aim comes first, since ToTexture and Reaches use what it computes. Fill needs the collected
    /// records, and DrawShadows needs them filled in. Without shadows, Nowhere moves every point to
    /// (2, 2, 2), outside the texture's 0 to 1. The shadow framebuffer stays bound until
    /// scene.Begin.
    /// </summary>
    private void PrepareLight(Camera camera, Detail detail)
    {
        var sun = frame.Drawing.Sun;
        bool hasShadows = sun is { CastsShadows: true };
        if (hasShadows)
            shadow.Aim(camera, sun!.Direction, detail.IsSmooth);
        frame.Publish(hasShadows ? shadow.ToTexture : ShadowMap.Nowhere);
        list.Collect(frame.Drawing, camera, hasShadows ? shadow : null);
        instances.Fill(list.Texels);
        if (hasShadows)
            DrawShadows();
    }

    /// <summary>
    /// Front passes draw into the scene before its samples are put together, so bloom and finish
    /// work on them too.
    /// </summary>
    private void FinishOnScreen(SceneTarget scene)
    {
        DrawPasses(DrawStage.Front);
        scene.PublishColor(frame, screen, resolve);
        bloom.Draw(frame, scene.Texture);
        BindScreen();
        finish.Draw(frame, scene.Texture, bloom.Texture);
        frame.IsFinished = true;
    }

    /// <summary>
    /// Front passes come after the enlarging, so they are as fine as the window and get no bloom.
    /// Resize must precede BindScreen, which takes its viewport from the frame, and IsFinished must
    /// precede the passes, so that DrawModels picks the on-screen programs.
    /// </summary>
    private void FinishSmall(SceneTarget scene, int width, int height)
    {
        bloom.Draw(frame, scene.Texture);
        smallFinish.Draw(frame, scene.Texture, bloom.Texture, width, height);
        frame.Resize(width, height);
        frame.IsFinished = true;
        BindScreen();
        DrawPasses(DrawStage.Front);
    }

    private void DrawShadows()
    {
        shadow.Begin();
        frame.Look(shadow.ViewProjection);
        foreach (var run in list.ShadowRuns)
        {
            run.Batch.Program.UseForShadow(frame, run.FirstTexel);
            DrawMesh(run);
        }
        shadow.End();
        frame.Look(frame.ViewProjection);
    }

    /// <summary>
    /// Takes fromQueue but not toQueue, so neighbouring calls that share a border draw no run
    /// twice.
    /// </summary>
    private void DrawRuns(int fromQueue, int toQueue)
    {
        foreach (var run in list.Runs)
        {
            var key = run.Batch.Key;
            if (key.Queue < fromQueue || key.Queue >= toQueue)
                continue;
            Draw(run, isOnScreen: false);
        }
    }

    private void Draw(Run run, bool isOnScreen)
    {
        var key = run.Batch.Key;
        var shader = key.Shader;
        bool isSolid = shader.Blend == Blend.None;
        // Blended runs leave depth unwritten, so they do not hide what is drawn after them;
        // neither does the sky.
        GlState.Set(Device.Gl, !shader.IgnoresDepth, isSolid && key.Queue != DrawOrder.Sky, !isSolid, shader.Sides);
        var program = isOnScreen ? run.Batch.Program.UseOnScreen(frame, run.FirstTexel) : run.Batch.Program.Use(frame, run.FirstTexel);
        for (int i = 0; i < shader.Textures.Count; i++)
        {
            if (key.TextureAt(i) is { } texture)
                program.Set(shader.Textures[i], texture);
        }
        DrawMesh(run);
    }

    private void DrawMesh(Run run)
    {
        var part = run.Batch.Part;
        var mesh = GpuMesh.Of(Device, run.Batch.Key.Mesh);
        if (run.Batch.Program.NeedsHull)
            mesh.AddHull(run.Batch.Key.Mesh);
        mesh.Draw(part, run.Count);
        // Three corners make a triangle: a part of 36 drawn for 10 objects counts as 120.
        frame.Count(part.Count / 3 * run.Count);
    }

    /// <summary>
    /// Compares the clamped samples, or a wish beyond MostSamples would rebuild the target for each
    /// picture. Building one leaves another framebuffer bound, so Begin has to follow.
    /// </summary>
    private SceneTarget PrepareTarget(int wantedSamples)
    {
        int samples = Math.Clamp(wantedSamples, 1, Device.MostSamples);
        bool isResized = target is null || target.Width != frame.Width || target.Height != frame.Height;
        if (!isResized && target!.Samples == samples)
            return target;
        if (isResized)
            bloom.Resize(frame.Width, frame.Height);
        target?.Dispose();
        return target = new SceneTarget(Device, frame.Width, frame.Height, samples);
    }

    private void BindScreen()
    {
        Device.Gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        Device.Gl.Viewport(0, 0, (uint)frame.Width, (uint)frame.Height);
    }

    private void ClearScreen(Color color)
    {
        BindScreen();
        Device.Gl.ClearColor(Color.ToStored(color.R), Color.ToStored(color.G), Color.ToStored(color.B), 1);
        Device.Gl.Clear(ClearBufferMask.ColorBufferBit);
    }

    private void DrawPasses(DrawStage stage)
    {
        foreach (var pass in passes)
        {
            if (pass.Stage != stage)
                continue;
            // Set anew for each pass, since the one before may have changed it.
            GlState.ForPass(Device.Gl, testsDepth: stage == DrawStage.World);
            pass.Draw(frame);
            // It may have read the depth.
            if (stage == DrawStage.World)
                target!.Bind();
        }
    }
}
