using CameraState = Ostrevan.Client.BattleGameController.CameraState;
using static Ostrevan.Client.BattleGameController;

namespace Ostrevan.Client;

/// <summary>Leads from one enemy to the next.</summary>
sealed class EnemyWave(BattleGameController battle)
{
    const float DeadCharacterDissolveDuration = 0.5f, SecondsOfEntryAlone = 0.5f, EnemyBarFadeSeconds = 0.25f,
        SecondsToReadAnnouncement = 0.8f;

    /// <summary>Seconds; whoever still stands then is not waited for.</summary>
    public const float LongestFall = 5;

    bool isWaiting;

    static Engine Engine => Engine.Current;

    /// <summary>Shows that the server brings somebody.</summary>
    public void AwaitNextEnemy()
    {
        if (battle.GameInstance.GetNumEnemiesRemaining() == 0) return;
        battle.UI.ExpectNextEnemy(true, TurnTransitionSeconds);
        if (isWaiting) return;
        isWaiting = true;
        battle.Owner?.GetCurrentRoomController()?.OnSyncInfoStartedEvent();
    }

    public void EndWaiting()
    {
        if (!isWaiting) return;
        isWaiting = false;
        battle.Owner?.GetCurrentRoomController()?.OnSyncInfoFinishedEvent();
    }

    /// <exception cref="InvalidOperationException">The game fights somebody else by now.</exception>
    public void BeginSpawnNewEnemy(BattleActionSetPlayerEnemy action)
    {
        AudioManager.Battle = AudioManager.Battle with { enemyHealth = 1 };
        if (action.EnemyCharacter != battle.EnemyCharacter)
            throw new InvalidOperationException(
                $"NewEnemyId {action.EnemyCharacter?.CharacterId} does not match the game's enemyCharacter.CharacterId "
                    + $"{battle.EnemyCharacter.CharacterId}");
        battle.Portraits.UpdateEnemyPortraits(action);
        // Words over a fighter would stand in the air while the view is elsewhere.
        battle.BeginBusy(ReplaceEnemyAsync(battle.EnemyCharacter), Part.Table | Part.Blow);
    }

    IEnumerator<Wait> ReplaceEnemyAsync(PuzzleCharacter enemy)
    {
        var uiFaded = FadeTo(battle.UI.EnemyCanvasGroup, 0, PartsFadeSeconds);
        var data = DataManager<CharacterData>.Get(enemy.CharacterProgress!.Id)!;
        var isAnnounced = data.IsBoss || data.IsMiniBoss || IsBossOfThisBattle(enemy);
        Template? model = null, replacement = null;
        yield return Wait.For(battle.Fighters.LoadEnemyModelsAsync(enemy, (loaded, other) => (model, replacement) = (loaded, other)));

        SetSpeed(UserPreferences.PuzzleGame.PuzzleGameResolutionSpeed);
        if (battle.EnemyBattleCharacter.Exists())
        {
            LookAtFallen(enemy);
            yield return Wait.For(WaitUntilEnemyLiesAsync());
            battle.EnemyBattleCharacter.BeginDeathDissolveWithDuration(DeadCharacterDissolveDuration);
        }
        if (isAnnounced) battle.UI.DungeonBanner.Play(enemy, battle.GetCurrentBattleData!.BattleType);
        yield return Wait.For(uiFaded);
        yield return Wait.Until(() => enemy.FullLuaLoaded);
        yield return Wait.For(EnterAsync(enemy, model!, replacement));
        if (isAnnounced) yield return Wait.Seconds(SecondsToReadAnnouncement);
        if (isAnnounced) battle.UI.DungeonBanner.Hide();

        battle.FadeBoardParts(1, PartsFadeSeconds);
        battle.UI.BeginSetPortraitAreaAlpha(1, PartsFadeSeconds);
        FadeTo(battle.UI.EnemyCanvasGroup, 1, EnemyBarFadeSeconds);
        battle.UI.SetManaStagingEffectsActive(true);
        battle.UI.ExpectNextEnemy(false, TurnTransitionSeconds);
        SetSpeed(battle.CurrentState == BaseGameState.ResolvingActions ? UserPreferences.PuzzleGame.PuzzleGameResolutionSpeed : 1);
    }

