namespace Ostrevan;

// Coins, tokens, materials, keys, skins and everything else that rewards and costs name.
public static partial class LocalizationCodesUtility
{
    /// <summary>Empty, with an error in the log, for a hash that names nothing.</summary>
    public static string GetResourceStringBase(int hash)
    {
        if (hash == ResourceCache.TypeHash["Experience"]) return "xp";
        if (ResourceCache.IsCrownHash(hash)) return "crown";
        if (ResourceCache.HashType.TryGetValue(hash, out var name)) return name.ToLowerInvariant();
        Debug.LogErrorFormat("[GetRewardStringBase] RewardType {0} not handled.", hash);
        return "";
    }

    /// <param name="data">An index within the family of the resource; negative for none.</param>
    /// <param name="amount">From 1 on, the text shows an amount.</param>
    public static string GetResourceName(
        string baseResourceType, int data = -1, int amount = 0, bool plural = false, bool multiLine = false,
        bool noRandom = false, bool header = false)
    {
        var family = (amount >= 1 ? "N_" : "") + Upper(baseResourceType);
        var layout = (multiLine ? "_MULTILINE" : "") + Header(header);
        return data < 0
            ? $"[{family}_NAME{(noRandom ? "_NORANDOM" : "")}{(plural ? "_PLURAL" : "")}{layout}]"
            : $"[{family}_{data:00}_NAME{layout}]";
    }

    public static string GetResourceName(
        int hash, int data = -1, int amount = 0, bool plural = false, bool multiLine = false, bool noRandom = false,
        bool header = false) =>
        GetResourceName(GetResourceStringBase(hash), data, amount, plural, multiLine, noRandom, header);

    public static string GetResourceName(ResourceChange change, bool allowPlural = false) => change switch
    {
        ChangeIntAdd add => GetResourceName(add.Hash, plural: allowPlural && add.Value != 1),
        ChangeIntAddWithChoice add =>
            GetResourceName(add.Hash, plural: allowPlural && add.Value != 1, noRandom: true),
        ChangeLongAdd or ChangeLongRemove or ChangeIntRemove or ChangeIntSet =>
            GetResourceName(change.GetResourceHash()),
        ChangeBitArrayFlagAdd flag => GetResourceName(flag.ResourceTypeNoIndex, flag.Value),
        ChangeObjectAddCollectable add => CollectableUtility.GetCollectableName(add),
        _ => GetResourceName(change.GetResourceHash(), plural: allowPlural && change.GetAmount(true) != 0),
    };

    public static string GetEnergyName(string tokenBase, int amount = 0, bool plural = false) =>
        GetResourceName(AssetAddressConstants.EnergyFileBase(tokenBase), -1, amount, plural);

    public static string SeasonCurrencyName(string filebase, int amount = 0, bool plural = false) =>
        GetResourceName(AssetAddressConstants.SeasonCurrencyFileBase(filebase), -1, amount, plural);

    public static string SkinName(ProfessionType profession, int skinId) =>
        GetResourceName(profession.ToString(), skinId);

    /// <param name="skinId">Negative for the skins of the class as a whole.</param>
    public static string SkinName(string filebase, int skinId) =>
        skinId < 0
            ? GetResourceName(ResourceCache.SkinsOwned(ResourceUtility.RemoveCharacterTypeFromFilebase(filebase)))
            : GetResourceName(ResourceCache.SkinsOwned(filebase), skinId);

    /// <summary>The text of the indexed resource when there is one, otherwise that of its family.</summary>
    public static string GetResourceDescription(string resourceBase, int data = -1)
    {
        var familyKey = $"[{Upper(resourceBase)}_DESC]";
        if (data < 0) return familyKey;
        var indexedKey = $"[{Upper(resourceBase)}_{data:00}_DESC]";
        var hasOnlyFamilyText =
            !GameServices.Texts.EntryExists(indexedKey) && GameServices.Texts.EntryExists(familyKey);
        return hasOnlyFamilyText ? familyKey : indexedKey;
    }

    public static string GetResourceDescription(int resourceType, int data = -1) =>
        GetResourceDescription(GetResourceStringBase(resourceType), data);

    public static string GetResourceDescription(Resource resource) => GetResourceDescription(resource.Hash);

    public static string GetResourceDescription(ResourceChange change) =>
        change is ChangeIntAddEnergy energy
            ? GetResourceDescription(AssetAddressConstants.EnergyFileBase(energy.TokenType))
            : GetResourceDescription(change.GetResourceHash());

    public static string GetResourceDescription(ChangeIntAddSeasonCurrency change) =>
        GetResourceDescription(AssetAddressConstants.SeasonCurrencyFileBase(change.SeasonType ?? ""));

    public static string GetResourceCapped(ResourceCapType capType) => $"[RESOURCE_CAPPED_{Upper(capType)}]";

    public static string GetCollectableReceivedHelp(ICollectable collectable) =>
        $"[GAIN_{Upper(ResourceCache.HashType[collectable.ResourceHash])}_HELP]";

    public static string GetEmojiPackName(int packId) => Key($"[EMOJIPACKSOWNED_{packId:00}_NAME]");

    public static string GetEmojiPackDescription(int packId) => Key($"[EMOJIPACKSOWNED_{packId:00}_DESC]");

    public static string? GetChestTypeTextTag(ChestType chestType, int chapterId) => chestType switch
    {
        ChestType.Dungeon when QuestData.IsInQuestIdRange(chapterId) => GetDungeonName(chapterId),
        ChestType.Dungeon => "[DUNGEON]",
        ChestType.Skirmish => "[SKIRMISH]",
        _ => null,
    };

    public static string? GetChestTypeTextTag(int chestType, int chapterId) =>
        GetChestTypeTextTag((ChestType)chestType, chapterId);

    public static string? GetChestTypeTextTag(ChestResource chest) =>
        GetChestTypeTextTag((ChestType)chest.ChestType, chest.DungeonChapterId);
}
