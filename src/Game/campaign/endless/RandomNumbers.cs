namespace Vorax.Campaign;

public static class RandomNumbers
{
    /// <summary>So many different numbers in random order, the upper end excluded.</summary>
    public static int[] Get(int count, int min, int max)
    {
        long values = (long)max - min;
        if (values <= 0 || count < 0 || count > values)
            throw new ArgumentOutOfRangeException(nameof(count), $"Range {min} to {max} ({values} values), or count {count} is illegal");
        // Robert Floyd's way: each set of numbers is as likely as any other, however few are taken from however many.
        var taken = new HashSet<int>(count);
        for (int i = max - count; i < max; i++)
        {
            int number = World.Current.Random.Range(min, i + 1);
            taken.Add(taken.Contains(number) ? i : number);
        }
        int[] numbers = [.. taken];
        numbers.Shuffle();
        return numbers;
    }
}
