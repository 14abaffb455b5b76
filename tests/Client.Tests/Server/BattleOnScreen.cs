using System.Globalization;
using System.Text.RegularExpressions;
using Ostrevan.Client.Tests.Presentation.Input;
using Ostrevan.Server.Battles;
using Tabletop;

namespace Ostrevan.Client.Tests.Server;

/// <summary>A battle that is played by pressing what its screen offers.</summary>
/// <param name="hand">What it is played with; without one, buttons and gems are told at once.</param>
sealed class BattleOnScreen(PlayedGame game, uint seed = 3, DevicePlayer? hand = null)
{
    (long Experience, long Coins) before;
    bool hasReadResults;
    const int FramesToRead = 30, FramesBetweenLessons = 10;

    int framesRead, framesWithoutLesson;

    public BattleGameController Controller { get; private set; } = null!;
    public BattleGame Rules => Controller.Game;

    /// <summary>What the player has met.</summary>
    public HashSet<string> Seen { get; } = [];

    /// <summary>How often the screen has caught up with the rules, and told the truth.</summary>
    public int TimesTrue { get; private set; }
    int lastTrueAction;
    string last = "";

    /// <summary>The battle is under way on the server when the player comes.</summary>
    public void ComeBackTo(
        BattleData battle, int level, CharacterDataProgress hero, GameplayType gameplay = GameplayType.ActionPoints,
        BattlePlan? plan = null)
    {
        var member = game.Client.Member!;
        var host = new BattleHost(battle, GearScoreDataManager.GetDataByLevel(level), game.Server!.Content, seed) { AsksPlayer = true };
        host.Notes.HasRests = host.Notes.IsResting = plan?.HasRests == true;
        host.Notes.KillsForAltars = plan?.KillsForAltars ?? [];
        var rules = host.Join(member.MemberId, member.Name, hero, gameplay);
        if (plan is { RemainingLife: > 0 and var life })
            host.Do(new BattleActionSetCharacterLife(rules.PlayerCharacter.CharacterId, life, rules));
        game.Server.Battles.Begin(new RunningBattle(member.MemberId, plan ?? new BattlePlan(), host));
        Reopen();
    }

    /// <summary>From the hub into the first battle, past the talk before it.</summary>
    public static BattleOnScreen BeginStory(PlayedGame game)
    {
        const int firstTalk = 800003;
        StoryHandler.EndTalk(new ConversationMenu.ConversationCompleteData([], firstTalk, 1, Skipped: false));
        var battle = new BattleOnScreen(game);
        battle.Arrive();
        return battle;
    }

    /// <summary>The player closes the window and opens it again.</summary>
    public void Reopen()
    {
        game.RestartClient();
        game.CloseTitle();
        Arrive();
    }

    /// <summary>A choice that the battle waits for may lie over it already.</summary>
    public void Arrive()
    {
        game.Step(() => MenuSystem.Get(MenuSystem.LayerType.Primary)?.TryGetMenu<BattleGameController>(out _) == true, "battle");
        Controller = MenuSystem.Get(MenuSystem.LayerType.Primary)!.GetMenu<BattleGameController>();
        game.Step(() => Controller.CurrentState > BaseGameState.InitialisingBoard, "first state");
        if (!Controller.IsGameOver) (before, hasReadResults) = (Wealth, false);
        if (hand != null) hand.IsHeldUp = IsReading;
    }

    (long Experience, long Coins) Wealth => (game.Client.Member!.GetActiveHero()?.Experience ?? 0, game.Client.Member.Coin);

    /// <summary>Presses on until the hub is back.</summary>
    public void Leave()
    {
        ReadResults();
        game.Step(() =>
        {
            if (Menu is GameResultsContinueStoryMenu story) story.ButtonReturnToAnchor();
            else Lessons.PassRewards(Menu);
            return IsHome;
        }, "hub");
    }

    /// <summary>After a battle of the story: on to the next step.</summary>
    public void GoOn() => ReadOn().OnButtonContinueStory();

    /// <summary>Up to where the player decides how to go on.</summary>
    public GameResultsContinueStoryMenu ReadOn()
    {
        ReadResults();
        game.Step(() =>
        {
            Lessons.PassRewards(Menu);
            return Menu is GameResultsContinueStoryMenu { InputBlocked: false };
        }, "way on");
        // The battle lies below, out of sight.
        Assert.DoesNotContain(Selectable.All, control =>
            control.Object.GetComponentInParent<BattleGameController>() != null && game.Engine.Navigator.CanGoTo(control));
        return (GameResultsContinueStoryMenu)Menu!;
    }

