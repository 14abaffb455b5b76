/*
 * Plays through menus, battles and dialogs by coroutines. Public methods start one as a task and
 * return its handle; the internal iterators are for callers that run them within their own. A step
 * typically waits with WaitFor, looks the screen up again with Find because the wait also ends on
 * time-out, and then stops or reports if it is missing. Entering a battle leads through
 * LoadToBattlesMenuAsync, which may first go back to the anchor menu by PopToAnchorAsync, and
 * leaves its duration in LastBattleLoadTime.
 */
using static Ostrevan.Client.BenchmarkManager;

namespace Ostrevan.Client;

// Does what a player's hands do, so that a benchmark can play without one. Each task waits for the screen that it is about.
public static partial class BenchmarkUtilities
{
    /// <summary>Seconds for a screen to appear.</summary>
    public const float TIME_OUT_TIME = 30;

    /// <summary>
    /// These count rounds, not seconds. A dialog round lasts at least a second, so 100,000 of them
    /// are more than 27 hours; 20 wallet rounds are at least 20 seconds.
    /// </summary>
    const int MostRetries = 100, MostDialogRounds = 100_000, MostWalletRounds = 20;
    /// <summary>
    /// ReadingTime is both the least time for each speech and, when text is skipped, the longest
    /// that a running speech is waited for.
    /// </summary>
    const float ReadingTime = 0.75f, SecondsToReadAll = 2, LongestSpeech = 10, SecondsAfterSalvage = 5;
    const string BenchmarkAccountPrefix = "BENCHMARK_", NameLetters = "ABCDEFGHJKLMNPQRSTUVWXYZabcdefghijkmnopqrstuvwxyz1234567890";
    const int RandomNameLetters = 6;

    static Engine Engine => Engine.Current;

    public static void DestroyReporter() => OnScreenLogging.Instance?.Object.Destroy();

    /// <summary>
    /// Looks through the menus of every layer and also finds types derived from T. Null when none
    /// is open.
    /// </summary>
    internal static T? Find<T>() where T : VyrnMenu =>
        MenuSystem.All.SelectMany(static system => system.CurrentMenus).OfType<T>().FirstOrDefault();

    /// <summary>
    /// Ends when the menu is there or the time is up and does not tell which, so callers must ask
    /// Find afterwards.
    /// </summary>
    internal static Wait WaitFor<T>(float seconds) where T : VyrnMenu
    {
        // The time runs from the call, not from the moment the wait is first looked at.
        var end = Engine.Clock.Time + seconds;
        return Wait.Until(() => Engine.Clock.Time >= end || Find<T>() != null, mayLast: true);
    }

    /// <summary>
    /// Only reports. The caller has to leave its own coroutine, and unless endTestOnFail is set the
    /// test is not asked to end.
    /// </summary>
    internal static void TellMissing(string screen, bool endTestOnFail = false) => GetOrCreateInst().InterceptTest(
        BenchmarkResult.TimeOut, $"Unable to find {screen} when we were expecting it to show up!", endTestOnFail);

    static Wait WaitWhileBlocked() => Wait.While(static () => AreAnyMenuSystemsBlocked, mayLast: true);

    // Ways through the menus.

    public static TaskHandle LoadToAnchorMenu() => Engine.Tasks.Start(LoadToAnchorTabAsync());

    static IEnumerator<Wait> LoadToAnchorTabAsync()
    {
        // The primary layer must exist by now; LoadToBattlesMenuAsync waits for it, this method
        // does not.
        var primary = MenuSystem.Get(MenuSystem.LayerType.Primary)!;
        yield return Wait.For(PopToAnchorAsync(primary));
        // Whoever comes home is soon met by some news of the day, or asked about a chest that finds no room.
        do
        {
            // The chest is dealt with before the pop below, as it waits for an answer of its own.
            if (Find<ChestActionSingleMenu>() != null)
                yield return Wait.For(ActionChestMenu(ChestActionSingleMenu.ResultType.Salvaged));
            // No anchor menu is left if PopToAnchorAsync gave up, and then there is nothing to
            // return to.
            if (!primary.TryGetMenu<AnchorBase>(out var anchor)) yield break;
            yield return Wait.For(primary.BeginPopToMenu(anchor));
            yield return Wait.While(() => primary.Transitioning || AreAnyLoadingScreensOrRoomChangesHappening, mayLast: true);
            // Gives news the time to appear. If something then lies over the anchor menu, the
            // condition below sends the loop round again to take it away.
            yield return Wait.Seconds(1);
        }
        while (primary.Transitioning || primary.CurrentMenu is not AnchorBase);
    }

