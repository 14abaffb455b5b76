namespace Ostrevan.Client;

/// <summary>Writes the amounts of some resources in a way of their own.</summary>
public sealed class SimpleListItemBattlePass : SimpleListItem
{
    public IReadOnlyList<ConditionalStringFormat> ConditionalFormats { get; init; } = [];

    public override string GetNumberString(int number, int resourceHash = 0) =>
        Format(number, resourceHash) ?? base.GetNumberString(number, resourceHash);

    public override string GetNumberString(long number, int resourceHash = 0) =>
        Format(number, resourceHash) ?? base.GetNumberString(number, resourceHash);

    string? Format(long number, int resourceHash)
    {
        foreach (var format in ConditionalFormats)
            if (format.ResourceHash == resourceHash) return LocalizationManager.GetText(format.StringFormat, number.Localize());
        return null;
    }

    /// <param name="StringFormat">A key with one place to fill.</param>
    public sealed record ConditionalStringFormat(string ResourceName, string StringFormat)
    {
        public int ResourceHash { get; } = ResourceCache.TypeHash[ResourceName];
    }
}
