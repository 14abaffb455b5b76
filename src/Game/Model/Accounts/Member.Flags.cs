namespace Ostrevan;

// Sets of flags that the server keeps in numbered fields of the root.
public partial class Member
{
    /// <summary>By tutorial id.</summary>
    public BitArrayWrapper CompletedTutorialFlags { get; set; } =
        new("CompletedTutorials", Tutorials.TutorialFlagsArraySize);

    /// <summary>By item id, counted from the first one.</summary>
    public BitArrayWrapper UniqueSeenItemFlags { get; set; } = new("UniqueItemSeen", 8);

    /// <summary>By spell id, counted from the first one.</summary>
    public BitArrayWrapper UniqueSeenSpellFlags { get; set; } = new("UniqueSpellSeen", 16);

    /// <summary>By minion id, counted from the first one.</summary>
    public BitArrayWrapper UniqueSeenMinionFlags { get; set; } = new("UniqueMinionSeen", 4);

    /// <summary>By <see cref="AccountFlag"/>.</summary>
    public BitArrayWrapper AccountFlags { get; set; } = new("AccountFlags", 2);

    public BitArrayWrapper CompletedTasksContext_Battle { get; set; } = CompletedGoals("Goals_Battle", 2);
    public BitArrayWrapper CompletedTasksContext_Collection { get; set; } = CompletedGoals("Goals_Collection", 2);
    public BitArrayWrapper CompletedTasksContext_Heroes { get; set; } = CompletedGoals("Goals_Heroes", 3);
    public BitArrayWrapper CompletedTasksContext_Progress { get; set; } = CompletedGoals("Goals_Progress", 2);

    /// <summary>By season id.</summary>
    public BitArrayWrapper SeasonPassOwned { get; set; } = new("SeasonPassOwned", 1);

    /// <summary>By character id of the enemy, counted from the first one.</summary>
    public BitArrayWrapper EnemiesDefeated { get; set; } = new("EnemiesDefeated", 10);

    public BitArrayWrapper FreebiesCollected { get; set; } = new("CollectedFreebies", 1);
    public BitArrayWrapper PhobiaFirstEncounterFlags { get; set; } = new("PhobiaFirstEncounterFlags", 1);
    public BitArrayWrapper PortraitFramesOwned { get; set; } = new("PortraitFramesOwned", 1);
    public BitArrayWrapper EmojiPacksOwned { get; set; } = new("EmojiPacksOwned", 1);
    public BitArrayWrapper RateUsFlags { get; set; } = new("RateUsFlags", 1);

    /// <summary>The skins owned of each player character, by the character's file base.</summary>
    public Dictionary<string, BitArrayWrapper> SkinsOwned { get; set; } = [];

    void AttachFlagSets()
    {
        BitArrayWrapper[] flagSets =
        [
            CompletedTutorialFlags, UniqueSeenItemFlags, UniqueSeenSpellFlags, UniqueSeenMinionFlags, AccountFlags,
            CompletedTasksContext_Battle, CompletedTasksContext_Collection, CompletedTasksContext_Heroes,
            CompletedTasksContext_Progress, FreebiesCollected, PhobiaFirstEncounterFlags, RateUsFlags, SeasonPassOwned,
            EnemiesDefeated, PortraitFramesOwned, EmojiPacksOwned,
        ];
        foreach (var flags in flagSets)
            flags.SetParent(RootResource);

        foreach (var character in CharacterDataManager.GetAllPlayerCharacterData() ?? [])
        {
            var skins = new BitArrayWrapper(ResourceCache.SkinsOwned(character.FileBase!), 1);
            skins.SetParent(RootResource);
            SkinsOwned[character.FileBase!] = skins;
        }
    }

    static BitArrayWrapper CompletedGoals(string context, int words) =>
        new(ResourceCache.CompletedTaskContextId(context), words);

    public bool IsAccountFlagSet(AccountFlag flag) => AccountFlags.IsSet((int)flag);
    public bool IsAccountFlagSet(int flag) => AccountFlags.IsSet(flag);
    public bool IsDeveloper => IsAccountFlagSet(AccountFlag.IsDeveloper);
    public bool IsQA => IsAccountFlagSet(AccountFlag.IsQualityAssurance);
    public bool HasCollectedFreebie(int freebieId) => FreebiesCollected.IsSet(freebieId);

    public bool IsPhobiaModeEnabled(PhobiaType phobiaType) => GetPhobiaSettingValue(phobiaType) > 0;

    public int GetPhobiaSettingValue(PhobiaType phobiaType)
    {
        var index = (int)phobiaType;
        return PhobiaSettings is { } settings && index >= 0 && index < settings.Length
            ? Math.Max(0, settings[index])
            : 0;
    }

    /// <summary>The flag's number is the number of its bit.</summary>
    public bool IsPhobiaFlagSet(PhobiaTypeFlag flag) => IsPhobiaFlagSet((int)flag);

    public bool IsPhobiaFlagSet(int flag) => PhobiaFirstEncounterFlags.IsSet(flag);

    /// <param name="skinId">A negative one is the default look, which everybody has.</param>
    public bool IsSkinUnlocked(string characterFileBase, int skinId) =>
        skinId < 0 || (SkinsOwned.TryGetValue(characterFileBase, out var skins) && skins.IsSet(skinId));

    public bool IsEmojiPackOwned(int packId) => packId >= 0 && EmojiPacksOwned.IsSet(packId);

    /// <returns>None for the contexts of seasons, which keep no such flags.</returns>
    public BitArrayWrapper? GetCompletedTaskBitArray(string taskContext) => taskContext switch
    {
        "Goals_Battle" => CompletedTasksContext_Battle,
        "Goals_Collection" => CompletedTasksContext_Collection,
        "Goals_Heroes" => CompletedTasksContext_Heroes,
        "Goals_Progress" => CompletedTasksContext_Progress,
        _ when taskContext.StartsWith("Season_", StringComparison.Ordinal) => null,
        _ => throw new ArgumentException("Invalid task context " + taskContext),
    };
}
