namespace Ostrevan.Client;

// Spells of both sides, and the gems that the enemy swaps.
public sealed partial class BattleGameController
{
    const float EnemyGemSwapHighlightDelay = 0.12f, EnemyGemSwapHighlightHoldTime = 0.18f;

    /// <summary>By the place among the fighter's spells.</summary>
    readonly Dictionary<int, SOSpellEffectData> playerSpellEffectData = [], enemySpellEffectData = [];

    /// <summary>For spells without effects of their own.</summary>
    SOSpellEffectData? DefaultSpellEffectData { get; set; }

    void LoadDefaultSpellEffect() => BeginBusy(LoadSpellEffectAsync("SO_SpellEffect_Default", loaded => DefaultSpellEffectData = loaded));

    void LoadSpellEffects(bool isPlayer, CharacterDataProgress progress)
    {
        var effects = isPlayer ? playerSpellEffectData : enemySpellEffectData;
        ReleaseSpellEffects(effects);
        foreach (var (i, spell) in (progress.Spells ?? []).Index())
            BeginBusy(LoadSpellEffectAsync(AssetAddressUtility.SpellEffectData(spell.SpellId), loaded => effects[i] = loaded));
    }

    IEnumerator<Wait> LoadSpellEffectAsync(string address, Action<SOSpellEffectData> onLoaded)
    {
        if (!ClientAssetManager.Inst.DoesAssetExist<SOSpellEffectData>(address)) yield break;
        var (isLoaded, parts) = (false, default(TaskHandle));
        ClientAssetManager.Inst.BeginLoadAsset<SOSpellEffectData>(address, loaded =>
        {
            isLoaded = true;
            if (loaded == null) return;
            onLoaded(loaded);
            parts = loaded.LoadAssetsAsync();
        }, this);
        yield return Wait.Until(() => isLoaded);
        yield return Wait.For(parts);
    }

    void ReleaseSpellEffects(Dictionary<int, SOSpellEffectData> effects)
    {
        foreach (var effect in effects.Values) ClientAssetManager.ReleaseAsset(effect, this);
        effects.Clear();
    }

    void ShowSpell(BattleActionCastSpell cast)
    {
        var isPlayer = cast.CasterCharacterId == PlayerCharacter.CharacterId;
        if (!cast.CastedSpell)
        {
            if (isPlayer) NotifyPlayer("[CANNOT_CAST_SPELL]", "[NO_TARGET_AVAILABLE]");
            if (AutoPlay.IsMoving) AutoPlay.NumFailedMoveAttempts++;
            return;
        }
        DynamicResolution.TriggerHighFPS();
        if (isPlayer) ShowOwnSpell(cast);
        else if (EnemyBattleCharacter.Exists()) BeginPlayEnemyCastSpell(cast);
        UpdateActionCounter(cast.CasterCharacterId);
    }

    void ShowOwnSpell(BattleActionCastSpell cast)
    {
        TimeManager.timeScale = UserPreferences.PuzzleGame.PuzzleGameResolutionSpeed;
        ControllerManager.Inst?.SetHaptics(HapticFeedbackTypes.ImpactLight);
        RefreshSpellUI(ofPlayer: true);
        if (PlayerBattleCharacter.Exists())
        {
            var spell = Show.Hold(Part.Blow);
            PlayerBattleCharacter.PlaySpell(playerSpellEffectData.GetValueOrDefault(cast.SpellIndex) ?? DefaultSpellEffectData, () =>
            {
                spell.Dispose();
                TimeManager.timeScale = 1;
            }, cast.Charges);
        }
        if (Game.TimedPuzzleBoard is { } board) UI.SetMoveTimerLabel(board.GetBasePlayerMoveTime(PlayerCharacter.Stats.SpeedValue));
    }

    TaskHandle BeginPlayEnemyCastSpell(BattleActionCastSpell cast) => Engine.Tasks.Start(PlayEnemyCastSpellAsync(cast), under: Object);

    IEnumerator<Wait> PlayEnemyCastSpellAsync(BattleActionCastSpell cast)
    {
        var casting = Show.Hold(Part.Blow);
        yield return Wait.NextFrame;
        var spell = EnemyCharacter.CharacterProgress!.Spells![cast.SpellIndex]!;
        UI.PlayEnemySpellCastEffect(cast.SpellIndex);
        if (EnemyCharacter.IsDead || !EnemyBattleCharacter.Exists())
        {
            casting.Dispose();
            yield break;
        }
        EnemyBattleCharacter.PlaySpell(
            enemySpellEffectData.GetValueOrDefault(cast.SpellIndex) ?? DefaultSpellEffectData, casting.Dispose, cast.Charges);
        UI.SpellNameCallout.Show(LocalizationCodesUtility.SpellName(spell.SpellId), spell.SpellData!.ManaSource);
        RefreshSpellUI(ofPlayer: false);
    }

    /// <summary>Whoever watches shall see which gems the enemy takes.</summary>
    IEnumerator<Wait> ShowGemSwap(Point originPoint, Point swapPoint)
    {
        var highlights = new List<SceneObject>();
        using var choice = Show.Hold(Part.Choice);
        try
        {
            highlights.Add(UI.SpawnEnemyGemHighlight(PlaceOf(swapPoint)));
            yield return Wait.Seconds(EnemyGemSwapHighlightDelay);
            highlights.Add(UI.SpawnEnemyGemHighlight(PlaceOf(originPoint)));
            yield return Wait.Seconds(EnemyGemSwapHighlightHoldTime);
        }
        finally
        {
            foreach (var highlight in highlights) ObjectPoolController.Destroy(highlight);
        }
    }

    void ShowEnemySwap(PuzzleBoardActionSwapGems swap) =>
        Engine.Tasks.Start(ShowGemSwap(swap.OriginPoint, swap.SwapPoint).Then(() => base.ResolveAction(swap)), under: Object);
}
