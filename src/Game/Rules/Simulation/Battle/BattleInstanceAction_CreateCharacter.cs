namespace Ostrevan;

public class BattleInstanceAction_CreateCharacter : BattleInstanceAction
{
    [BlobPack] public CharacterDataProgress? CharacterDataProgress;
    [BlobPack] public bool IsPlayer;
    [BlobPack] public string? OverrideName;

    public int CharacterId;

    public BattleInstanceAction_CreateCharacter()
    {
    }

    public BattleInstanceAction_CreateCharacter(
        BattleInstance battleInstance, CharacterDataProgress characterDataProgress, bool isPlayer, string? overrideName)
        : base(battleInstance)
    {
        CharacterDataProgress = characterDataProgress;
        IsPlayer = isPlayer;
        OverrideName = overrideName;
    }

    public override void Execute(BattleInstance battleInstance)
    {
        CharacterId = ++battleInstance.LastCharacterId;
        battleInstance.PuzzleCharacters.Add(
            new PuzzleCharacter(
                CharacterDataProgress!, CharacterId, IsPlayer, battleGame: null, OverrideName, initialise: true));
    }
}
