/*
 * Checks the world map from loading to unloading, along with what stands on it: markers, the lines
 * between them, the hero's pin, the focus flight and the pieces of a large map. Loading goes
 * through static calls of WorldMapController, while the results are read from the instance that
 * the constructor creates, so that instance must exist first. Callbacks write into the loaded
 * list, and its order and length show who was told and how often. Most steps need frames to
 * finish, which the tests run by hand.
 */
using System.Numerics;
using Ostrevan.Client.Tests.Presentation;
using Ostrevan.Server.Samples;
using Tabletop;
using static Ostrevan.Client.WorldMapController;

namespace Ostrevan.Client.Tests.Features.WorldMap;

public sealed class WorldMapTests : IDisposable
{
    const int Quest = 700001;

    readonly MenuBench bench;
    readonly WorldMapController map;
    /// <summary>
    /// What the load callbacks were given: false for a map that had to be loaded, true for one that
    /// was already there.
    /// </summary>
    readonly List<bool> loaded = [];

    public WorldMapTests(ServerContentFixture fixture)
    {
        bench = new MenuBench(SampleAccounts.CreateMember(fixture.Content));
        map = bench.Engine.Assets.Hold<Template>(AssetAddressConstants.WorldMapController)!.Instantiate()
            .GetComponent<WorldMapController>()!;
    }

    public void Dispose()
    {
        // Registration is static and would outlive this test. Each mention of loaded.Add makes a
        // new delegate, but delegates with the same target and method are equal, so this one
        // matches the registered one.
        UnregisterOnWorldMapLoadedEvent(loaded.Add);
        map.Object.Destroy();
        bench.Dispose();
    }

    void Open()
    {
        RegisterOnWorldMapLoadedEvent(loaded.Add);
        LoadWorldMap();
        bench.Frames(20);
    }

    /// <summary>
    /// Without an id the marker is not entered in MapLitter, and each call makes a new one.
    /// </summary>
    MapLitterContainer Place(float x, int id = -1) => map.AddMapLitterTile(new Vector3(x, 0, 0), "House", id);

    [Fact]
    public void TheMapComesOnceAndStaysForAMomentWhenNobodyShowsItAnyMore()
    {
        Open();
        RegisterOnWorldMapLoadedEvent(loaded.Add);
        LoadWorldMap();
        bench.Frames(5);
        // The first load reports false and the second, with the map already standing, true. The
        // second registration adds one entry and not two.
        Assert.Equal([false, true], loaded);

        CleanUpWorldMap(keepBrain: false);
        Assert.True(map.IsWaitingToUnload);
        // Asking again during the wait calls the unloading off, so the map is still there long
        // after the wait would have ended.
        LoadWorldMap();
        bench.Frames(90);
        Assert.True(map.LoadedEnvironment);

        CleanUpWorldMap(keepBrain: false);
        bench.Frames(90);
        Assert.False(map.LoadedEnvironment);
        Assert.DoesNotContain(bench.Engine.Scenes.All, scene => scene.Name == "SCN_WorldMap");
    }

    [Fact]
    public void AMapThatNobodyWaitsForAnyMoreIsNotShown()
    {
        RegisterOnWorldMapLoadedEvent(loaded.Add);
        LoadWorldMap();
        // Withdraws the only listener while the map is still on its way. The load is then dropped,
        // and the base camera stays on.
        UnregisterOnWorldMapLoadedEvent(loaded.Add);
        bench.Frames(90);
        Assert.Empty(loaded);
        Assert.Equal((false, false), (map.IsLoadingEnvironment, map.LoadedEnvironment));
        Assert.True(ReferenceHandle.Get<Camera>("BaseCamera")!.Enabled);
    }

    [Fact]
    public void AMapThatIsTakenAwayOnItsWayComesAgainForWhoeverStillWaits()
    {
        RegisterOnWorldMapLoadedEvent(loaded.Add);
        LoadWorldMap();
        // Stops in the short span in which the environment is there but the loading has not ended.
        // The limit of 60 frames keeps a map that never comes from hanging the test.
        for (var frames = 0; !map.LoadedEnvironment && frames < 60; frames++) bench.Frames(1);
        Assert.True(map.IsLoadingEnvironment);
        CleanUpWorldMap(keepBrain: false, instant: true);
        bench.Frames(90);
        // The listener hears of the map once, from the second load, and not of the one that was
        // taken away.
        Assert.Equal([false], loaded);
        Assert.Equal((true, false), (map.LoadedEnvironment, ReferenceHandle.Get<Camera>("BaseCamera")!.Enabled));
        Assert.Single(bench.Engine.Scenes.All, scene => scene.Name == "SCN_WorldMap");
    }

