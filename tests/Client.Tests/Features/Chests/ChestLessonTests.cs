using Ostrevan.Client.Tests.Presentation;
using Ostrevan.Server.Samples;
using Tabletop;

namespace Ostrevan.Client.Tests.Features.Chests;

public sealed class ChestLessonTests : IDisposable
{
    readonly Member member;
    readonly MenuBench bench;

    public ChestLessonTests(ServerContentFixture fixture)
    {
        member = SampleAccounts.CreateMember(fixture.Content);
        bench = new MenuBench(member);
    }

    public void Dispose() => bench.Dispose();

    [Fact]
    public void WhoSendsNoMinionCanStillLeaveTheChest()
    {
        var results = new List<ChestActionSingleMenu.ResultType>();
        BeginToSendMinion(results.Add).OnControllerEvent(VyrnMenu.ControllerEvent_Back, null);
        bench.Frames(20);
        bench.Primary.CurrentMenu!.OnControllerEvent(VyrnMenu.ControllerEvent_Back, null);
        Assert.Equal([ChestActionSingleMenu.ResultType.Stored], results);
    }

    /// <summary>An upright window has no room for the one that the lesson is about.</summary>
    [Fact]
    public void WhoTurnsTheWindowCanStillSendAMinion()
    {
        var lesson = BeginToSendMinion();
        bench.Engine.Screen.Resize(720, 1280);
        bench.Frames(20);
        Assert.True(lesson.CloseMenuCalled);
        var list = Assert.IsType<ChestActionSingleMenu>(bench.Primary.CurrentMenu).ActionMinionList;
        Assert.All(list.GetActiveCellViewSelectables(), button => Assert.True(bench.Engine.Navigator.CanGoTo(button!)));
    }

    /// <summary>What the chest is worth stands above the key.</summary>
    [Fact]
    public void TheTextAboutTheKeyStandsBelowIt()
    {
        var icon = new RectTransform();
        bench.Primary.Object.Add(new SceneObject("Icon", icon));
        bench.Primary.BeginPushChildMenu(AssetAddressConstants.Menu_ChestActionSingle, new ChestActionSingleMenu.InitData(
            member.Chests[^1], null, Tutorials.StepId.EquipAccessory1, icon, ""));
        bench.Frames(120);
        var lesson = Assert.IsType<TutorialMenu>(MenuSystem.Get(MenuSystem.LayerType.Popup)!.CurrentMenu);
        var text = lesson.Object.GetComponentsInChildren<Localize>().Single().Object.GetComponent<Label>()!.Rectangle!;
        var key = lesson.InteractionButtons[0].Rectangle!;
        Assert.True(text.GetWorldPositionFromRectTransform(TransformExtensions.RectEdge.TopCenter).Y
            < key.GetWorldPositionFromRectTransform(TransformExtensions.RectEdge.BottomCenter).Y);
    }

    TutorialMenu BeginToSendMinion(Action<ChestActionSingleMenu.ResultType>? onActioned = null)
    {
        member.ApplyChangeSet(ChangeSet.Of(0, new ChangeObjectAdd("Minion",
            [new ChangeIntSet("MinionId", GameVariables.Inst.Tutorial.MissionTutorialMinionId), new ChangeIntSet("Level", 1)])
            { ResourceId = 987_654 }));
        var icon = new RectTransform();
        bench.Primary.Object.Add(new SceneObject("Icon", icon));
        bench.Primary.BeginPushChildMenu(AssetAddressConstants.Menu_ChestActionSingle, new ChestActionSingleMenu.InitData(
            member.Chests[^1], onActioned, Tutorials.StepId.UseMinion1, icon, "", mustBeActioned: false));
        bench.Frames(60);
        var lesson = Assert.IsType<TutorialMenu>(MenuSystem.Get(MenuSystem.LayerType.Popup)!.CurrentMenu);
        Assert.Equal(Tutorials.StepId.UseMinion8, lesson.CurrentID);
        return lesson;
    }
}
