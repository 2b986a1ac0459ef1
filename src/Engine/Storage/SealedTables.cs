using System.Buffers.Binary;
using Microsoft.Data.Sqlite;

namespace Vorax.Engine;

/// <summary>
/// The tables of a small database as one file with a checksum, and a copy beside it. Any tool for SQLite reads it; whoever changes
/// something with one sets the file's user_version to 0 afterwards.
/// </summary>
internal sealed class SealedTables(string path)
{
    private const string Spare = ".copy";
    private const int HeaderSize = 100;

    // Where SQLite keeps two numbers that it leaves to the program: user_version and application_id.
    private const int Checksum = 60;
    private const int Count = 68;

    /// <summary>In every checksum, so that one changed bit cannot make it look like none.</summary>
    private const uint Mark = 0x8000_0001;

    private static readonly byte[] Magic = "SQLite format 3\0"u8.ToArray();

    private readonly string[] homes = [path + Spare, path];
    private uint saves;

    /// <summary>Both files are as they were written last.</summary>
    public bool IsSettled { get; private set; } = true;

    /// <summary>There was something, and nothing of it could be read.</summary>
    public bool IsLost { get; private set; }

    /// <summary>The newest of what is whole; none where nothing is. What is damaged is set aside. Throws when all that there is cannot be opened.</summary>
    public byte[]? Load()
    {
        byte[]? newest = null;
        Exception? refusal = null;
        var damaged = new List<string>();
        // Where a file could not take the place of the old one, it still lies beside it.
        foreach (string place in (string[])[.. homes, .. homes.Select(static home => home + WholeFile.Unfinished)])
        {
            try
            {
                if (!File.Exists(place))
                    continue;
                byte[] pages = Read(place);
                if (!IsWhole(pages))
                    damaged.Add(place);
                else if (newest is null || SavesOf(pages) > SavesOf(newest))
                    newest = pages;
            }
            catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
            {
                refusal = fault;
            }
        }
        if (newest is null && refusal is not null)
            throw new IOException(refusal.Message, refusal);
        foreach (string home in damaged.Intersect(homes))
            SetAside(home);
        IsLost = newest is null && damaged.Count > 0;
        IsSettled = newest is null || damaged.Count == 0;
        saves = newest is null ? 0 : SavesOf(newest);
        return newest;
    }

    /// <summary>Returns when the pages are safe on the disk, at least once. Throws when the disk takes nothing.</summary>
    public void Save(byte[] pages)
    {
        BinaryPrimitives.WriteUInt32BigEndian(pages.AsSpan(Count), ++saves);
        BinaryPrimitives.WriteUInt32BigEndian(pages.AsSpan(Checksum), SumOf(pages));
        int safe = 0;
        int settled = 0;
        Exception? refusal = null;
        foreach (string home in homes)
        {
            try
            {
                WholeFile.Prepare(home, pages);
                safe++;
                WholeFile.Finish(home);
                settled++;
            }
            catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
            {
                refusal = fault;
            }
        }
        IsSettled = settled == homes.Length;
        if (safe == 0)
            throw new IOException(refusal!.Message, refusal);
    }

    private static uint SavesOf(byte[] pages) => BinaryPrimitives.ReadUInt32BigEndian(pages.AsSpan(Count));

    private static uint SealOf(byte[] pages) => BinaryPrimitives.ReadUInt32BigEndian(pages.AsSpan(Checksum));

    private static bool IsWhole(byte[] pages) =>
        pages.Length > HeaderSize && pages.AsSpan().StartsWith(Magic) && (SealOf(pages) == 0 || SealOf(pages) == SumOf(pages));

    // Without the four bytes that will hold it.
    private static uint SumOf(byte[] pages) =>
        Seal.Sum(pages.AsSpan(Checksum + sizeof(uint)), Seal.Sum(pages.AsSpan(0, Checksum))) | Mark;

    private static byte[] Read(string place)
    {
        byte[] pages = File.ReadAllBytes(place);
        if (pages.Length <= HeaderSize || SealOf(pages) != 0 || !pages.AsSpan().StartsWith(Magic))
            return pages;
        // An earlier version, or a tool, wrote in the midst of the file: only SQLite knows whether it came to an end, and mends it if not.
        return IsSound(place) ? File.ReadAllBytes(place) : [];
    }

    private static bool IsSound(string place)
    {
        const int busy = 5;
        try
        {
            using var tables = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = place, Pooling = false, DefaultTimeout = 1 }.ToString());
            tables.Open();
            using var check = tables.CreateCommand();
            check.CommandText = "PRAGMA integrity_check";
            return check.ExecuteScalar() is "ok";
        }
        catch (SqliteException fault)
        {
            return fault.SqliteErrorCode == busy ? throw new IOException(fault.Message, fault) : false;
        }
    }

    private static void SetAside(string home)
    {
        Log.Error($"{home} is damaged.");
        try
        {
            WholeFile.MoveAside(home);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{home} cannot be set aside: {fault.Message}");
        }
    }
}