    static IEnumerator<Wait> PopToAnchorAsync(MenuSystem primary)
    {
        // The check for less than zero comes after the count has gone from 100 down to 0, so there
        // are up to 101 pops before it gives up.
        for (var retries = MostRetries; !primary.HasMenuOfType<AnchorBase>(); retries--)
        {
            if (retries < 0)
            {
                Debug.LogWarning("Benchmark Error - Unable to load to QuestMenu due to it not existing");
                yield break;
            }
            yield return Wait.While(static () => AreAnyRoomChangesHappening, mayLast: true);
            yield return Wait.For(primary.BeginPopActiveMenu(returnToAnchorMenuIfNeeded: true, canShowLoadingScreen: true));
            // Lets at least one frame pass between two tries, even when the pop is over at once.
            yield return Wait.NextFrame;
        }
    }

    public static TaskHandle LoadToBattlesMenu() => Engine.Tasks.Start(LoadToBattlesMenuAsync());

    static IEnumerator<Wait> LoadToBattlesMenuAsync()
    {
        yield return Wait.Until(static () => MenuSystem.Get(MenuSystem.LayerType.Primary) != null, mayLast: true);
        var primary = MenuSystem.Get(MenuSystem.LayerType.Primary)!;
        // A battles menu that is already in the stack is uncovered instead of opened a second
        // time.
        if (primary.TryGetMenu<BattlesMenu>(out var open)) yield return Wait.For(primary.BeginPopToMenu(open));
        else
        {
            yield return Wait.For(PopToAnchorAsync(primary));
            if (!primary.TryGetMenu<AnchorBase>(out var anchor)) yield break;
            yield return Wait.While(() => anchor.Exists() && anchor.InputBlocked || AreAnyRoomChangesHappening, mayLast: true);
            // Does not wait for the menu it asks for; the loop below does.
            anchor.OnButtonShowBattles();
        }
        yield return Wait.Seconds(0.5f);
        // Gives up without a report, so a caller that needs the menu must look for it, as
        // DressHeroAsync does.
        for (var retries = MostRetries; !primary.HasMenuOfType<BattlesMenu>(); retries--)
        {
            if (retries < 0) yield break;
            yield return Wait.While(static () => AreAnyRoomChangesHappening, mayLast: true);
            yield return Wait.NextFrame;
        }
        // The menu is looked up anew at each check, so one that has meanwhile been closed does not
        // hold the wait.
        yield return Wait.While(() => primary.Transitioning || AreAnyRoomChangesHappening
            || primary.TryGetMenu<BattlesMenu>(out var menu) && menu.InputBlocked, mayLast: true);
    }

    /// <summary>On a server for developers, who may fight wherever they want.</summary>
    internal static IEnumerator<Wait> EnterBattleAsync(int battleId) => EnterBattleAsync(
        () => StructureController.Inst!.CurrentRoomController!.OnControllerEvent(
            null, AnchorRoomController.EventMessage.GetStartBattleEventName(isCoop: false, battleId), null));

    /// <summary>Against anybody.</summary>
    internal static IEnumerator<Wait> EnterTestFightAsync(string cheat, params int[] opponent) => EnterBattleAsync(
        () =>
        {
            // This runs only after EnterBattleAsync has reached the battles menu, so it is the
            // room the player is in by then, not the one at the time of the call.
            var room = StructureController.Inst!.CurrentRoomController!;
            BattleStart.Begin(room, () => ((ClientRoom)room.NetClientRoom!).Do_Cheat(cheat, opponent), static _ => { },
                BattleLoadingMenu.InitData.CreateInitData(BattleData.BASE_BATTLE_ID, -1, -1, BattleData.Type.Regular, ""));
        });

