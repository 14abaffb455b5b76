namespace Ostrevan;

static class Garbage
{
    const int Rounds = 200;

    /// <summary>
    /// Bytes that the work leaves on this thread once the runtime has finished compiling it, which takes longer on a busy machine;
    /// the least of many rounds.
    /// </summary>
    /// <param name="allowed">With so little it ends at once.</param>
    public static long Of(Action work, long allowed = 0)
    {
        var least = long.MaxValue;
        for (var round = 0; round < Rounds && least > allowed; round++)
        {
            if (round > 10) Thread.Sleep(10);
            var before = GC.GetAllocatedBytesForCurrentThread();
            work();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        return least;
    }
}
