using System.Numerics;

namespace Ostrevan.Client;

// What becomes of destroyed gems: they break one match after the other, and their light flies to whom it belongs.
public sealed partial class BattleGameController
{
    const float DelayBetweenIndividualMatchResolution = 0.1f, WaitTimeBeforeStagingMatchResolution = 0.5f, DelayBetweenStagingMatchResolution = 0.15f;
    const float SkullSlideSeconds = 0.3f;
    const int MinComboBeforeDisplay = 3;

    /// <summary>What has been destroyed since the board began to resolve; the more, the harder it shakes.</summary>
    int DestroyedGemValue { get; set; }

    /// <summary>The next actions wait for it, however it ends.</summary>
    TaskHandle BeginBusy(IEnumerator<Wait> sequence) => Engine.Tasks.Start(KeepBusyAsync(sequence), under: Object);

    IEnumerator<Wait> KeepBusyAsync(IEnumerator<Wait> sequence)
    {
        BusyCounter++;
        try
        {
            yield return Wait.For(sequence);
        }
        finally
        {
            BusyCounter--;
        }
    }

    static IEnumerator<Wait> WaitFor(TaskHandle task)
    {
        yield return Wait.For(task);
    }

    Vector3? GetGemEffectsAreaPositionFromId(int gemId) =>
        UI.TransformBoardRenderTexturePositionToEffectsArea(GetGemRenderTexturePositionFromId(gemId));

    void BeginDestroyGems(PuzzleBoardActionDestroyGems action)
    {
        if (action.DestroyedGems is not { Length: > 0 } gems) return;
        var (type, place) = (gems[0].Type, gems.Length == 1 ? GetGemEffectsAreaPositionFromId(gems[0].Id) : null);
        if (gems.Any(gem => gem.Type != type)) type = -1;
        var feedsMana = action.GemEffectMultiplier > 0;
        if (feedsMana) BeginBusy(WaitFor(UI.BeginPlayStagingManaTrailEffect(this, gems, Game.ActiveCharacter, DelayBetweenIndividualMatchResolution)));
        ShowBoardChange(
            feedsMana ? LocalizationCodesUtility.GetDestroyedGems(gems.Length, type) : LocalizationCodesUtility.GetRemovedGems(gems.Length, type),
            gems.Length, type, place);
        DestroyedGemValue += gems.Sum(HelperExtensions.GetGemValue);
    }

    void ShowBoardChange(string key, int count, int gemType, Vector3? place)
    {
        if (key.Localize(count) is { Length: > 0 } text) UI.PlayBoardChangeEffect(text, gemType, place);
    }

    void BeginDestroyMatches(PuzzleBoardActionDestroyMatches action) => BeginBusy(
        DestroyMatchesAsync(Game.GetCharacter(action.ActiveTurnCharacterId)!, action.MatchesToDestroy ?? [], action.CascadeCount, action.ResolvingTurn));

    IEnumerator<Wait> DestroyMatchesAsync(PuzzleCharacter character, IReadOnlyList<MatchData> destroyedMatches, int cascadeCount, bool resolvingTurn)
    {
        if (resolvingTurn) AudioManager.PostEvent($"Cascade{Math.Min(cascadeCount, Variables.MaxAudioCascades)}");
        var destructions = new List<TaskHandle>(destroyedMatches.Count);
        foreach (var match in destroyedMatches)
        {
            if (!match.MatchColor.IsDamageGemType() || character.DoesNeedSkullMatchesToAttack() && character.CanAttack) ShowMatch(match, character);
            destructions.Add(GamePuzzleBoard.DestroyMatch(match, ShowBigGemLevelChangeEffect));
            yield return Wait.Seconds(DelayBetweenIndividualMatchResolution);
        }
        foreach (var destruction in destructions) yield return Wait.For(destruction);
    }