    /// <summary>For good: what the hero wore before is not put on again.</summary>
    internal static IEnumerator<Wait> DressHeroAsync(CheatUtility.CheatUserDataObject hero)
    {
        yield return Wait.For(LoadToBattlesMenu());
        if (Find<BattlesMenu>() is not { } menu) yield break;
        var isAnswered = false;
        // Both callbacks set the flag, so the wait ends whichever of them comes. The caller does
        // not learn which it was.
        menu.Ask((ClientRoom room) => room.Do_CheatApplyUserDataObject(hero), _ => isAnswered = true, () => isAnswered = true);
        yield return Wait.Until(() => isAnswered, mayLast: true);
    }

    /// <summary>The same, as players of such a level have it. Whatever else the template names changes, too.</summary>
    internal static IEnumerator<Wait> ApplyTemplateAsync(AccountUtility.AccountChangerUtility template)
    {
        // Without a primary room nothing is sent, and the account stays as it is.
        if (StructureController.Inst?.NetClient?.PrimaryRoom is not ClientRoom room) yield break;
        var request = room.Do_ApplyAccountTemplates(JsonUtility.SerializeObject(template));
        yield return Wait.Until(request.GetComplete, mayLast: true);
    }

    /// <summary>What players wear whose strength lies between two parts of that which a battle is made for.</summary>
    internal static (int Lowest, int Highest) FindGearLevels(BattleData battle, float minMultiplier, float maxMultiplier)
    {
        // With rows that begin at 0, 100 and 200 for levels 1, 2 and 3, a battle score of 200 and
        // the parts 0.5 and 1.2, the limits are 100 and 240, which give the levels 2 and 3.
        return (FindLevel(minMultiplier), FindLevel(maxMultiplier));

        // Takes the last row whose minimum is reached, so the table must be sorted by rising
        // GearScoreMin. Where no row fits, the level is 1.
        int FindLevel(float part) => Array.FindLast(
            DataManager<GearScoreData>.Inst!.AllData!, row => row.GearScoreMin <= battle.GetBattleScore(0) * part)?.Level ?? 1;
    }

    /// <summary>Seconds from the request to the battle, at the last time.</summary>
    internal static float LastBattleLoadTime { get; private set; }

    static IEnumerator<Wait> EnterBattleAsync(Action request)
    {
        yield return Wait.For(LoadToBattlesMenu());
        // What the hub had to tell would lie over the battle.
        yield return Wait.For(MenuSystem.Get(MenuSystem.LayerType.Popup)?.BeginPopAllMenus() ?? default);
        // Taken after the menus have been cleared away, so that only the request and the loading
        // count.
        var start = Engine.Clock.RealTime;
        request();
        yield return WaitFor<BattleGameController>(TIME_OUT_TIME);
        if (Find<BattleGameController>() == null) TellMissing("Battle Game Controller");
        else yield return Wait.While(static () => AreAnyLoadingScreensOrRoomChangesHappening, mayLast: true);
        // Set after a time-out, too; then it is the time spent waiting and not that of a finished
        // load.
        LastBattleLoadTime = (float)(Engine.Clock.RealTime - start);
    }

    // What has to be played or answered.

    /// <summary>With the cheats that developers have there.</summary>
    public static TaskHandle CompleteBattleByCheating(float timeOutTime) => Engine.Tasks.Start(CompleteBattleByCheatingAsync(timeOutTime));

    static IEnumerator<Wait> CompleteBattleByCheatingAsync(float timeOutTime)
    {
        yield return WaitFor<BattleGameController>(timeOutTime);
        if (Find<BattleGameController>() is not { } battle)
        {
            // Without a battle there is nothing left to measure, so here the test is ended, unlike
            // for a missing conversation or hero menu.
            TellMissing("Battle Game Controller", endTestOnFail: true);
            yield break;
        }
        if (battle.CheatMenu is not { } cheats)
        {
            GetOrCreateInst().InterceptTest(
                BenchmarkResult.Error, "Unable to find the BattleGameCheatMenu but it didn't exist!", endTestOnFail: true);
            yield break;
        }
        yield return WaitWhileBlocked();
        cheats.WinBattle();
        // A battle that is gone counts as finished. The time-out of the method covers only the
        // battle's appearance, not this wait.
        yield return Wait.Until(() => !battle.Exists() || battle.IsGameOver, mayLast: true);
        yield return WaitWhileBlocked();
        Debug.Log("Battle should be finished now!");
    }

