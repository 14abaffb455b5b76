namespace Ostrevan.Client;

/// <summary>Tells which key fits which chest.</summary>
static class ChestKeys
{
    /// <summary>Who has only other keys learns what those are good for.</summary>
    public static string Describe(ChestResource chest, Member member)
    {
        if (chest.IsUnlocked) return "";
        var needed = "[CHEST_KEY_N]".Localize(NameOf(chest.Tier));
        var others = Enumerable.Range(0, GameVariables.Inst.BaseMissionTimesByChestTier.Length)
            .Where(tier => member.GetNumKeys(tier) > 0).Select(tier => $"[CHESTREGULAR_{tier:00}_NAME]".Localize()).ToArray();
        return others.Length == 0 || member.GetNumKeys(chest.Tier) > 0
            ? needed : $"{needed}  ·  {"[CHEST_KEYS_FIT_N]".Localize(LocalizationUtility.CreateLocalizedEnumeration(others))}";
    }

    static string NameOf(int tier) => $"[{ResourceCache.GetChestKeyResourceName(tier).ToUpperInvariant()}_NAME]".Localize();
}
