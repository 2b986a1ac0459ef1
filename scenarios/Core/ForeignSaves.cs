using System.Text.Json.Nodes;

namespace Vorax.Scenarios;

/// <summary>Saves that the next start finds otherwise than this version wrote them: worn by a disk, or from a newer version.</summary>
internal sealed class ForeignSaves : IDisposable
{
    private const string FieldOfTomorrow = "fieldOfTomorrow";

    private readonly FolderStorage storage = new(Directory.CreateTempSubdirectory("vorax").FullName);

    private string Path => System.IO.Path.Combine(storage.Folder, PersistentData.FileName);

    public void Dispose() => Directory.Delete(storage.Folder, recursive: true);

    /// <summary>Changes one bit of each of so many saves, and counts the starts that find everything as it was stored.</summary>
    public int CountSurvivedFlips(int saves)
    {
        var chance = new Random(saves);
        int survived = 0;
        for (int i = 0; i < saves; i++)
        {
            string stored = SaveSomething(i);
            FlipOneBit(chance);
            survived += Start(static () => Records.ToJson(PersistentData.data)) == stored ? 1 : 0;
            // They would fill the disk; for a player each one stays.
            File.Delete(Path + ".damaged");
        }
        return survived;
    }

    /// <summary>Gives every part of a save a field that this version does not know, then starts and saves.</summary>
    public (int Kept, int Written) CountKeptFields()
    {
        SaveSomething(1);
        var save = JsonNode.Parse(File.ReadAllText(Path))!.AsObject();
        save.Remove("checksum");
        int written = AddFields(save);
        File.WriteAllText(Path, save.ToJsonString());
        Start(static () => PersistentData.Save());
        return (File.ReadAllText(Path).Split(FieldOfTomorrow).Length - 1, written);
    }

    private T Start<T>(Func<T> play)
    {
        using var world = new World { Storage = storage };
        using var turn = world.Enter();
        _ = PersistentData.data;
        return play();
    }

    private string SaveSomething(int number) => Start(() =>
    {
        var data = PersistentData.data;
        data.credits = (ulong)number;
        data.gameSettings.musicVolume = number % 100;
        data.SetLevelProgress(new() { levelName = $"Level {number % 20}", scoreHard = number, objectiveStarUnlocksHard = [true] }, save: true);
        return Records.ToJson(data);
    });

    private void FlipOneBit(Random chance)
    {
        byte[] bytes = File.ReadAllBytes(Path);
        bytes[chance.Next(bytes.Length)] ^= (byte)(1 << chance.Next(8));
        File.WriteAllBytes(Path, bytes);
    }

    private static int AddFields(JsonNode? node)
    {
        int added = 0;
        if (node is JsonArray list)
            return list.Sum(AddFields);
        if (node is not JsonObject record)
            return 0;
        foreach (var (_, part) in record)
            added += AddFields(part);
        record[FieldOfTomorrow] = added;
        return added + 1;
    }
}