    [Fact]
    public void APlaceHasOneMarkerThatStandsOnTheGround()
    {
        Open();
        var marker = map.AddMapLitterTile(Quest, 0, "Bridge");
        // Quest and part identify the marker, so a second request returns the first one instead of
        // putting another on top.
        Assert.Same(marker, map.AddMapLitterTile(Quest, 0, "Bridge"));
        Assert.Same(marker, map.GetMapLitterForQuest(Quest, 0));
        // The height comes from the map's offset and not from the quest data, which counts only
        // for X and Z.
        var place = DataManager<ChapterQuestData>.Get(Quest)!.Parts![0].Location with { Y = map.TileHeightOffset };
        Assert.InRange(Vector3.Distance(place, marker.Transform.Position), 0, 0.05f);
        // Two markers without an id at the same place are different objects, and the count below
        // stays at one because neither is entered.
        Assert.NotSame(Place(0), Place(0));
        Assert.Single(map.MapLitter);
        bench.Frames();
        Assert.NotNull(marker.MapLitterObject);

        map.ClearMapLitter(Place(0, id: 7));
        Assert.Equal([marker], map.MapLitter.Values);
        // Nothing has the id 7 any more, and still this call removes the quest's marker as well.
        map.ClearMapLitter(7);
        Assert.Empty(map.MapLitter);
        Assert.Throws<InvalidOperationException>(() => map.AddMapLitterTile(1, 0, "Bridge"));
    }

    [Fact]
    public void WaysEndBeforeTheirMarkersAndRunTheWholeLength()
    {
        Open();
        var from = Place(0);
        var near = Place(10);
        var far = Place(40);
        map.CreateDisplayLineBetweenLitter(from, [far, near], [false, false]);
        Assert.Equal(2, from.DisplayLines.Count);
        // Replaces the lines that led from this marker, so of the two only one is left.
        map.CreateDisplayLineBetweenLitter(from, near, offset: true);
        var line = Assert.Single(from.DisplayLines);
        // Halfway between 0 and 10, and moved aside by 1 along Z because of the offset.
        Assert.Equal(new Vector3(5, 0, 1), line.Transform.Position);
        Assert.Equal(Vector3.UnitX, line.Transform.Right);
        Assert.Equal(3.939f, line.Shape.Radius, 0.001f);
        // Lifetime times speed is the way covered, twice the radius above. Of the 10 units between
        // the markers about 2.12 stay free, some 1.06 at each end.
        Assert.Equal(7.879f, line.StartLifetime.Max * line.Velocity.X, 0.001f);

        map.CreateDisplayLineBetweenLitter(from, near, reversed: true);
        // The line found above is used again and only turned round, which is why the old reference
        // still shows the new state.
        Assert.Equal(-1, line.Transform.Right.X, 0.001f);
        map.CreateDisplayLineBetweenLitter(from, from);
        // A marker joined to itself gives a way of no length and no direction; the line then gets
        // a lifetime of 0 and no rotation.
        Assert.Equal((0, Quaternion.Identity), (line.StartLifetime.Max, line.Transform.Rotation));
        Assert.NotEqual(Color.Clear, map.GetLineDisplayColor(NodeLinkEffect.Locked));
    }

    [Fact]
    public void TheHerosPieceHopsFromMarkerToMarker()
    {
        Open();
        var first = Place(0, id: 1);
        var second = Place(30, id: 2);
        map.SpawnCharacterPin("Paladin_Male", first);
        bench.Frames();
        Assert.NotNull(map.CharacterPin!.CharacterPinObject);
        map.MoveCharacterPin(second);
        bench.Frames(80);
        Assert.Equal(second.CharacterPinLocator, map.CharacterPin.Transform.Parent);
        Assert.Equal(map.CharacterPin.Scale, map.CharacterPin.CharacterPinObject!.Transform.LocalScale.X);
        // False means that the address is the one already set, so nothing is loaded again.
        Assert.False(map.CharacterPin.SetCharacterPinAddress(map.CharacterPin.LoadingCharacterPinAddress));

        // Another hero takes the place of one who is just leaving.
        map.SpawnCharacterPin("Assassin_Male", first);
        bench.Frames(80);
        Assert.Equal((first.CharacterPinLocator, map.CharacterPin.Scale),
            (map.CharacterPin.Transform.Parent, map.CharacterPin.CharacterPinObject!.Transform.LocalScale.X));
        map.ClearCharacterPin();
        Assert.Null(map.CharacterPin);
    }

