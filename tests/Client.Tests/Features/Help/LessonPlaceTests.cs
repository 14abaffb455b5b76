using Ostrevan.Client.Tests.Presentation;
using Ostrevan.Server.Samples;
using Tabletop;

namespace Ostrevan.Client.Tests.Features.Help;

/// <summary>The words of a lesson leave in sight what they are about, in wide windows and in upright ones.</summary>
public sealed class LessonPlaceTests : IDisposable
{
    readonly Member member;
    readonly MenuBench bench;

    public LessonPlaceTests(ServerContentFixture fixture)
    {
        member = SampleAccounts.CreateMember(fixture.Content);
        bench = new MenuBench(member);
    }

    public void Dispose() => bench.Dispose();

    [Theory]
    [InlineData(1920, 1080)]
    [InlineData(1080, 1920)]
    public void ARelicIsSeenBesideItsLesson(int width, int height)
    {
        bench.Engine.Screen.Resize(width, height);
        bench.Primary.BeginPushChildMenu(AssetAddressConstants.Menu_RewardsDisplay, new RewardListData([new ChangeIntAdd("Relic1", 1)]));
        AssertInSight(Tutorials.StepId.Relic1);
    }

    TutorialMenu AssertInSight(Tutorials.StepId step)
    {
        bench.Frames(180);
        var lesson = Assert.IsType<TutorialMenu>(MenuSystem.Get(MenuSystem.LayerType.Popup)!.CurrentMenu);
        Assert.Equal(step, lesson.CurrentID);
        var words = AreaOf(lesson.Transform.GetChildWithName("Message")!);
        Assert.All(lesson.Transform.GetChildWithName("Highlighted")!.Children, thing => Assert.False(words.Overlaps(AreaOf(thing))));
        return lesson;
    }

    static Rect AreaOf(Transform part) => ((RectTransform)part).GetWorldArea();
}
