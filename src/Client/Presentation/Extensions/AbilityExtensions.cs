namespace Ostrevan.Client;

public static class AbilityExtensions
{
    /// <summary>What a monster can do by itself, and how hard that lets it hit now.</summary>
    public static string DescribeAbility(this PuzzleCharacter monster)
    {
        var text = DataManager<CharacterData>.Get(monster.CharacterProgress!.Id)!.MonsterAbilityDescription.Localize();
        return monster.InvokeGetStrength() is { } strength
            ? $"{text}\n{"[MONSTERABILITY_STRENGTH_NOW]".Localize(MathUtility.Round((float)(100 * strength)).Localize())}" : text;
    }
}
