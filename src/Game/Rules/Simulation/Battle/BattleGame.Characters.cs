using System.Diagnostics.CodeAnalysis;

namespace Ostrevan;

public partial class BattleGame
{
    public PuzzleCharacter? GetCharacter(int characterId)
    {
        if (PlayerCharacter.CharacterId == characterId) return PlayerCharacter;
        return EnemyCharacter.CharacterId == characterId ? EnemyCharacter : null;
    }

    public PuzzleCharacter? GetOpponentForCharacter(int characterId)
    {
        if (PlayerCharacter.CharacterId == characterId) return EnemyCharacter;
        return EnemyCharacter.CharacterId == characterId ? PlayerCharacter : null;
    }

    public override bool IsPlayerId(int characterId) => PlayerCharacter.CharacterId == characterId;

    [MemberNotNull(nameof(PlayerCharacter), nameof(EnemyCharacter))]
    public void InitialisePuzzleCharacters(
        PuzzleCharacter playerCharacter, PuzzleCharacter enemyCharacter, bool initialiseStartingValues,
        bool initialiseEnemyStartingValues)
    {
        if (PlayerCharacter != null || EnemyCharacter != null)
            throw new InvalidOperationException(
                $"Character (Player: {PlayerCharacter?.GetType()}, Enemy: {EnemyCharacter?.GetType()} is already "
                + "initialised??");
        PlayerCharacter = playerCharacter;
        EnemyCharacter = enemyCharacter;
        BeginLoadScripts(playerCharacter, null, initialiseStartingValues);
        BeginLoadScripts(enemyCharacter, null, initialiseEnemyStartingValues);
    }

    public void UpdatePlayerCharacter(PuzzleCharacter newPuzzleCharacter, bool initialiseStartingValues)
    {
        if (PlayerCharacter != null) throw new InvalidOperationException("should not happen twice??");
        PlayerCharacter = newPuzzleCharacter;
        BeginLoadScripts(newPuzzleCharacter, null, initialiseStartingValues);
    }

    public void UpdateEnemyCharacter(
        PuzzleCharacter newPuzzleCharacter, Action<ILuaObject?>? onPuzzleCharacterComplete,
        bool initialiseStartingValues)
    {
        if (!EnemyCharacter.IsDead)
            Debug.LogWarning(
                $"Current enemy {EnemyCharacter.CharacterId} is not dead yet, is replacing the enemy intended?");
        EnemyCharacter.UnloadCharacterLua();
        EnemyCharacter = newPuzzleCharacter;

        // The hero plays next. Scripts that destroy gems before that must not reach the enemy who has gone.
        ActiveCharacter = PlayerCharacter;
        ActiveOpponentCharacter = newPuzzleCharacter;
        BeginLoadScripts(newPuzzleCharacter, onPuzzleCharacterComplete, initialiseStartingValues);
    }

    public void RecalculateCharacterStats()
    {
        PlayerCharacter.RecalculateStats();
        EnemyCharacter.RecalculateStats();
    }

    /// <summary>Imposes one of the battle's status effects.</summary>
    internal void QueueModifier(BattleData.BattleMod modifier, PuzzleCharacter target) =>
        Instance.QueueAction(
            new BattleActionCauseStatusEffect(
                target.CharacterId, modifier.StatusEffectBaseId!, duration: -1, sourceCharacterId: -1,
                modifier.StackCount, this, BattleModifierElement, canCleanse: false));

    /// <summary>What the enemy likes to match against this player.</summary>
    internal void GenerateEnemyColorWeightings() =>
        BattleGameUtility.GeneratePriorityManaColorWeightingsForCharacter(
            EnemyCharacter.CachedManaColorWeightings, EnemyCharacter, PlayerCharacter, includeEnemyWeighting: false,
            Variables.BattleAI.EnemyAIMatchingColorMultiplier);

    void BeginLoadScripts(
        PuzzleCharacter character, Action<ILuaObject?>? onComplete, bool initialiseStartingValues)
    {
        character.BeginLoadCharacterLua(
            Instance.LuaManager, PuzzleGameId, Texts, onComplete, initialiseStartingValues, logPlayerData: false);
        character.BattleGame = this;
    }
}