    /// <param name="skipText">Waits for no speech to end.</param>
    public static TaskHandle CompleteConversation(bool skipText, float timeOutTime) =>
        Engine.Tasks.Start(CompleteConversationAsync(skipText, timeOutTime));

    internal static IEnumerator<Wait> CompleteConversationAsync(bool skipText, float timeOutTime)
    {
        yield return WaitFor<ConversationMenu>(timeOutTime);
        if (Find<ConversationMenu>() is not { } menu)
        {
            TellMissing("Conversation Menu");
            yield break;
        }
        yield return Wait.NextFrame;
        // Whoever has begun it closes it.
        while (menu.Exists() && !menu.IsEnding)
        {
            // Counts anew for each speech. The loop below leaves when the speech ends or the
            // longest time is passed, whichever is first.
            var waited = 0f;
            var longest = skipText ? ReadingTime : LongestSpeech;
            for (; menu.Exists() && menu.IsCurrentSpeechPanelRunning() && waited <= longest; waited += Engine.Clock.Delta)
                yield return Wait.NextFrame;
            // Fills up to ReadingTime: a speech that was over after 0.25 seconds gets another 0.5.
            // For a longer one the rest is zero or negative, as it has had its time.
            yield return Wait.Seconds(ReadingTime - waited);
            if (!skipText) yield return Wait.Seconds(SecondsToReadAll);
            yield return Wait.While(() => menu.Exists() && menu.InputBlocked || AreAnyMenuSystemsBlocked, mayLast: true);
            // The menu can have closed during the waits above. Going on leads to the loop's
            // condition, which then ends it, and no button of a closed menu is pressed.
            if (!menu.Exists() || menu.IsEnding) continue;
            if (menu.IsDecisionOption())
            {
                // Draws 0 to 3 without knowing how many options there are; clampChoice is there
                // for decisions with fewer than four.
                menu.OnChoiceOptionSelected(Random.Shared.Next(4), clampChoice: true);
                yield return Wait.Seconds(1);
            }
            else menu.DoAction();
        }
        yield return WaitWhileBlocked();
        Debug.Log("Conversation should now be complete!");
    }

    /// <param name="characterId">Where there is none with this number, one whom the server's list names, or anybody.</param>
    public static TaskHandle CompleteNameHero(int characterId, float timeOutTime) =>
        Engine.Tasks.Start(CompleteNameHeroAsync(characterId, timeOutTime));