    void ShowMatch(MatchData match, PuzzleCharacter character)
    {
        var (isPlayer, color, place) = (character == PlayerCharacter, match.MatchColor, PlaceOf(match.OriginBoardLocation));
        UI.BeginPlayStagingManaTrailEffect(this, match, character, DelayBetweenIndividualMatchResolution);
        DestroyedGemValue += match.GetGemValue();
        if (isPlayer) UI.ShowComboDisplay(match.Size, color, place, PlayerCharacter.SpellManaPools);
        if (!isPlayer || match.ConvertToBigGem && Game.PuzzleBoard is PuzzleBoardTurnBased)
            UI.ShowBonusAPDisplay(
                Variables.GetAPForMatchSize(match), Game.GetBaseCharacterActionPoints(character.Stats.Speed), color,
                place + new Vector3(0, UI.MatchCalloutEffectHeight, 0), isPlayer);
        if (Variables.StunEnemyOnCompleteRow && match.HasCompleteRow) UI.ShowStunDisplay(PlaceOf(new Point(0, match.CompleteRowIndex)));
        if (Variables.CleanseOnCompleteColumn && match.HasCompleteColumn)
            UI.ShowCleanseOnColumnDisplay(PlaceOf(new Point(match.CompleteColumnIndex, Game.PuzzleBoard.BoardHeight - 1)));
        RequestCameraShake(new Vector3(0, (DestroyedGemValue - MinComboBeforeDisplay + 2) * -0.16f, 0));
    }

    Vector3 PlaceOf(Point cell) => GetGemRenderTexturePosition(cell.X, cell.Y - 1);

    void ShowBigGemLevelChangeEffect(int gemId, int gemType, int levelChange)
    {
        var size = Math.Abs(levelChange);
        ShowBoardChange(LocalizationCodesUtility.GetBigGemLevelsChanged(levelChange > 0, size), size, gemType, GetGemEffectsAreaPositionFromId(gemId));
    }

    /// <summary>Tells what gems have become; when only their levels change, tells it of each.</summary>
    void ShowTransformation(PuzzleBoardActionTransformGems action)
    {
        if (action.GemIdsToTransform is not { Length: > 0 } ids) return;
        var (level, color, type) = (action.BigGemLevels, action.NewColor, action.TransformToType);
        if (level > 0 && !action.KeepExistingGemLevels && ids.All(id => GetGem(id) is { } gem && gem.Color == color && gem.GemLevel != level))
        {
            foreach (var id in ids) ShowBigGemLevelChangeEffect(id, type, level - GetGem(id)!.GemLevel);
            return;
        }
        ShowBoardChange(
            LocalizationCodesUtility.GetCreatedGems(ids.Length, type >= 0 ? type : (int)color), ids.Length, type,
            ids.Length == 1 ? GetGemEffectsAreaPositionFromId(ids[0]) : null);
    }

    // What was gathered goes into the spells and, as skulls, into the blow that follows.

    void BeginResolveManaPools(BattleActionDoMatchEffect action)
    {
        Engine.Tasks.Start(ResolveManaPoolsAsync(action), under: Object);
        UI.ResetManaCounts();
    }

    IEnumerator<Wait> ResolveManaPoolsAsync(BattleActionDoMatchEffect action)
    {
        var skulls = default(TaskHandle);
        yield return Wait.For(KeepBusyAsync(PourAsync()));
        yield return Wait.For(skulls);
        if (action.DamageData is { Length: > 0 } && PlayerBattleCharacter.Exists()) PlayerBattleCharacter.InstantiatePooledChild(Effects.PlayerAttackPowerUp);

        IEnumerator<Wait> PourAsync()
        {
            var character = Game.GetCharacter(action.ActiveCharacterId)!;
            yield return Wait.For(UI.BeginResolveManaPools(
                action, character, WaitTimeBeforeStagingMatchResolution, DelayBetweenStagingMatchResolution));
            RefreshSpellUI(character == PlayerCharacter);
            skulls = UI.BeginResolveSkullPool(GetCharacterMidEffectPosition(GetBattleCharacter(character.CharacterId)), SkullSlideSeconds);
            yield return Wait.Seconds(SkullSlideSeconds);
        }
    }
}
