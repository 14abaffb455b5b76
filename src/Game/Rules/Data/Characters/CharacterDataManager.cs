namespace Ostrevan;

/// <summary>Heroes and enemies: two arrays, each looked up in its own id range.</summary>
public class CharacterDataManager : DataManager<CharacterData>
{
    public CharacterData[]? PlayerCharacterData;
    public CharacterData[]? EnemyCharacterData;

    public override int MAX_ID => CharacterData.MAX_BASE_CHARACTER_ID;

    public static CharacterDataManager? GetInstance() => Inst as CharacterDataManager;

    public static void AddCharacters(string? characterDataJson, string dataHash) =>
        Instance.AddData(characterDataJson, dataHash);

    public static CharacterData? GetByFileBase(string fileBase) =>
        Array.Find(Players, hero => hero.FileBase == fileBase);

    public static CharacterData? GetHeroDataByProfession(ProfessionType profession, bool male)
    {
        var gender = male ? "Male" : "Female";
        return Array.Find(Players, hero => hero.Profession == profession && hero.Gender == gender);
    }

    public static int GetMaxAmountOfHeroSlots(long date) => Players.Count(hero => hero.ReleaseDate <= date);

    public static CharacterData[]? GetAllPlayerCharacterData() => GetInstance()?.PlayerCharacterData;

    public static CharacterData[]? GetAllEnemyCharacterData() => GetInstance()?.EnemyCharacterData;

    static CharacterData[] Players =>
        GetInstance()?.PlayerCharacterData ?? throw new InvalidOperationException("No characters have been loaded.");

    /// <summary>Splits the records where the first enemy stands.</summary>
    public override void AddData(string? dataJson, string dataHash)
    {
        base.AddData(dataJson, dataHash);
        if (AllData == null)
            return;
        var firstEnemy = Array.FindIndex(AllData, character => character.Id >= CharacterData.BASE_ENEMY_CHARACTER_ID);
        var split = Math.Max(0, firstEnemy);
        PlayerCharacterData = AllData[..split];
        EnemyCharacterData = AllData[split..];
    }

    public override void Get<U>(int id, out U? data) where U : class
    {
        if (id < CharacterData.BASE_ENEMY_CHARACTER_ID)
            GetFromData(
                id, PlayerCharacterData, CharacterData.BASE_PLAYER_CHARACTER_ID, CharacterData.BASE_ENEMY_CHARACTER_ID,
                out data);
        else
            GetFromData(id, EnemyCharacterData, CharacterData.BASE_ENEMY_CHARACTER_ID, MAX_ID, out data);
    }
}
