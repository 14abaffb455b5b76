using System.Globalization;
using System.Numerics;
using Ostrevan.Client.Tests.Presentation.Input;
using Ostrevan.Server.Battles;
using Tabletop;

namespace Ostrevan.Client.Tests.Server;

/// <summary>Battles that are won without a mouse, and without a hand at all.</summary>
public sealed class BattleHandsTests(ServerContentFixture fixture)
{
    const int Dungeon = 400037;

    [Theory]
    [InlineData(InputType.Controller)]
    [InlineData(InputType.Touch)]
    public async Task OneDeviceWinsABattle(InputType device)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var player = new DevicePlayer(game, device);
        var battle = new BattleOnScreen(game, hand: player);
        battle.ComeBackTo(DataManager<BattleData>.Get(Dungeon)!, level: 1, HeroWith(level: 20));
        player.Wake();
        battle.Step(() => battle.IsOnTurn, "turn");
        player.Tap(battle.Controller, battle.Controller.GetGem(new Point(2, 2))!);
        player.GoBack();
        Assert.Null(MenuSystem.Get(MenuSystem.LayerType.Overlay)!.CurrentMenu);
        battle.PlayToEnd();
        Assert.True(battle.Controller.GameVictory);
    }

    /// <summary>Also when the battle has just opened, and while another spell is cast.</summary>
    [Fact]
    public async Task ASpellThatLooksReadyTakesThePress()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        game.ReturnWith(Lessons.AllBut());
        var battle = new BattleOnScreen(game);
        battle.ComeBackTo(DataManager<BattleData>.Get(Dungeon)!, level: 40, HeroWith(level: 20));
        game.Step(() => battle.IsOnTurn, "the player's turn");
        battle.Happen(static rules => new BattleActionGiveSpellsMana(rules.PlayerCharacter.CharacterId, [0, 2, 3], [999, 999, 999], rules));
        foreach (var slot in new[] { 0, 2, 3 }.Select(index => battle.Controller.UI.SpellUIs[index]))
        {
            var shade = slot.SpellReadyIcon!.GetComponentsInChildren<Image>(includeInactive: true)[^1];
            game.Step(() => slot.Legal && shade.Color.A == 0, "a card in the light");
            foreach (var kind in new[] { DeviceEventKind.PointerMove, DeviceEventKind.PointerDown, DeviceEventKind.PointerUp })
                Pointer.Post(game.Engine, kind, Pointer.PlaceOf(slot.Button));
            var pressed = game.Engine.Clock.Frame;
            game.Step(() => !slot.Legal || game.Engine.Clock.Frame > pressed + 10, "the spell");
            Assert.False(slot.Legal);
        }
    }

    /// <summary>Only a hand that lets go means the swap.</summary>
    [Fact]
    public async Task AGemGoesHomeWhenTheWindowIsLeftOrAMessageComesInTheMiddleOfItsDrag()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var battle = new BattleOnScreen(game);
        battle.ComeBackTo(DataManager<BattleData>.Get(Dungeon)!, level: 20, HeroWith(level: 20));
        battle.MakeStep();
        battle.Step(() => battle.IsOnTurn && !TutorialMenu.TutorialActive, "the player's turn");
        var controller = battle.Controller;
        var matches = 0;
        controller.OnNextMatchMade += () => matches++;
        var match = battle.Rules.PuzzleBoard.GetPossibleMatches(endOnceFound: true)[0];
        var from = controller.InputHandler.GetScreenPosition(controller.GetGem(match.OriginBoardLocation)!.Transform);
        var to = controller.InputHandler.GetScreenPosition(controller.GetGem(match.ToMatchGemLocation)!.Transform);

        Drag();
        game.Engine.Devices.Post(new DeviceEvent(DeviceEventKind.FocusLost));
        LetGo();
        game.Engine.Devices.Post(new DeviceEvent(DeviceEventKind.FocusGained));
        Drag();
        MessageDialog.ShowMessage("[ERROR]", "[ERROR]");
        var message = game.WaitForMenu<MessageDialog>(MenuSystem.LayerType.Overlay);
        LetGo();
        message.OnButtonConfirm();
        Drag();
        Assert.Equal(0, matches);
        Pointer.Post(game.Engine, DeviceEventKind.PointerUp, to);
        game.Step(() => matches == 1, "the match");

        void Drag()
        {
            game.Step(() => battle.IsOnTurn && game.Engine.Events.AcceptsMouse, "free hands");
            Pointer.Post(game.Engine, DeviceEventKind.PointerDown, from);
            for (var i = 1; i <= 4; i++) Pointer.Post(game.Engine, DeviceEventKind.PointerMove, Vector2.Lerp(from, to, i / 4f));
            game.Step(() => controller.DraggingGem.Exists(), "the gem in the hand");
        }

        void LetGo()
        {
            Pointer.Post(game.Engine, DeviceEventKind.PointerUp, to);
            game.Step(() => !controller.DraggingGem.Exists(), "an empty hand");
        }
    }

    /// <summary>The board keeps the pointer only while nothing lies over it.</summary>
    [Fact]
    public async Task AGamepadReachesAllOfAMessageThatComesWhileTheClockRuns()
    {
        using var clock = new LaterClock(TimeSpan.Zero);
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        game.ReturnWith(Lessons.AllBut());
        var battle = new BattleOnScreen(game);
        battle.ComeBackTo(DataManager<BattleData>.Get(Dungeon)!, level: 1, HeroWith(level: 20), GameplayType.Timer);
        var player = new DevicePlayer(game, InputType.Controller);
        player.Wake();
        game.Step(() => battle.IsOnTurn, "the player's turn");
        battle.TapMatch();
        game.Step(() => battle.Controller.IsMoveTimerRunning, "the clock");
        clock.Lead -= TimeSpan.FromMinutes(5);
        MessageDialog.ShowMessage("[ERROR]", "[ERROR]", "[NO_HEADER]", "[CONTINUE]");
        var message = game.WaitForMenu<MessageDialog>(MenuSystem.LayerType.Overlay);
        player.Settle();
        var reached = new HashSet<Selectable?> { player.Current };
        foreach (var button in new[] { GamepadButton.DPadRight, GamepadButton.DPadLeft })
        {
            Post(DeviceEventKind.GamepadButtonDown, button);
            Post(DeviceEventKind.GamepadButtonUp, button);
            reached.Add(player.Current);
        }
        Assert.Equal(2, reached.Count);
        Assert.True(StaysInCorner());
        message.OnButtonConfirm();
        game.Step(() => battle.IsOnTurn && !StaysInCorner(), "the way back to the board");
        Assert.True(battle.Controller.IsMoveTimerRunning);

        void Post(DeviceEventKind kind, GamepadButton button)
        {
            game.Engine.Devices.Post(new DeviceEvent(kind, 0, (int)button));
            for (var i = 0; i < 5; i++) game.Engine.Frame(1 / 60f);
        }

        bool StaysInCorner()
        {
            game.Engine.VirtualMouse.ScreenPosition = Vector2.One;
            game.Engine.Frame(1 / 60f);
            return game.Engine.VirtualMouse.ScreenPosition == Vector2.One;
        }
    }

    [Fact]
    public async Task AGamepadPointsAtASpellAndDragsGemsUntilSomethingComesBetween()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var battle = new BattleOnScreen(game);
        battle.ComeBackTo(DataManager<BattleData>.Get(Dungeon)!, level: 1, HeroWith(level: 20));
        game.Engine.Devices.Post(new DeviceEvent(DeviceEventKind.GamepadConnected, 0, Name: "Pad"));
        var player = new DevicePlayer(game, InputType.Controller);
        player.Wake();
        battle.MakeStep();
        var controller = battle.Controller;
        game.Step(() => battle.IsOnTurn && !TutorialMenu.TutorialActive, "the player's turn");
        var spells = controller.UI.SpellUIs.Where(static slot => slot.ManaSource >= 0).ToArray();
        var first = spells.FirstOrDefault(static slot => slot.ManaSource == ManaSourceType.Combo)
            ?? spells.MinBy(static slot => slot.Button.Transform.Position.X)!;
        AssertPointsAtFirst();
        var screen = game.Engine.Screen.PixelSize;
        foreach (var (width, height) in new[] { (screen.Y, screen.X), (screen.X, screen.Y) })
        {
            game.Engine.Screen.Resize((int)width, (int)height);
            for (var i = 0; i < 30; i++) game.Engine.Frame(1 / 60f);
            AssertPointsAtFirst();
        }

        game.Engine.VirtualMouse.ScreenPosition = controller.InputHandler.GetScreenPosition(controller.GetGem(new Point(2, 2))!.Transform);
        foreach (var (button, x, y) in new[] {
            (GamepadButton.DPadRight, 3, 2), (GamepadButton.DPadUp, 3, 3), (GamepadButton.DPadLeft, 2, 3) })
        {
            Press(button);
            Assert.Equal(controller.GetGem(new Point(x, y)), controller.InputHandler.CachedHoveredObject);
        }

        // The pointer rests on a gem meanwhile.
        foreach (var (button, isExplained) in new[] {
            (GamepadButton.RightBumper, true), (GamepadButton.North, false), (GamepadButton.North, true), (GamepadButton.DPadUp, false),
            (GamepadButton.North, true), (GamepadButton.DPadUp, false) })
        {
            Press(button);
            game.Step(() => controller.UI.Help.IsPlayerHelpShowing == isExplained, $"the spell's text after {button}: {isExplained}");
            if (isExplained) AssertTextIsAboveSigns();
        }

        // Whoever reads about the enemy chooses no spell, and casts none.
        var chosen = controller.SpellButtons.Pointer.CurrentIndex;
        controller.UI.EnemyHealthDisplay.PanelButton.Clicked!();
        var overlay = game.WaitForMenu<EnemyBattleOverlayMenu>(MenuSystem.LayerType.Primary);
        game.Step(() => !overlay.InputBlocked && game.Engine.Events.AcceptsMouse, "the gems of the enemy");
        Press(GamepadButton.RightBumper);
        Assert.Equal(chosen, controller.SpellButtons.Pointer.CurrentIndex);
        Press(GamepadButton.East);
        game.Step(() => controller.IsOwnersActiveMenu() && battle.IsOnTurn, "the way back to the board");

        var match = battle.Rules.PuzzleBoard.GetPossibleMatches(endOnceFound: false)
            .First(static match => match.MatchColor.IsManaGemType());
        var matches = 0;
        var from = match.OriginBoardLocation;
        var to = match.ToMatchGemLocation;
        controller.OnNextMatchMade += () => matches++;
        game.Engine.VirtualMouse.ScreenPosition = controller.InputHandler.GetScreenPosition(controller.GetGem(from)!.Transform);
        Press(GamepadButton.RightBumper);
        game.Step(() => controller.UI.Help.IsPlayerHelpShowing, "what the next spell does");
        var touch = new DeviceEvent(DeviceEventKind.PointerMove, 0, 0, game.Engine.VirtualMouse.ScreenPosition + Vector2.One);
        foreach (var interruption in new[] { new DeviceEvent(DeviceEventKind.FocusLost), touch })
        {
            Push(to.X - from.X, to.Y - from.Y);
            Assert.Equal(controller.GetGem(from), controller.DraggingGem);
            game.Step(() => !controller.UI.Help.IsPlayerHelpShowing, "a free view of the gems");
            game.Engine.Devices.Post(interruption);
            game.Engine.Frame(1 / 60f);
            Assert.Null(controller.DraggingGem);
            game.Engine.Devices.Post(new DeviceEvent(DeviceEventKind.FocusGained));
            Push(0, 0);
            game.Step(() => battle.IsOnTurn, "the gem's return");
            Assert.Equal(0, matches);
        }
        Push(to.X - from.X, to.Y - from.Y);
        Assert.Equal(controller.GetGem(from), controller.DraggingGem);
        MessageDialog.ShowMessage("[ERROR]", "[ERROR]");
        var message = game.WaitForMenu<MessageDialog>(MenuSystem.LayerType.Overlay);
        Push(0, 0);
        message.OnButtonConfirm();
        game.Step(() => matches > 0 || battle.IsOnTurn && game.Engine.Events.AcceptsMouse, "free hands");
        Assert.Equal(0, matches);
        player.Settle();
        game.Engine.VirtualMouse.ScreenPosition = controller.InputHandler.GetScreenPosition(controller.GetGem(from)!.Transform);
        Push(to.X - from.X, to.Y - from.Y);
        Push(0, 0);
        game.Step(() => matches == 1, "the match");
        game.Step(() => game.Lights.Contains(ColorPaletteManager.GetColorForGem(match.MatchColor)), "the light of its gems");

        void AssertTextIsAboveSigns()
        {
            var text = controller.UI.Help.PlayerHelpDisplay.Rectangle.GetWorldPositionFromRectTransform(
                TransformExtensions.RectEdge.BottomCenter);
            foreach (var sign in controller.SpellButtons.Pointer.Object.GetComponentsInChildren<ControllerIcon>())
                Assert.True(sign.Rectangle.GetWorldPositionFromRectTransform(TransformExtensions.RectEdge.TopCenter).Y <= text.Y);
        }

        void AssertPointsAtFirst()
        {
            var spell = first.Button.Rectangle!.GetWorldPositionFromRectTransform(TransformExtensions.RectEdge.TopCenter);
            var arrow = controller.SpellButtons.Pointer.Transform.Children[0].Position;
            Assert.Equal(0, Vector2.Distance(spell, new Vector2(arrow.X, arrow.Y)), 1f);
        }

        void Press(GamepadButton button)
        {
            Post(DeviceEventKind.GamepadButtonDown, (int)button);
            Post(DeviceEventKind.GamepadButtonUp, (int)button);
        }

        void Push(float right, float up)
        {
            Post(DeviceEventKind.GamepadAxis, (int)GamepadAxis.RightX, right);
            Post(DeviceEventKind.GamepadAxis, (int)GamepadAxis.RightY, up);
        }

        void Post(DeviceEventKind kind, int code, float value = 0)
        {
            game.Engine.Devices.Post(new DeviceEvent(kind, 0, code, new Vector2(value, 0)));
            for (var i = 0; i < 5; i++) game.Engine.Frame(1 / 60f);
        }
    }

    /// <summary>A mouse has had a spell explained before it clicks, and that click casts it.</summary>
    [Fact]
    public async Task OnlyALongPressOnASpellIsForReading()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var battle = ReachSecondTurn(game);
        var help = battle.Controller.UI.Help;
        var spell = battle.Controller.UI.SpellUIs[0].Button;
        spell.OnEnter!();
        var picture = help.PlayerHelpDisplay.Icon!.Image!;
        game.Step(() => help.IsPlayerHelpShowing && picture is { Object.ActiveSelf: true, Alpha: 1 }, "what the spell does");
        spell.OnDown!();
        Assert.True(picture is { Object.ActiveSelf: true, Alpha: 1 }, "The picture flickers under the press.");
        game.Engine.Frame(0.1f);
        Assert.Equal((true, false), (help.IsPlayerHelpShowing, help.IsPlayerHelpTooltipDisplayedFromHolding));
        game.Step(() => help.IsPlayerHelpTooltipDisplayedFromHolding, "a long press");
    }

    /// <summary>The lesson holds the button up a moment longer.</summary>
    [Fact]
    public async Task NothingIsExplainedOnceAFightIsLeftInTheMiddleOfALesson()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var ui = ReachSecondTurn(game).Controller.UI;
        var spell = ui.SpellUIs[0].Button;
        ui.Help.Object.Destroy();
        spell.OnEnter!();
        spell.OnDown!();
        spell.OnUp!();
        spell.OnExit!();
        Assert.Empty(game.Errors);
    }

    /// <summary>It casts nothing, and many click on what they want to know more about.</summary>
    [Fact]
    public async Task AClickOnASpellThatStillFillsLeavesItsTextInSight()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var battle = ReachSecondTurn(game);
        var help = battle.Controller.UI.Help;
        var spell = battle.Controller.UI.SpellUIs.First(static slot => !slot.Legal);
        var mouse = game.Engine.Events.Mouse;
        game.Engine.Events.Move(mouse, spell.Button.Rectangle!.GetWorldArea().Center);
        spell.Button.OnPointerEnter(mouse);
        game.Step(() => help.IsPlayerHelpShowing, "what the spell does");
        spell.Button.OnPointerDown(mouse);
        spell.Button.OnPointerUp(mouse);
        for (var i = 0; i < 30; i++) game.Engine.Frame(1 / 60f);
        Assert.True(help.IsPlayerHelpShowing);
    }

    [Fact]
    public async Task NothingIsExplainedAfterADragFromTheEnemysSpellOverAnOwnOneToTheBoard()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var battle = ReachSecondTurn(game);
        var ui = battle.Controller.UI;
        var board = battle.Controller.InputHandler.GetScreenPosition(battle.Controller.GetGem(new Point(2, 2))!.Transform);
        Post(DeviceEventKind.PointerDown, Pointer.PlaceOf(ui.EnemyHealthDisplay.SpellUIs[0].Button));
        Post(DeviceEventKind.PointerMove, Pointer.PlaceOf(ui.SpellUIs[0].Button));
        game.Step(() => ui.Help.IsPlayerHelpShowing, "what the own spell does");
        Post(DeviceEventKind.PointerMove, board);
        Post(DeviceEventKind.PointerUp, board);
        game.Step(() => !ui.Help.IsPlayerHelpShowing, "a free view");

        void Post(DeviceEventKind kind, Vector2 place)
        {
            Pointer.Post(game.Engine, kind, place);
            game.Engine.Frame(1 / 60f);
        }
    }

    /// <summary>The pointer may rest on its icon, or a finger hold it, when it runs out.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task WhatExplainsAnEffectGoesWithIt(bool isHeld)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var battle = ReachSecondTurn(game);
        var ui = battle.Controller.UI;
        var hero = battle.Rules.PlayerCharacter.CharacterId;
        battle.Happen(both => new BattleActionCauseStatusEffect(hero, "Poison", 3, hero, 1, both, ElementType.None, canCleanse: true));
        game.Step(() => ui.PlayerStatusEffects.Icons.ContainsKey("Poison"), "the icon");
        var icon = ui.PlayerStatusEffects.Icons["Poison"].Button;
        if (isHeld) icon.OnDown!();
        else icon.OnEnter!();
        game.Step(() => ui.Help.EnemyHelpDisplay.Object.ActiveSelf, "what poison does");
        battle.Happen(both => new BattleActionRemoveStatusEffect(
            hero, "Poison", -1, checkDuration: false, both, BattleActionRemoveStatusEffect.RemovalType.Normal));
        game.Step(() => !ui.PlayerStatusEffects.Icons.ContainsKey("Poison"), "the end of the poison");
        game.Step(() => !ui.Help.EnemyHelpDisplay.Object.ActiveSelf, "a free view");
    }

    /// <summary>Elsewhere it can only be matched.</summary>
    [Fact]
    public async Task ASpellTellsThatItsGemCanBePressed()
    {
        const int tooManyLanterns = 400074, lightTheLamp = 200042;
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var hero = HeroWith(level: 20);
        hero.Spells = [new SpellDataProgress(lightTheLamp, 20, 0, 0, 0, 0, 0)];
        var battle = new BattleOnScreen(game);
        battle.ComeBackTo(DataManager<BattleData>.Get(tooManyLanterns)!, level: 1, hero);
        battle.Controller.UI.SpellUIs[0].Button.OnDown!();
        Assert.Contains("Two presses", battle.Controller.UI.Help.PlayerSubHelpDisplay.Description!.Text, StringComparison.Ordinal);
    }

    /// <summary>While the clock runs they are grey. Whoever chooses an altar's power would think that none is ready.</summary>
    [Fact]
    public async Task SpellsHaveTheirColoursAtAnAltarAfterAFightAgainstTheClock()
    {
        using var clock = new LaterClock(TimeSpan.Zero);
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        game.ReturnWith(Lessons.AllBut());
        var battle = new BattleOnScreen(game);
        battle.ComeBackTo(DataManager<BattleData>.Get(Dungeon)!, level: 1, HeroWith(level: 20), GameplayType.Timer);
        game.Step(() => battle.IsOnTurn, "the player's turn");
        battle.TapMatch();
        game.Step(() => battle.Controller.IsMoveTimerRunning, "the clock");
        clock.Lead -= TimeSpan.FromMinutes(5);
        battle.StrikeEnemyDown();
        battle.GoOnOnServer();
        game.WaitForMenu<DungeonAltarMenu>(MenuSystem.LayerType.Primary);
        Assert.All(battle.Controller.UI.SpellUIs, spell => Assert.True(spell.Button.Interactable));
    }

    [Fact]
    public async Task ABattleAgainstTheClockIsWon()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        game.ReturnWith(new ChangeBitArrayFlagAdd(ResourceCache.CompletedTutorialsFieldName, (int)Tutorials.Id.MultipleMatches));
        var battle = new BattleOnScreen(game);
        battle.ComeBackTo(DataManager<BattleData>.Get(Dungeon)!, level: 1, HeroWith(level: 20), GameplayType.Timer);
        using var clock = new LaterClock(TimeSpan.Zero);
        while (!battle.Controller.IsGameOver)
        {
            // Before the first match of a turn there is all the time to think.
            if (battle.IsOnTurn && !battle.Controller.IsMoveTimerRunning) clock.Lead += TimeSpan.FromMinutes(1);
            battle.MakeStep();
        }
        Assert.Empty(game.Errors);
        Assert.True(battle.Controller.GameVictory);
    }

    [Fact]
    public async Task TheClockShowsTheTimeThatTheFirstSwapLeaves()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var battle = new BattleOnScreen(game);
        battle.ComeBackTo(DataManager<BattleData>.Get(Dungeon)!, level: 1, HeroWith(level: 20), GameplayType.Timer);
        game.Step(() => battle.IsOnTurn && !TutorialMenu.TutorialActive, "the player's turn");
        var clock = battle.Controller.UI.PlayerTimerActiveTurnDisplay.Object.GetComponentsInChildren<Label>()
            .Select(label => float.TryParse(label.Text, CultureInfo.InvariantCulture, out var seconds) ? seconds : 0).Max();
        var match = battle.Rules.PuzzleBoard.GetPossibleMatches(endOnceFound: true)[0];
        battle.Tap(match.ToMatchGemLocation);
        var before = Utc.GetDateMs();
        battle.Tap(match.OriginBoardLocation);
        game.Step(() => battle.Controller.IsMoveTimerRunning, "the clock runs");
        Assert.InRange(battle.Rules.TimedPuzzleBoard!.EndTurnDateMs - before, clock * 1000 - 50, clock * 1000 + 5000);
    }

    /// <summary>One of them is longer: the time for it was won in the turn before.</summary>
    [Fact]
    public async Task TheClockShowsTheTimeOfEachTurn()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        game.ReturnWith(new ChangeBitArrayFlagAdd(ResourceCache.CompletedTutorialsFieldName, (int)Tutorials.Id.MultipleMatches));
        var battle = new BattleOnScreen(game);
        battle.ComeBackTo(DataManager<BattleData>.Get(Dungeon)!, level: 1, HeroWith(level: 20), GameplayType.Timer);
        List<string> times = [];
        for (var turn = 0; turn < 3; turn++)
        {
            game.Step(() => !Lessons.Follow() && battle.IsOnTurn, "the player's turn");
            var rules = battle.Rules;
            var hero = battle.Rules.PlayerCharacter;
            times.Add(LocalizationManager.Localize(rules.TimedPuzzleBoard!.GetBasePlayerMoveTime(hero.Stats.SpeedValue), '0', 1));
            Assert.Contains(times[^1], battle.Controller.UI.PlayerTimerActiveTurnDisplay.Object.GetComponentsInChildren<Label>()
                .Select(label => label.Text));
            if (turn == 0)
                battle.Happen(both => new BattleActionCauseStatusEffect(
                    hero.CharacterId, "SpareTime", -1, hero.CharacterId, 2, both, ElementType.None, canCleanse: false));
            var before = rules.TurnCount;
            battle.Controller.DoNetworkedAction(new PuzzleBoardActionEndTurn(hero.CharacterId, rules.PuzzleBoard));
            game.Step(() => !Lessons.Follow() && rules.TurnCount > before + 1, "the foe's turn");
        }
        Assert.Equal((times[0], true), (times[2], times[1] != times[0]));
    }

    /// <summary>A friend may have ended it.</summary>
    [Fact]
    public async Task WhoAimsASpellSeesHowTheFightHasEnded()
    {
        const int aimed = 200018;
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        var battle = new BattleOnScreen(game);
        var hero = HeroWith(level: 20);
        hero.Spells = [new SpellDataProgress(aimed, 20, 0, 0, 0, 0, 0)];
        hero.CalculateStats(addSpellSetBonuses: true);
        battle.ComeBackTo(DataManager<BattleData>.Get(Dungeon)!, level: 20, hero);
        battle.Step(() => battle.IsOnTurn, "the player's turn");
        battle.Happen(static rules => new BattleActionGiveSpellsMana(rules.PlayerCharacter.CharacterId, [0], [999], rules));
        battle.Step(() => battle.IsOnTurn && battle.Controller.UI.SpellUIs[0].Legal, "mana");
        battle.Controller.UI.SpellUIs[0].Button.Clicked!();
        Assert.Equal(BaseGameState.TargetSelect, battle.Controller.CurrentState);
        game.Server!.Battles.Find(member.MemberId)!.Host.End(isVictory: true);
        game.WaitForMenu<GameResultMenu>(MenuSystem.LayerType.Primary);
    }

    /// <summary>Whoever has not read the lesson on further matches yet has all the time for it.</summary>
    [Fact]
    public async Task NoClockRunsOutOnWhoReadsALesson()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        game.ReturnWith(Lessons.AllBut(Tutorials.Id.MultipleMatches));
        var battle = new BattleOnScreen(game);
        battle.ComeBackTo(DataManager<BattleData>.Get(Dungeon)!, level: 20, HeroWith(level: 20), GameplayType.Timer);
        var idle = 0;
        game.Step(() =>
        {
            idle = battle.IsOnTurn ? idle + 1 : 0;
            if (idle == 60) battle.Controller.UI.EndTurnButton.Clicked!();
            return TutorialMenu.TutorialActive;
        }, "the lesson");
        using var clock = new LaterClock(TimeSpan.Zero);
        var lesson = game.WaitForMenu<TutorialMenu>(MenuSystem.LayerType.Popup);
        for (var step = 0; step < 2; step++)
        {
            game.Step(() => battle.IsOnTurn && !lesson.InputBlocked && game.Client!.GetSyncListCount() == 0, "time to read");
            clock.Lead += TimeSpan.FromMinutes(1);
            battle.TapMatch();
            game.Step(() => MenuSystem.Get(MenuSystem.LayerType.Popup)!.CurrentMenu != lesson, "the end of the step");
            if (step == 0) lesson = game.WaitForMenu<TutorialMenu>(MenuSystem.LayerType.Popup);
        }
        game.AwaitAnswers();
        Assert.Equal(2, game.Server!.Battles.Find(game.Client.Member!.MemberId)!.Game.PuzzleBoard.ActiveTurnSwapStack.Count);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task TheAutomaticPlayerWinsADungeon()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var battle = new BattleOnScreen(game);
        battle.ComeBackTo(DataManager<BattleData>.Get(Dungeon)!, level: 1, HeroWith(level: 20));
        battle.Controller.ToggleEnableAutoPlay(isOn: true);
        battle.Controller.AutoPlay.ResetAIDelayTime();
        battle.Controller.WaitButton.Clicked!();
        Assert.Equal((true, false), (battle.Controller.WaitButton.Object.ActiveSelf, battle.Controller.AutoPlay.IsMoving));
        game.Step(() => battle.Controller.IsGameOver, "the end of the battle");
        Assert.True(battle.Controller.GameVictory);
        Assert.False(battle.Controller.AutoPlay.IsGameAIRunning);
        Assert.Empty(game.Errors);
    }

    /// <summary>The automatic player waits meanwhile, and the foe ends its turn.</summary>
    [Fact]
    public async Task HowThingsStandStaysTrueWhileThePlayerReadsIt()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var battle = new BattleOnScreen(game);
        battle.ComeBackTo(DataManager<BattleData>.Get(Dungeon)!, level: 20, HeroWith(level: 20));
        battle.MakeStep();
        battle.Step(() => battle.IsOnTurn, "the player's turn");
        battle.Controller.ToggleEnableAutoPlay(isOn: true);
        battle.Controller.OnControllerEvent(VyrnMenu.ControllerEvent_Start, null);
        var sheet = game.WaitForMenu<BattleGameCharacterSummaryMenu>(MenuSystem.LayerType.Primary);
        battle.Controller.AutoPlay.ResetAIDelayTime();
        var hero = battle.Rules.PlayerCharacter;
        // On a slow machine it may have made a move before the page was there.
        game.Step(
            () => battle.Rules.ActiveCharacter == hero && battle.Controller.CurrentState == BaseGameState.PlayerInput, "the player's turn");
        battle.Happen(both => new BattleActionCauseStatusEffect(
            hero.CharacterId, "Poison", 3, hero.CharacterId, 20, both, ElementType.None, canCleanse: true));
        var (turn, life) = (battle.Rules.TurnCount, hero.LifePoints.Value);
        battle.Controller.DoNetworkedAction(new PuzzleBoardActionEndTurn(hero.CharacterId, battle.Rules.PuzzleBoard));
        for (var i = 0; i < 1200; i++) game.Engine.Frame(1 / 60f);
        Assert.Equal(turn + 2, battle.Rules.TurnCount);
        Assert.True(hero.LifePoints.Value < life);
        Assert.Equal(hero.LifePoints.Value, sheet.PlayerSummary.CharacterHealthBar.DisplayValue);
        sheet.CloseMenu();
        game.Step(() => battle.Rules.TurnCount > turn + 2, "the automatic player's turn");
    }

    /// <summary>A turn whose time is up may still wait for its last swap.</summary>
    [Fact]
    public async Task TheAutomaticPlayerKeepsToTheClock()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var battle = new BattleOnScreen(game);
        battle.ComeBackTo(DataManager<BattleData>.Get(Dungeon)!, level: 1, HeroWith(level: 20), GameplayType.Timer);
        game.Step(() => battle.IsOnTurn && !TutorialMenu.TutorialActive, "the player's turn");
        var match = battle.Rules.PuzzleBoard.GetPossibleMatches(endOnceFound: true)[0];
        battle.Tap(match.ToMatchGemLocation);
        battle.Tap(match.OriginBoardLocation);
        game.Step(() => battle.Controller.IsMoveTimerRunning && FindMoves().Count > 0, "time for another match");
        using (new LaterClock(TimeSpan.FromMinutes(1))) Assert.Empty(FindMoves());

        List<BattleAutoPlay.BaseAIPlayerActions> FindMoves() =>
            battle.Controller.AutoPlay.GetListValidMoves(BattleAutoPlay.GlobalAISettings);
    }

    /// <summary>The spell would be refused again and again, and then the turn would be over. This one helps others, and there are none.
    /// </summary>
    [Fact]
    public async Task TheAutomaticPlayerPressesNoSpellThatFindsNothing()
    {
        const int coinTrick = 200023;
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var hero = HeroWith(level: 20);
        hero.Spells = [new SpellDataProgress(coinTrick, 20, 0, 0, 0, 0, 0)];
        var battle = new BattleOnScreen(game);
        battle.ComeBackTo(DataManager<BattleData>.Get(Dungeon)!, level: 1, hero);
        battle.Step(() => battle.IsOnTurn, "turn");
        battle.Happen(static rules => new BattleActionGiveSpellsMana(rules.PlayerCharacter.CharacterId, [0], [999], rules));
        var moves = new List<BattleAutoPlay.BaseAIPlayerActions>();
        battle.Step(() =>
        {
            moves = battle.Controller.AutoPlay.GetListValidMoves(BattleAutoPlay.GlobalAISettings);
            return battle.Controller.UI.SpellUIs[0].Legal && moves.Count > 0;
        }, "moves");
        Assert.All(moves, static move => Assert.IsType<BattleAutoPlay.MatchAIPlayerAction>(move));
    }

    /// <summary>The next tap would swap a gem that does not look chosen any more.</summary>
    [Fact]
    public async Task ASpellPutsTheChosenGemDown()
    {
        const int dawnShift = 200017;
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var hero = HeroWith(level: 20);
        hero.Spells = [new SpellDataProgress(dawnShift, 20, 0, 0, 0, 0, 0)];
        var battle = new BattleOnScreen(game);
        battle.ComeBackTo(DataManager<BattleData>.Get(Dungeon)!, level: 1, hero);
        battle.Step(() => battle.IsOnTurn, "turn");
        battle.Happen(static rules => new BattleActionGiveSpellsMana(rules.PlayerCharacter.CharacterId, [0], [999], rules));
        var controller = battle.Controller;
        battle.Step(() => controller is { CanCast: true, InputBlocked: false } && controller.UI.SpellUIs[0].Legal, "spell");
        var gem = controller.GetBoardGems()!.Cast<PuzzleGem>().First(static gem => gem is { Locked: false, Color: GemColor.Purple });
        controller.OnGemSelected(gem);
        Assert.True(controller.IsSelected(gem));
        controller.OnPlayerSpellUIClicked(0);
        battle.Step(() => gem.Color == GemColor.Red, "change");
        Assert.False(controller.IsSelected(gem));
    }

    [Fact]
    public async Task WhereTheSpellsGiveWayNothingPointsAtThem()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var controller = ReachSecondTurn(game).Controller;
        game.Step(() => FindPointerAlpha() == 1, "the pointer above a spell");
        controller.Targeting.Prepare(0, TargetGemType.BlueGems);
        controller.ChangeState(BaseGameState.TargetSelect);
        game.Step(() => FindPointerAlpha() == 0, "a free view of what is to be chosen");

        float FindPointerAlpha()
        {
            var alpha = 1f;
            for (var place = controller.SpellButtons.Pointer.Object; place != null; place = place.Parent)
                alpha *= place.GetComponent<CanvasGroup>()?.Alpha ?? 1;
            return alpha;
        }
    }

    /// <summary>Or it would aim the player's own spell.</summary>
    [Fact]
    public async Task TheAutomaticPlayerWaitsAfterEveryTap()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var battle = ReachSecondTurn(game);
        var controller = battle.Controller;
        var gem = controller.GetBoardGems()!.Cast<PuzzleGem>().First(static gem => gem is { Locked: false, Color: not GemColor.Blue });
        AssertWaitsAfterTap("the choice of a gem");
        AssertWaitsAfterTap("a second thought");
        controller.Targeting.Prepare(0, TargetGemType.BlueGems);
        controller.ChangeState(BaseGameState.TargetSelect);
        AssertWaitsAfterTap("a try to aim");

        void AssertWaitsAfterTap(string tap)
        {
            controller.AutoPlay.ResetAIDelayTime();
            controller.OnGemSelected(gem);
            Assert.True(controller.AutoPlay.IsAICurrentlyPaused(), $"It does not wait after {tap}.");
        }
    }

    /// <summary>The board is lifted out of the dark, played there, and put back.</summary>
    [Fact]
    public async Task ALessonInMatchingEndsWithTheMatch()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var battle = new BattleOnScreen(game);
        battle.ComeBackTo(DataManager<BattleData>.Get(Dungeon)!, level: 1, HeroWith(level: 20));
        battle.MakeStep();
        var controller = battle.Controller;
        var board = battle.Controller.GetPuzzleBoardImageObject();
        game.Step(() => battle.IsOnTurn && !TutorialMenu.TutorialActive, "the player's turn");
        var parent = board.Parent;
        var match = battle.Rules.PuzzleBoard.GetPossibleMatches(endOnceFound: true)[0];
        var closed = 0;

        TutorialMenu.ShowGemMatchTutorial(
            Tutorials.StepId.Prologue_MatchColor, controller, match, default, action =>
                controller.OnNextMatchMade += action, () => closed++);
        var lesson = game.WaitForMenu<TutorialMenu>(MenuSystem.LayerType.Popup);
        for (var i = 0; i < 20; i++) game.Engine.Frame(1 / 60f);
        lesson.OnControllerEvent(VyrnMenu.ControllerEvent_Okay, null);
        Assert.Equal((false, true), (lesson.CloseMenuCalled, board.IsAtOrBelow(lesson.Object)));
        battle.Tap(match.ToMatchGemLocation);
        battle.Tap(match.OriginBoardLocation);
        game.Step(() => closed == 1, "the end of the lesson");
        Assert.Equal((parent, false), (board.Parent, TutorialMenu.TutorialActive));
    }

    /// <summary>Who is on the table comes first, and whoever is beaten stays in the book.</summary>
    [Fact]
    public async Task TheGuideKnowsWhoIsMetAndWhoWasBeaten()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var battle = new BattleOnScreen(game);
        battle.ComeBackTo(DataManager<BattleData>.Get(Dungeon)!, level: 1, HeroWith(level: 20));
        battle.MakeStep();
        var controller = battle.Controller;
        var met = battle.Controller.GetEnemyIds().Where(static id => id != 0).Distinct().Order().ToArray();
        game.Step(() => battle.IsOnTurn && !TutorialMenu.TutorialActive, "the player's turn");
        controller.ToggleEnableAutoPlay(isOn: true);
        // The lesson of this battle would come first.
        controller.HelpTutorialId = Tutorials.Id.Invalid;
        controller.HelpGuideButton.Clicked!();
        var guide = game.WaitForMenu<AdventurersGuideMenu>(MenuSystem.LayerType.Primary);
        Assert.Equal((Tutorials.Group.Invalid, 1), (guide.CurrentGroup, controller.AutoPlay.AIPausedAmount));
        Assert.Equal(met, guide.Cards.Select(static card => card.Entry.EnemyId).Order());

        guide.Cards[0].Button.Clicked!();
        game.WaitForMenu<CharacterPreviewDetailedMenu>(MenuSystem.LayerType.Popup).CloseMenu();
        game.Step(() => !guide.InputBlocked && MenuSystem.Get(MenuSystem.LayerType.Popup)!.CurrentMenu == null,
            "the way back to the guide");
        guide.OnControllerEvent(VyrnMenu.ControllerEvent_BumperRight, null);
        game.Step(() => guide.Cards.Any(static card => card.Entry.Lesson == Tutorials.Id.CombinedBattle), "the lessons about battles");
        guide.CloseMenu();
        game.Step(() => controller.IsGameOver, "the end of the battle");

        battle.Leave();
        game.Shell.CurrentRoomController!.OnControllerEvent(null, "ShowAdventurersGuide", null);
        guide = game.WaitForMenu<AdventurersGuideMenu>(MenuSystem.LayerType.Primary);
        guide.SetData(Tutorials.Group.Bestiary, immediate: true);
        Assert.Equal(met, guide.Cards.Select(static card => card.Entry.EnemyId).Order());
    }

    static BattleOnScreen ReachSecondTurn(PlayedGame game)
    {
        game.EnterHub();
        var battle = new BattleOnScreen(game);
        battle.ComeBackTo(DataManager<BattleData>.Get(Dungeon)!, level: 1, HeroWith(level: 20));
        battle.MakeStep();
        game.Step(() => battle.IsOnTurn && !TutorialMenu.TutorialActive, "the player's turn");
        return battle;
    }

    static CharacterDataProgress HeroWith(int level)
    {
        var hero = SampleHeroes.Create(1, level);
        hero.CalculateStats(addSpellSetBonuses: true);
        return hero;
    }
}