    /// <summary>Elsewhere it may come as one of many, also earlier in the same battle.</summary>
    bool IsBossOfThisBattle(PuzzleCharacter enemy)
    {
        var id = enemy.CharacterProgress!.Id;
        if (battle.GetCurrentBattleData is not { } data) return false;
        return data.BossId == id && battle.GameInstance.GetNumEnemiesRemaining() == 1
            || data.MiniBossId == id && data.EnemyIds?.Contains(id) != true;
    }

    /// <summary>Nothing hurries whoever reads another screen meanwhile.</summary>
    void SetSpeed(float speed)
    {
        if (battle.IsActiveAndEnabled) TimeManager.timeScale = speed;
    }

    /// <summary>In an upright window the fighters are seen whole above the board, which stays there.</summary>
    void LookAtFallen(PuzzleCharacter next)
    {
        var isSeenAlike = next.IsEpic == battle.IsEpicBattle;
        if (BattleStage.IsUpright && isSeenAlike) return;
        battle.FadeBoardParts(0, PartsFadeSeconds);
        if (BattleStage.IsUpright)
        {
            // So the tray has time to be painted in its new place before the gems lie in it again.
            battle.ChangeEpicMode(next.IsEpic);
            battle.UpdateCamera(CameraState.Player);
            return;
        }
        battle.Stage.ShowTray(false);
        battle.UpdateCamera(isSeenAlike ? CameraState.EnemyDefeated : CameraState.EnemyDefeatedEpicTransition);
    }

    /// <summary>The tray lies under the gems only as seen from there.</summary>
    void LookAtBoard()
    {
        battle.UpdateCamera(CameraState.Player);
        Engine.Tasks.Start(ShowTrayOnArrivalAsync(), under: battle.Object);
    }

    /// <summary>Painted on the way there, it would be smeared for as long as the next picture takes.</summary>
    IEnumerator<Wait> ShowTrayOnArrivalAsync()
    {
        yield return Wait.Seconds(BattleStage.GlideToBoard);
        yield return Wait.While(() => GameManager.BaseCamera is { IsBlending: true });
        battle.Stage.ShowTray(true);
    }

    IEnumerator<Wait> EnterAsync(PuzzleCharacter enemy, Template model, Template? replacement)
    {
        var oldModels = battle.EnemyMeshSwapper?.GetCharacterModels() ?? [];
        var oldPrefabs = battle.EnemyMeshSwapper?.GetPrefabs() ?? [];
        battle.Spells.LoadSpellEffects(isPlayer: false, enemy.CharacterProgress!);
        battle.Fighters.OnEnemyObjectLoaded(enemy, model, replacement, dissolveCharacterIn: true);
        // The hero comes into sight while the other dissolves. Otherwise the table would be empty for a moment.
        LookAtBoard();
        yield return Wait.Seconds(DeadCharacterDissolveDuration);
        yield return Wait.While(() => battle.EnemyBattleCharacter!.IsLoading);
        battle.UI.EnemyActionPointsDisplay.UpdateBaseActionPoints(battle.Turns.BaseMovesOf(enemy));

        foreach (var old in oldModels) old?.Destroy();
        foreach (var old in oldPrefabs) ClientAssetManager.ReleaseAsset(old, battle);
        battle.EnemyMeshSwapper!.Show();
        battle.EnemyBattleCharacter!.PlayEntry(dissolveIn: true);
        DynamicResolution.ResetScaleLimit();
        DynamicResolution.ResetScaleLimitHighFPS();
        GameNotificationMenu.DisableNotificationContext(GameNotificationContext.EnemyDefeated);
        yield return Wait.Seconds(SecondsOfEntryAlone);
    }

    /// <summary>Ends with the fall of the enemy; then its rewards may be told.</summary>
    IEnumerator<Wait> WaitUntilEnemyLiesAsync()
    {
        for (var passed = 0f; passed < LongestFall && battle.EnemyBattleCharacter?.IsDeadAnimationComplete() == false;
            passed += Engine.Clock.Delta)
            yield return Wait.NextFrame;
        GameNotificationMenu.EnableNotificationContext(GameNotificationContext.EnemyDefeated);
    }

    public void WhenEnemyLies(Action next) => battle.BeginBusy(WaitUntilEnemyLiesAsync().Then(next));
}
