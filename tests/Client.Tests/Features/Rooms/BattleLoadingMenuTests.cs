using System.Numerics;
using Ostrevan.Client.Tests.Features.Loading;
using Ostrevan.Client.Tests.Presentation.Input;
using Tabletop;

namespace Ostrevan.Client.Tests.Features.Rooms;

public sealed class BattleLoadingMenuTests : IDisposable
{
    const string BattleTip = "UNIQUE_400000", TypeTip = "UNIQUE_REGULAR";

    readonly LoadingBench bench = new(MenuSystem.LayerType.Popup, MenuSystem.LayerType.Loading);
    readonly LocalizationManager texts = SceneObject.Create("Texts").AddComponent<LocalizationManager>();

    public BattleLoadingMenuTests() => SaveDataManager.Inst = new SaveDataManager(new PreferenceStore());

    public void Dispose()
    {
        texts.Object.Destroy();
        bench.Dispose();
    }

    [Fact]
    public void TipsOfTheBattleAndOfItsKindComeFirst()
    {
        foreach (var tip in new[] { BattleTip, TypeTip }) texts.AddOrUpdateEntry(LocalizationCodesUtility.GetLoadingTip(tip), tip);
        texts.LoadingTipBases.Add("1");
        var menu = Push();
        menu.TipShowTime = 0.2f;
        List<string> seen = [];
        for (var frame = 0; frame < 60; frame++)
        {
            bench.Frames();
            if (menu.LoadingTipBodyLabel!.Text is var text && (seen.Count == 0 || seen[^1] != text)) seen.Add(text);
        }
        Assert.Equal([BattleTip, TypeTip, BattleTip], seen.Take(3));
        Assert.True(UserPreferences.PuzzleGame.GetHasPlayedGameTypeBefore("Regular"));
    }

    [Fact]
    public void NoTipComesAgainBeforeAllOthers()
    {
        string[] tips = ["101", "102", "103", "104", "105", "106"];
        texts.LoadingTipBases.AddRange(tips);
        var menu = Push();
        menu.TipShowTime = 0.2f;
        List<string> seen = [menu.LoadingTipBodyLabel!.Text];
        for (var frame = 0; seen.Count < tips.Length; frame++)
        {
            Assert.True(frame < 200, "the tips stand still");
            bench.Frames();
            if (menu.LoadingTipBodyLabel.Text != seen[^1]) seen.Add(menu.LoadingTipBodyLabel.Text);
        }
        Assert.Equal(tips.Select(LocalizationCodesUtility.GetLoadingTip), seen.Order());
    }

    [Fact]
    public void TheEnemiesTakeThePlaceOfTheTips()
    {
        var menu = Push();
        menu.SetEnemyBattleData([Enemy(120), Enemy(340), Enemy(90)], heroGearScore: 200, environmentId: 1);
        bench.Frames(5);
        Assert.Equal((340, BattleChallengeDifficulty.VeryHard),
            (menu.EnemyGearScore!.CachedEnemyGearScore, menu.EnemyGearScore.Difficulty));
        Assert.Equal(1, menu.EnemyListCanvasController!.Alpha);
        Assert.Equal(3, menu.EnemyList!.GetCharacterCount());
        Assert.Equal(0, menu.LoadingTipsGroup!.Alpha);
    }

    /// <summary>All about it would open unseen, and lie over the fight.</summary>
    [Fact]
    public void WhoPressesAnEnemyOnTheWayToItOpensNothing()
    {
        var menu = Push();
        menu.SetEnemyBattleData([Enemy(120)], heroGearScore: 200, environmentId: 1);
        bench.Frames(10);
        var card = menu.EnemyList!.Scroller.ActiveCells.Single().Rectangle!.GetWorldArea();
        foreach (var kind in new[] { DeviceEventKind.PointerMove, DeviceEventKind.PointerDown, DeviceEventKind.PointerUp })
        {
            Pointer.Post(bench.Engine, kind, card.Center);
            bench.Frames(2);
        }
        Assert.Null(MenuSystem.Get(MenuSystem.LayerType.Popup)!.CurrentMenu);
    }

    [Fact]
    public void HowHardItIsStaysAsItWasToldBefore()
    {
        var told = new EnemyGear(GearScore: 250, Worn: 340, IsMeasured: true);
        var menu = bench.Push<BattleLoadingMenu>(
            "PF_BattleLoadingMenu", BattleLoadingMenu.InitData.CreateInitData(400000, 0, 0, BattleData.Type.Regular, "").Against(told));
        menu.SetEnemyBattleData([Enemy(told.Worn)], heroGearScore: 200, environmentId: 1);
        Assert.Equal((told, BattleChallengeDifficulty.Hard), (menu.EnemyGearScore!.Enemies, menu.EnemyGearScore.Difficulty));
    }

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(720, 1280)]
    public void ThreeEnemiesStandBelowTheirScoreInEveryWindow(int width, int height)
    {
        bench.Engine.Screen.Resize(width, height);
        var menu = Push();
        menu.SetEnemyBattleData([Enemy(120), Enemy(340), Enemy(90)], heroGearScore: 200, environmentId: 1);
        bench.Frames(5);
        var cards = menu.EnemyList!.Scroller;
        var score = menu.EnemyGearScore!.ScoreText.Rectangle!;
        Assert.Equal((3, 0f), (cards.ActiveCells.Count, cards.ScrollLength));
        Assert.True(PlaceOf(cards.Rectangle!).Max.Y < PlaceOf(score).Min.Y);
        var board = PlaceOf((RectTransform)menu.EnemyList.Transform);
        Assert.InRange(board.Width, 3 * CharacterListItem.Width, bench.Engine.Screen.Width);

        static Rect PlaceOf(RectTransform thing)
        {
            var low = thing.ToWorldPoint(new Vector3(thing.Rect.Min, 0));
            var high = thing.ToWorldPoint(new Vector3(thing.Rect.Max, 0));
            return Rect.FromCorners(new Vector2(low.X, low.Y), new Vector2(high.X, high.Y));
        }
    }

    BattleLoadingMenu Push() => bench.Push<BattleLoadingMenu>(
        "PF_BattleLoadingMenu", BattleLoadingMenu.InitData.CreateInitData(400000, 0, 0, BattleData.Type.Regular, "A Gate"));

    static CharacterDataProgress Enemy(int gearScore) => new() { Id = 100000, GearScore = gearScore };
}