    /// <summary>What they say is what the account has got.</summary>
    public void ReadResults()
    {
        game.WaitForMenu<GameResultMenu>(MenuSystem.LayerType.Primary);
        game.Step(() => Menu is RewardListGameResultMenu or GameResultsContinueStoryMenu or DefeatMenu || IsHome, "results");
        // Who comes back to them may have opened the chest by then.
        if (hasReadResults) return;
        hasReadResults = true;
        var shown = Menu as RewardListGameResultMenu;
        Assert.Equal((Wealth.Experience - before.Experience, Wealth.Coins - before.Coins), (Read("Experience"), Read("Coin")));

        long Read(string type)
        {
            var entry = shown?.RewardEntries.Find(entry => entry.Hash == ResourceCache.TypeHash[type]);
            var inChest = Controller.GameInstance.ChestRewards?.OfType<ChangeIntAdd>().Where(reward =>
                reward.ResourceType == type).Sum(reward => reward.Value) ?? 0;
            // Where nothing found room, coloured words say so.
            var amount = string.Concat(Regex.Replace(entry?.MainLabel!.Text ?? "", "<.*?>", "").Where(char.IsDigit));
            return inChest + (amount == "" ? 0 : long.Parse(amount, CultureInfo.InvariantCulture));
        }
    }

    /// <summary>Before the rewards, and comes back to them.</summary>
    public void ReadMail()
    {
        game.WaitForMenu<RewardListGameResultMenu>(MenuSystem.LayerType.Primary).SendMenuControllerEvent(VyrnMenu.MenuEvent_ShowMailMenu);
        game.WaitForMenu<MailMenu>(MenuSystem.LayerType.Primary).CloseMenu();
        game.WaitForMenu<RewardListGameResultMenu>(MenuSystem.LayerType.Primary);
    }

    static bool IsHome => StructureController.Inst?.CurrentRoomController is AnchorRoomController;

    public void PlayToEnd()
    {
        for (var steps = 0; !Controller.IsGameOver; steps++)
        {
            Assert.True(steps < 400, $"{Describe()}, ui {Controller.UI.Busy}, did {string.Join(' ', Seen)}, last {last}");
            MakeStep();
        }
        Assert.True(game.Errors.Count == 0, string.Join('\n', game.Errors));
    }

    /// <summary>As by poison: without a move of the player.</summary>
    public void DefeatEnemy()
    {
        AwaitMoves();
        if (OnServer is not { Host.IsVictory: null } running || running.Game.EnemyCharacter.IsDead || running.Game.PlayerCharacter.IsDead)
            return;
        Happen(rules => new BattleActionSetCharacterLife(rules.EnemyCharacter.CharacterId, 0, rules));
        running.Host.Advance(running.Game);
    }

    /// <summary>As by a blow of the hero, without a move of the player. Until <see cref="GoOnOnServer"/> nothing follows.</summary>
    public void StrikeEnemyDown() =>
        Happen(rules => new BattleActionKill(rules.EnemyCharacter.CharacterId, rules.PlayerCharacter.CharacterId, rules));

    public void GoOnOnServer() => OnServer!.Host.Advance(OnServer.Game);

    /// <summary>Something that nobody does, at the same place between the moves of both sides.</summary>
    public void Happen(Func<BattleGame, PuzzleInstanceAction> create)
    {
        AwaitMoves();
        OnServer!.Host.Follow(create(OnServer.Game));
        Controller.GameInstance.QueueAction(create(Rules));
    }

    /// <summary>Bends the rules for both sides.</summary>
    public void Change(Action<BattleGame> change)
    {
        AwaitMoves();
        change(OnServer!.Game);
        change(Rules);
    }

    RunningBattle? OnServer => game.Server!.Battles.Find(game.Client.Member!.MemberId);

    void AwaitMoves() => game.Step(() => game.Client?.GetSyncListCount() == 0, "moves");

    /// <summary>Waits until the player can do something, looks whether the screen tells the truth, and does it.</summary>
    public void MakeStep()
    {
        try
        {
            Step(() => Controller.IsGameOver || Menu is { InputBlocked: false } and not BattleGameController || IsOnTurn);
        }
        catch (TimeoutException exception)
        {
            throw new InvalidOperationException($"The player's turn never comes: {Describe()}", exception);
        }
        if (Controller.IsGameOver) return;
        var step = Do();
        last = step;
        Seen.Add(step);
        Step(() => Controller.IsGameOver || !Controller.HasPendingAction, $"after {step}");
    }

    string Describe() =>
        $"{Controller.CurrentState}, next {Controller.GameInstance.PeekAction()?.GetType().Name}, busy {Controller.Busy}, input "
            + $"{Controller.AllowInput}, "
            + $"settled {Controller.GamePuzzleBoard.HasBoardSettled(ignoreAreGemsMoving: false)}, board moving "
            + $"{Controller.GamePuzzleBoard.IsResolving}, "
            + $"enemy there {Controller.EnemyBattleCharacter != null}, {Rules.GetGameDebugInfo()}";

