using System.Numerics;
using Ostrevan.Server.Samples;
using Tabletop;
using Shot = Ostrevan.Client.BattleGameController.CameraState;

namespace Ostrevan.Client.Tests.Presentation;

public sealed class BattleStageTests(ServerContentFixture fixture) : IDisposable
{
    readonly MenuBench bench = new(SampleAccounts.CreateMember(fixture.Content));

    public void Dispose() => bench.Dispose();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheLampAndItsMothsMakeRoomForABattleAndComeBack(bool isPlaceFirst)
    {
        SceneObject stage = null!;
        void OpenStage() => stage = BattleStage.Build(new RectTransform { SizeDelta = new Vector2(600) }).Object.Awaken();
        if (!isPlaceFirst) OpenStage();
        MenuEnvironmentController.LoadScene(1);
        bench.Frames();
        if (isPlaceFirst) OpenStage();
        Assert.Empty(Finding.FindAll<Moth>());
        stage.Destroy();
        bench.Frames(1);
        Assert.NotEmpty(Finding.FindAll<Moth>());
        MenuEnvironmentController.Inst?.Object.Destroy();
    }

    [Fact]
    public void ABattleIsSeenFromItsOwnPlaceAtOnce()
    {
        MenuEnvironmentController.LoadScene(1);
        bench.Frames();
        var stage = BattleStage.Build(new RectTransform { SizeDelta = new Vector2(600) }).Object.Awaken();
        bench.Frames(3);
        Assert.False(GameManager.BaseCamera!.IsBlending);
        Assert.Equal(GameManager.BaseCamera.Shown!.State.CorrectedPosition, GameManager.BaseCamera.Transform.Position);
        stage.Destroy();
        MenuEnvironmentController.Inst?.Object.Destroy();
    }

    /// <summary>And in the other mode none of its cameras is.</summary>
    [Theory]
    [InlineData(Shot.Board, nameof(BattleStage.LandscapeBoardCamera), nameof(BattleStage.LandscapeEpicBattleBoardCamera))]
    [InlineData(Shot.Player, nameof(BattleStage.LandscapeHeroCamera), nameof(BattleStage.LandscapeEpicBattleHeroCamera))]
    [InlineData(Shot.Enemy, nameof(BattleStage.LandscapeHeroCamera), nameof(BattleStage.LandscapeEpicBattleHeroCamera))]
    [InlineData(Shot.EnemyDefeated, nameof(BattleCameraGroup.StandardModeCamera), nameof(BattleCameraGroup.EpicModeCamera))]
    [InlineData(Shot.EnemyDefeatedEpicTransition, nameof(BattleStage.LandscapeEnemyDefeatedCamera),
        nameof(BattleStage.LandscapeEpicEnemyDefeatedCamera))]
    [InlineData(Shot.PlayerVictory, nameof(BattleStage.HeroVictoryCamera), nameof(BattleStage.HeroVictoryCamera))]
    [InlineData(Shot.EnemyVictory, nameof(BattleStage.EnemyVictoryCamera), nameof(BattleStage.EnemyVictoryCamera))]
    public void EachStateOfABattleHasItsShot(Shot state, string standard, string epic)
    {
        var stage = BattleStage.Build(new RectTransform { SizeDelta = new Vector2(600) });
        stage.Object.Awaken();
        var cameras = new BattleCameras(stage);
        foreach (var (isEpic, expected) in new[] { (false, standard), (true, epic), (false, standard) })
        {
            stage.IsEpic = isEpic;
            cameras.Show(state);
            bench.Frames(2);
            Assert.Equal(Find(expected), GameManager.BaseCamera!.Shown);
        }
        stage.Object.Destroy();

        object? Find(string name) => typeof(BattleStage).GetProperty(name)?.GetValue(stage)
            ?? typeof(BattleCameraGroup).GetProperty(name)!.GetValue(stage.EnemyDefeatedGroup);
    }

