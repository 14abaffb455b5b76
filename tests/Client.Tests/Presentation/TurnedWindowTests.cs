using System.Numerics;
using Ostrevan.Client.Tools;
using Ostrevan.Server.Samples;
using Tabletop;

namespace Ostrevan.Client.Tests.Presentation;

/// <summary>A player turns the window, or makes it another shape, while something is to be read.</summary>
public sealed class TurnedWindowTests(ServerContentFixture content)
{
    [Theory]
    [InlineData(AssetAddressConstants.Menu_AdventureMerchant, 1280, 720)]
    [InlineData(AssetAddressConstants.Menu_ChestAction, 720, 1280)]
    public void AllWordsStayOnTheScreen(string address, int width, int height)
    {
        var engine = Open(address, SampleAccounts.CreateMemberOfFullEvening(content.Content), width, height);
        engine.Screen.Resize(height, width);
        for (var i = 0; i < 10; i++) engine.Frame(0.1f);

        var screen = new Rect(0, 0, engine.Screen.Width, engine.Screen.Height);
        var labels = engine.Scenes.Roots.SelectMany(root => root.GetComponentsInChildren<Label>())
            .Where(label => label.IsActiveAndEnabled && label.Text != "").ToArray();
        Assert.NotEmpty(labels);
        Assert.DoesNotContain(labels, label => !screen.Contains(FindPlace(label)));
        engine.Close();

        // One scrolls to what stands further on in a row.
        Vector2 FindPlace(Label label)
        {
            var place = label.Rectangle!.GetWorldArea().Center;
            return label.Object.GetComponentInParent<ListView>() is { Horizontal: true } ? place with { X = screen.Center.X } : place;
        }
    }

    /// <summary>Each beside the one before, or in a row below it, whichever of them is larger today.</summary>
    [Fact]
    public void TheDaysOfAWeekAreReadInTheirOrder()
    {
        var engine = Open(AssetAddressConstants.Menu_DailyLoginRewards, SampleAccounts.CreateMember(content.Content), 720, 1280);
        var shelf = Finding.FindAll<DoorShelf>().Single();
        for (var today = 0; today < DoorShelf.Days; today++)
        {
            shelf.Enlarge(today);
            Rect[] doors = [.. shelf.Doors.Select(door => ((RectTransform)door.Transform).GetWorldArea())];
            Assert.All(doors.Zip(doors.Skip(1)), pair => Assert.True(
                pair.Second.X > pair.First.Right || pair.Second.Top < pair.First.Y, $"{today}: {pair}"));
        }
        engine.Close();
    }

    [Fact]
    public void ACrewOfSixAndTheButtonBelowItFitInAnUprightWindow()
    {
        const float edge = 20;
        var member = SampleAccounts.CreateMemberOfFullEvening(content.Content);
        var hardest = new ChangeIntSet("Rarity", (int)RarityType.Mythic);
        member.ApplyChangeSet(ChangeSet.Of(0, [.. member.MinionMissions.Select(errand => new ChangeNavigate(errand.ResourceId, hardest))]));
        var engine = Open(AssetAddressConstants.Menu_MissionDetails, member, 720, 1280);
        var menu = Finding.FindAll<MissionDetailsMenu>().Single();
        Assert.True(menu.MinionSlots[5].Object.ActiveInHierarchy);
        var panel = ((RectTransform)menu.StartButton.Transform.Parent!).GetWorldArea();
        Assert.True(menu.StartButton.Rectangle!.GetWorldArea().Y > panel.Y + edge);
        engine.Close();
    }

    /// <summary>Beside the panel there is nobody in an upright window.</summary>
    [Theory]
    [InlineData(1280, 720, true)]
    [InlineData(720, 1280, false)]
    public void TheWordsOfAHousePointOnlyAtWhoSaysThem(int width, int height, bool isBeside)
    {
        var engine = Open(AssetAddressConstants.Menu_Building, SampleAccounts.CreateMember(content.Content), width, height);
        var panel = (RectTransform)Finding.FindAll<BuildingMenu>().Single().Panel.Transform;
        Assert.Equal(isBeside, panel.Object.GetComponentsInChildren<Image>().Any(image =>
            image.Object is { Name: "bubble_tail", ActiveInHierarchy: true }));
        engine.Close();
    }

