namespace Ostrevan;

public partial class BattleGame
{
    public PuzzleCharacter? GetCharacter(int characterId) => throw new NotImplementedException();

    public PuzzleCharacter? GetOpponentForCharacter(int characterId) => throw new NotImplementedException();

    public override bool IsPlayerId(int characterId) => throw new NotImplementedException();

    public void InitialisePuzzleCharacters(
        PuzzleCharacter playerCharacter, PuzzleCharacter enemyCharacter, bool initialiseStartingValues,
        bool initialiseEnemyStartingValues) =>
        throw new NotImplementedException();

    public void UpdatePlayerCharacter(PuzzleCharacter newPuzzleCharacter, bool initialiseStartingValues) =>
        throw new NotImplementedException();

    public void UpdateEnemyCharacter(
        PuzzleCharacter newPuzzleCharacter, Action<ILuaObject?>? onPuzzleCharacterComplete,
        bool initialiseStartingValues) =>
        throw new NotImplementedException();

    public void RecalculateCharacterStats() => throw new NotImplementedException();

    /// <summary>What the enemy likes to match against this player.</summary>
    internal void GenerateEnemyColorWeightings() =>
        BattleGameUtility.GeneratePriorityManaColorWeightingsForCharacter(
            EnemyCharacter.CachedManaColorWeightings, EnemyCharacter, PlayerCharacter, includeEnemyWeighting: false,
            GameVariables.Inst.BattleAI.EnemyAIMatchingColorMultiplier);
}
