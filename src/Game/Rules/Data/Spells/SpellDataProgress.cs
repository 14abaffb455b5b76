namespace Ostrevan;

/// <summary>A spell at a level and a rarity.</summary>
[BlobPack]
public partial class SpellDataProgress : LuaObjectBase, ICollectable
{
    /// <summary>The resource id of the owned spell, 0 without one.</summary>
    [BlobPack] public long Id;
    [BlobPack] public int SpellId;
    [BlobPack] public CharacterStats? Stats;
    [BlobPack] public int Level;
    [BlobPack] public int CurrentRarity;
    [BlobPack] public int AdditionalManaCost;
    [BlobPack] public int AdditionalPower;
    [BlobPack] public int Flags;

    /// <summary>The level that the owned spell really has; <see cref="Level"/> may be capped at the hero's.</summary>
    [BlobPack] public int ActualLevel = -1;

    SpellData? _spellData;

    public SpellDataProgress()
    {
    }

    public SpellDataProgress(
        int spellId, int level, int currentRarity, int additionalManaCost, int additionalPower, long resourceId,
        int flags)
    {
        SpellId = spellId;
        Level = ActualLevel = level;
        CurrentRarity = currentRarity;
        AdditionalManaCost = additionalManaCost;
        AdditionalPower = additionalPower;
        Id = resourceId;
        Flags = flags;
        if (SpellData is { StatBlockId: not 0 } data)
            Stats = DataManager<CharacterStatBlock>.Get(data.StatBlockId)!
                .CreateStats(level, data.StatBlockModifiers, data.Element);
    }

    public SpellData? SpellData => _spellData ??= DataManager<SpellData>.Get(SpellId);
    public int TotalManaCost => AdditionalManaCost + (SpellData?.ManaCost?.Sum() ?? 0);
    public int TotalPower => AdditionalPower + (SpellData?.BasePower ?? 0);
    public int LevelRequirement => GameVariables.Inst.RarityLevelRequirement[CurrentRarity];

    public void BeginInit(
        LuaManager luaManager, int luaVmid, ITextAssets assets, Action<ILuaObject?>? onComplete) =>
        BeginInit(SpellData!, luaManager, luaVmid, assets, onComplete);

    public void BeginInit(
        SpellData spellData, LuaManager luaManager, int luaVmid, ITextAssets assets,
        Action<ILuaObject?>? onComplete)
    {
        if (SpellId != spellData.Id)
            throw new ArgumentException(
                $"Id ({SpellId}) does not match with data id ({spellData.Id})!", nameof(spellData));
        base.BeginLoadLuaFile(spellData.LuaFileBaseAddress!, luaManager, luaVmid, assets, onComplete);
    }

    public override void BeginLoadLuaFile(
        string filePath, LuaManager luaManager, int luaVmid, ITextAssets assets, Action<ILuaObject?>? onComplete) =>
        throw new NotSupportedException("Please use 'BeginInit' instead of 'BeginLoadLuaFile'");
}
