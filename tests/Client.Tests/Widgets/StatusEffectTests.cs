using System.Numerics;
using Ostrevan.Client.Tests.Presentation;
using Ostrevan.Client.Tests.Presentation.Input;
using Ostrevan.Server.Samples;
using Tabletop;
using TargetType = Ostrevan.BattleData.BattleMod.TargetType;

namespace Ostrevan.Client.Tests.Widgets;

public sealed class StatusEffectTests : IDisposable
{
    readonly MenuBench bench;
    readonly GameManager manager;
    readonly MenuStatusEffectLoader loader = new();

    public StatusEffectTests(ServerContentFixture fixture)
    {
        bench = new MenuBench(SampleAccounts.CreateMember(fixture.Content));
        manager = SceneObject.Create("GameManager").AddComponent<GameManager>();
        new SceneObject("Loader") { loader }.Awaken();
        loader.Initialize();
        bench.Frames();
    }

    static MenuSystem Popups => MenuSystem.Get(MenuSystem.LayerType.Popup)!;

    public void Dispose()
    {
        loader.Object.Destroy();
        bench.Frames(1);
        manager.Object.Destroy();
        bench.Dispose();
    }

    [Fact]
    public void OnlyOneLoaderLendsEffectsAndItCanComeAgain()
    {
        var effect = loader.GetStatusEffect("Poison");
        Assert.Same(effect, MenuStatusEffectLoader.Find("Poison"));
        Assert.Throws<KeyNotFoundException>(() => loader.GetStatusEffect("Sneezing"));
        var second = SceneObject.Create("Second").AddComponent<MenuStatusEffectLoader>();
        second.Initialize();
        second.Object.Destroy();
        bench.Frames();
        Assert.Same(loader, MenuStatusEffectLoader.Inst);

        loader.Unload();
        Assert.Null(MenuStatusEffectLoader.Inst);
        loader.Initialize();
        bench.Frames();
        Assert.NotSame(effect, MenuStatusEffectLoader.Find("Poison"));
    }

    [Theory]
    [InlineData(-1, 1, false, false)]
    [InlineData(0, 2, true, true)]
    [InlineData(3, 1, true, false)]
    [InlineData(1, 12, true, true)]
    public void AnIconCountsTurnsAndStacksOnlyWhenThereIsSomethingToCount(int turns, int stacks, bool showsTurns, bool showsStacks)
    {
        var icon = StatusEffectIcon.Debuff.Instantiate();
        icon.SetData(loader.GetStatusEffect("Poison"), turns, stacks, elementIndex: -1, updateFrame: true);
        Assert.Equal((showsTurns, showsStacks), (icon.TurnsRemainingLabel.Object.ActiveSelf, icon.StackCountLabel!.Object.ActiveSelf));
        icon.Object.Destroy();
    }

    /// <summary>Or its picture would stick out of the frame.</summary>
    [Fact]
    public void AnIconThatIsUsedAgainKeepsItsShape()
    {
        var row = new SceneObject("Row", new RectTransform()).Awaken();
        var icon = ObjectPoolController.Instantiate(StatusEffectIcon.Debuff, row.Transform);
        ObjectPoolController.Destroy(icon);
        Assert.Same(icon, ObjectPoolController.Instantiate(StatusEffectIcon.Debuff, row.Transform));
        Assert.NotNull(icon.GetComponent<StatusEffectIcon>()!.IconMask!.Mask!.Sprite);
        ObjectPoolController.DestroyPool(StatusEffectIcon.Debuff);
        row.Destroy();
    }

    [Fact]
    public void AModifierThatThisDeviceDoesNotKnowHoldsUpNothing()
    {
        var row = new RectTransform { SizeDelta = new(400, 40) };
        var list = new StatusEffectList { ModificationParent = row };
        new SceneObject("List", new RectTransform()) { list, new SceneObject("Row", row) }.Awaken();
        var answers = 0;
        list.Initialize(
        [
            new() { StatusEffectBaseId = "Strong", Target = TargetType.Enemy, StackCount = 1 },
            new() { StatusEffectBaseId = "FromTheFuture" },
            new() { StatusEffectBaseId = "Poison", Target = TargetType.Player, StackCount = 3 },
        ], () => answers++);
        list.Initialize([new() { StatusEffectBaseId = "Strong" }], () => answers += 10);
        Assert.Equal((10, false), (answers, list.Object.ActiveSelf));
        bench.Frames();

        var icons = row.Children.Select(child => child.Object.GetComponent<StatusEffectIcon>()!).ToArray();
        Assert.Equal((11, false), (answers, list.IsBusy()));
        Assert.Equal([true, false, true], icons.Select(icon => icon.Object.ActiveSelf));
        icons[2].Button.Clicked!();
        bench.Frames(12);
        var tooltip = Assert.IsType<TooltipMenu>(Popups.CurrentMenu).ToolTipPanel;
        Assert.Equal("[STATUS_TARGET_PLAYER_DEBUFF:] [TIMES_N]", tooltip.Title.Text);
        Assert.Contains("POISON", tooltip.Description!.Text.ToUpperInvariant());
        Assert.Equal((true, true), (tooltip.SubIcon!.Object.ActiveInHierarchy,
            tooltip.SubIcon.IsSetAddress(AssetAddressUtility.EffectTargetIcon(TargetType.Player))));
        list.Object.Destroy();
    }

