using System.Security.Cryptography;
using Vorax.Engine;

namespace Vorax.Services.Matchmaking;

/// <summary>Keys lie in files that the settings name; a missing one ends the program with a word on which.</summary>
internal static class KeyFiles
{
    public static byte[] Read(string path) => Try(path, File.ReadAllBytes);

    public static ECDsa ReadSigner(string path) => Try(path, static path =>
    {
        var key = ECDsa.Create();
        key.ImportFromPem(File.ReadAllText(path));
        return key;
    });

    private static T Try<T>(string path, Func<string, T> read)
    {
        try
        {
            return read(path);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException or ArgumentException or CryptographicException)
        {
            throw new StartFailure($"\"{path}\" holds no key that can be used: {fault.Message}", fault);
        }
    }
}
