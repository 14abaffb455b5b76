namespace Ostrevan.Server;

/// <summary>Numbers what comes again and again. Accounts keep the numbers, so they may not depend on how many rows a file has: those of the
/// first release take turns, and each row that was added since has a range of its own.</summary>
/// <param name="firstRows">How many the first release had.</param>
sealed class LastingIds(int firstRows)
{
    const long Range = 1_000_000;

    /// <param name="turn">0 for the first time.</param>
    public long Create(long row, long turn) => row <= firstRows ? row + turn * firstRows : row * Range + turn;

    public (long Row, long Turn) Read(long id) =>
        id < Range ? ((id - 1) % firstRows + 1, (id - 1) / firstRows) : (id / Range, id % Range);
}
