using Ostrevan.Server.Battles;
using Tabletop;
using static Ostrevan.Client.MenuSystem;

namespace Ostrevan.Client.Tests.Server;

/// <summary>Lessons never point at what is gone.</summary>
public sealed class LessonTests(ServerContentFixture fixture)
{
    [Fact]
    public async Task NoLessonFollowsIntoTheNextGame()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var hub = game.WaitForMenu<AnchorBase>(LayerType.Primary);
        var stepsOver = 0;
        Teach(hub, () =>
        {
            stepsOver++;
            Teach(hub, then: null);
        });
        game.WaitForMenu<TutorialMenu>(LayerType.Popup);

        StructureController.RestartGame();
        game.Step(() => Get(LayerType.Primary)?.CurrentMenu is { InputBlocked: false } menu && menu != hub, "the next game");
        Assert.Equal((0, false), (stepsOver, TutorialMenu.TutorialActive));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task ALessonIsOverWhenItsButtonGoesBeforeItComes()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var hub = game.WaitForMenu<AnchorBase>(LayerType.Primary);
        var isOver = false;
        Teach(hub, () => isOver = true);
        hub.AnchorGearButton.Object.Destroy();
        game.Step(() => isOver && !Get(LayerType.Popup)!.Transitioning, "the end of the lesson");
        Assert.Equal((false, false), (Get(LayerType.Popup)!.HasMenuOfType<TutorialMenu>(), TutorialMenu.TutorialActive));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task ALessonLearnedWhileTheServerWasGoneDoesNotComeAgain()
    {
        const Tutorials.Id lesson = Tutorials.Id.GearSets;
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        await game.StopServerAsync();
        game.WaitForMenu<AnchorBase>(LayerType.Primary).Send(MenuMessages.CompleteTutorial, lesson);

        await game.StartServerAsync();
        game.RestartClient();
        Assert.True(game.EnterHub().HasCompletedTutorial(lesson));
        game.Step(() => game.Server!.Sessions.Single().Member!.HasCompletedTutorial(lesson), "the server's account");
    }

