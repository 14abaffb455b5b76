using System.Text;

namespace Ostrevan;

public class BattleActionCauseStatusEffect : BattleAction
{
    [BlobPack] public string StatusEffectId = "";
    [BlobPack] public int TargetCharacterId;

    /// <summary>-1 when nobody causes it.</summary>
    [BlobPack] public int SourceCharacterId;

    /// <summary>In turns; -1 without a limit.</summary>
    [BlobPack] public int Duration;

    [BlobPack] public int StackCount;
    [BlobPack] public int ElementIndex;
    [BlobPack] public bool CanCleanse;

    public int NewStackCount;
    public int AppliedDuration;

    public BattleActionCauseStatusEffect()
    {
    }

    public BattleActionCauseStatusEffect(
        int targetCharacterId, string statusEffectId, int duration, int sourceCharacterId, int stackCount,
        BattleGame battleGame, ElementType element, bool canCleanse)
        : base(battleGame)
    {
        TargetCharacterId = targetCharacterId;
        StatusEffectId = statusEffectId;
        Duration = duration;
        SourceCharacterId = sourceCharacterId;
        StackCount = stackCount;
        ElementIndex = (int)element;
        CanCleanse = canCleanse;
    }

    public override void Execute(BattleInstance battleInstance, BattleGame battleGame) =>
        throw new NotImplementedException();

    public override void StringifyInner(int indent, StringBuilder text) => throw new NotImplementedException();
}