    internal static IEnumerator<Wait> CompleteNameHeroAsync(int characterId, float timeOutTime)
    {
        yield return WaitFor<CreateHeroMenu>(timeOutTime);
        if (Find<CreateHeroMenu>() is not { } menu)
        {
            TellMissing("Create Hero Menu");
            yield break;
        }
        yield return Wait.Seconds(1);
        yield return Wait.While(() => menu.InputBlocked, mayLast: true);
        var heroes = menu.CharactersByProfession.Values.SelectMany(static heroes => heroes).ToList();
        // Null when no benchmark or no list is there; FindHero then matches nobody and the random
        // choice is next.
        var other = Inst?.OnLoadBenchmarkMetaData?.GetRandomPossibleCharacter(characterId);
        // The wanted hero comes first, then the one from the list, then any. If there is none at
        // all, the menu keeps its own selection and is confirmed with that.
        if ((FindHero(characterId) ?? FindHero(other) ?? heroes.GetRandom(StructureController.RNG)) is { } chosen)
        {
            // The profession goes first and gets a second to take effect, because the hero is then
            // picked among the buttons that the menu has at that moment.
            menu.SetProfession(chosen.Profession);
            yield return Wait.Seconds(1);
            foreach (var button in menu.Object.GetComponentsInChildren<SelectHeroButton>())
                if (button.CharacterId == chosen.Id) button.Toggle.IsOn = true;
            yield return Wait.Seconds(1);
        }
        menu.CreateHeroEvent();
        yield return WaitFor<NameHeroMenu>(timeOutTime);
        if (Find<NameHeroMenu>() is not { } naming)
        {
            TellMissing("Name Hero Menu");
            yield break;
        }
        yield return Wait.Seconds(1);
        yield return Wait.While(() => naming.InputBlocked, mayLast: true);
        naming.SetIgnoreReleaseDate(true);
        // The prefix has 10 characters and the random part 6, so the name has 16.
        naming.InputSubmitNameText(BenchmarkAccountPrefix + Random.Shared.GetString(NameLetters, RandomNameLetters));
        // A new span of the same length: the waits for the two menus and for the closing each have
        // the whole time-out to themselves.
        var end = Engine.Clock.Time + timeOutTime;
        yield return Wait.Until(() => !naming.Exists() || Engine.Clock.Time >= end, mayLast: true);
        yield return WaitWhileBlocked();
        Debug.Log("Naming Hero should now be complete!");

        CharacterData? FindHero(int? id) => heroes.Find(hero => hero.Id == id);
    }

    public static TaskHandle CompleteAssetDownloadDialog(AssetDownloadDialog.Result expectedResult, float timeOutTime) =>
        Engine.Tasks.Start(CompleteAssetDownloadDialogAsync(expectedResult, timeOutTime));

    static IEnumerator<Wait> CompleteAssetDownloadDialogAsync(AssetDownloadDialog.Result expectedResult, float timeOutTime)
    {
        yield return WaitFor<AssetDownloadDialog>(timeOutTime);
        if (Find<AssetDownloadDialog>() is not { } dialog)
        {
            TellMissing("Asset Download Menu");
            yield break;
        }
        yield return Wait.While(() => dialog.Exists() && dialog.InputBlocked, mayLast: true);
        if (!dialog.Exists()) yield break;
        // Only CriticalAssets takes the partial download; any other expected result takes the full
        // one.
        if (expectedResult == AssetDownloadDialog.Result.CriticalAssets) dialog.OnButtonSelectPartial();
        else dialog.OnButtonSelectFull();
        yield return Wait.NextFrame;
        dialog.OnButtonConfirm();
        yield return Wait.While(static () => AssetDownloadDialog.ShowingDialog || AreAnyMenuSystemsBlocked, mayLast: true);
        Debug.Log("Asset Download Menu should now be closed!");
    }

    /// <summary>Does the same with the chest until it is gone.</summary>
    public static TaskHandle ActionChestMenu(ChestActionSingleMenu.ResultType targetResult) =>
        Engine.Tasks.Start(ActionChestMenuAsync(targetResult));

    static IEnumerator<Wait> ActionChestMenuAsync(ChestActionSingleMenu.ResultType targetResult)
    {
        // One count for both loops: if the menu appears after 30 frames, 70 rounds are left to act
        // on it.
        var retries = MostRetries;
        // Zero lets the first action happen at once. Only salvaging moves it on, so storing and
        // unlocking are tried again in each round.
        var next = 0.0;
        for (; Find<ChestActionSingleMenu>() == null && retries >= 0; retries--) yield return Wait.NextFrame;
        if (Find<ChestActionSingleMenu>() is not { } menu)
        {
            Debug.LogWarning("Benchmark Error - Unable to find the Chest Action Menu");
            yield break;
        }
        yield return Wait.While(() => menu.Exists() && menu.InputBlocked, mayLast: true);
        for (; menu.Exists() && retries > 0; retries--)
        {
            if (Engine.Clock.Time >= next)
            {
                switch (targetResult)
                {
                    case ChestActionSingleMenu.ResultType.Stored: menu.ButtonStoreChest(); break;
                    case ChestActionSingleMenu.ResultType.Unlocked: menu.Actions.ButtonUnlockChestWithKeys(); break;
                    case ChestActionSingleMenu.ResultType.Salvaged:
                        // Salvaging can ask twice more, in a menu and then in a dialog. Each gets
                        // a second to appear and is passed over if it does not.
                        menu.Actions.ButtonSalvage();
                        yield return Wait.Seconds(1);
                        Find<SalvageMenu>()?.Confirm();
                        yield return Wait.Seconds(1);
                        Find<MessageDialog>()?.OnButtonConfirm();
                        // Not waited for: it runs as a task of its own and closes a wallet that
                        // may come up while this loop goes on.
                        CloseWalletMenu();
                        // For five seconds the loop only watches whether the chest has gone, so
                        // that a salvage under way is not asked for again.
                        next = Engine.Clock.Time + SecondsAfterSalvage;
                        break;
                }
            }
            yield return WaitWhileBlocked();
            yield return Wait.Seconds(0.5f);
        }
        // Reached with the menu still open only when the rounds are used up; it is then closed
        // without a further action.
        if (menu.Exists()) menu.CloseMenu();
    }

