namespace Ostrevan.Client;

/// <summary>A stat with its value.</summary>
/// <param name="CompareValue">How far it is from what it is compared with, in the colour of its sign; empty when it is the same.</param>
public sealed record CharacterSimpleDisplayStatData(string Value, string LabelCode, string CompareValue = "", bool IsNewStat = false)
    : CharacterDisplayStatData(LabelCode)
{
    const int ColorTagLength = 15;

    public string IconAddress { get; init; } = "";
    /// <summary>Its name alone, where the label tells the value too.</summary>
    public string LocalizedStatName { get; init; } = LabelCode;
    /// <summary>How far it is from what it is compared with.</summary>
    public double RawCompareValue { get; init; }

    /// <summary>The value in the colour of its comparison.</summary>
    public CharacterSimpleDisplayStatData CopyColourTagFromCompareValueToValue()
    {
        var start = CompareValue.IndexOf("<color", StringComparison.Ordinal);
        return start < 0 ? this : this with { Value = CompareValue.Substring(start, ColorTagLength) + Value };
    }
}