    [Fact]
    public async Task WhoSendsAwayWhatARewardTeachesLeavesAsTheyLike()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        game.WaitForMenu<AnchorBase>(LayerType.Primary);
        Get(LayerType.Primary)!.BeginPushChildMenu(AssetAddressConstants.Menu_RewardsDisplay,
            new RewardListData([new ChangeIntAdd("Coin", 5)]) { RunTutorial = Tutorials.StepId.OpenChest2 });
        var rewards = game.WaitForMenu<RewardListMenu>(LayerType.Primary);
        var lesson = game.WaitForMenu<TutorialMenu>(LayerType.Popup);
        // At first it takes no press.
        game.Step(() =>
        {
            if (lesson.Exists()) lesson.SendBackButtonEvent();
            return rewards is { RunTutorial: Tutorials.StepId.Invalid, InputBlocked: false };
        }, "the end of the lesson");
        rewards.SendBackButtonEvent();
        game.Step(() => !rewards.Exists(), "the way out");
        game.Step(() => member.HasCompletedTutorial(Tutorials.Id.OpenChest), "what was learned");
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task WhoseWeaponIsAsGoodAsItCanBeIsNotSentToImproveIt()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        game.WaitForMenu<AnchorBase>(LayerType.Primary);
        Get(LayerType.Primary)!.BeginPushChildMenu(AssetAddressConstants.Menu_RewardsDisplay,
            new RewardListData([new ChangeIntAdd("ShardWeapon", 30)]) { RunTutorial = Tutorials.StepId.OpenChestLevelWeapon2 });
        game.WaitForMenu<RewardListMenu>(LayerType.Primary);
        game.Step(() => member.HasCompletedTutorial(Tutorials.Id.OpenChestLevelWeapon), "what they know already");
        Assert.False(TutorialMenu.TutorialActive);
        Assert.Empty(game.Errors);
    }

    /// <summary>Others have it in their bag, and may have sent the lesson away.</summary>
    [Theory]
    [InlineData(false, true)]
    [InlineData(false, false)]
    [InlineData(true, false)]
    public async Task OnlyWhoeverPutsTheirNewNecklaceOnReadsThatItSuitsThem(bool wearsOther, bool putsOn)
    {
        const long other = 99_001;
        await using var game = await PlayedGame.StartAsync(fixture);
        var loadout = game.EnterHub().GetActiveHero()!.ActiveLoadout!.ResourceId;
        var found = CreateNecklace(99_000);
        var member = game.ReturnWith(found, CreateNecklace(other), new ChangeNavigate("%ActiveHero%",
            new ChangeNavigate(loadout, new ChangeLongSet("EquipSlotTypeNecklace", wearsOther ? other : 0))));
        game.WaitForMenu<AnchorBase>(LayerType.Primary);
        Get(LayerType.Primary)!.BeginPushChildMenu(AssetAddressConstants.Menu_RewardsDisplay,
            new RewardListData([found]) { RunTutorial = Tutorials.StepId.EquipAccessory2 });
        var isPraised = false;
        game.Step(() =>
        {
            var lesson = Get(LayerType.Popup)!.CurrentMenu as TutorialMenu;
            isPraised |= lesson?.CurrentID == Tutorials.StepId.EquipAccessory3;
            if (lesson is { InputBlocked: false, CloseMenuCalled: false, CurrentID: Tutorials.StepId.EquipAccessory2 })
            {
                if (putsOn) ((Button)lesson.InteractionButtons[0]).Click();
                else lesson.SendBackButtonEvent();
            }
            return isPraised || member.HasCompletedTutorial(Tutorials.Id.EquipAccessory);
        }, "what comes of it");
        Assert.Equal(putsOn, isPraised);
        Assert.Empty(game.Errors);

        static ChangeObjectAdd CreateNecklace(long id) => new("Item",
        [
            new ChangeIntSet("ItemId", DataManager<ItemData>.Inst!.AllData!.First(static item => item.Type == GearType.Necklace).Id),
            new ChangeIntSet("Level", 1),
        ]) { ResourceId = id };
    }

    [Fact]
    public async Task ALessonEndsWithItsBattle()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        game.WaitForMenu<AnchorBase>(LayerType.Primary);
        var battle = BattleOnScreen.BeginStory(game);
        battle.Step(() => battle.IsOnTurn, "the first turn");
        TutorialMenu.ShowGemMatchTutorial(
            Tutorials.StepId.MultipleMatches, battle.Controller, battle.Rules.PuzzleBoard.GetPossibleMatches(endOnceFound: true)[0],
            default, action => battle.Controller.OnNextMatchMade += action);
        Assert.True(game.WaitForMenu<TutorialMenu>(LayerType.Popup).WaitsForMatch);
        game.Step(() =>
        {
            battle.DefeatEnemy();
            return battle.Controller.IsGameOver;
        }, "victory");
        game.WaitForMenu<GameResultMenu>(LayerType.Primary);
        Assert.Equal((false, false), (Get(LayerType.Popup)!.HasMenuOfType<TutorialMenu>(), TutorialMenu.TutorialActive));
        battle.ReadResults();
        Assert.Empty(game.Errors);
    }

    /// <summary>It lies in the first chest.</summary>
    [Fact]
    public async Task WhoFindsTheirFirstGearReadsWhatItCanDo()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        game.WaitForMenu<AnchorBase>(LayerType.Primary);
        var battle = BattleOnScreen.BeginStory(game);
        game.Step(() =>
        {
            battle.DefeatEnemy();
            return battle.Controller.IsGameOver;
        }, "victory");
        battle.ReadResults();
        game.Step(() =>
        {
            if (Get(LayerType.Popup)!.CurrentMenu is HowToPagedMenu) return true;
            Lessons.PassRewards(Get(LayerType.Primary)!.CurrentMenu);
            return false;
        }, "pages");
        Assert.False(game.Client.Member!.HasCompletedTutorial(Tutorials.Id.Gear));
        game.Step(() =>
        {
            Lessons.PassRewards(Get(LayerType.Primary)!.CurrentMenu);
            return Get(LayerType.Primary)!.CurrentMenu is GameResultsContinueStoryMenu { InputBlocked: false };
        }, "the way on");
        game.Step(() => game.Client.Member.HasCompletedTutorial(Tutorials.Id.Gear), "what was learned");
        Assert.Empty(game.Errors);
    }

    /// <summary>Partners may win while the player still reads. Nobody could make the second match then.</summary>
    [Fact]
    public async Task ALessonInTwoStepsEndsWithItsBattle()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var battle = FightWithOneLessonLeft(game, Tutorials.Id.MultipleMatches, GameplayType.Timer);
        while (!TutorialMenu.TutorialActive)
        {
            battle.Controller.UI.EndTurnButton.Clicked!();
            battle.Step(() => battle.IsOnTurn, "the next turn");
        }
        Assert.True(game.WaitForMenu<TutorialMenu>(LayerType.Popup).WaitsForMatch);
        game.Step(() =>
        {
            if (!battle.Controller.HasPendingAction) battle.DefeatEnemy();
            return battle.Controller.IsGameOver;
        }, "victory");
        game.WaitForMenu<GameResultMenu>(LayerType.Primary);
        Assert.Equal((false, false), (Get(LayerType.Popup)!.HasMenuOfType<TutorialMenu>(), TutorialMenu.TutorialActive));
        Assert.Empty(game.Errors);
    }

    /// <summary>The question waits for lessons, and some for a match that nobody can make then.</summary>
    [Theory]
    [InlineData(Tutorials.Id.PlayerDebuff, GameplayType.ActionPoints)]
    [InlineData(Tutorials.Id.MultipleMatches, GameplayType.Timer)]
    public async Task WhoFallsWhenATurnBeginsIsAskedAtOnceAndTaughtLater(Tutorials.Id lesson, GameplayType gameplay)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var battle = FightWithOneLessonLeft(game, lesson, gameplay);
        Cause("Stun", battle.Rules.EnemyCharacter);
        // The next turn is the first with lessons of either kind.
        while (battle.Rules.TurnCount + 2 < GameVariables.Inst.Tutorial.MultipleMatchMinimumTurnCount)
        {
            var turn = battle.Rules.TurnCount;
            battle.Controller.UI.EndTurnButton.Clicked!();
            battle.Step(() => battle.IsOnTurn && battle.Rules.TurnCount > turn, "the next turn");
        }
        Cause("Poison", battle.Rules.PlayerCharacter);
        battle.Change(static rules => (rules.PlayerCharacter.Armor.Current, rules.PlayerCharacter.Resistance.Current) = (0, 0));
        Happen(static rules => new BattleActionSetCharacterLife(rules.PlayerCharacter.CharacterId, 1, rules));
        battle.Controller.UI.EndTurnButton.Clicked!();
        game.WaitForMenu<RevivePlayerConfirmationMenu>(LayerType.Primary);
        Assert.Equal((false, false), (TutorialMenu.TutorialActive, game.Client.Member!.HasCompletedTutorial(lesson)));
        Assert.Empty(game.Errors);

        void Cause(string effect, PuzzleCharacter fighter) => Happen(rules => new BattleActionCauseStatusEffect(
            fighter.CharacterId, effect, 9, rules.EnemyCharacter.CharacterId, stackCount: 1, rules, ElementType.None, canCleanse: true));

        void Happen(Func<BattleGame, PuzzleInstanceAction> create)
        {
            battle.Happen(create);
            battle.Step(() => battle.IsOnTurn, "the player's turn");
        }
    }

    /// <summary>A match of the enemy would end the lesson.</summary>
    [Fact]
    public async Task WhoMissesATurnIsTaughtMatchesLater()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var battle = FightWithOneLessonLeft(game, Tutorials.Id.MultipleMatches, GameplayType.Timer);
        var hero = battle.Rules.PlayerCharacter;
        battle.Happen(rules => new BattleActionCauseStatusEffect(rules.PlayerCharacter.CharacterId, "Stun", 4,
            rules.EnemyCharacter.CharacterId, stackCount: 1, rules, ElementType.None, canCleanse: true));
        battle.Step(() => hero.IsStunned, "the stun");
        battle.Controller.UI.EndTurnButton.Clicked!();
        game.Step(() => TutorialMenu.TutorialActive, "the lesson");
        Assert.False(hero.IsStunned);
        Assert.Empty(game.Errors);
    }

    /// <summary>A set may mend it on every second turn, before the lesson could be read.</summary>
    [Fact]
    public async Task WhoseArmourComesBackIsNotToldThatItIsGone()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var battle = FightWithOneLessonLeft(game, Tutorials.Id.NoArmor);
        battle.Happen(static rules => new BattleActionCauseStatusEffect(rules.EnemyCharacter.CharacterId, "Stun", 9,
            rules.PlayerCharacter.CharacterId, stackCount: 1, rules, ElementType.None, canCleanse: false));
        var hero = battle.Rules.PlayerCharacter;
        battle.Step(() => battle.IsOnTurn, "the player's turn");
        while (hero.HasStatusEffect("Guarded")) EndTurn();
        do
        {
            battle.Change(static rules => rules.PlayerCharacter.Armor.Current = 0);
            EndTurn();
        }
        while (!battle.Seen.Contains("lesson"));
        Assert.Equal(0, hero.Armor.Current);
        Assert.Empty(game.Errors);

        void EndTurn()
        {
            var turn = battle.Rules.TurnCount;
            battle.Controller.UI.EndTurnButton.Clicked!();
            battle.Step(() => battle.IsOnTurn && battle.Rules.TurnCount > turn, "the next turn");
        }
    }

    [Fact]
    public async Task ALessonOnAnEffectPointsAtItsIcon()
    {
        const string blessing = "Ward", ill = "Poison";
        await using var game = await PlayedGame.StartAsync(fixture);
        var battle = FightWithOneLessonLeft(game, Tutorials.Id.PlayerDebuff);
        foreach (var effect in (string[])[blessing, ill])
            battle.Happen(rules => new BattleActionCauseStatusEffect(rules.PlayerCharacter.CharacterId, effect, 9,
                rules.EnemyCharacter.CharacterId, stackCount: 1, rules, ElementType.None, canCleanse: true));
        battle.Step(() => battle.Controller.UI.PlayerStatusEffects.Icons.Count == 2 && battle.IsOnTurn, "both effects");
        battle.Controller.UI.EndTurnButton.Clicked!();
        var lesson = game.WaitForMenu<TutorialMenu>(LayerType.Popup);
        Assert.Equal(Tutorials.StepId.PlayerDebuff1, lesson.CurrentID);
        lesson.CloseMenu();
        game.Step(() => Get(LayerType.Popup)!.CurrentMenu != lesson, "the end of what comes first");
        lesson = game.WaitForMenu<TutorialMenu>(LayerType.Popup);
        var arrow = lesson.Transform.GetChildWithName("Arrow")!;
        var icons = battle.Controller.UI.PlayerStatusEffects.Icons;
        Assert.Equal(icons[ill].Transform.Position.X, arrow.Position.X, 1f);
        Assert.Equal(lesson.Object, icons[ill].Object.GetComponentInParent<TutorialMenu>()?.Object);

        lesson.CloseMenu();
        game.Step(() => !TutorialMenu.TutorialActive && battle.IsOnTurn, "the way on");
        Assert.Equal(icons[blessing].Transform.Parent, icons[ill].Transform.Parent);
        Assert.True(icons[blessing].Transform.Position.X < icons[ill].Transform.Position.X);
    }

    /// <summary>What it explains, its words and its arrow stand as if it had been opened there.</summary>
    [Theory]
    [InlineData(720, 1280)]
    [InlineData(1280, 720)]
    public async Task ALessonFindsItsPlaceInAWindowThatIsTurned(int width, int height)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var battle = FightWithOneLessonLeft(game, Tutorials.Id.Bounties);
        var spell = battle.Controller.UI.SpellUIs[0].Object;
        Turn(width, height);
        var home = PlaceOf(spell.Transform);
        var lesson = Explain();
        var wanted = Look();
        Close();
        Turn(height, width);
        lesson = Explain();
        Turn(width, height);
        Assert.Equal(wanted, Look());
        Assert.Equal(lesson.Object, spell.GetComponentInParent<TutorialMenu>()?.Object);
        Close();
        Assert.Equal(home, PlaceOf(spell.Transform));

        void Turn(int toWidth, int toHeight)
        {
            game.Engine.Screen.Resize(toWidth, toHeight);
            Frames();
        }

        TutorialMenu Explain()
        {
            var (place, along) = TutorialMenu.FindFreeSide(battle.Controller, spell);
            TutorialMenu.ShowHighlightTutorial(
                Tutorials.StepId.UltimateSpell1, [spell], place, TutorialMenu.HorizontalAlignments.Center, along, showArrow: true);
            var opened = game.WaitForMenu<TutorialMenu>(LayerType.Popup);
            Frames();
            return opened;
        }

        void Close()
        {
            lesson.CloseMenu();
            game.Step(() => !TutorialMenu.TutorialActive && battle.IsOnTurn, "the way on");
        }

        // The arrow bounces up and down.
        ((int, int) Spell, (int, int) Words, int Arrow) Look() => (PlaceOf(spell.Transform),
            PlaceOf(lesson.Transform.GetChildWithName("Message")!), PlaceOf(lesson.Transform.GetChildWithName("Arrow")!).X);

        void Frames()
        {
            var frames = 0;
            game.Step(() => ++frames > 30);
        }

        static (int X, int Y) PlaceOf(Transform part) => ((int)MathF.Round(part.Position.X), (int)MathF.Round(part.Position.Y));
    }

    /// <summary>Its sign stands beside the hero until the move has been given.</summary>
    [Fact]
    public async Task AHeroicEffortIsExplained()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var battle = FightWithOneLessonLeft(game, Tutorials.Id.HeroicEffort);
        battle.Change(static rules => rules.PuzzleBoard.GameData!.HeroicEffortMatchesNeeded = 1);
        var moves = MovesOf(battle);
        var match = battle.Rules.PuzzleBoard.GetPossibleMatches(endOnceFound: true)[0];
        battle.Tap(match.ToMatchGemLocation);
        battle.Tap(match.OriginBoardLocation);
        battle.Step(() => battle.IsOnTurn, "a match");
        battle.Controller.UI.EndTurnButton.Clicked!();
        var lesson = game.WaitForMenu<TutorialMenu>(LayerType.Popup);
        Assert.Equal(Tutorials.StepId.HeroicEffort, lesson.CurrentID);
        Assert.Contains(Constants.HEROIC_EFFORT_STATUS_ID, battle.Controller.UI.PlayerStatusEffects.Icons.Keys);
        lesson.CloseMenu();
        game.Step(() => !TutorialMenu.TutorialActive && battle.IsOnTurn, "the next turn");
        Assert.Equal(moves + 1, MovesOf(battle));
        battle.Controller.UI.EndTurnButton.Clicked!();
        battle.Step(() => battle.IsOnTurn, "the turn after it");
        Assert.Empty(battle.Controller.UI.PlayerStatusEffects.Icons);

        static int MovesOf(BattleOnScreen battle) => battle.Rules.PuzzleBoard.MoveCounters[battle.Rules.PlayerCharacter.CharacterId];
    }

    /// <summary>Thorns may fell them in the turn that a lesson is about.</summary>
    [Fact]
    public async Task WhoFallsBeforeALessonComesIsTaughtLater()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var battle = FightBeforeTheLessonOfAnEffort(game);
        battle.Happen(static rules =>
            new BattleActionKill(rules.PlayerCharacter.CharacterId, rules.EnemyCharacter.CharacterId, rules));
        battle.GoOnOnServer();
        game.WaitForMenu<RevivePlayerConfirmationMenu>(LayerType.Primary).CloseMenu();
        var isTaught = false;
        game.Step(() =>
        {
            isTaught |= TutorialMenu.TutorialActive;
            return Get(LayerType.Primary)!.CurrentMenu is DefeatMenu;
        }, "defeat");
        Assert.False(isTaught);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task NoLessonLiesOverWhatThePlayerReads()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var battle = FightBeforeTheLessonOfAnEffort(game);
        battle.Controller.OnControllerEvent(VyrnMenu.ControllerEvent_Start, null);
        var sheet = game.WaitForMenu<BattleGameCharacterSummaryMenu>(LayerType.Primary);
        for (var i = 0; i < 240; i++) game.Engine.Frame(1 / 60f);
        Assert.False(TutorialMenu.TutorialActive);
        sheet.CloseMenu();
        Assert.Equal(Tutorials.StepId.HeroicEffort, game.WaitForMenu<TutorialMenu>(LayerType.Popup).CurrentID);
        Assert.Empty(game.Errors);
    }

    static BattleOnScreen FightBeforeTheLessonOfAnEffort(PlayedGame game)
    {
        var battle = FightWithOneLessonLeft(game, Tutorials.Id.HeroicEffort);
        var hero = battle.Rules.PlayerCharacter.CharacterId;
        battle.Happen(rules => new BattleActionCauseStatusEffect(
            hero, Constants.HEROIC_EFFORT_STATUS_ID, 3, hero, 1, rules, ElementType.None, canCleanse: false));
        return battle;
    }

    /// <summary>One a turn, in battles of the first chapter.</summary>
    [Fact]
    public async Task EveryLessonThatATurnBeginsWithComesUp()
    {
        const int chapter = 700001, lastPart = 7;
        Tutorials.Id[] taughtAnywhere =
        [
            Tutorials.Id.BasicBattle, Tutorials.Id.BasicSpells, Tutorials.Id.AdvancedBattle, Tutorials.Id.Prologue_MatchSkulls,
            Tutorials.Id.Prologue_MatchColor, Tutorials.Id.Prologue_DiagonalMatch, Tutorials.Id.Prologue_SpellCastable,
            Tutorials.Id.LowHealth, Tutorials.Id.NoArmor, Tutorials.Id.NoResistance, Tutorials.Id.MultipleMatches,
            Tutorials.Id.ElementalDamage, Tutorials.Id.UltimateSpell, Tutorials.Id.PlayerDebuff, Tutorials.Id.PlayerBuff,
            Tutorials.Id.AutoPlayUnlocked,
        ];
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        game.ReturnWith(
        [
            new ChangeBitArrayFlagAdd(ResourceCache.AccountFlags, (int)AccountFlag.AutoPlayUnlocked),
            ProfessionQuestProgressResource.Create(Hero.Profession, chapter, QuestData.GetProgressFlags(lastPart, 1)),
            .. Lessons.AllBut([.. taughtAnywhere, Tutorials.Id.DungeonIntroduction]),
        ]);
        game.FrameTime = 1 / 20f;
        var battle = new BattleOnScreen(game);
        MeetAll(400006, taughtAnywhere);
        MeetAll(400037, Tutorials.Id.DungeonIntroduction);
        Assert.Empty(game.Errors);

        void MeetAll(int fight, params Tutorials.Id[] lessons)
        {
            battle.ComeBackTo(DataManager<BattleData>.Get(fight)!, level: 1, HeroWithUltimateSpell(), GameplayType.Timer);
            HurtAndReady(battle);
            for (var turn = 0; turn < lessons.Length + 5 && !lessons.All(game.Client.Member!.HasCompletedTutorial); turn++)
            {
                battle.Step(() =>
                {
                    if (Get(LayerType.Popup)?.CurrentMenu is TutorialMenu { WaitsForMatch: true, InputBlocked: false } lesson)
                        lesson.CloseMenu();
                    return battle.IsOnTurn && !TutorialMenu.TutorialActive;
                }, "the player's turn");
                // Armour may have grown back.
                battle.Change(static rules => (rules.PlayerCharacter.Armor.Current, rules.PlayerCharacter.Resistance.Current) = (0, 0));
                battle.Controller.UI.EndTurnButton.Clicked!();
            }
            Assert.DoesNotContain(lessons, lesson => !game.Client.Member!.HasCompletedTutorial(lesson));
        }
    }

    [Fact]
    public async Task WhoseStoryIsFurtherOnKnowsTheHerosOwnSpell()
    {
        const Tutorials.Id lesson = Tutorials.Id.UltimateSpell;
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        game.ReturnWith(
            [ProfessionQuestProgressResource.Create(Hero.Profession, 700002, QuestData.GetProgressFlags(0, 1)), .. Lessons.AllBut(lesson)]);
        var battle = new BattleOnScreen(game);
        battle.ComeBackTo(DataManager<BattleData>.Get(400037)!, level: 1, HeroWithUltimateSpell());
        HurtAndReady(battle);
        battle.Step(() => game.Client.Member!.HasCompletedTutorial(lesson), "what everybody knows");
        Assert.False(TutorialMenu.TutorialActive);
    }

    static CharacterData Hero => DataManager<CharacterData>.Get(1)!;

    static CharacterDataProgress HeroWithUltimateSpell()
    {
        var hero = SampleHeroes.Create(Hero.Id, 20);
        hero.Spells = [.. hero.Spells!, new SpellDataProgress(Hero.Progress_UltimateSpellIds!.Values.First(), 1, 0, 0, 0, 0, 0)];
        hero.CalculateStats(addSpellSetBonuses: true);
        return hero;
    }

    /// <summary>All that a turn can teach about is there when the player comes back.</summary>
    static void HurtAndReady(BattleOnScreen battle)
    {
        foreach (var (effect, strength) in (ReadOnlySpan<(string, int)>)[("Tough", 99), ("Ward", 1), ("Poison", 1)])
            battle.Happen(rules => new BattleActionCauseStatusEffect(rules.PlayerCharacter.CharacterId, effect, 99,
                rules.EnemyCharacter.CharacterId, strength, rules, ElementType.None, canCleanse: true));
        battle.Happen(rules => new BattleActionSetCharacterLife(
            rules.PlayerCharacter.CharacterId, rules.PlayerCharacter.LifePoints.TotalMax / 4, rules));
        battle.Happen(static rules => new BattleActionGiveSpellsMana(rules.PlayerCharacter.CharacterId,
            [.. Enumerable.Range(0, rules.PlayerCharacter.SpellManaPools.Length)],
            [.. rules.PlayerCharacter.SpellManaPools.Select(static pool => pool.TotalMax)], rules));
        battle.Reopen();
    }

    static BattleOnScreen FightWithOneLessonLeft(
        PlayedGame game, Tutorials.Id left, GameplayType gameplay = GameplayType.ActionPoints)
    {
        game.EnterHub();
        game.ReturnWith(Lessons.AllBut(left));
        var battle = new BattleOnScreen(game);
        var hero = SampleHeroes.Create(1, 20);
        hero.CalculateStats(addSpellSetBonuses: true);
        battle.ComeBackTo(DataManager<BattleData>.Get(400037)!, level: 1, hero, gameplay);
        battle.Step(() => battle.IsOnTurn, "the player's turn");
        return battle;
    }

    /// <summary>Mercenaries begin with a bolt that goes past all of it.</summary>
    [Theory]
    [InlineData(DamageType.Elemental, true)]
    [InlineData(DamageType.True, false)]
    public async Task OnlyWhoseMagicIsResistedHearsOfResistance(DamageType kind, bool isTaught)
    {
        const int framesToTeach = 120;
        await using var game = await PlayedGame.StartAsync(fixture);
        var battle = FightWithOneLessonLeft(game, Tutorials.Id.Prologue_CastSpellReinforce);
        battle.Happen(rules => new BattleActionDealDamage(
            [new PuzzleBattleDamageData { TotalDamage = 5, Types = kind, Source = BattleActionDealDamage.SourceType.Spell }],
            rules.EnemyCharacter.CharacterId, rules.PlayerCharacter.CharacterId, rules, BattleActionDealDamage.SourceType.Spell));
        var frames = 0;
        game.Step(() => TutorialMenu.TutorialActive || ++frames > framesToTeach, "a lesson, or none");
        Assert.Equal(isTaught, TutorialMenu.TutorialActive);
        Assert.Empty(game.Errors);
    }

    /// <summary>Also of those that a player turns out not to need.</summary>
    [Fact]
    public async Task TheServerHearsOfALessonOnce()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        game.ReturnWith(new ChangeBitArrayFlagAdd(
            ResourceCache.CompletedTutorialsFieldName, (int)Tutorials.Id.Prologue_CastSpellReinforce));
        game.WaitForMenu<AnchorBase>(LayerType.Primary);
        List<int> told = [];
        ClientRoom.OnSyncInfoDone += Note;
        BattleOnScreen.BeginStory(game).PlayToEnd();
        ClientRoom.OnSyncInfoDone -= Note;
        Assert.Contains((int)Tutorials.Id.Prologue_MatchManaReinforce, told);
        Assert.Distinct(told);

        void Note(EditableSyncInfo request)
        {
            if (request.Is(Requests.CompleteTutorial))
                told.AddRange(request.GetResult<List<ResourceChange>>()!.OfType<ChangeBitArrayFlagAdd>().Select(change => change.Value));
        }
    }

    /// <summary>Only one lesson can be read at a time, and the goals wait until the next one. In every window each leaves in sight what it
    /// is about.</summary>
    [Theory]
    [InlineData(1920, 1080)]
    [InlineData(1080, 1920)]
    public async Task WhoHasLostIsConsoledBeforeTheGoals(int width, int height)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.Engine.Screen.Resize(width, height);
        var member = game.EnterHub();
        var hub = game.WaitForHub();
        List<Tutorials.StepId> read = [];
        LeaveAndComeHome(() =>
        {
            member.ApplyChangeSet(ChangeSet.Of(0,
            [
                new ChangeBitArrayFlagAdd(ResourceCache.AccountFlags, (int)AccountFlag.DisplayNavigationBar),
                .. Enumerable.Range(1, GameVariables.Inst.Tutorial.GoalsTutorialNudgeGoalsReadyToCollectCount).Select(index =>
                    new ChangeObjectAdd("Task",
                    [
                        new ChangeStringSet("TaskId", "Goals_Battle_Wins_1"), new ChangeStringSet("Context", "Goals_Battle"),
                        new ChangeIntSet("ProgressFlags", TaskResource.ProgressFlag_InProgress | TaskResource.ProgressFlag_Complete),
                    ]) { ResourceId = 1_000_000 + index }),
            ]));
            game.Shell.LastBattleResult.Set(victory: false, BattleData.Type.Regular, battleId: 400005);
        });
        Read(Tutorials.Id.FirstLoss);
        LeaveAndComeHome(() => { });
        Read(Tutorials.Id.GoalsNudge);
        Assert.Equal(
            [Tutorials.StepId.FirstLossChapterOne, Tutorials.StepId.FirstLossLaterChapters, Tutorials.StepId.GoalsNudge1], read);
        Assert.Empty(game.Errors);

        void LeaveAndComeHome(Action meanwhile)
        {
            hub.OnButtonGear();
            var gear = game.WaitForMenu<InventoryMenu>(LayerType.Primary);
            meanwhile();
            gear.SendBackButtonEvent();
            game.WaitForMenu<AnchorBase>(LayerType.Primary);
        }

        void Read(Tutorials.Id lesson) => game.Step(() =>
        {
            if (Get(LayerType.Popup)!.CurrentMenu is not TutorialMenu { InputBlocked: false, CloseMenuCalled: false } step)
                return member.HasCompletedTutorial(lesson) && !TutorialMenu.TutorialActive;
            if (read.LastOrDefault() != step.CurrentID) read.Add(step.CurrentID);
            var words = AreaOf(step.Transform.GetChildWithName("Message")!);
            Assert.False(words.Overlaps(AreaOf(step.Transform.GetChildWithName("Highlighted")!.Children.Single())), $"{step.CurrentID}");
            step.OnControllerEvent("Okay", null);
            return false;
        }, $"{lesson}");

        static Rect AreaOf(Transform part) => ((RectTransform)part).GetWorldArea();
    }

    static void Teach(AnchorBase hub, Action? then) =>
        TutorialMenu.ShowInteractionTutorial(
            Tutorials.StepId.GearSets1, hub, [hub.AnchorGearButton.Button], default, onTutorialClose: then);
}
