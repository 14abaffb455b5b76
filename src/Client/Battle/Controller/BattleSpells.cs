namespace Ostrevan.Client;

/// <summary>Shows the spells of both sides, and which gems the enemy swaps.</summary>
sealed class BattleSpells(BattleGameController battle)
{
    const float EnemyGemSwapHighlightDelay = 0.12f, EnemyGemSwapHighlightHoldTime = 0.18f;

    readonly SpellCloseUp closeUp = new(battle.Stage);

    static Engine Engine => Engine.Current;

    /// <summary>By the place among the fighter's spells.</summary>
    readonly Dictionary<int, SOSpellEffectData> playerSpellEffectData = [], enemySpellEffectData = [];

    /// <summary>For spells without effects of their own.</summary>
    SOSpellEffectData? DefaultSpellEffectData { get; set; }

    public void LoadDefaultSpellEffect() =>
        battle.BeginBusy(LoadSpellEffectAsync("SO_SpellEffect_Default", loaded => DefaultSpellEffectData = loaded));

    public void LoadSpellEffects(bool isPlayer, CharacterDataProgress progress)
    {
        var effects = isPlayer ? playerSpellEffectData : enemySpellEffectData;
        ReleaseSpellEffects(effects);
        foreach (var (i, spell) in (progress.Spells ?? []).Index())
            battle.BeginBusy(LoadSpellEffectAsync(AssetAddressUtility.SpellEffectData(spell.SpellId), loaded => effects[i] = loaded));
    }

    IEnumerator<Wait> LoadSpellEffectAsync(string address, Action<SOSpellEffectData> onLoaded)
    {
        if (!ClientAssetManager.Inst.DoesAssetExist<SOSpellEffectData>(address)) yield break;
        var isLoaded = false;
        var parts = default(TaskHandle);
        ClientAssetManager.Inst.BeginLoadAsset<SOSpellEffectData>(address, loaded =>
        {
            isLoaded = true;
            if (loaded == null) return;
            onLoaded(loaded);
            parts = loaded.LoadAssetsAsync();
        }, battle);
        yield return Wait.Until(() => isLoaded);
        yield return Wait.For(parts);
    }

    void ReleaseSpellEffects(Dictionary<int, SOSpellEffectData> effects)
    {
        foreach (var effect in effects.Values) ClientAssetManager.ReleaseAsset(effect, battle);
        effects.Clear();
    }

    public void Show(BattleActionCastSpell cast)
    {
        var isPlayer = cast.CasterCharacterId == battle.PlayerCharacter.CharacterId;
        if (!cast.CastedSpell)
        {
            if (isPlayer) BattleGameController.NotifyPlayer("[CANNOT_CAST_SPELL]", "[NO_TARGET_AVAILABLE]");
            if (battle.AutoPlay.IsMoving) battle.AutoPlay.NumFailedMoveAttempts++;
            return;
        }
        DynamicResolution.TriggerHighFPS();
        if (isPlayer) ShowOwnSpell(cast);
        else if (battle.EnemyBattleCharacter.Exists()) BeginPlayEnemyCastSpell(cast);
        battle.Turns.UpdateActionCounter(cast.CasterCharacterId);
    }

    void ShowOwnSpell(BattleActionCastSpell cast)
    {
        TimeManager.timeScale = UserPreferences.PuzzleGame.PuzzleGameResolutionSpeed;
        ControllerManager.Inst?.SetHaptics(HapticFeedbackTypes.ImpactLight);
        battle.Bars.ShowMana(ofPlayer: true);
        if (battle.PlayerBattleCharacter.Exists())
        {
            var spell = battle.Show.Hold(Part.Blow);
            Play(battle.PlayerBattleCharacter, playerSpellEffectData, cast, () =>
            {
                spell.Dispose();
                TimeManager.timeScale = 1;
            });
        }
        if (battle.Game.TimedPuzzleBoard is { } board)
            battle.UI.SetMoveTimerLabel(board.GetBasePlayerMoveTime(battle.PlayerCharacter.Stats.SpeedValue));
    }

    TaskHandle BeginPlayEnemyCastSpell(BattleActionCastSpell cast) =>
        Engine.Tasks.Start(PlayEnemyCastSpellAsync(cast), under: battle.Object);

    IEnumerator<Wait> PlayEnemyCastSpellAsync(BattleActionCastSpell cast)
    {
        var casting = battle.Show.Hold(Part.Blow);
        yield return Wait.NextFrame;
        var spell = battle.EnemyCharacter.CharacterProgress!.Spells![cast.SpellIndex]!;
        battle.UI.PlayEnemySpellCastEffect(cast.SpellIndex);
        if (battle.EnemyCharacter.IsDead || !battle.EnemyBattleCharacter.Exists())
        {
            casting.Dispose();
            yield break;
        }
        Play(battle.EnemyBattleCharacter, enemySpellEffectData, cast, casting.Dispose);
        battle.UI.ShowSpellName(spell.SpellData!);
        battle.Bars.ShowMana(ofPlayer: false);
    }

    void Play(BattleCharacterController caster, Dictionary<int, SOSpellEffectData> effects, BattleActionCastSpell cast, Action onCast)
    {
        closeUp.Begin(caster);
        caster.PlaySpell(effects.GetValueOrDefault(cast.SpellIndex) ?? DefaultSpellEffectData, () =>
        {
            SpellCloseUp.End(caster);
            onCast();
        }, cast.Charges);
    }

    /// <summary>Whoever watches shall see which gems the enemy takes.</summary>
    public IEnumerator<Wait> ShowGemSwap(Point originPoint, Point swapPoint)
    {
        var highlights = new List<SceneObject>();
        using var choice = battle.Show.Hold(Part.Choice);
        try
        {
            highlights.Add(battle.UI.SpawnEnemyGemHighlight(battle.PlaceOf(swapPoint)));
            yield return Wait.Seconds(EnemyGemSwapHighlightDelay);
            highlights.Add(battle.UI.SpawnEnemyGemHighlight(battle.PlaceOf(originPoint)));
            yield return Wait.Seconds(EnemyGemSwapHighlightHoldTime);
        }
        finally
        {
            foreach (var highlight in highlights) ObjectPoolController.Destroy(highlight);
        }
    }
}
