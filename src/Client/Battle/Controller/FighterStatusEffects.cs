namespace Ostrevan.Client;

/// <summary>Shows what clings to the fighters: as an icon beside their bars, as a word that rises, and on the figures
/// themselves.</summary>
sealed class FighterStatusEffects(BattleGameController battle)
{
    bool wasHeroHit;

    PuzzleBattleUI UI => battle.UI;

    /// <summary>The last sign of a blow that nobody has answered in time.</summary>
    public string? MissedSignId { get; private set; }

    public void BeginTurn()
    {
        wasHeroHit = false;
        ShowAll(battle.EnemyCharacter);
        ShowAll(battle.PlayerCharacter);
    }

    public void NoteHit(BattleActionDealDamage damage) => wasHeroHit |= damage.TargetCharacterId == battle.PlayerCharacter.CharacterId;

    /// <summary>Those that it has when it comes, as soon as their scripts are there.</summary>
    public void BeginInitialise(PuzzleCharacter character, BattleCharacterController figure) => battle.BeginBusy(
        MecUtility.WaitUntilTrue(() => character.CurrentStatusEffects.Count == 0 || battle.Game.LoadedStatusEffectLuaObjects.Count > 0)
            .Then(() =>
            {
                ShowAll(character);
                character.DoActionOnStatusEffects((effect, stackCount, _) =>
                {
                    effect.InvokeClientOnApplyStatusEffect(character.CharacterId, stackCount);
                    figure.AddStatusEffect(effect.Id);
                });
            }));

    public void Show(BattleActionCauseStatusEffect action)
    {
        if (battle.Game.GetCharacter(action.TargetCharacterId) is not { } target) return;
        var effect = battle.Game.LoadedStatusEffectLuaObjects[action.StatusEffectId];
        var figure = battle.GetBattleCharacter(target.CharacterId);
        var place = battle.Fighters.FindEffectPlace(figure);
        if (action.NewStackCount == 0)
        {
            if (effect.InvokeIsDebuff() && effect.InvokeShowIconInBattle())
                UI.PlayStatusEffectResistedEffect(effect, place, instanceIdReference: 0);
            return;
        }
        Add(target, action.StatusEffectId, action.NewStackCount);
        // What spells bring is named. What a battle's own rules count, often with each match, has its icon.
        UI.PlayStatusEffectAppliedEffect(
            effect, place, action.StackCount, figure?.InstanceId ?? 0, isNamed: action.CanCleanse && effect.InvokeShowIconInBattle());
        RefreshTurn();
    }

    void RefreshTurn()
    {
        if (battle.CurrentState == BaseGameState.PlayerInput && battle.Show.IsFree(Part.Board)) battle.Turns.Refresh();
    }

    public void Add(PuzzleCharacter character, string effectId, int stackCount)
    {
        var effect = battle.Game.LoadedStatusEffectLuaObjects[effectId];
        effect.InvokeClientOnApplyStatusEffect(character.CharacterId, stackCount);
        ShowAll(character);
        battle.GetBattleCharacter(character.CharacterId)?.AddStatusEffect(effect.Id);
    }

    void ShowAll(PuzzleCharacter character)
    {
        if (character == battle.PlayerCharacter) UI.PlayerStatusEffects.Show(character);
        else if (character == battle.EnemyCharacter) UI.EnemyStatusEffects.Show(character);
    }

    /// <summary>An answer takes stacks away; what is left goes when the enemy has struck.</summary>
    void NoteMissedSign(BattleActionRemoveStatusEffect action)
    {
        if (!wasHeroHit || action is BattleActionReduceStatusEffect || action.CharacterId == battle.PlayerCharacter.CharacterId) return;
        if (battle.Game.LoadedStatusEffectLuaObjects[action.StatusEffectId].GetCall(stacks: 1) != null)
            MissedSignId = action.StatusEffectId;
    }

    public void ShowEnd(BattleActionRemoveStatusEffect action)
    {
        if (battle.Game.GetCharacter(action.CharacterId) is not { } character) return;
        NoteMissedSign(action);
        var effect = battle.Game.LoadedStatusEffectLuaObjects[action.StatusEffectId];
        var figure = battle.GetBattleCharacter(action.CharacterId);
        effect.InvokeClientOnRemoveStatusEffect(character.CharacterId, action.RemainingStackCount);
        ShowAll(character);
        if (!character.HasStatusEffect(effect.Id)) figure?.RemoveStatusEffect(effect.Id);
        var place = battle.Fighters.FindEffectPlace(figure);
        var id = figure?.InstanceId ?? 0;
        if (action is BattleActionReduceStatusEffect) UI.PlayAnsweredStatusEffectEffect(effect, place, id);
        else UI.PlayRemovedStatusEffectEffect(effect, place, action.RemovalMethod, id);
        RefreshTurn();
    }
}