    [Fact]
    public void AnEffectAmongRewardsSaysThatItLastsAndBearsNoRarity()
    {
        var cell = SimpleListItem.Template.Instantiate();
        cell.SetData(new ChangeModifierAdd("Poison", TargetType.Enemy, 1) { Hash = ResourceCache.TypeHash["Modifiers"] });
        cell.ShowTooltip();
        bench.Frames(12);
        var tooltip = Assert.IsType<TooltipMenu>(Popups.CurrentMenu).ToolTipPanel;
        Assert.Contains("CANNOT_BE_CLEANSED", tooltip.DescriptionSubText!.Text);
        Assert.True(tooltip.HeaderBackground!.IsSetAddress(AssetAddressUtility.HelpHeaderBackground((int)RarityType.Mythic)));
        cell.Object.Destroy();
    }

    [Fact]
    public void AListGrowsAndShrinksAndLosesNothingWhenAnotherOneCloses()
    {
        BattleData.BattleMod[] all = [.. new[] { "Strong", "Poison" }.Select(id => new BattleData.BattleMod { StatusEffectBaseId = id })];
        var lists = new[] { new RectTransform(), new RectTransform() }.Select(row =>
        {
            var list = new StatusEffectList { ModificationParent = row };
            new SceneObject("List", new RectTransform()) { list, new SceneObject("Row", row) }.Awaken();
            return list;
        }).ToArray();
        foreach (var shown in new[] { all[..1], all, all[..1], all })
        {
            foreach (var list in lists) list.Initialize(shown, null);
            bench.Frames();
            Assert.All(lists, list => Assert.Equal(shown.Length, list.ModificationParent!.Children.Count(icon => icon.Object.ActiveSelf)));
        }
        lists[0].Object.Destroy();
        bench.Frames(2);
        lists[1].ModificationParent!.Children[1].Object.GetComponent<StatusEffectIcon>()!.Button.OnSubmit();
        bench.Frames(12);
        Assert.Contains("POISON", Assert.IsType<TooltipMenu>(Popups.CurrentMenu).ToolTipPanel.Description!.Text.ToUpperInvariant());
        lists[1].Object.Destroy();
    }

    /// <summary>A touch explains nothing before it has lasted; then the finger may slip off.</summary>
    [Theory]
    [InlineData(1, false)]
    [InlineData(6, true)]
    public void WhoHoldsAnEffectDownLearnsWhatItIsUntilTheRelease(int tenthsOfSeconds, bool isTold)
    {
        var help = new BattleHelp { IsMoveTimerRunning = static () =>
            false, OnRequestStatusEffectStackCount = static (_, isOtherCharacter) => isOtherCharacter ? 7 : 1 };
        var root = new SceneObject("Battle", new RectTransform()) { help.Build() }.Awaken();
        var icon = StatusEffectIcon.Debuff.Instantiate(root.Transform);
        var finger = new PointerData(0);
        help.Explain(icon.Button, loader.GetStatusEffect("Poison"), elementIndex: -1, canCleanse: true, isOfEnemy: true);

        icon.Button.OnPointerEnter(finger);
        icon.Button.OnPointerDown(finger);
        bench.Frames(tenthsOfSeconds);
        icon.Button.OnPointerExit(finger);
        bench.Frames(2);
        Assert.Equal(isTold, help.EnemyHelpDisplay.Object.ActiveSelf);
        // The enemy has several, the player one.
        Assert.Contains("[TIMES_N]", help.EnemyHelpDisplay.Title.Text);
        icon.Button.OnPointerUp(finger);
        bench.Frames(6);
        Assert.False(help.EnemyHelpDisplay.Object.ActiveSelf);
        root.Destroy();
    }

