/*
 * Runs the finish at the frame's smaller size, softens the result in a second picture and
 * stretches that over the window. Two pictures are needed because a pass cannot read the texture
 * it draws into. Both are kept until the frame's size changes.
 */
using Silk.NET.OpenGL;

namespace Vorax.Engine.Desktop;

/// <summary>Smooths a picture that has fewer pixels or samples than the window asks for, and fills the window with it.</summary>
internal sealed class SmallFinish(GpuDevice device, FullScreen screen, Finish finish) : IDisposable
{
    private static readonly ValueName Source = "source";

    private readonly GpuProgram soften = screen.Load("soften.frag");
    private SmallPicture? finished;
    private SmallPicture? softened;

    public void Draw(Frame frame, uint scene, uint halo, int width, int height)
    {
        // Also true before the first picture, since a missing width equals no number; afterwards
        // both pictures exist.
        if (finished?.Width != frame.Width || finished.Height != frame.Height)
            Resize(frame.Width, frame.Height);
        finished!.Begin();
        finish.Draw(frame, scene, halo);
        softened!.Begin();
        soften.Use(frame);
        soften.Set(Source, finished.Texture);
        screen.Draw(frame);
        softened.Enlarge(width, height);
    }

    public void Dispose()
    {
        finished?.Dispose();
        softened?.Dispose();
    }

    private void Resize(int width, int height)
    {
        Dispose();
        finished = new SmallPicture(device, width, height);
        softened = new SmallPicture(device, width, height);
    }
}
