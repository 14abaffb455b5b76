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

    [Theory]
    [InlineData(1920, 1080)]
    [InlineData(1080, 1920)]
    public void ANewPlaceForASpellIsSeenBesideItsLesson(int width, int height)
    {
        bench.Engine.Screen.Resize(width, height);
        Happen(new ChangeNavigate("%ActiveHero%", new ChangeIntSet("Level", 4)));
        Happen(member.GetActiveHero()!.GetEquipSpellToActiveLoadoutChange(0, 2));
        OpenInventory(InventoryMenu.DisplayModeType.Spell);
        AssertInSight(Tutorials.StepId.NewSpellSlot3);
    }

    [Theory]
    [InlineData(1920, 1080)]
    [InlineData(1080, 1920)]
    public void TheLessonAboutSetsPointsAtOne(int width, int height)
    {
        bench.Engine.Screen.Resize(width, height);
        foreach (var item in member.Items.ToArray())
            if (BetterGear.FindSlot(item, member) is { } slot)
                Happen(new ChangeNavigate("%ActiveHero%", new ChangeNavigate(member.GetActiveHero()!.ActiveLoadout!.ResourceId,
                    new ChangeLongSet($"EquipSlotType{(EquipSlotType)slot}", item.ResourceId))));
        OpenInventory(InventoryMenu.DisplayModeType.Gear);
        var lesson = AssertInSight(Tutorials.StepId.GearSets1);
        var arrow = lesson.Transform.GetChildWithName("Arrow")!.Position;
        Assert.InRange(arrow.X, AreaOf(lesson.InteractionButtons[0].Transform).X, AreaOf(lesson.InteractionButtons[0].Transform).Right);
    }

    void OpenInventory(InventoryMenu.DisplayModeType mode) =>
        bench.Primary.BeginPushChildMenu(AssetAddressConstants.Menu_Inventory, new InventoryMenu.InitData(mode, 0));

    void Happen(ResourceChange change) => member.ApplyChangeSet(ChangeSet.Of(0, change));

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
