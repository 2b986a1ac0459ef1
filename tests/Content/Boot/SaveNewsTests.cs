using Vorax.Content;
using Vorax.Content.Boot;
using Vorax.Engine;
using Xunit;

namespace Vorax.Tests;

public class SaveNewsTests
{
    [Fact]
    public void A_player_whose_disk_takes_nothing_plays_on_and_is_told()
    {
        string folder = Directory.CreateTempSubdirectory("vorax").FullName;
        using var world = new World { Storage = new FolderStorage(folder) };
        GameContent.Register(world);
        LastingSystems.Ensure();
        world.Frame(0.1f);
        int before = world.Overlay.Top.Items.Length;
        Directory.Delete(folder, recursive: true);
        Assert.False(PersistentData.Save());
        world.Frame(0.1f);
        world.Frame(0.1f);
        Assert.True(world.Overlay.Top.Items.Length > before);
        Assert.Equal(0, world.Faults);
    }
}
