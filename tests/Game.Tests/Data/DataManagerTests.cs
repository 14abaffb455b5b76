/*
 * Checks how DataManager loads rows from JSON, finds them by id and keeps one table as the static
 * instance. Init registers the table before a test and AddData fills it; lookups then go through
 * the static Get. Statics are separate for each type argument, so the private Row keeps this table
 * apart from those of other data types.
 */
namespace Ostrevan.Game.Tests.Data;

public sealed class DataManagerTests : IDisposable
{
    class Row : IGameData
    {
        public int Id;
        public string? Name;

        public int GetId() => Id;
    }

    sealed class SpecialRow : Row;

    /// <summary>
    /// The place of a row is its id less BASE_ID, so 500 belongs at index 0 and 503 at index 3.
    /// </summary>
    sealed class Table : DataManager<Row>
    {
        public override int BASE_ID => 500;
    }

    readonly Table _table = new();

    public DataManagerTests() => _table.Init();

    public void Dispose() => _table.Deinit();

    [Fact]
    public void FindsRecordsAtTheirPlace()
    {
        // Property names match in either case, and the null entry takes up a place: it is counted,
        // but Get(502) finds nothing there.
        _table.AddData("""[{ "Id": 500, "Name": "a" }, { "id": 501, "name": "b" }, null]""", "v1");

        Assert.Equal("a", DataManager<Row>.Get(500)?.Name);
        Assert.Equal("b", DataManager<Row>.Get(501)?.Name);
        Assert.Null(DataManager<Row>.Get(502));
        Assert.Null(DataManager<Row>.Get(499));
        Assert.Null(DataManager<Row>.Get(_table.MAX_ID));
        Assert.Null(DataManager<Row>.Get<SpecialRow>(500));
        Assert.Equal(3, DataManager<Row>.GetCount());
    }

    /// <summary>
    /// Row 503 lies at index 2 and its own place holds 502, so the lookup has to compare ids and go
    /// on searching.
    /// </summary>
    [Fact]
    public void FindsMisplacedRecordsBySearching()
    {
        _table.AddData("""[{ "Id": 500 }, null, { "Id": 503, "Name": "late" }, { "Id": 502 }]""", "v1");

        Assert.Equal("late", DataManager<Row>.Get(503)?.Name);
        Assert.Null(DataManager<Row>.Get(510));
    }

    [Theory]
    [InlineData("""[{ "Id": "none" }]""")]
    [InlineData("\n")]
    [InlineData("null")]
    public void KeepsItsRecordsWhenANewFileIsUnreadable(string text)
    {
        _table.AddData("""[{ "Id": 500 }]""", "v1");
        // Empty text is skipped without an error, unlike the texts that follow; neither may touch
        // the rows or the hash.
        _table.AddData("", "v2");
        Assert.ThrowsAny<Exception>(() => _table.AddData(text, "v3"));

        Assert.Equal("v1", _table.DataHash);
        Assert.NotNull(DataManager<Row>.Get(500));
    }

    [Fact]
    public void TheFirstTableStaysTheInstance()
    {
        var second = new Table();
        second.Init();
        second.Deinit();

        Assert.Same(_table, DataManager<Row>.Inst);
        Assert.Equal(0, DataManager<Row>.GetCount());

        // Dispose calls Deinit once more after this, so a repeated call must do no harm.
        _table.Deinit();
        Assert.Throws<InvalidOperationException>(() => DataManager<Row>.Get(500));
        Assert.Throws<InvalidOperationException>(() => second.AddData("[]", "v1"));
    }
}
