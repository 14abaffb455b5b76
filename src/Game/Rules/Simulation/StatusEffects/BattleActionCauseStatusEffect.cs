using System.Globalization;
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

    public override void Execute(BattleInstance battleInstance, BattleGame battleGame)
    {
        var target = battleGame.GetCharacter(TargetCharacterId)
            ?? throw new InvalidOperationException($"Unknown character id {TargetCharacterId}");
        Debug.Log($"Adding {StatusEffectId} to character {TargetCharacterId}");
        var effect = battleGame.LoadedStatusEffectLuaObjects[StatusEffectId];
        NewStackCount = target.AddStatusEffect(
            effect, Duration, SourceCharacterId, StackCount, out AppliedDuration, ElementIndex, CanCleanse);
        battleGame.GetCharacter(SourceCharacterId)?.InvokeOnInflictStatusEffect(
            TargetCharacterId, StatusEffectId, AppliedDuration, StackCount, CanCleanse, effect.InvokeIsDebuff());
        OpponentOf(target, battleGame).RecalculateStats();
    }

    public override void StringifyInner(int indent, StringBuilder text) =>
        text.Append('\n').Append('\t', indent).Append(
            CultureInfo.InvariantCulture,
            $"{SourceCharacterId} -> {TargetCharacterId} {StatusEffectId} {Duration} {ElementIndex} {CanCleanse}\n");
}
