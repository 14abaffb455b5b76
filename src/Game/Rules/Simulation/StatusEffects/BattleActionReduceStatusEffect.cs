namespace Ostrevan;

public class BattleActionReduceStatusEffect : BattleActionRemoveStatusEffect
{
    [BlobPack] public int StacksToRemove;

    public BattleActionReduceStatusEffect()
    {
    }

    public BattleActionReduceStatusEffect(
        int characterId, string statusEffectId, int stacksToRemove, BattleGame battleGame)
        : base(characterId, statusEffectId, 0, checkDuration: false, battleGame, RemovalType.Normal) =>
        StacksToRemove = stacksToRemove;

    public override void Execute(BattleInstance battleInstance, BattleGame battleGame)
    {
        var character = GetCharacter(battleGame);
        // A spell may have dispelled what its own cast takes a stack from.
        if (IsGone(character) || !character.HasStatusEffect(StatusEffectId)) return;
        Debug.Log($"Removing {StatusEffectId} from character {CharacterId}");
        RemainingStackCount = character.ReduceStatusEffect(
            battleGame.LoadedStatusEffectLuaObjects[StatusEffectId], StacksToRemove, RemovalMethod);
        OpponentOf(character, battleGame).RecalculateStats();
    }
}