    /// <summary>A press shortens the way.</summary>
    [Theory]
    [InlineData(false, 150)]
    [InlineData(true, 50)]
    public void TheWayToTheNextPartIsFlownAndEndsInTheDark(bool isSkipped, int frames)
    {
        const int Part = 2;
        MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, "PF_Menu_WorldMap_Focus",
            new WorldMapZoomInFocusMenu.InitData(Quest, Part, fadeToBlackOnComplete: true));
        bench.Frames(90);
        var menu = Assert.IsType<WorldMapZoomInFocusMenu>(bench.Primary.CurrentMenu);
        // Parts count from 0, so reaching part 2 puts up the markers of parts 0, 1 and 2.
        Assert.Equal(Part + 1, map.MapLitter.Count);

        var flight = menu.BeginFocusOnLocation(Quest, Part);
        // While a flight is under way a further call returns that same flight, even when it names
        // another part.
        Assert.Equal(flight, menu.BeginFocusOnLocation(Quest, 0));
        bench.Frames(10);
        if (isSkipped) menu.Object.GetComponentInChildren<VyrnButton>()!.Click();
        bench.Frames(frames);
        // The skipped flight gets 50 frames instead of 150 and must arrive at the same end:
        // finished, wholly dark and with the map unloaded.
        Assert.Equal((false, 1f, false), (flight.IsRunning, menu.FullScreenFadeController!.Alpha, map.LoadedEnvironment));
    }

    /// <summary>Whoever presses while it grows dark does not see the map go.</summary>
    [Fact]
    public void ThePressInTheDarkChangesNothing()
    {
        MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, "PF_Menu_WorldMap_Focus",
            new WorldMapZoomInFocusMenu.InitData(Quest, 2, fadeToBlackOnComplete: true));
        bench.Frames(90);
        var menu = Assert.IsType<WorldMapZoomInFocusMenu>(bench.Primary.CurrentMenu);
        menu.BeginFocusOnLocation(Quest, 2);
        var cover = menu.FullScreenFadeController!;
        // Goes frame by frame to catch the fade halfway, since the press has to fall between the
        // first darkening and full black.
        for (var frames = 0; cover.Alpha < 0.2f && frames < 150; frames++) bench.Frames(1);
        Assert.InRange(cover.Alpha, 0.2f, 0.9f);

        menu.ButtonSkip();
        // Halts at the first frame without the map. The cover must be fully opaque at that very
        // moment, not just some frames later.
        for (var frames = 0; map.LoadedEnvironment && frames < 50; frames++) bench.Frames(1);
        Assert.Equal((false, 1f), (map.LoadedEnvironment, cover.Alpha));
    }

    [Fact]
    public void PiecesOfALargeMapAreThereWhileTheyAreSeen()
    {
        // The factory builds a new Hill at each call, as the scene is loaded several times below.
        // The piece is given no path; its object bears the name of the scene.
        bench.Engine.Scenes.Register(new SceneFile("Scenes/Far Hills", static () => [new SceneObject("Hill")]));
        var piece = new WorldMapPiece();
        new SceneObject("Far Hills") { piece }.Awaken();
        // The test calls the engine's notices itself through the interfaces, so it needs neither a
        // camera nor a collision.
        var seen = (ISeen)piece;
        seen.OnSeen();
        bench.Frames();
        Assert.True(piece.IsEnvironmentSceneLoaded);
        seen.OnUnseen();
        bench.Frames();
        Assert.Equal((false, false), (piece.IsEnvironmentSceneLoaded, bench.Engine.Scenes.All.Any(scene => scene.Name == "Far Hills")));

        // One that comes too late goes at once.
        seen.OnSeen();
        // Unseen before any frame has run, so the load has had no time to finish and must not
        // leave the scene behind.
        seen.OnUnseen();
        bench.Frames();
        Assert.False(piece.IsEnvironmentSceneLoaded);

        // The sweeper holds it for a second after it has gone on.
        var volume = (ITriggerVolume)piece;
        var sweeper = new Body();
        new SceneObject("Sweeper") { sweeper }.Awaken();
        volume.OnTriggerEntered(sweeper);
        bench.Frames();
        volume.OnTriggerLeft(sweeper);
        bench.Frames();
        // Unlike OnUnseen, leaving the volume does not unload the scene at once; it goes only in
        // the frames that follow.
        Assert.True(piece.IsEnvironmentSceneLoaded);
        bench.Frames(12);
        Assert.False(piece.IsEnvironmentSceneLoaded);
    }
}