    public void Step(Func<bool> isDone, string what = "")
    {
        try
        {
            game.Step(() =>
            {
                AssertTruthOnce();
                return !IsReading() && isDone();
            }, what);
        }
        catch (TimeoutException exception)
        {
            throw new InvalidOperationException(
                $"{what}: nothing shows {Controller.GameInstance.PeekAction()?.GetType().Name}, {Describe()}", exception);
        }
    }

    /// <summary>Whenever the screen has caught up with what has happened since.</summary>
    void AssertTruthOnce()
    {
        if (!HasCaughtUp || Controller.GameInstance.CurrentActionIndex == lastTrueAction) return;
        lastTrueAction = Controller.GameInstance.CurrentActionIndex;
        AssertTruth();
        TimesTrue++;
    }

    static bool IsTaughtToMatch => MenuSystem.Get(MenuSystem.LayerType.Popup)?.CurrentMenu is TutorialMenu { WaitsForMatch: true };

    /// <summary>Lessons lie over the board until they have been read; some end with the next match only.</summary>
    bool IsReading()
    {
        if (MenuSystem.Get(MenuSystem.LayerType.Popup)?.CurrentMenu is HowToPagedMenu pages)
        {
            Seen.Add("pages");
            if (hand == null) pages.ButtonContinue();
            else if (++framesRead % FramesToRead == 0) hand.Touch();
            framesWithoutLesson = 0;
            return true;
        }
        // One step often follows the other.
        if (!TutorialMenu.TutorialActive && MenuSystem.Get(MenuSystem.LayerType.Popup) is not { LoadingNewMenu: true })
            return ++framesWithoutLesson < FramesBetweenLessons;
        framesWithoutLesson = 0;
        if (MenuSystem.Get(MenuSystem.LayerType.Popup)?.CurrentMenu is not TutorialMenu lesson) return true;
        if (lesson.WaitsForMatch) return false;
        Seen.Add("lesson");
        if (hand == null) lesson.OnControllerEvent(VyrnMenu.ControllerEvent_Okay, null);
        else if (++framesRead % FramesToRead == 0) hand.Touch();
        return true;
    }

    bool HasCaughtUp => Controller is { HasPendingAction: false, Busy: false, IsGameOver: false, UI.Busy: false,
        CurrentState: > BaseGameState.InitialisingBoard }
        && Controller.UI is { PlayerHealthDisplay.HealthBarHandle.IsRunning: false, EnemyHealthDisplay.HealthBarHandle.IsRunning: false }
        && Controller.GamePuzzleBoard.HasBoardSettled(ignoreAreGemsMoving: false);

    /// <summary>What is shown is what the rules have.</summary>
    public void AssertTruth()
    {
        var hero = Rules.PlayerCharacter;
        var foe = Rules.EnemyCharacter;
        var shown = Controller.UI;
        Assert.Equal((hero.LifePoints.Value, foe.LifePoints.Value),
            (shown.PlayerHealthDisplay.DisplayValue, shown.EnemyHealthDisplay.DisplayValue));
        Assert.Equal(ManaOf(hero), hero.SpellManaPools.Zip(shown.SpellUIs, (_, spell) => spell.ManaProgressBar!.TargetValue));
        Assert.Equal(ManaOf(foe), shown.EnemyHealthDisplay.SpellUIs.Select(spell => spell.ManaProgressBar!.TargetValue));
        // What a spell destroyed waits for the end of the turn, even when its enemy is gone.
        if (Rules.GetStagedGemCounts().Sum() == 0) Assert.All(shown.ManaStagingEffects, Assert.Null);
        Assert.Equal(EffectsOf(hero), shown.PlayerStatusEffects.Icons.Keys.Order());
        Assert.Equal(EffectsOf(foe), shown.EnemyStatusEffects.Icons.Keys.Order());
        if (Controller.CurrentState == BaseGameState.PlayerInput && shown.EnemyStatusEffects.Threat is { ShownId: { } sign } threat)
            Assert.Contains(Rules.LoadedStatusEffectLuaObjects[sign].GetStake(foe.GetStatusEffectStackCount(sign)),
                threat.Object.GetComponentsInChildren<Label>().Select(line => line.PlainText));
        if (!foe.IsDead && !foe.IsPlayerClass) Assert.NotEqual(0, shown.GetCharacterPortrait(foe.CharacterId)!.AffinitiesGroup!.Alpha);
        for (var y = 0; y < Rules.PuzzleBoard.BoardHeight; y++)
            for (var x = 0; x < Rules.PuzzleBoard.BoardWidth; x++)
            {
                var gem = Rules.PuzzleBoard.GetGem(x, y)!;
                var seen = Controller.GetGem(new Point(x, y))!;
                Assert.Equal((gem.Type, gem.GemLevel, gem.DamageMultiplier, gem.IsLockedForMatch, x, y),
                    (seen.GemType, seen.GemLevel, seen.DamageMultiplier, seen.Locked, x, y));
            }
    }

