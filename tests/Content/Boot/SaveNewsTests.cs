using Vorax.Content;
using Vorax.Content.Boot;

namespace Vorax.Tests;

public class SaveNewsTests
{
    [Fact]
    public void A_player_whose_disk_takes_nothing_plays_on_and_is_told()
    {
        var disk = new Disk();
        using var world = new World { Storage = disk };
        GameContent.Register(world);
        LastingSystems.Ensure();
        world.Frame(0.1f);
        int before = world.Overlay.Top.Items.Length;
        disk.IsFull = true;
        Assert.False(PersistentData.Save());
        world.Frame(0.1f);
        world.Frame(0.1f);
        Assert.True(world.Overlay.Top.Items.Length > before);
        Assert.False(disk.TakeRefusal());
        Assert.Equal(0, world.Faults);
    }

    private sealed class Disk : Storage
    {
        public bool IsFull;

        public override void Write(string name, string text)
        {
            HasRefused |= IsFull;
            if (IsFull)
                throw new IOException("No space left.");
        }

        public override string? Read(string name) => null;

        public override void Delete(string name) { }

        protected override void SetAside(string name) { }
    }
}
