using System.Globalization;
using System.Numerics;
using System.Reflection;
using Ostrevan.Client.Tests.Core;
using Ostrevan.Server.Battles;
using Tabletop;

namespace Ostrevan.Client.Tests.Battles;

/// <summary>What a battle shows of its fighters: life and shields, spells, moves, and the small portraits.</summary>
public sealed class FighterDisplayTests
{
    const float Frame = 1 / 60f;

    readonly Engine engine = new();
    readonly PuzzleCharacter hero = CreateFighter(1), foe = CreateFighter(2);

    public FighterDisplayTests() => Screens.Register(engine);

    // Life and shields.

    [Theory]
    [InlineData(0.4f, 0.5f, 0, 0.1f, 0)]
    [InlineData(0.4f, 1, 0, 0.2f, 0.1f)]
    [InlineData(0.6f, 1, 0.5f, 0.3f, 0.2f)]
    public void AShieldBreaksBeforeLifeFalls(float duration, float armor, float resistance, float armorIsGone, float lifeFalls)
    {
        var bar = Show(HealthBar.Create());
        hero.Armor.Current = (int)(100 * armor);
        hero.Resistance.Current = (int)(100 * resistance);
        bar.Initialise(hero);
        hero.LifePoints.Current = 50;
        hero.Armor.Current = 0;
        hero.Resistance.Current = 0;
        bar.BeginSet(hero, duration);

        var seconds = 0f;
        var brokeAt = 0f;
        var fellAt = 0f;
        for (; seconds < duration + 0.1f; seconds += Frame)
        {
            engine.Frame(Frame);
            if (brokeAt == 0 && bar.ArmorBar!.DisplayValue == 0) brokeAt = seconds;
            if (fellAt == 0 && bar.DisplayValue < 1) fellAt = seconds;
        }
        Assert.Equal(armorIsGone, brokeAt, 3 * Frame);
        Assert.Equal(lifeFalls, fellAt, 3 * Frame);
        Assert.Equal((0.5f, 0, "0"), (bar.DisplayValue, bar.ResistanceBar!.DisplayValue, bar.ResistanceLabel!.Text));
    }

    [Theory]
    [InlineData(300, true)]
    [InlineData(310, false)]
    public void LowLifeWarns(int life, bool warns)
    {
        var bar = Show(HealthBar.Create());
        bar.LowHealthEffect = new SceneObject("Warning").Awaken();
        hero.LifePoints.Init(1000, currentMatchesMax: true, uncapped: false);
        hero.LifePoints.Current = life;
        bar.Initialise(hero);
        Assert.Equal(warns, bar.LowHealthEffect.ActiveSelf);
    }

    [Fact]
    public void WhoHasNoShieldHasAnEmptyBar()
    {
        var bar = Show(HealthBar.Create());
        hero.Armor.Init(0, currentMatchesMax: true, uncapped: false);
        bar.Initialise(hero);
        bar.BeginSet(hero, 0);
        Run(0.1f);
        Assert.Equal((0, "0", 1), (bar.ArmorBar!.DisplayValue, bar.ArmorLabel!.Text, bar.ResistanceBar!.DisplayValue));
    }

    [Fact]
    public void MoreRoomForLifeIsNoWound()
    {
        var bar = Show(HealthBar.Create());
        hero.LifePoints.Init(1000, currentMatchesMax: true, uncapped: false);
        bar.Initialise(hero);
        hero.LifePoints.Init(1250, currentMatchesMax: true, uncapped: false);
        bar.BeginSet(hero, 0.4f);
        Assert.Equal(0.8f, bar.DisplayValue);
        Assert.StartsWith("1,000<", bar.HealthLabel!.Text);
    }

    [Fact]
    public void ALongNameLeavesTheShieldsTheirHeight()
    {
        var bar = Show(HealthBar.Create());
        bar.Initialise(hero);
        Run(Frame);
        var height = bar.ArmorBar!.Rectangle!.Height;
        hero.Name = "Duchesse des chandelles";
        bar.Initialise(hero);
        Run(Frame);
        Assert.Equal(height, bar.ArmorBar.Rectangle.Height);
    }

    // Moves.