    /// <summary>Many click on what they want to know more about.</summary>
    [Fact]
    public void AClickTakesNoWordsFromWhoStillPointsAtAnEffect()
    {
        var help = new BattleHelp { IsMoveTimerRunning = static () => false };
        var root = new SceneObject("Battle", new RectTransform()) { help.Build() }.Awaken();
        var icon = StatusEffectIcon.Debuff.Instantiate(root.Transform);
        var mouse = bench.Engine.Events.Mouse;
        help.Explain(icon.Button, loader.GetStatusEffect("Poison"), elementIndex: -1, canCleanse: true, isOfEnemy: true);
        bench.Engine.Events.Move(mouse, new Vector2(300, 200));
        icon.Button.OnPointerEnter(mouse);
        icon.Button.OnPointerDown(mouse);
        icon.Button.OnPointerUp(mouse);
        bench.Frames(6);
        Assert.True(help.EnemyHelpDisplay.Object.ActiveSelf);
        icon.Button.OnPointerExit(mouse);
        bench.Frames(6);
        Assert.False(help.EnemyHelpDisplay.Object.ActiveSelf);
        root.Destroy();
    }

    /// <summary>The next enemy may step up under a resting pointer.</summary>
    [Fact]
    public void WhatIsReadGoesWithTheOneWhoseItWas()
    {
        var help = new BattleHelp { IsMoveTimerRunning = static () => false };
        var root = new SceneObject("Battle", new RectTransform()) { help.Build() }.Awaken();
        var icon = StatusEffectIcon.Debuff.Instantiate(root.Transform);
        Explain("Poison");
        bench.Engine.Events.Move(bench.Engine.Events.Mouse, new Vector2(300, 200));
        icon.Button.OnPointerEnter(bench.Engine.Events.Mouse);
        bench.Frames(6);
        Assert.True(help.EnemyHelpDisplay.Object.ActiveSelf);
        Explain("Burning");
        bench.Frames(6);
        Assert.False(help.EnemyHelpDisplay.Object.ActiveSelf);
        root.Destroy();

        void Explain(string effect) =>
            help.Explain(icon.Button, loader.GetStatusEffect(effect), elementIndex: -1, canCleanse: true, isOfEnemy: true);
    }

    /// <summary>After a talk the pointer rests where the spells come, and would cover the gems with words that nobody asked for.</summary>
    [Fact]
    public void WhatComesUnderARestingPointerIsExplainedOnlyWhenItMoves()
    {
        var help = new BattleHelp { IsMoveTimerRunning = static () => false };
        var root = new SceneObject("Battle", new RectTransform()) { help.Build() }.Awaken();
        var mouse = bench.Engine.Events.Mouse;
        bench.Engine.Events.Move(mouse, new Vector2(300, 200));
        bench.Frames(2);
        var icon = StatusEffectIcon.Debuff.Instantiate(root.Transform);
        help.Explain(icon.Button, loader.GetStatusEffect("Poison"), elementIndex: -1, canCleanse: true, isOfEnemy: true);
        icon.Button.OnPointerEnter(mouse);
        bench.Frames(6);
        Assert.False(help.EnemyHelpDisplay.Object.ActiveSelf);
        bench.Engine.Events.Move(mouse, new Vector2(304, 200));
        bench.Frames(2);
        Assert.True(help.EnemyHelpDisplay.Object.ActiveSelf);
        root.Destroy();
    }

    /// <summary>It would lie over the gems until something else is explained.</summary>
    [Fact]
    public void WhatKeysHaveLedToIsExplainedUntilTheMouseIsTakenAgain()
    {
        var help = new BattleHelp { IsMoveTimerRunning = static () => false };
        var root = new SceneObject("Battle", new RectTransform()) { help.Build() }.Awaken();
        var icon = StatusEffectIcon.Debuff.Instantiate(root.Transform);
        help.Explain(icon.Button, loader.GetStatusEffect("Poison"), elementIndex: -1, canCleanse: true, isOfEnemy: true);
        bench.Engine.Devices.Post(new DeviceEvent(DeviceEventKind.KeyDown, Code: (int)Key.Escape));
        bench.Frames(1);
        icon.Button.Select();
        bench.Frames(6);
        Assert.True(help.EnemyHelpDisplay.Object.ActiveSelf);
        Pointer.Post(bench.Engine, DeviceEventKind.PointerMove, new Vector2(4, 4));
        bench.Frames(6);
        Assert.False(help.EnemyHelpDisplay.Object.ActiveSelf);
        root.Destroy();
    }
}
