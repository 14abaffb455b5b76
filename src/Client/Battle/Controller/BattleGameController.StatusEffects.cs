namespace Ostrevan.Client;

// What clings to the fighters: as an icon beside their bars, as a word that rises, and on the figures themselves.
public sealed partial class BattleGameController
{
    /// <summary>Those that it has when it comes, as soon as their scripts are there.</summary>
    internal void BeginInitialiseStatusEffects(PuzzleCharacter character, BattleCharacterController figure) => BeginBusy(
        MecUtility.WaitUntilTrue(() => character.CurrentStatusEffects.Count == 0 || Game.LoadedStatusEffectLuaObjects.Count > 0).Then(() =>
        {
            ShowStatusEffects(character);
            character.DoActionOnStatusEffects((effect, stackCount, _) =>
            {
                effect.InvokeClientOnApplyStatusEffect(character.CharacterId, stackCount);
                figure.AddStatusEffect(effect.Id);
            });
        }));

    void ShowStatusEffect(BattleActionCauseStatusEffect action)
    {
        if (Game.GetCharacter(action.TargetCharacterId) is not { } target) return;
        var (effect, figure) = (Game.LoadedStatusEffectLuaObjects[action.StatusEffectId], GetBattleCharacter(target.CharacterId));
        var place = GetCharacterMidEffectPosition(figure);
        if (action.NewStackCount == 0)
        {
            if (effect.InvokeIsDebuff() && effect.InvokeShowIconInBattle())
                UI.PlayStatusEffectResistedEffect(effect, place, instanceIdReference: 0);
            return;
        }
        AddStatusEffect(target, effect, action.NewStackCount);
        UI.PlayStatusEffectAppliedEffect(effect, place, action.StackCount, figure?.InstanceId ?? 0);
        if (CurrentState == BaseGameState.PlayerInput && Show.IsFree(Part.Board)) RefreshTurnResources();
    }

    void AddStatusEffect(PuzzleCharacter character, BattleStatusEffect effect, int stackCount)
    {
        effect.InvokeClientOnApplyStatusEffect(character.CharacterId, stackCount);
        ShowStatusEffects(character);
        GetBattleCharacter(character.CharacterId)?.AddStatusEffect(effect.Id);
    }

    void ShowStatusEffects(PuzzleCharacter character)
    {
        if (character == PlayerCharacter) UI.PlayerStatusEffects.Show(character);
        else if (character == EnemyCharacter) UI.EnemyStatusEffects.Show(character);
    }

    /// <summary>It may have changed what the turn has left.</summary>
    void RefreshTurnResources()
    {
        if (Game.TimedPuzzleBoard is { } board) UI.SetMoveTimerLabel(board.GetBasePlayerMoveTime(PlayerCharacter.Stats.SpeedValue));
        else UpdateActionCounter(PlayerCharacter.CharacterId);
    }

    /// <summary>The last one that has struck.</summary>
    string? missedSignId;

    /// <summary>An answer takes stacks away; what is left goes when the enemy has struck.</summary>
    void NoteMissedSign(BattleActionRemoveStatusEffect action)
    {
        if (!wasHeroHit || action is BattleActionReduceStatusEffect || action.CharacterId == PlayerCharacter.CharacterId) return;
        if (Game.LoadedStatusEffectLuaObjects[action.StatusEffectId].GetCall(stacks: 1) != null) missedSignId = action.StatusEffectId;
    }

    void ShowEndOfStatusEffect(BattleActionRemoveStatusEffect action)
    {
        if (Game.GetCharacter(action.CharacterId) is not { } character) return;
        NoteMissedSign(action);
        var (effect, figure) = (Game.LoadedStatusEffectLuaObjects[action.StatusEffectId], GetBattleCharacter(action.CharacterId));
        effect.InvokeClientOnRemoveStatusEffect(character.CharacterId, action.RemainingStackCount);
        ShowStatusEffects(character);
        if (!character.HasStatusEffect(effect.Id)) figure?.RemoveStatusEffect(effect.Id);
        var (place, id) = (GetCharacterMidEffectPosition(figure), figure?.InstanceId ?? 0);
        if (action is BattleActionReduceStatusEffect) UI.PlayAnsweredStatusEffectEffect(effect, place, id);
        else UI.PlayRemovedStatusEffectEffect(effect, place, action.RemovalMethod, id);
    }
}
