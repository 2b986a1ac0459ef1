/*
 * Writes a 44-byte header and then the samples as 16-bit PCM, replacing any file at the path.
 */
using System.Text;

namespace Vorax.Engine;

/// <summary>Saves finished sound as a wave file.</summary>
public static class WaveFile
{
    public static void Save(Pcm sound, string path)
    {
        // The full path gives even a bare file name a folder to create.
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        using var writer = new BinaryWriter(File.Create(path), Encoding.ASCII);
        int bytes = sound.Samples.Length * sizeof(short);
        int frame = sound.Channels * sizeof(short);
        writer.Write("RIFF"u8);
        // Counts what follows the first 8 bytes: 36 of header plus the samples.
        writer.Write(36 + bytes);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)1);
        writer.Write((short)sound.Channels);
        writer.Write(sound.Rate);
        writer.Write(sound.Rate * frame);
        writer.Write((short)frame);
        writer.Write((short)16);
        writer.Write("data"u8);
        writer.Write(bytes);
        foreach (short sample in sound.Samples)
            writer.Write(sample);
    }
}
