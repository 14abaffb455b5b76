namespace Ostrevan;

// Rarities, enemies, gems, characters, stats and damage.
public static partial class LocalizationCodesUtility
{
    public static string GetRarityName(int rarityIndex, bool inCapsLock = false) =>
        Key($"[RARITY_{rarityIndex:00}{Header(inCapsLock)}]");

    public static string GetRarityName(RarityType rarity, bool inCapsLock = false) =>
        GetRarityName((int)rarity, inCapsLock);

    public static string GetRarityLevels(int rarityIndex) => Key($"[RARITY_{rarityIndex:00}_LEVELS]");

    public static string GetRarityEvolution(int rarityIndex) => Key($"[RARITY_EVOLUTION_{rarityIndex:00}_HEADER]");

    public static string GetRarityEvolutionBonus(int rarityIndex) => Key($"[RARITY_EVOLUTION_BONUS_{rarityIndex:00}]");

    public static string EnemyTag(string tag) => $"[ENEMYTAG_{Upper(tag)}_NAME]";

    public static string EnemyDifficulty(int difficultyIndex) => Key($"[ENEMY_DIFFICULTY_{difficultyIndex:00}]");

    public static string EnemyDifficulty(EnemyDifficultyType difficulty) => EnemyDifficulty((int)difficulty);

    public static string GetGemName(int gemType, bool isBigGem = false, bool isPlural = false) =>
        isPlural ? Key($"[GEMS_{gemType:000}_NAME]") : Key($"[GEM_{gemType:000}{(isBigGem ? "_BIG" : "")}_NAME]");

    public static string GetGemDescription(int gemType, bool bigGem = false) =>
        Key($"[{BigGem(bigGem)}GEM_{gemType:000}_DESC]");

    public static string GetGemMatches(int gemType) => Key($"[GEM_{gemType:000}_MATCHES]");

    public static string GetGemWhenMatched(int gemType, bool bigGem = false) =>
        Key($"[{BigGem(bigGem)}GEM_{gemType:000}_WHEN_MATCHED]");

    public static string GetGemWhenDestroyed(int gemType, bool bigGem = false) =>
        Key($"[{BigGem(bigGem)}GEM_{gemType:000}_WHEN_DESTROYED]");

    public static string GetGemWhenActivated(int gemType) => Key($"[GEM_{gemType:000}_WHEN_ACTIVATED]");

    public static string GetGemInPlay(int gemType) => Key($"[GEM_{gemType:000}_IN_PLAY]");

    public static string GetManaSourceName(int manaSourceIndex) => Key($"[MANASOURCE_{manaSourceIndex:00}]");

    public static string GetRemovedGems(int gemsRemoved, int gemType) => GemCount("REMOVED", gemsRemoved, gemType);

    public static string GetDestroyedGems(int gemsDestroyed, int gemType) =>
        GemCount("DESTROYED", gemsDestroyed, gemType);

    public static string GetCreatedGems(int createdGems, int gemType) => GemCount("PLUS", createdGems, gemType);

    public static string GetBigGemLevelsChanged(bool increasing, int levelDelta) =>
        $"[{(increasing ? "PLUS" : "MINUS")}_N_BIG_GEM_LEVEL{(levelDelta == 1 ? "" : "S")}]";

    public static string GetCharacterName(int id) => Key($"[CHARACTER_{id:000000}]");

    public static string GetCharacterDescription(int id) => Key($"[CHARACTER_{id:000000}_DESC]");

    public static string GetCharacterJobTitle(CharacterData characterData)
    {
        if (characterData.IsBoss) return "[CHARACTER_BOSS]";
        return characterData.IsMiniBoss ? "[CHARACTER_MINIBOSS]" : "";
    }

    public static string GetProfessionName(int professionId, bool isheader = false) =>
        Key($"[PROFESSION_{professionId:000}{Header(isheader)}]");

    public static string GetProfessionName(ProfessionType profession, bool isheader = false) =>
        GetProfessionName((int)profession, isheader);

    public static string GetCharacterStatName(string statBase, bool isHeader = false) =>
        $"[STAT_{Upper(statBase)}{Header(isHeader)}]";

    public static string GetCharacterStatIncrease(string statBase) => $"[{Upper(statBase)}_+N]";

    public static string GetCharacterStatDescription(string statBase) => $"[STAT_{Upper(statBase)}_DESCRIPTION]";

    public static string GetCharacterStatNameColonValue(string statBase, bool isHeader = false) =>
        $"[STAT_{Upper(statBase)}:_N{Header(isHeader)}]";

    public static string GetEquippedCharacterStatNameColonValue(string statBase) =>
        $"[STAT_EQUIPPED_{Upper(statBase)}:_N_HEADER]";

    public static string GetAttributeName(string statBase) => $"[ATTRIBUTE_{Upper(statBase)}_NAME]";

    public static string GetAttributeNameValue(string statBase) => $"[ATTRIBUTE_{Upper(statBase)}_NAME_+N]";

    /// <summary>A base without brackets, which callers complete to a key.</summary>
    public static string LocalizeCodeBase(this DamageType damageType) => "DAMAGE_" + Upper(damageType);

    static string BigGem(bool bigGem) => bigGem ? "BIG_" : "";

    static string GemCount(string change, int count, int gemType) =>
        count == 1 ? Key($"[{change}_GEM_{gemType:00}]") : $"[{change}_N_GEMS{Suffix(gemType)}]";
}
