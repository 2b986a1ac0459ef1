using System.Diagnostics.CodeAnalysis;

namespace Vorax.Engine.Desktop;

/// <summary>A <see cref="Shader"/> as the driver knows it: for the picture, for the shadows, and for a picture that is finished already.</summary>
internal sealed class MeshProgram
{
    private readonly GpuDevice device;
    private readonly Pass? picture;
    private Pass? shadow;
    private Pass? onScreen;

    private MeshProgram(GpuDevice device, Shader shader)
    {
        this.device = device;
        Shader = shader;
        RecordLength = 3 + shader.PackedLength;
        try
        {
            var program = new GpuProgram(device, shader.Name, ShaderText.VertexOf(shader), ShaderText.FragmentOf(shader));
            picture = new Pass(program);
            NeedsHull = program.Reads("inHull");
        }
        catch (ShaderFault fault)
        {
            // The game goes on without what it would have drawn.
            Log.Error(fault.Message);
        }
    }

    public Shader Shader { get; }

    /// <summary>Whether it asks where each vertex goes when a form grows.</summary>
    public bool NeedsHull { get; }

    /// <summary>Texels that each object takes.</summary>
    public int RecordLength { get; }

    /// <summary>False when the driver does not understand the code.</summary>
    [MemberNotNullWhen(true, nameof(picture))]
    public bool Works => picture is not null;

    public static MeshProgram Of(GpuDevice device, Shader shader)
    {
        if (shader.DeviceCopy is MeshProgram known && known.device == device)
            return known;
        var made = new MeshProgram(device, shader);
        shader.DeviceCopy = made;
        return made;
    }

    public GpuProgram Use(Frame frame, int firstTexel) => picture!.Use(frame, firstTexel, RecordLength);

    /// <summary>Colours leave as the screen wants them instead of as light.</summary>
    public GpuProgram UseOnScreen(Frame frame, int firstTexel)
    {
        onScreen ??= new Pass(new GpuProgram(
            device, Shader.Name + " on screen", ShaderText.VertexOf(Shader), ShaderText.FragmentOf(Shader, isOnScreen: true)));
        return onScreen.Use(frame, firstTexel, RecordLength);
    }

    public void UseForShadow(Frame frame, int firstTexel)
    {
        shadow ??= new Pass(new GpuProgram(device, Shader.Name + " shadow", ShaderText.VertexOf(Shader), ShaderText.NoFragment));
        shadow.Use(frame, firstTexel, RecordLength);
    }

    private sealed class Pass(GpuProgram program)
    {
        private readonly int firstTexelAt = program.Find("firstTexel");
        private readonly int recordLengthAt = program.Find("recordLength");

        public GpuProgram Use(Frame frame, int firstTexel, int recordLength)
        {
            program.Use(frame);
            program.Set(firstTexelAt, firstTexel);
            program.Set(recordLengthAt, recordLength);
            return program;
        }
    }
}