    [Fact]
    public void PointsComeOneByOne()
    {
        var points = Show(ActionPointsDisplay.Create(Kit.Text("")));
        points.Initialise(max: 5, current: 2, baseActionPoints: 2);
        points.SetPreviewOffset(10);
        Assert.Equal((3, 3), (points.PreviewOffset, points.Pips.Count(pip => pip.IsPreviewState)));

        points.BeginSet(4, incrementPreviews: false);
        Assert.Equal((3, 1), (points.CurrentActionPoints, points.PreviewOffset));
        Run(0.2f);
        Assert.Equal((4, "4"), (points.CurrentActionPoints, points.ActionPointsLabel.Text));

        points.Increment(3);
        points.Decrement(4);
        Run(0.5f);
        Assert.Equal((1, 1), (points.TargetActionPoints, points.CurrentActionPoints));
        points.SetPreviewOffset(0);
        points.SetPreviewTarget(3);
        Assert.Equal([false, true, true, false, false], points.Pips.Select(pip => pip.IsPreviewState));
        points.SetPreviewTarget(0);
        Assert.DoesNotContain(points.Pips, pip => pip.IsPreviewState);

        // There were more than a turn brings.
        points.SetPreviewOffset(-3);
        points.BeginSet(0, incrementPreviews: false);
        Run(0.2f);
        Assert.Equal((0, "0"), (points.CurrentActionPoints, points.ActionPointsLabel.Text));
    }

