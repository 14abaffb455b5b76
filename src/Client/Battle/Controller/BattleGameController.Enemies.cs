namespace Ostrevan.Client;

// From one enemy to the next, and what may be chosen in between.
public sealed partial class BattleGameController
{
    const float DeadCharacterDissolveDuration = 0.5f, PartsFadeSeconds = 0.15f, SecondsOfEntryAlone = 0.5f,
        EnemyBarFadeSeconds = 0.25f, LongestFall = 5,
        SecondsToReadAnnouncement = 0.8f;

    /// <exception cref="InvalidOperationException">The game fights somebody else by now.</exception>
    void BeginSpawnNewEnemy(BattleActionSetPlayerEnemy action)
    {
        AudioManager.Battle = AudioManager.Battle with { enemyHealth = 1 };
        if (action.EnemyCharacter != EnemyCharacter)
            throw new InvalidOperationException(
                $"NewEnemyId {action.EnemyCharacter?.CharacterId} does not match the game's enemyCharacter.CharacterId "
                    + $"{EnemyCharacter.CharacterId}");
        UpdateEnemyPortraits(action);
        BeginBusy(ReplaceEnemyAsync(EnemyCharacter));
    }

    IEnumerator<Wait> ReplaceEnemyAsync(PuzzleCharacter enemy)
    {
        var uiFaded = FadeTo(UI.EnemyCanvasGroup, 0, PartsFadeSeconds);
        var data = DataManager<CharacterData>.Get(enemy.CharacterProgress!.Id)!;
        var isAnnounced = data.IsBoss || data.IsMiniBoss;
        Template? model = null, replacement = null;
        yield return Wait.For(LoadEnemyModelsAsync(enemy, (loaded, other) => (model, replacement) = (loaded, other)));

        TimeManager.timeScale = UserPreferences.PuzzleGame.PuzzleGameResolutionSpeed;
        if (EnemyBattleCharacter.Exists())
        {
            LookAtFallen(enemy);
            yield return Wait.For(WaitUntilEnemyLiesAsync());
            EnemyBattleCharacter.BeginDeathDissolveWithDuration(DeadCharacterDissolveDuration);
        }
        if (isAnnounced) UI.DungeonBanner.Play(enemy, GetCurrentBattleData!.BattleType);
        yield return Wait.For(uiFaded);
        yield return Wait.Until(() => enemy.FullLuaLoaded);
        yield return Wait.For(EnterAsync(enemy, model!, replacement));
        if (isAnnounced) yield return Wait.Seconds(SecondsToReadAnnouncement);
        if (isAnnounced) UI.DungeonBanner.Hide();

        FadeBoardParts(1, PartsFadeSeconds);
        UI.BeginSetPortraitAreaAlpha(1, PartsFadeSeconds);
        FadeTo(UI.EnemyCanvasGroup, 1, EnemyBarFadeSeconds);
        UI.SetManaStagingEffectsActive(true);
        UI.ExpectNextEnemy(false, TurnTransitionSeconds);
        TimeManager.timeScale = CurrentState == BaseGameState.ResolvingActions ? UserPreferences.PuzzleGame.PuzzleGameResolutionSpeed : 1;
    }

    /// <summary>In an upright window the fighters are seen whole above the board, which stays there.</summary>
    void LookAtFallen(PuzzleCharacter next)
    {
        if (BattleStage.IsUpright) return;
        FadeBoardParts(0, PartsFadeSeconds);
        Stage.ShowTray(false);
        UpdateCamera(next.IsEpic == IsEpicBattle ? CameraState.EnemyDefeated : CameraState.EnemyDefeatedEpicTransition);
    }

    /// <summary>The tray lies under the gems only as seen from there.</summary>
    void LookAtBoard()
    {
        UpdateCamera(CameraState.Player);
        MecUtility.DoActionAfterDelay(this, BattleStage.QuickGlide, () => Stage.ShowTray(true));
    }

    void FadeBoardParts(float alpha, float seconds)
    {
        FadeTo(BoardCanvasController, alpha, seconds);
        FadeTo(UI.SpellsArea, alpha, seconds);
    }

    static TaskHandle FadeTo(CanvasGroupController group, float alpha, float seconds) => group.BeginFade(group.Alpha, alpha, seconds);

