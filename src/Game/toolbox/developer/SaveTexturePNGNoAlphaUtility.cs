using System.Globalization;

namespace Vorax.Toolbox;

/// <summary>Keeps the picture on a thing as a file in the present folder, to be looked at. It needs a window.</summary>
public sealed class SaveTexturePNGNoAlphaUtility : Component
{
    private const byte Opaque = 255;
    private const int BytesPerPixel = 4;

    private static readonly ValueName Picture = "_DiffuseEmission";

    protected override void OnStart()
    {
        if (Get<MeshRenderer>()?.Materials.FirstOrDefault() is { } material)
            SavePNG(material);
    }

    public void SavePNG(Material material)
    {
        if (material.Values.Texture(Picture) is not { } texture || World.Drawing.WritePicture is not { } write)
            return;
        byte[] pixels = texture.Pixels.ToArray();
        for (int i = BytesPerPixel - 1; i < pixels.Length; i += BytesPerPixel)
            pixels[i] = Opaque;
        string day = DateTime.Now.ToString("yyyyMMdd", CultureInfo.InvariantCulture);
        File.WriteAllBytes($"SavedTexture{day}.png", write(new Texture(texture.Name, texture.Width, texture.Height, pixels)));
    }
}
