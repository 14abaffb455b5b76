namespace Ostrevan;

/// <summary>One type of the catalogue. The lists hold names in ascending ordinal order, separated by white space;
/// without a plural of its own a type takes an "s".</summary>
internal sealed record ResourceTypeRow(string Name, Type View, string Plural = "")
{
    /// <summary>A parent holds at most one child of this type.</summary>
    public bool Single { get; init; }

    public string Table { get; init; } = "ov_resource";
    public string Ints { get; init; } = "";
    public string IntArrays { get; init; } = "";
    public string Longs { get; init; } = "";
    public string LongArrays { get; init; } = "";
    public string Strings { get; init; } = "";
    public string StringArrays { get; init; } = "";
    public string Children { get; init; } = "";

    /// <summary>Long fields that hold the id of another resource.</summary>
    public string References { get; init; } = "";

    public ResourceDefinition CreateDefinition() => new(
        Name, Plural, !Single, Names(Ints), Names(IntArrays), Names(Longs), Names(LongArrays), Names(Strings),
        Names(StringArrays), Names(Children), Names(References), View, Table);

    public static string[] Names(string list) => list.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
}