    /// <summary>Whoever is feared comes as they are, and somebody else with them.</summary>
    static string AddressOf(PuzzleCharacter character)
    {
        var (data, skin) = (DataManager<CharacterData>.Get(character.CharacterProgress!.Id), character.CharacterProgress.SkinId);
        return data is { IsPhobia: true }
            ? AssetAddressUtility.CharacterPrefab(data.FileBase, skin) : CharacterPreviewDisplay.AddressOf(data, skin);
    }

    /// <param name="onLoaded">Some creatures have another model, for those who would rather not see them.</param>
    IEnumerator<Wait> LoadEnemyModelsAsync(PuzzleCharacter enemy, Action<Template, Template?> onLoaded)
    {
        Template? model = null, replacement = null;
        yield return Wait.For(LoadModelAsync(AddressOf(enemy), loaded => model = loaded));
        if (DataManager<CharacterData>.Get(enemy.CharacterProgress!.Id) is { IsPhobia: true, Phobia: var phobia })
            yield return Wait.For(LoadModelAsync(AssetAddressUtility.GetCharacterPhobiaPrefab(phobia), loaded => replacement = loaded));
        if (model != null) onLoaded(model, replacement);
    }

    IEnumerator<Wait> LoadModelAsync(string address, Action<Template?> onLoaded)
    {
        var isLoaded = false;
        ClientAssetManager.Inst.BeginLoadPrefab(address, model =>
        {
            onLoaded(model);
            isLoaded = true;
        }, this);
        yield return Wait.Until(() => isLoaded);
    }

    IEnumerator<Wait> EnterAsync(PuzzleCharacter enemy, Template model, Template? replacement)
    {
        var (oldModels, oldPrefabs) = (EnemyMeshSwapper?.GetCharacterModels() ?? [], EnemyMeshSwapper?.GetPrefabs() ?? []);
        LoadSpellEffects(isPlayer: false, enemy.CharacterProgress!);
        OnEnemyObjectLoaded(enemy, model, replacement, dissolveCharacterIn: true);
        yield return Wait.Seconds(DeadCharacterDissolveDuration);
        yield return Wait.While(() => EnemyBattleCharacter!.IsLoading);
        UI.EnemyActionPointsDisplay.UpdateBaseActionPoints(BaseMovesOf(enemy));

        foreach (var old in oldModels) old?.Destroy();
        foreach (var old in oldPrefabs) ClientAssetManager.ReleaseAsset(old, this);
        EnemyMeshSwapper!.Show();
        EnemyBattleCharacter!.PlayEntry(dissolveIn: true);
        LookAtBoard();
        DynamicResolution.ResetScaleLimit();
        DynamicResolution.ResetScaleLimitHighFPS();
        GameNotificationMenu.DisableNotificationContext(GameNotificationContext.EnemyDefeated);
        yield return Wait.Seconds(SecondsOfEntryAlone);
    }

    // Choices between two enemies.

    /// <summary>Ends with the fall of the enemy; then its rewards may be told.</summary>
    IEnumerator<Wait> WaitUntilEnemyLiesAsync()
    {
        for (var passed = 0f; passed < LongestFall && EnemyBattleCharacter?.IsDeadAnimationComplete() == false;
            passed += Engine.Clock.Delta)
            yield return Wait.NextFrame;
        GameNotificationMenu.EnableNotificationContext(GameNotificationContext.EnemyDefeated);
    }

    void WhenEnemyLies(Action next) => BeginBusy(WaitUntilEnemyLiesAsync().Then(next));

    void ShowAltarPower(BattleActionAltarPowerSelected altar)
    {
        switch (altar.SelectedAltar)
        {
            case DungeonAltarType.War:
                AddStatusEffect(PlayerCharacter, Game.LoadedStatusEffectLuaObjects[altar.StatusEffectId], altar.newStatusEffectStackCount);
                break;
            case DungeonAltarType.Protection or DungeonAltarType.Healing:
                BeginShowHealth(PlayerCharacter);
                break;
            case DungeonAltarType.Magic:
                RefreshSpellUI(ofPlayer: true);
                break;
        }
    }

    /// <summary>What they do follows as actions of its own.</summary>
    static void ResolvePotions(int[] consumables)
    {
        foreach (var consumable in consumables)
            if (consumable.IsInRange((int)LiveEventData.ConsumableType.Count)) Debug.Log($"{(LiveEventData.ConsumableType)consumable}!");
            else Debug.LogError($"Unsupported potion type: {consumable}");
    }
}
