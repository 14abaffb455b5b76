namespace Ostrevan;

// Which kind of resource a name hash stands for.
public partial class ResourceCache
{
    [ThreadStatic] static int[]? _CurrencyHashes;
    [ThreadStatic] static int[]? _CrownHashes;
    [ThreadStatic] static int[]? _FollowerRoleHashes;
    [ThreadStatic] static int[]? _FollowerCrystalHashes;
    [ThreadStatic] static int[]? _CollectableHashes;
    [ThreadStatic] static int[]? _FluxHashes;
    [ThreadStatic] static int[]? _EventMedalHashes;
    [ThreadStatic] static int[]? _LiveEventResourceHashes;
    [ThreadStatic] static int[]? _RelicHashes;
    [ThreadStatic] static int[]? _RuneHashes;
    [ThreadStatic] static int[]? _ScrollHashes;
    [ThreadStatic] static int[]? _GlyphHashes;
    [ThreadStatic] static int[]? _ElementHashes;

    public static int[] CurrencyHashes => Generated(ref _CurrencyHashes);
    public static int[] CrownHashes => Generated(ref _CrownHashes);

    /// <summary>The last one is the citadel itself.</summary>
    public static int[] FollowerRoleHashes => Generated(ref _FollowerRoleHashes);

    public static int[] FollowerCrystalHashes => Generated(ref _FollowerCrystalHashes);
    public static int[] CollectableHashes => Generated(ref _CollectableHashes);
    public static int[] FluxHashes => Generated(ref _FluxHashes);
    public static int[] EventMedalHashes => Generated(ref _EventMedalHashes);
    public static int[] LiveEventResourceHashes => Generated(ref _LiveEventResourceHashes);
    public static int[] RelicResourceHashes => Generated(ref _RelicHashes);
    public static int[] RuneResourceHashes => Generated(ref _RuneHashes);
    public static int[] ScrollResourceHashes => Generated(ref _ScrollHashes);
    public static int[] GlyphResourceHashes => Generated(ref _GlyphHashes);
    public static int[] ElementHashes => Generated(ref _ElementHashes);

    /// <summary>Empty: items keep no character stats in fields of their own.</summary>
    public static int[] CharacterStatHashes => [];

    public static bool IsCurrencyHash(int hash) => CurrencyHashes.Contains(hash);
    public static bool IsCrownHash(int hash) => CrownHashes.Contains(hash);
    public static bool IsFollowerRoleHash(int hash) => FollowerRoleHashes.Contains(hash);
    public static bool IsFollowerCrystalHash(int hash) => FollowerCrystalHashes.Contains(hash);
    public static bool IsCollectableHash(int hash) => CollectableHashes.Contains(hash);
    public static bool IsFluxHash(int hash) => FluxHashes.Contains(hash);
    public static bool IsEventMedalHash(int hash) => EventMedalHashes.Contains(hash);
    public static bool IsLiveEventResourceHash(int hash) => LiveEventResourceHashes.Contains(hash);
    public static bool IsRelic(int hash) => RelicResourceHashes.Contains(hash);
    public static bool IsRuneHash(int hash) => RuneResourceHashes.Contains(hash);
    public static bool IsScrollHash(int hash) => ScrollResourceHashes.Contains(hash);
    public static bool IsGlyphHash(int hash) => GlyphResourceHashes.Contains(hash);
    public static bool IsElementHash(int hash) => ElementHashes.Contains(hash);
    public static bool IsCharacaterStatHash(int hash) => CharacterStatHashes.Contains(hash);

    public static bool IsGemHash(int hash) => hash == TypeHash["Gem"];

    public static bool IsCoinHash(int hash) => hash == TypeHash["Coin"];

    public static bool IsFollowerRole(string followerRole) =>
        FollowerRoleHashes.Any(hash => HashType[hash] == followerRole);

    public static bool IsEvolutionMaterialHash(int hash) =>
        IsRuneHash(hash) || IsScrollHash(hash) || IsRelic(hash) || IsGlyphHash(hash);

    public static bool IsLiveEventScore(int hash) => LiveEventRules.Types.Any(type => TypeHash[EventScore(type)] == hash);

