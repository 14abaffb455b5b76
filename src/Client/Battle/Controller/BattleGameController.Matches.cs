using System.Numerics;

namespace Ostrevan.Client;

// What becomes of destroyed gems: they break one match after the other, and their light flies to whom it belongs.
public sealed partial class BattleGameController
{
    const float WaitTimeBeforeStagingMatchResolution = 0.1f, DelayBetweenStagingMatchResolution = 0.1f, SkullSlideSeconds = 0.2f;

    protected override PuzzleGameUI GameUI => UI;

    void StageMana(PuzzleBoardActionDestroyGems action)
    {
        if (action is { DestroyedGems: { Length: > 0 } gems, GemEffectMultiplier: > 0 })
            BeginBusy(MecUtility.WaitUntilDone(
                UI.BeginPlayStagingManaTrailEffect(this, gems, Game.ActiveCharacter, DelayBetweenIndividualMatchResolution)));
    }

    protected override bool ShowMatch(MatchData match, int activeCharacterId)
    {
        var character = Game.GetCharacter(activeCharacterId)!;
        if (match.MatchColor.IsDamageGemType() && !(character.DoesNeedSkullMatchesToAttack() && character.CanAttack)) return false;
        ShowMatch(match, character);
        return true;
    }

    void ShowMatch(MatchData match, PuzzleCharacter character)
    {
        var (isPlayer, color, place) = (character == PlayerCharacter, match.MatchColor, PlaceOf(match.OriginBoardLocation));
        UI.BeginPlayStagingManaTrailEffect(this, match, character, DelayBetweenIndividualMatchResolution);
        if (isPlayer) UI.ShowComboDisplay(match.Size, color, place, PlayerCharacter.SpellManaPools);
        if (!isPlayer || match.ConvertToBigGem && Game.PuzzleBoard is PuzzleBoardTurnBased)
            UI.ShowBonusAPDisplay(
                Variables.GetAPForMatchSize(match), Game.GetBaseCharacterActionPoints(character.Stats.Speed), color,
                place + new Vector3(0, UI.MatchCalloutEffectHeight, 0), isPlayer);
        if (Variables.StunEnemyOnCompleteRow && match.HasCompleteRow) UI.ShowStunDisplay(PlaceOf(new Point(0, match.CompleteRowIndex)));
        if (Variables.CleanseOnCompleteColumn && match.HasCompleteColumn)
            UI.ShowCleanseOnColumnDisplay(PlaceOf(new Point(match.CompleteColumnIndex, Game.PuzzleBoard.BoardHeight - 1)));
        ShakeFor(match);
    }

    internal Vector3 PlaceOf(Point cell) => GetGemRenderTexturePosition(cell.X, cell.Y - 1);

    // What was gathered goes into the spells and, as skulls, into the blow that follows.

    void BeginResolveManaPools(BattleActionDoMatchEffect action)
    {
        BeginBusy(PourAsync(action, Game.GetCharacter(action.ActiveCharacterId)!), Part.Mana);
        UI.ResetManaCounts();
    }

    /// <summary>The skulls arm a blow that has begun by then, so they go first.</summary>
    IEnumerator<Wait> PourAsync(BattleActionDoMatchEffect action, PuzzleCharacter character)
    {
        yield return Wait.While(() => UI.Busy);
        var skulls = UI.BeginResolveSkullPool(
            GetCharacterMidEffectPosition(GetBattleCharacter(character.CharacterId)), SkullSlideSeconds);
        var mana = UI.BeginResolveManaPools(
            action, character, WaitTimeBeforeStagingMatchResolution, DelayBetweenStagingMatchResolution);
        yield return Wait.For(skulls);
        if (action.DamageData is { Length: > 0 } && PlayerBattleCharacter.Exists())
            PlayerBattleCharacter.InstantiatePooledChild(Effects.PlayerAttackPowerUp);
        yield return Wait.For(mana);
        RefreshSpellUI(character == PlayerCharacter);
    }
}
