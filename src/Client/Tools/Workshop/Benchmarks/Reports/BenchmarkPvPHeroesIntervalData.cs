using static Ostrevan.Client.BenchmarkCampaignDataIntervalData.BattleDataHolder;

namespace Ostrevan.Client;

/// <summary>How one hero did with one weapon.</summary>
public sealed class BenchmarkPvPHeroesIntervalData : BenchmarkIntervalData
{
    /// <summary>Seconds; below 0 while he stands.</summary>
    public float TimeAlive = -1;
    public string? HeroName;
    public int SkinId;
    public string? WeaponName;
    public string WeaponRarity;
    public string WeaponElement;
    public int SpellsCast;
    public int TurnsTaken;
    public EnemyDataHolder EnemyData = new();

    public BenchmarkPvPHeroesIntervalData(
        PuzzleCharacter? heroCharacter, int weaponId, RarityType weaponRarity, ElementType weaponElement, int skinId)
    {
        HeroName = heroCharacter?.GetName().Localize();
        SkinId = skinId;
        WeaponName = DataManager<ItemData>.Get(weaponId) is { } weapon
            ? LocalizationCodesUtility.GetItemName(weapon.FileBase!).Localize() : null;
        (WeaponRarity, WeaponElement) = ($"{weaponRarity}", $"{weaponElement}");
        if (heroCharacter != null) EnemyData = new EnemyDataHolder(heroCharacter) { EnemyId = heroCharacter.CharacterId };
    }

    public void AddOnEndData(PuzzleCharacter? character, float timeAlive)
    {
        TimeAlive = timeAlive;
        if (character != null) (SpellsCast, TurnsTaken) = (character.SpellsCast, character.TurnsTaken);
    }
}