    /// <summary>The tourney type whose trophies the hash names, otherwise <c>Count</c>.</summary>
    public static PvPTourneyData.TourneyType GetTourneyTypeFromHash(int hash)
    {
        var name = HashType[hash];
        var type = PvPTourneyData.TourneyType.Open;
        while (type < PvPTourneyData.TourneyType.Count && TourneyTrophies(type) != name) type++;
        return type;
    }

    /// <summary>Builds the category sets of the calling thread; every name must be registered already.</summary>
    static void GenerateCategories()
    {
        string[] crowns =
        [
            "Crown", "CrownAmazon", "CrownApple", "CrownGoogle", "CrownMicrosoft", "CrownNintendo", "CrownSony",
            "CrownValve",
        ];
        string[] followers =
        [
            "Seneschal", "Armorer", "Guard", "Farmer", "Miner", "Dragon", "Bard", "Artisan", "Mage", "Weaponsmith",
            "Locksmith", "Runesmith", "Stablemaster", "Merchant", "Hunter", "Fae",
        ];
        string[] crystals = [.. followers.Order(StringComparer.Ordinal).Select(FollowerCrystalResourceName)];
        string[] flux = ["FluxEpic", "FluxLegendary", "FluxRare"];
        string[] relics =
        [
            .. Enumerable.Range(0, RelicQualityTypesUniversal).Select(quality => RelicResourceName(quality, 0)),
            .. Enumerable.Range(1, RelicTypes).Select(type => RelicResourceName(RelicQualityTypesUniversal, type)),
        ];
        string[] runes = EvolutionMaterials(GetRuneResourceName);
        string[] scrolls = EvolutionMaterials(GetScrollResourceName);

        _CurrencyHashes = HashesOf(
        [
            "AncientCoin", "BountyToken", "Coin", "Crown",
            .. Enumerable.Range(0, 5).Select(GetChestKeyResourceName),
            .. crowns.Skip(1),
            .. crystals,
            .. Enumerable.Range(0, DungeonMarkTypes).Select(GetDungeonMarkResourceName),
            .. flux,
            "Food", "Gem", "Glyph",
            .. ShardBases.ShardTypes.Select(GlyphResourceName),
            "Honor",
            LootTicketResourceName(BattleData.Type.Dungeon), LootTicketResourceName(BattleData.Type.Skirmish),
            "Ore",
            .. relics, .. runes, .. scrolls,
            .. ShardBases.ShardTypes.Select(GetShardResourceName).SelectMany(WithQualities),
        ]);
        _CrownHashes = HashesOf(crowns);
        _FollowerRoleHashes = HashesOf([.. followers, "Citadel"]);
        _FollowerCrystalHashes = HashesOf(crystals);
        _CollectableHashes = HashesOf(["Item", "Minion", "Spell"]);
        _FluxHashes = HashesOf(flux);
        _EventMedalHashes = HashesOf(LiveEventRules.Types.Select(MedalResourceType));
        _LiveEventResourceHashes = HashesOf(
        [
            "PotionHealth", "EssenceDark", "EssenceFire", "EssenceIce", "EssenceLight", "EssencePoison",
            .. LiveEventRules.Types.Select(EventScore).Order(StringComparer.Ordinal),
        ]);
        _RelicHashes = HashesOf(relics);
        _RuneHashes = HashesOf(runes);
        _ScrollHashes = HashesOf(scrolls);
        _GlyphHashes = HashesOf(
            new[] { ShardBases.WEAPON, ShardBases.ARMOR, ShardBases.ACCESSORY, ShardBases.MINION, ShardBases.SPELL }
                .Select(GlyphResourceName));
        _ElementHashes = HashesOf(["Element_00", "Element_01", "Element_02", "Element_03", "Element_04"]);
    }

    /// <summary>Two plain qualities, then three qualities with one material for each element.</summary>
    static string[] EvolutionMaterials(Func<int, ElementType, string> name) =>
    [
        name(0, ElementType.None), name(1, ElementType.None),
        .. from quality in Enumerable.Range(2, EvolutionMaterialQualityTypes - 2)
           from element in Enumerable.Range(0, (int)ElementType.Count)
           select name(quality, (ElementType)element),
    ];

    static IEnumerable<string> WithQualities(string shard) =>
        [shard, .. Enumerable.Range(0, ShardQualityTypes).Select(quality => shard + quality)];

    static int[] HashesOf(IEnumerable<string> names) => [.. names.Select(name => TypeHash[name])];
}
