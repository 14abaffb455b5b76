using System.Numerics;

namespace Ostrevan.Client;

/// <summary>The light of destroyed gems: it gathers beside the board, and flies from there to whom it belongs.</summary>
sealed class BattleMana(BattleGameController battle)
{
    const float WaitTimeBeforeStagingMatchResolution = 0.1f, DelayBetweenStagingMatchResolution = 0.1f, SkullSlideSeconds = 0.2f;

    PuzzleBattleUI UI => battle.UI;

    public void Gather(PuzzleBoardActionDestroyGems action)
    {
        if (action is { DestroyedGems: { Length: > 0 } gems, GemEffectMultiplier: > 0 })
            battle.BeginBusy(MecUtility.WaitUntilDone(UI.BeginPlayStagingManaTrailEffect(
                battle, gems, battle.Game.ActiveCharacter, BattleGameController.DelayBetweenIndividualMatchResolution)));
    }

    /// <summary>And says what else the match brings.</summary>
    public void Gather(MatchData match, PuzzleCharacter character)
    {
        var isPlayer = character == battle.PlayerCharacter;
        var color = match.MatchColor;
        var place = battle.PlaceOf(match.OriginBoardLocation);
        var variables = battle.Variables;
        var board = battle.Game.PuzzleBoard;
        UI.BeginPlayStagingManaTrailEffect(battle, match, character, BattleGameController.DelayBetweenIndividualMatchResolution);
        if (isPlayer && character.IsSilenced) UI.ShowComboDisplay(match.Size, color, place);
        else if (isPlayer) UI.ShowComboDisplay(match.Size, color, place, character.SpellManaPools);
        if (!isPlayer || match.ConvertToBigGem && board is PuzzleBoardTurnBased)
            UI.ShowBonusAPDisplay(
                variables.GetAPForMatchSize(match), battle.Turns.BaseMovesOf(character), color,
                place + new Vector3(0, UI.MatchCalloutEffectHeight, 0), isPlayer);
        if (variables.StunEnemyOnCompleteRow && match.HasCompleteRow)
            UI.ShowStunDisplay(battle.PlaceOf(new Point(0, match.CompleteRowIndex)));
        if (variables.CleanseOnCompleteColumn && match.HasCompleteColumn)
            UI.ShowCleanseOnColumnDisplay(battle.PlaceOf(new Point(match.CompleteColumnIndex, board.BoardHeight - 1)));
    }

    /// <summary>What was gathered goes into the spells and, as skulls, into the blow that follows.</summary>
    public void BeginPour(BattleActionDoMatchEffect action)
    {
        battle.BeginBusy(PourAsync(action, battle.Game.GetCharacter(action.ActiveCharacterId)!), Part.Mana);
        UI.ResetManaCounts();
    }

    /// <summary>The skulls arm a blow that has begun by then, so they go first.</summary>
    IEnumerator<Wait> PourAsync(BattleActionDoMatchEffect action, PuzzleCharacter character)
    {
        yield return Wait.While(() => UI.Busy);
        var skulls = UI.BeginResolveSkullPool(
            battle.Fighters.FindEffectPlace(battle.GetBattleCharacter(character.CharacterId)), SkullSlideSeconds);
        var mana = UI.BeginResolveManaPools(
            action, character, WaitTimeBeforeStagingMatchResolution, DelayBetweenStagingMatchResolution);
        yield return Wait.For(skulls);
        if (action.DamageData is { Length: > 0 } && battle.PlayerBattleCharacter.Exists())
            battle.PlayerBattleCharacter.InstantiatePooledChild(battle.Fighters.Effects.PlayerAttackPowerUp);
        yield return Wait.For(mana);
        battle.Bars.ShowMana(character == battle.PlayerCharacter);
    }
}
