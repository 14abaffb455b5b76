namespace Ostrevan;

public class SpellDataManager : DataManager<SpellData>
{
    public override int BASE_ID => SpellData.BASE_SPELL_ID;

    public static void AddSpells(string? spellDataJson, string dataHash) => Instance.AddData(spellDataJson, dataHash);

    public static int GetReleasedCount(long date) => Instance.AllData?.Count(spell => spell.IsReleased(date)) ?? 0;

    /// <summary>The spells that random rewards draw from.</summary>
    /// <param name="element">The element asked for, or -1 for any.</param>
    public static List<int> GetReleasedIdsOfElement(long date, int element) =>
        [.. from spell in Instance.AllData ?? []
            where spell.Craftable && spell.Upgradeable && (element == -1 || (int)spell.Element == element)
                && spell.IsReleased(date)
            select spell.Id];
}