    // What comes up by itself and has to go.

    /// <summary>Goes on until it is killed.</summary>
    public static TaskHandle CloseMessageDialogs() => Engine.Tasks.Start(CloseMessageDialogsAsync());

    static IEnumerator<Wait> CloseMessageDialogsAsync()
    {
        // Taken once for the whole task, so the seconds logged for a dialog count from the start
        // of the task, not from when the dialog appeared.
        var start = Engine.Clock.RealTime;
        for (var round = 0; round < MostDialogRounds; round++)
        {
            yield return Wait.Seconds(1);
            if (Find<MessageDialog>() is not { } dialog) continue;
            yield return Wait.While(() => dialog.Exists() && dialog.InputBlocked, mayLast: true);
            yield return Wait.NextFrame;
            if (!dialog.Exists()) continue;
            // Read before anything is pressed, since the texts belong to a dialog that is about to
            // go.
            var summary = $"Message Data: Title - {dialog.Title.Text} \nSubTitle - {dialog.Subtitle?.Text}\n"
                + $"Message - {dialog.Message.Text}\nCustom Message - {dialog.CustomMessage?.Text}";
            for (var presses = 0; dialog.Exists(); presses++)
            {
                // Presses go in cycles of six, one a second: 0 to 3 confirm, 4 cancels, 5 closes,
                // and the seventh press confirms again. This lasts until the dialog is gone.
                Press(dialog, presses % 6);
                yield return Wait.Seconds(1);
            }
            Inst?.CurrentlyRunningBenchmark?.ForceAddLog(summary, LogType.Warning);
            Debug.Log($"Message Dialog closed {(float)(Engine.Clock.RealTime - start)} seconds after started! Message: {summary}");
        }
    }

    /// <summary>What does not go with one answer may go with another.</summary>
    static void Press(MessageDialog dialog, int press)
    {
        if (press < 4) dialog.OnButtonConfirm();
        else if (press == 4) dialog.OnButtonCancel();
        else dialog.OnCloseButton();
    }

    public static TaskHandle CloseWalletMenu() => Engine.Tasks.Start(CloseWalletMenuAsync());

    static IEnumerator<Wait> CloseWalletMenuAsync()
    {
        var start = Engine.Clock.RealTime;
        for (var round = 0; round < MostWalletRounds; round++)
        {
            yield return Wait.Seconds(1);
            // A round without a wallet only uses up its second, so the task can be started before
            // the wallet appears.
            if (Find<WalletMenu>() is not { } wallet) continue;
            yield return Wait.While(() => wallet.Exists() && (wallet.InputBlocked || wallet.Owner is { Transitioning: true }),
                mayLast: true);
            yield return Wait.NextFrame;
            if (!wallet.Exists()) continue;
            wallet.CloseMenu();
            yield return Wait.Seconds(1);
            // Ends the task once no wallet is left. One that is still open, or has come anew, is
            // taken in the next round.
            if (Find<WalletMenu>() == null) break;
        }
        Debug.Log($"Wallet Menu closed {(float)(Engine.Clock.RealTime - start)} seconds after started!");
    }
}
