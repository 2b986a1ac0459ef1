using System.Runtime.InteropServices;

namespace Vorax.Engine.Desktop;

/// <summary>
/// Windows offers its sticky keys after five taps of Shift and takes the focus for it, in the middle of a fight. While
/// the game has the focus that shortcut is off. Who uses sticky keys keeps them.
/// </summary>
internal sealed partial class StickyKeys : IDisposable
{
    private const uint Get = 0x3A;
    private const uint Set = 0x3B;
    private const uint AreInUse = 0x1;
    private const uint HasShortcut = 0x4;
    private const uint AsksFirst = 0x8;

    private readonly Settings players;
    private bool isOff;

    public StickyKeys()
    {
        players.Size = (uint)Marshal.SizeOf<Settings>();
        if (OperatingSystem.IsWindows())
            SystemParametersInfo(Get, players.Size, ref players, 0);
    }

    public void Switch(bool off)
    {
        if (isOff == off || !OperatingSystem.IsWindows() || (players.Flags & AreInUse) != 0)
            return;
        isOff = off;
        var wanted = players;
        if (off)
            wanted.Flags &= ~(HasShortcut | AsksFirst);
        SystemParametersInfo(Set, wanted.Size, ref wanted, 0);
    }

    public void Dispose() => Switch(off: false);

    [LibraryImport("user32.dll", EntryPoint = "SystemParametersInfoW")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool SystemParametersInfo(uint action, uint size, ref Settings settings, uint update);

    private struct Settings
    {
        public uint Size;
        public uint Flags;
    }
}