    [Theory]
    [InlineData(Shot.PlayerVictory)]
    [InlineData(Shot.EnemyVictory)]
    public void WhoTurnsTheWindowAfterABattleStillSeesBothWhoFought(Shot state)
    {
        var stage = BattleStage.Build(new RectTransform { SizeDelta = new Vector2(600) });
        stage.Object.Awaken();
        new BattleCameras(stage).Show(state);
        bench.Frames(2);
        bench.Engine.Screen.Resize(720, 1280);
        bench.Frames(2);
        Assert.Equal(stage.LandscapeHeroCamera, GameManager.BaseCamera!.Shown);
        stage.Object.Destroy();
    }

    /// <summary>As somebody huge would reach over the gems or out of the window.</summary>
    [Theory]
    [InlineData(1280, 720)]
    [InlineData(1280, 800)]
    [InlineData(1024, 768)]
    [InlineData(2560, 1080)]
    public void SomebodyHugeIsSeenWholeBesideTheGems(int width, int height)
    {
        const float size = 4.6f;
        bench.Engine.Screen.Resize(width, height);
        var screen = bench.Engine.Screen;
        var gems = new RectTransform { SizeDelta = new Vector2(8, 6) * screen.Width / 18 };
        var canvas = new SceneObject("Canvas", new RectTransform()) { new Canvas(), new SceneObject("Gems", gems) };
        var stage = BattleStage.Build(gems, rows: 6);
        canvas.Awaken();
        stage.Object.Awaken();
        stage.IsEpic = true;
        stage.WidthOfHuge = size;
        bench.Frames(90);

        var camera = GameManager.BaseCamera!.GetComponent<Camera>()!;
        var place = stage.EnemyCharacterAnchor.Position;
        Assert.InRange(camera.WorldToScreen(place + new Vector3(0.47f * size, 0, 0)).X, 0, screen.Width);
        Assert.InRange(camera.WorldToScreen(place - new Vector3(0.53f * size, 0, 0)).X, (screen.Width + gems.Rect.Width) / 2,
            screen.Width);
        canvas.Destroy();
        stage.Object.Destroy();
    }

    [Theory]
    [InlineData(1280, 720, 8, 8)]
    [InlineData(720, 1280, 8, 8)]
    [InlineData(2560, 1080, 6, 7)]
    public void TheHollowsOfTheTrayLieUnderTheGemsAndTheTrayAboveTheTable(int width, int height, int columns, int rows)
    {
        bench.Engine.Screen.Resize(width, height);
        var gems = new RectTransform { SizeDelta = new Vector2(columns, rows) * 76, AnchoredPosition = new Vector2(40, -90) };
        var canvas = new SceneObject("Canvas", new RectTransform()) { new Canvas(), new SceneObject("Gems", gems) };
        var stage = BattleStage.Build(gems, columns, rows).Object;
        canvas.Awaken();
        stage.Awaken();
        bench.Frames(90);

        var camera = GameManager.BaseCamera!.GetComponent<Camera>()!;
        var tray = stage.GetComponentInChildren<GemTray>()!.Transform;
        var half = new Vector3(columns, rows, 0) / 2;
        AssertMeet(gems.Rect.Min, -half);
        AssertMeet(gems.Rect.Max, half);
        Assert.All(tray.Object.GetComponentsInChildren<MeshRenderer>(), board => Assert.True(board.Bounds.Min.Y > 0));

        // At once, also when the view is about to glide: the first picture of the place in a turned window shows the tray, too.
        stage.GetComponent<BattleStage>()!.LandscapeBoardCamera.Priority = 50;
        bench.Engine.Screen.Resize(height, width);
        bench.Frames(1);
        AssertMeet(gems.Rect.Min, -half);
        AssertMeet(gems.Rect.Max, half);
        canvas.Destroy();
        stage.Destroy();

        void AssertMeet(Vector2 corner, Vector3 hollow)
        {
            var wanted = gems.ToWorldPoint(new Vector3(corner, 0));
            var seen = camera.WorldToScreen(tray.ToWorldPoint(hollow));
            Assert.Equal(wanted.X, seen.X, 1f);
            Assert.Equal(wanted.Y, seen.Y, 1f);
        }
    }
}
