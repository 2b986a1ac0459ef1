using Silk.NET.OpenGL;

namespace Vorax.Engine.Desktop;

/// <summary>The few settings of the driver that drawing needs, always set together, so that none is left over from other code.</summary>
public static class GlState
{
    /// <summary>Colours arrive multiplied by their opacity: opacity 0 adds light, 1 covers.</summary>
    public static void ForPass(GL gl, bool testsDepth)
    {
        Set(gl, testsDepth, writesDepth: false, blends: true, Sides.Both);
    }

    internal static void Set(GL gl, bool testsDepth, bool writesDepth, bool blends, Sides sides)
    {
        Switch(gl, EnableCap.DepthTest, testsDepth || writesDepth);
        gl.DepthFunc(testsDepth ? DepthFunction.Lequal : DepthFunction.Always);
        gl.DepthMask(writesDepth);
        Switch(gl, EnableCap.Blend, blends);
        gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
        Switch(gl, EnableCap.CullFace, sides != Sides.Both);
        // Left-handed: a face goes clockwise seen from its front.
        gl.FrontFace(FrontFaceDirection.CW);
        gl.CullFace(sides == Sides.Back ? TriangleFace.Front : TriangleFace.Back);
    }

    private static void Switch(GL gl, EnableCap what, bool isOn)
    {
        if (isOn)
            gl.Enable(what);
        else
            gl.Disable(what);
    }
}
