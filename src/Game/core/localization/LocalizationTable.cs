namespace Vorax;

/// <summary>Reads the table of texts: one row for each id, fields in quotes, separated by semicolons.</summary>
public static class LocalizationTable
{
    public const char CSV_DELIMITER = ';';
    private const char Quote = '"';

    /// <summary>The rows below the header, each as its fields.</summary>
    public static IEnumerable<List<string>> Rows(string file) => file.Split('\n', '\r').Skip(1).Where(static line => line != "").Select(ParseCSVLine);

    public static List<string> ParseCSVLine(string line)
    {
        var fields = new List<string>();
        foreach (string raw in line.Split(CSV_DELIMITER))
        {
            string piece = raw.Replace("\"\"", "\"");
            if (piece.StartsWith(Quote))
            {
                piece = piece[1..];
            }
            else if (piece != "" && fields.Count > 0)
            {
                // The text itself held a semicolon.
                piece = fields[^1] + CSV_DELIMITER + piece;
                fields.RemoveAt(fields.Count - 1);
            }
            if (piece.EndsWith(Quote) && !piece.EndsWith("\\\""))
                piece = piece[..^1];
            fields.Add(piece);
        }
        return fields;
    }
}