    static IEnumerable<string> EffectsOf(PuzzleCharacter fighter) => fighter.GetStatusEffectsList(
        debuffs: true, cleanseableOnly: false, visibleOnly: true)
        .Concat(fighter.GetStatusEffectsList(debuffs: false, cleanseableOnly: false, visibleOnly: true))
        .Concat(fighter.HasLuaToLoad ? [fighter.CharacterProgress!.MonsterAbilityFileBase!] : []).Order();

    static IEnumerable<float> ManaOf(PuzzleCharacter character) => character.SpellManaPools.Select(pool => (float)pool.Current);

    public bool IsOnTurn => Controller is { AllowInput: true, InputBlocked: false, HasPendingAction: false } && Menu == Controller
        && Controller.GamePuzzleBoard.HasBoardSettled(ignoreAreGemsMoving: false);
    static VyrnMenu? Menu => MenuSystem.Get(MenuSystem.LayerType.Primary)?.CurrentMenu;

    string Do()
    {
        // Players were about to move a gem.
        if (Menu is { } stop && stop != Controller) Assert.True(stop.ComesByItself, $"{stop} takes presses that nobody means for it");
        switch (Menu)
        {
            case DungeonAltarMenu altars:
                Assert.True(altars.OnControllerEvent(VyrnMenu.ControllerEvent_Back, null));
                altars.Choose(Rules.AvaliableAltars![0]);
                Step(() => Menu != altars, "altar");
                return "altar";
            case RevivePlayerConfirmationMenu { IsAffordable: false } thrift:
                thrift.CloseMenu();
                game.Step(() => Controller.IsGameOver, "defeat");
                return "defeat";
            case RevivePlayerConfirmationMenu revive:
                revive.ButtonAcceptReviveCost();
                game.WaitForMenu<MessageDialog>(MenuSystem.LayerType.Overlay).OnButtonConfirm();
                Step(() => !Rules.PlayerCharacter.IsDead, "revive");
                return "revive";
            case ChooseConsumablesMenu rest:
                rest.Add(LiveEventData.ConsumableType.PotionHealth);
                rest.ButtonContinue();
                Step(() => Menu != rest, "rest");
                return "rest";
            default:
                return Move();
        }
    }

    string Move()
    {
        switch (new AutoPlayer(Rules, seed).NextMove())
        {
            case not PuzzleBoardActionSwapGems when IsTaughtToMatch:
                TapMatch();
                return "taught swap";
            case BattleActionCastSpell cast:
                return Cast(cast.SpellIndex);
            case PuzzleBoardActionSwapGems swap:
                Tap(swap.OriginPoint);
                Tap(swap.SwapPoint);
                return "swap";
            default:
                Press(Controller.UI.EndTurnButton);
                return "end of turn";
        }
    }

    string Cast(int spell)
    {
        if (hand != null) hand.Cast(Controller, spell);
        else Controller.UI.SpellUIs[spell].Button.Clicked!();
        if (Controller.CurrentState != BaseGameState.TargetSelect) return "spell";
        Step(() => !Controller.GamePuzzleBoard.IsDisplayingHint);
        foreach (var gem in Rules.GetGemsIdsInTargetType(Rules.PlayerCharacter.CharacterProgress!.Spells![spell]!.InvokeGetTarget()))
        {
            if (Controller.CurrentState != BaseGameState.TargetSelect) break;
            // A second tap on the same gem picks nothing.
            for (var i = 0; i < 2 && Controller.CurrentState == BaseGameState.TargetSelect; i++) Tap(Controller.GetGem(gem)!);
        }
        return "aimed spell";
    }

    public void Tap(Point cell) => Tap(Controller.GetGem(cell)!);

    /// <summary>Swaps two gems that match then.</summary>
    public void TapMatch()
    {
        var match = Rules.PuzzleBoard.GetPossibleMatches(endOnceFound: true)[0];
        Tap(match.ToMatchGemLocation);
        Tap(match.OriginBoardLocation);
    }

    void Press(Button button)
    {
        if (hand == null) button.Clicked!();
        else hand.Press(button);
    }

    void Tap(PuzzleGem gem)
    {
        if (hand != null)
        {
            hand.Tap(Controller, gem);
            return;
        }
        gem.OnClickDown();
        gem.OnClick();
    }
}