    /// <summary>They stand in a row above what there is.</summary>
    [Theory]
    [InlineData(1, "34")]
    [InlineData(-1, "12")]
    public void PointsThatAreExpectedMoveAlong(int change, string expected)
    {
        var points = Show(ActionPointsDisplay.Create(Kit.Text("")));
        points.Initialise(max: 10, current: 2, baseActionPoints: 2);
        Run(0.1f);
        points.SetPreviewOffset(2);
        points.Increment(change);
        Run(0.2f);
        Assert.Equal(expected, string.Concat(points.Pips.Index().Where(pip => pip.Item.IsPreviewState).Select(pip => pip.Index)));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ATurnThatComesBackAtOnceIsSeen(bool isActive)
    {
        var turn = Show(CharacterTurnDisplay.Create("panel"));
        turn.BeginSetActiveState(isActive, 0.5f, null);
        Run(1);
        turn.BeginSetActiveState(!isActive, 0.5f, null);
        Run(0.1f);
        turn.BeginSetActiveState(isActive, 0.5f, null);
        Run(1);
        Assert.Equal((Vector3.Zero, Vector3.One), (turn.MainRotationTarget.LocalAngles, turn.MainRotationTarget.LocalScale));
    }

    // Spells.

    [Theory]
    [InlineData(5, "01234")]
    [InlineData(4, "01243")]
    [InlineData(3, "30142")]
    [InlineData(2, "20341")]
    [InlineData(1, "12340")]
    [InlineData(0, "01234")]
    public void TheLastSpellStandsAtTheRightEnd(int spells, string leftToRight)
    {
        var progress = hero.CharacterProgress!;
        progress.Spells = [.. Enumerable.Repeat(progress.Spells![0], spells)];
        progress.SpellSlots = [1, 3, 0, 2, 4];
        var slots = CreateInterface().CreateSpellSlotInitData(progress);
        var places = slots[0].UIParent.Parent!.Children.ToList();
        Assert.Equal(leftToRight, string.Concat(places.Select(place => Array.FindIndex(slots, slot => slot.UIParent == place))));
        Assert.Equal([0, 1, 2, 3, 4], slots.Select(slot => slot.SpellSlotIndex).Order());
        Assert.Equal(spells, slots.Count(slot => slot.Spell != null));
    }

    [Fact]
    public void AFullSpellIsReadyAndAnEmptiedOneIsNot()
    {
        var spell = PuzzleSpellUI.EnemyTemplate.Instantiate();
        spell.BeginInit(0, "", mana: 3, targetMana: 3, [3]);
        Assert.True(spell.Legal);
        spell.BeginSetManaPoolValue(2);
        Run(0.5f);
        Assert.Equal((false, false), (spell.Legal, spell.SpellReadyIcon!.ActiveSelf));
        spell.BeginSetManaPoolValue(3);
        Assert.Equal((true, true), (spell.Legal, spell.SpellReadyIcon.ActiveSelf));
    }

    [Fact]
    public void ManaIsCountedFromWhatTheSpellHad()
    {
        using var texts = new TextBench();
        texts.Load();
        var engine = texts.Assets.Engine;
        Screens.Register(engine);
        var spell = engine.Assets.Hold<Template>(AssetAddressUtility.PlayerSpellPrefab((int)ManaSourceType.Blue, charged: false))!
            .Instantiate().GetComponent<PuzzleSpellUI>()!;
        spell.BeginInit(0, "", mana: 10, targetMana: 60, [60]);
        spell.BeginSetManaPoolValue(50);
        List<int> shown = [];
        for (var frame = 0; frame < 30; frame++)
        {
            shown.Add(int.Parse(spell.ManaBarText!.Text.Split('/')[0], CultureInfo.InvariantCulture));
            engine.Frame(Frame);
        }
        Assert.Equal(shown.Order(), shown);
        Assert.Equal((10, 50), (shown[0], shown[^1]));
    }

    /// <summary>All of them are for one spell.</summary>
    [Fact]
    public void MatchesThatBreakTogetherTellTheirManaInOneNumber()
    {
        using var texts = new TextBench();
        texts.Load();
        var engine = texts.Assets.Engine;
        Screens.Register(engine);
        var ui = CreateInterface();
        var spell = PuzzleSpellUI.EnemyTemplate.Instantiate();
        spell.SetManaSource(ManaSourceType.Combo);
        spell.BeginInit(0, "", mana: 0, targetMana: 60, [60]);
        ui.ManaSourceSpellUIs = PuzzleSpellUI.GroupByManaSource([spell]);
        foreach (var size in new[] { 3, 4 }) ui.ShowComboDisplay(size, GemColor.Blue, default, hero.SpellManaPools);
        HashSet<int> told = [];
        for (var frame = 0; frame < 180; frame++)
        {
            engine.Frame(Frame);
            var numbers = ui.Object.GetComponentsInChildren<FloatingText>().Select(number => number.Text.Text).ToArray();
            Assert.True(numbers.Length < 2, string.Join(" over ", numbers));
            told.UnionWith(numbers.Select(number => int.Parse(number, CultureInfo.InvariantCulture)));
        }
        // Each flies as long as it likes, so now and then one has been read and is gone before the other comes.
        Assert.True(told.Contains(7) || told.SetEquals([3, 4]), string.Join(", ", told));
    }

    // The clock of boards by time.

    [Fact]
    public void AClockThatRunsFollowsTheNewEnd()
    {
        var ui = CreateInterface();
        var clock = new Hands();
        var before = Utc.Clock;
        var calls = 0;
        Utc.Clock = clock;
        try
        {
            var start = Utc.GetDateMs();
            ui.BeginCountdownBattleMoveTimer(start + 5000, () => calls++);
            ui.BeginCountdownBattleMoveTimer(start + 8000, () => calls += 10);
            clock.Now += TimeSpan.FromSeconds(6);
            engine.Frame(Frame);
            Assert.True(ui.IsBattleMoveTimerRunning());
            Assert.Equal(0.4f, ui.GetBattleMoveTimerValue(), 0.01f);
            clock.Now += TimeSpan.FromSeconds(2);
            engine.Frame(Frame);
            engine.Frame(Frame);
            Assert.Equal((false, 0f, 1), (ui.IsBattleMoveTimerRunning(), ui.GetBattleMoveTimerValue(), calls));
        }
        finally
        {
            Utc.Clock = before;
        }
    }

    // Portraits.

    [Fact]
    public void TheFallenGiveWayToTheNext()
    {
        var ui = CreateInterface();
        ui.AddCharacterPortait(hero, isPlayer: false, "", elementAffinity: -1, elementAffinityAlpha: 0, notificationAlpha: 0, null);
        ui.BeginSwapCharacterPortraits(
            hero.CharacterId, foe, newRemainingEnemyCount: 2, portraitElementAffinityAlpha: 1, notificationAlpha: 0, null);
        Assert.True(ui.HasOrIsLoadingCharacterPortrait(foe.CharacterId));
        Assert.Null(ui.GetCharacterPortrait(foe.CharacterId));
        Assert.Equal(
            ui.BeginPlayRemoveCharacterPortrait(hero.CharacterId, delay: 0, null),
            ui.BeginPlayRemoveCharacterPortrait(hero.CharacterId, delay: 0, null));
        Run(1.5f);
        Assert.False(ui.HasOrIsLoadingCharacterPortrait(hero.CharacterId));
        var portrait = ui.GetCharacterPortrait(foe.CharacterId)!;
        Assert.Equal((1, CharacterPortrait.Size, 1), (portrait.Alpha, portrait.Rectangle!.Height, ui.NumEnemyPortraits));
    }

    [Fact]
    public void TheLastCountOfThoseWhoWaitFadesAsItWas()
    {
        var ui = CreateInterface();
        ui.ShowEnemiesRemaining(1);
        Run(0.5f);
        ui.EnemiesRemainingLabel.Text = "+1";
        ui.ShowEnemiesRemaining(0);
        Run(0.1f);
        Assert.Equal(("+1", true), (ui.EnemiesRemainingLabel.Text, ui.EnemiesRemainingCanvasGroup.Object.ActiveSelf));
        Run(0.5f);
        Assert.False(ui.EnemiesRemainingCanvasGroup.Object.ActiveSelf);
    }

    [Theory]
    [InlineData(80, 20, 0, 1)]
    [InlineData(80, 10, 1, 0)]
    [InlineData(100, 10, 0, 0)]
    public void AnyGainFlashesGreen(int life, int armor, float red, float green)
    {
        var ui = CreateInterface();
        hero.Armor.Current = 10;
        ui.AddCharacterPortait(hero, isPlayer: true, "", elementAffinity: -1, elementAffinityAlpha: 0, notificationAlpha: 0, null);
        hero.LifePoints.Current = life;
        hero.Armor.Current = armor;
        ui.UpdateCharacterPortraitHealth(hero, effects: true);
        Run(0.1f);
        var flash = ui.GetCharacterPortrait(hero.CharacterId)!.PortraitFlashImage!;
        Assert.Equal((red, green), flash.Alpha > 0 ? (flash.Color.R, flash.Color.G) : (0, 0));
    }

    [Fact]
    public void SkullsThatFindNoRoomAreCounted()
    {
        var ui = CreateInterface();
        ui.InitStagedDamageSkulls(7, hero);
        Assert.Equal(2, ui.ManaStagingEffects[^1]!.ManaValue);
    }

    /// <summary>Also from one gem to the next, until a move is over.</summary>
    [Fact]
    public void SpellsOfOneColourTakeTurns()
    {
        var ui = CreateInterface();
        var progress = SampleHeroes.Create(1, level: 10);
        progress.Spells = [progress.Spells![0], progress.Spells[0]];
        var enemy = new PuzzleCharacter(progress, 3, isPlayer: false, null, null, initialise: true);
        ui.EnemyHealthDisplay.Initialise(enemy);
        foreach (var (level, first, second) in new[] { (0, 1, 0), (0, 1, 1), (0, 2, 1), (1, 3, 2) })
        {
            var gem = new MatchData.GemInfo(1, default, level, (int)progress.Spells[0].SpellData!.ManaSource, type: 0, damageMultiplier: 1);
            ui.PlayStagingManaTrailEffect(DispatchProxy.Create<IGameController, StillBoard>(), enemy, [gem]);
            Run(1);
            Assert.Equal((first, second), (StagedAt(0), StagedAt(1)));
        }

        int StagedAt(int spell) => ui.ManaStagingEffects[spell]?.ManaValue ?? 0;
    }

    /// <summary>Thorns may end it in its own turn, before that takes effect.</summary>
    [Fact]
    public void WhatAnEnemyHasGatheredIsNotShownBesideTheNextOne()
    {
        var ui = CreateInterface();
        var camera = new Camera();
        new SceneObject("Camera") { camera }.Awaken();
        var enemy = CreateEnemy(3);
        ui.EnemyHealthDisplay.Initialise(enemy);
        var color = (int)enemy.CharacterProgress!.Spells![0].SpellData!.ManaSource;
        var gem = new MatchData.GemInfo(1, default, bigLevel: 0, color, type: 0, damageMultiplier: 1);
        ui.PlayStagingManaTrailEffect(DispatchProxy.Create<IGameController, StillBoard>(), enemy, [gem]);
        Run(1);
        Assert.True(ui.HasStagingManaEffect(0));
        ui.InitialiseEnemyHealthDisplay(CreateEnemy(4), camera.Transform, camera, ui.Rectangle!);
        Assert.All(ui.ManaStagingEffects, Assert.Null);

        static PuzzleCharacter CreateEnemy(int id) =>
            new(SampleHeroes.Create(1, level: 10), id, isPlayer: false, null, null, initialise: true);
    }

    /// <summary>Such as a notebook's of 3 to 2.</summary>
    [Fact]
    public void SpellsLeaveTheGemsFreeInAWindowOfAnyShape()
    {
        var ui = CreateInterface();
        var window = (RectTransform)ui.Board.Parent!;
        for (var height = 1080; height < 1900; height += 10)
        {
            window.SizeDelta = new Vector2(1920, height);
            ui.Arrange(window.SizeDelta);
            Run(Frame);
            var (gems, spells) = (ui.Board.GetWorldArea(), ui.SpellsArea.Rectangle!.GetWorldArea());
            Assert.False(gems.Overlaps(spells), $"{height}: {gems} and {spells}");
        }
    }

    /// <summary>Also in a party of four.</summary>
    [Fact]
    public void InAnUprightWindowTheChestLeavesThreatAndPortraitsFree()
    {
        var ui = CreateInterface();
        var window = (RectTransform)ui.Board.Parent!;
        window.SizeDelta = new Vector2(1100, 1955);
        ui.Arrange(window.SizeDelta);
        for (var id = 1; id <= 7; id++)
            ui.AddCharacterPortait(
                CreateFighter(id), isPlayer: id <= 3, "", elementAffinity: -1, elementAffinityAlpha: 0, notificationAlpha: 0, null);
        ui.ShowEnemiesRemaining(2);
        Run(1);
        var chest = ui.ChestStars.Rectangle!.GetWorldArea();
        Assert.All(
            new[] { ui.EnemyStatusEffects.Threat!.Rectangle!, ui.CoopPlayersPortraitParent, ui.EnemyPortraitParent },
            part => Assert.False(chest.Overlaps(part.GetWorldArea()), $"{chest} and {part.GetWorldArea()}"));
    }

    [Fact]
    public void WhatAnEnemyHasDoneByItselfLeavesAWindowThatIsTurnedMeanwhile()
    {
        var ui = CreateInterface();
        var window = (RectTransform)ui.Board.Parent!;
        foreach (var size in new[] { new Vector2(1080, 1920), new Vector2(1920, 1080) })
        {
            window.SizeDelta = size;
            ui.Arrange(size);
            ui.PassiveCallout.BeginShow();
            Run(0.5f);
            Assert.True(window.GetWorldArea().Overlaps(ui.PassiveCallout.Rectangle!.GetWorldArea()));
        }
        window.SizeDelta = new Vector2(2520, 1080);
        ui.Arrange(window.SizeDelta);
        Run(2);
        Assert.False(window.GetWorldArea().Overlaps(ui.PassiveCallout.Rectangle!.GetWorldArea()));
    }

    PuzzleBattleUI CreateInterface()
    {
        var ui = new PuzzleBattleUI { Cast = _ => { }, Board = new RectTransform(), EndTurnButton = Kit.Button("") };
        new SceneObject("Interface",
            new RectTransform { SizeDelta = new Vector2(1920, 1080) }) { ui, new SceneObject("Board", ui.Board), ui.Build() }.Awaken();
        return ui;
    }

    T Show<T>(T component) where T : Component
    {
        component.Object.Awaken();
        return component;
    }

    void Run(float seconds)
    {
        for (; seconds > 0; seconds -= Frame) engine.Frame(Frame);
    }

    /// <summary>100 of everything.</summary>
    static PuzzleCharacter CreateFighter(int id)
    {
        var fighter = new PuzzleCharacter(SampleHeroes.Create(1, level: 10), id, isPlayer: true, null, null, initialise: false);
        fighter.LifePoints.Init(100, currentMatchesMax: true, uncapped: false);
        fighter.Armor.Init(100, currentMatchesMax: true, uncapped: false);
        fighter.Resistance.Init(100, currentMatchesMax: true, uncapped: false);
        return fighter;
    }

    /// <summary>All its gems lie in one place.</summary>
    class StillBoard : DispatchProxy
    {
        protected override object? Invoke(MethodInfo? targetMethod, object?[]? args) => Vector3.Zero;
    }

    sealed class Hands : TimeProvider
    {
        public DateTimeOffset Now { get; set; } = new(2026, 1, 1, 0, 0, 0, TimeSpan.Zero);
        public override DateTimeOffset GetUtcNow() => Now;
    }
}
