using Vorax.Engine.Desktop;

namespace Vorax.Tests;

/// <summary>A window without a display, for tests of what only a real context can show.</summary>
public static class OffscreenWindow
{
    /// <summary>Skips the test on a machine without OpenGL: the game could not run there either.</summary>
    public static Window Open(int width = 320, int height = 180)
    {
        try
        {
            return new Window(new WindowOptions { Width = width, Height = height, IsOffscreen = true });
        }
        catch (StartFailure failure)
        {
            Assert.Skip(failure.Message);
            throw;
        }
    }
}
