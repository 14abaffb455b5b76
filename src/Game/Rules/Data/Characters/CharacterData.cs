using System.Runtime.Serialization;

namespace Ostrevan;

/// <summary>A hero that can be played, or an enemy.</summary>
[BlobPack]
public class CharacterData : IGameData
{
    public const int BASE_PLAYER_CHARACTER_ID = 0;
    public const int BASE_ENEMY_CHARACTER_ID = 100000;
    public const int MAX_BASE_CHARACTER_ID = 109999;
    public const string TYPETAG_MINIBOSS = "MiniBoss";
    public const string TYPETAG_BOSS = "Boss";

    [BlobPack] public ElementType ElementAffinity = ElementType.None;
    [BlobPack] public ElementType SecondaryElementAffinity = ElementType.None;
    [BlobPack] public int EliteLevel;
    [BlobPack] public int Id;
    [BlobPack] public ProfessionType Profession = ProfessionType.None;
    [BlobPack] public int Difficulty;
    [BlobPack] public string? FileBase;
    [BlobPack] public string? Gender;
    [BlobPack] public string? Race;
    [BlobPack] public string[]? TypeTags;
    [BlobPack] public string? MonsterAbilityFileBase;
    [BlobPack] public string? MonsterAbilityIconFileBase;
    [BlobPack] public DamageType AttackDamageType;
    [BlobPack] public PhobiaType Phobia = PhobiaType.None;
    [BlobPack] public string? AIScriptFileBase;
    public int EnvironmentId = 1;
    public int StatBlockId = CharacterStatBlock.BASE_ID;
    public float PortraitOffsetX = 1;
    public Dictionary<string, float>? StatBlockModifiers;

    /// <summary>Makes bosses stronger than guards, and those stronger than others.</summary>
    public EnemyStrength? MatchedStrength;

    /// <summary>The spells of an enemy by the level from which it has them.</summary>
    public Dictionary<int, int>? Progress_SpellIds;
    public Dictionary<int, int>? Progress_UltimateSpellIds;

    /// <summary>The weapon used when none is equipped.</summary>
    public int DefaultWeaponId = 300008;
    [BlobPack] public int ReleaseDate;
    public SkinData[]? CharacterSkinData;

    public CharacterData()
    {
    }

    /// <summary>Shares the arrays and maps of the other record.</summary>
    protected CharacterData(CharacterData other)
    {
        ElementAffinity = other.ElementAffinity;
        SecondaryElementAffinity = other.SecondaryElementAffinity;
        EliteLevel = other.EliteLevel;
        Id = other.Id;
        Profession = other.Profession;
        Difficulty = other.Difficulty;
        FileBase = other.FileBase;
        Gender = other.Gender;
        Race = other.Race;
        TypeTags = other.TypeTags;
        MonsterAbilityFileBase = other.MonsterAbilityFileBase;
        MonsterAbilityIconFileBase = other.MonsterAbilityIconFileBase;
        AttackDamageType = other.AttackDamageType;
        Phobia = other.Phobia;
        AIScriptFileBase = other.AIScriptFileBase;
        EnvironmentId = other.EnvironmentId;
        StatBlockId = other.StatBlockId;
        PortraitOffsetX = other.PortraitOffsetX;
        StatBlockModifiers = other.StatBlockModifiers;
        MatchedStrength = other.MatchedStrength;
        Progress_SpellIds = other.Progress_SpellIds;
        Progress_UltimateSpellIds = other.Progress_UltimateSpellIds;
        DefaultWeaponId = other.DefaultWeaponId;
        ReleaseDate = other.ReleaseDate;
        CharacterSkinData = other.CharacterSkinData;
    }

    public bool IsElite => IsMiniBoss || IsBoss;
    public bool IsMiniBoss => HasTypeTag(TYPETAG_MINIBOSS);
    public bool IsBoss => HasTypeTag(TYPETAG_BOSS);
    public bool IsPhobia => Phobia > PhobiaType.None && Phobia < PhobiaType.Count;

    [IgnoreDataMember]
    public string MonsterAbilityName => LocalizationCodesUtility.GetMonsterPassiveName(MonsterAbilityFileBase ?? "");

    [IgnoreDataMember]
    public string MonsterAbilityDescription => $"[MONSTERABILITY_{MonsterAbilityFileBase?.ToUpperInvariant()}_DESC]";

    public static bool IsInPlayerCharacterIdRange(int id) =>
        id >= BASE_PLAYER_CHARACTER_ID && id < BASE_ENEMY_CHARACTER_ID;

    public static bool IsInEnemyCharacterIdRange(int id) => id >= BASE_ENEMY_CHARACTER_ID && id < MAX_BASE_CHARACTER_ID;

    public int GetId() => Id;

    /// <summary>A key. A hero is called by their profession, in many languages with another word for a woman.</summary>
    public string Name() => LocalizationCodesUtility.GetCharacterName(Id);

    public string Description() => LocalizationCodesUtility.GetCharacterDescription(Id);

    public bool IsEpic() => GameVariables.Inst.EpicBattleEnemyTags.Any(HasTypeTag);

    /// <summary>The tag that names the kind of monster.</summary>
    public string? GetMonsterTypeTag() =>
        TypeTags?.FirstOrDefault(tag => !GameVariables.Inst.NonEnemyTypeTags.Contains(tag));

    public bool HasTypeTag(string? tag) => TypeTags != null && Array.IndexOf(TypeTags, tag) >= 0;

    /// <summary>The base name of the character's assets, milder ones where the player asked for them.</summary>
    public string? GetFileBase() =>
        IsPhobia && GameVariables.GetLocalCachedPhobiaSetting(Phobia) >= 1 ? FileBase + "_Phobia" : FileBase;

    /// <summary>A negative id stands for the default skin, which every character has.</summary>
    public bool HasSkinId(int skinId) => skinId < 0 || TryGetSkinData(skinId, out _);

    public bool TryGetSkinData(int skinId, out SkinData skinData)
    {
        if (skinId < 0)
            throw new ArgumentException("No Skin Data for the default skin!");
        skinData = default;
        if (CharacterSkinData == null)
            return false;
        var position = skinId < CharacterSkinData.Length && CharacterSkinData[skinId].Id == skinId
            ? skinId
            : Array.FindIndex(CharacterSkinData, skin => skin.Id == skinId);
        if (position < 0)
            return false;
        skinData = CharacterSkinData[position];
        return true;
    }
}