    /// <summary>In an upright window they sit so close that an axe hid the face to its left.</summary>
    [Fact]
    public void NobodysWeaponHidesAFaceAtThePartysTable()
    {
        var engine = Open(AssetAddressConstants.Menu_Party, SampleAccounts.CreateMember(content.Content), 720, 1280);
        var layers = Finding.FindAll<PartyMenu>().Single().PartyMembers.Select(chair => chair.Figure.Transform.SiblingIndex).ToArray();
        Assert.Equal(layers.OrderDescending(), layers);
        engine.Close();
    }

    /// <summary>Whoever goes from house to house presses the same place again, and followers have more or less to say.</summary>
    [Fact]
    public void TheWayToTheNextHouseStaysUnderThePointer()
    {
        var engine = Open(AssetAddressConstants.Menu_Building, SampleAccounts.CreateMember(content.Content), 720, 1280);
        var menu = Finding.FindAll<BuildingMenu>().Single();
        var (height, way) = Measure();
        menu.GoOn(1);
        for (var i = 0; i < 20; i++) engine.Frame(0.1f);
        Assert.NotEqual(height, Measure().Height);
        Assert.Equal(way, Measure().Way);
        engine.Close();

        (float Height, Vector2 Way) Measure() =>
            (((RectTransform)menu.Panel.Transform).Rect.Height, menu.PreviousButton.Rectangle!.GetWorldArea().Center);
    }

    [Fact]
    public void WhatADefeatCostsOnAnAdventureIsReadInAnUprightWindowToo()
    {
        var engine = Open(
            AssetAddressConstants.Menu_Prebattle_BattleDetails_PopOver, SampleAccounts.CreateMember(content.Content), 720, 1280);
        var words = Finding.FindAll<PrebattleMenu>().Single().MoreInfoDetailsLabel;
        Assert.Equal(("[PREBATTLE_DETAILS_ADVENTURE]".Localize(), true), (words.Text, words.IsActiveAndEnabled));
        engine.Close();
    }

    [Fact]
    public void WhatABountyAsksForStandsBesideItsPicture()
    {
        var engine = Open(AssetAddressConstants.Menu_SelectDailyBounty, SampleAccounts.CreateMember(content.Content), 720, 1280);
        var card = Finding.FindAll<PanelTaskData>().First();
        var about = card.TaskDescription.Rectangle!.GetWorldArea();
        var end = about.Top - about.Height * card.TaskDescription.TextSize.Y / card.TaskDescription.Rectangle!.Height;
        var middle = (card.TaskName.Rectangle!.GetWorldArea().Top + end) / 2;
        Assert.Equal(card.BountyIcon.Image!.Rectangle!.GetWorldArea().Center.Y, middle, tolerance: 2);
        engine.Close();
    }

    /// <summary>It stayed as wide as the old window was, with empty stripes above and below it.</summary>
    [Theory]
    [InlineData(1280, 720)]
    [InlineData(720, 1280)]
    public void TheLoadingPictureJustCoversTheWindow(int width, int height)
    {
        var engine = Open(AssetAddressConstants.Menu_LoadingScreen, SampleAccounts.CreateMember(content.Content), width, height);
        engine.Screen.Resize(height, width);
        engine.Frame(0.1f);
        var picture = Finding.FindAll<LoadingMenu>().Single().BackgroundImage!.Image!.Rectangle!.GetWorldArea();
        Assert.Equal(engine.Screen.Height, picture.Height);
        Assert.True(picture.Width >= engine.Screen.Width, $"{picture}");
        engine.Close();
    }

    Engine Open(string address, Member member, int width, int height)
    {
        var engine = OneGame.Begin();
        Screens.Register(engine);
        engine.Screen.Resize(width, height);
        engine.Assets.Load<Template>(address, template => ScreenPreview.Open(
            template!, address, member, SampleAccounts.CreateHub(content.Content, member),
            adventure: SampleAccounts.CreateAdventureRoom(content.Content)));
        for (var i = 0; i < 20; i++) engine.Frame(0.1f);
        return engine;
    }
}
