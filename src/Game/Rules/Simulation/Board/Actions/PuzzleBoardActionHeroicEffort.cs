namespace Ostrevan;

public class PuzzleBoardActionHeroicEffort : PuzzleGameAction
{
    [BlobPack] public int CharacterId;

    public bool Activated;

    public PuzzleBoardActionHeroicEffort(int characterId, PuzzleGame puzzleGame) : base(puzzleGame) =>
        CharacterId = characterId;

    public override void Execute(PuzzleInstance instance, PuzzleGame puzzleGame) =>
        Activated = puzzleGame.InvokeOnHeroicEffort(CharacterId);
}
