namespace Vorax.Tests;

public class DatabaseTests
{
    [Fact]
    public void One_thread_answers_all_who_ask_first()
    {
        const int askers = 4;
        for (int round = 0; round < 100; round++)
        {
            using var tables = new Database(null, "CREATE TABLE IF NOT EXISTS things (name TEXT)");
            using var start = new Barrier(askers);
            int[] answerers = new int[askers];
            var threads = Enumerable.Range(0, askers).Select(i => new Thread(() =>
            {
                start.SignalAndWait();
                answerers[i] = tables.Ask(static _ => Environment.CurrentManagedThreadId).Result;
            })).ToList();
            threads.ForEach(static thread => thread.Start());
            threads.ForEach(static thread => thread.Join());
            Assert.Single(answerers.Distinct());
        }
    }
}
