namespace Ostrevan;

/// <summary>Brings a character's values into line in all games but one.</summary>
public class BattleInstanceAction_ReinitialiseInstanceCharacter : BattleInstanceAction
{
    [BlobPack] public int CharacterId;
    [BlobPack] public int Life;
    [BlobPack] public int Armor;
    [BlobPack] public int Resistance;
    [BlobPack] public int OriginGameId;

    public BattleInstanceAction_ReinitialiseInstanceCharacter()
    {
    }

    public BattleInstanceAction_ReinitialiseInstanceCharacter(
        int characterId, int life, int armor, int resistance, int originGameId)
    {
        CharacterId = characterId;
        Life = life;
        Armor = armor;
        Resistance = resistance;
        OriginGameId = originGameId;
    }

    public override void Execute(BattleInstance battleInstance)
    {
        var character = battleInstance.GetCharacter(CharacterId);
        RequireAtLeast(1, Life, nameof(Life));
        RequireAtLeast(0, Armor, nameof(Armor));
        RequireAtLeast(0, Resistance, nameof(Resistance));
        SetValues(character);
        foreach (var game in battleInstance.PuzzleGames.OfType<BattleGame>())
            if (game.PuzzleGameId != OriginGameId && game.GetCharacter(CharacterId) is { } copy) SetValues(copy);
    }

    static void RequireAtLeast(int minimum, int value, string name)
    {
        if (value < minimum) throw new InvalidOperationException($"{name} is set to less than 0 ({value})!");
    }

    void SetValues(PuzzleCharacter character)
    {
        character.LifePoints.Current = Life;
        character.Armor.Current = Armor;
        character.Resistance.Current = Resistance;
    }
}
