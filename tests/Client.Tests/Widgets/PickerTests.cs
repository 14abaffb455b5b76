/*
 * Checks the lists and dropdowns from which a player picks loadouts, minions and skins. Each
 * picker is put on a stretched menu through Show, which gives it a size and two frames before it
 * is used. Loadout tests join a FakeServer and look at the requests it got or make it refuse one,
 * and input goes in as device events that are handled in the next frame. The member is shared by
 * the bench, the room and the pickers, so a change to it is seen by all of them.
 */
using Ostrevan.Client.Tests.Net;
using Ostrevan.Client.Tests.Presentation;
using Ostrevan.Client.Tests.Presentation.Input;
using Ostrevan.Server.Samples;
using Tabletop;

namespace Ostrevan.Client.Tests.Widgets;

public sealed class PickerTests : IDisposable
{
    readonly MenuBench bench;
    readonly Member member;
    readonly VyrnMenu menu;
    readonly ServerContentFixture fixture;

    public PickerTests(ServerContentFixture fixture)
    {
        member = SampleAccounts.CreateMember(fixture.Content);
        bench = new MenuBench(member);
        menu = bench.Push(new VyrnMenu());
        ((RectTransform)menu.Transform).Stretch();
        menu.Object.AddComponent(new Canvas());
        this.fixture = fixture;
    }

    public void Dispose() => bench.Dispose();

    /// <summary>
    /// A null key means that the field loses its selection. Only Enter with something other than
    /// spaces sends a name, and the spaces around it are cut off.
    /// </summary>
    [Theory]
    [InlineData(Key.Enter, "  For moths ", "For moths")]
    [InlineData(Key.Enter, "   ", null)]
    [InlineData(Key.Enter, "", null)]
    [InlineData(Key.Escape, "For moths", null)]
    [InlineData(null, "For moths", null)]
    public void ALoadoutIsRenamedOnlyByANameThatWasSubmitted(Key? end, string typed, string? expected)
    {
        var server = new FakeServer(fixture);
        bench.Room.EnterRoom(server.Join<ClientRoom_Anchor>(RoomType.Anchor, refresh: Blob.Of(new AnchorRoomInfo())));
        var selection = Show(LoadoutSelection.Create());
        selection.Refresh();
        Assert.Equal("Everyday", selection.LoadoutDropDown.Options[selection.LoadoutDropDown.Value]);
        var before = server.RequestCount;
        selection.LoadoutRenameToggle.OnSubmit();
        Assert.Equal("Everyday", selection.LoadoutRenameInputField.Text);
        // The field begins with "Everyday" and yet the sent name is just what was typed, so typing
        // has to replace the old name. The frame that follows lets the text arrive before the key.
        foreach (var letter in typed) bench.Engine.Devices.Post(new DeviceEvent(DeviceEventKind.Text, Code: letter));
        bench.Frames(1);
        if (end is { } key) bench.Engine.Devices.Post(new DeviceEvent(DeviceEventKind.KeyDown, Code: (int)key));
        else bench.Engine.Events.Selected = null;
        bench.Frames(1);
        // A name that was dropped must cause no request at all, so the count is compared with the
        // one before.
        Assert.Equal(before + (expected != null ? 1 : 0), server.RequestCount);
        if (expected != null) Assert.Equal(expected, server.Requested().UnpackString());
        // A submitted name leaves the dropdown hidden for now; a dropped one brings it back at
        // once.
        Assert.Equal(expected == null, selection.LoadoutDropDown.Object.ActiveSelf);
    }

    [Fact]
    public void TheQuillThatBeganANameEndsItToo()
    {
        var server = new FakeServer(fixture);
        bench.Room.EnterRoom(server.Join<ClientRoom_Anchor>(RoomType.Anchor, refresh: Blob.Of(new AnchorRoomInfo())));
        var selection = Show(LoadoutSelection.Create());
        selection.Refresh();
        PressQuill();
        selection.LoadoutRenameInputField.Text = "For moths";
        // Pressing the quill takes the selection from the field, which by itself would drop the
        // name. The press has to send it all the same.
        PressQuill();
        Assert.Equal("For moths", server.Requested().UnpackString());

        void PressQuill()
        {
            var quill = selection.LoadoutRenameToggle;
            // Each step of the click gets a frame of its own, so the quill is pointed at before it
            // is pressed and let go.
            foreach (var kind in new[] { DeviceEventKind.PointerMove, DeviceEventKind.PointerDown, DeviceEventKind.PointerUp })
            {
                Pointer.Post(bench.Engine, kind, Pointer.PlaceOf(quill));
                bench.Frames(1);
            }
        }
    }

    [Fact]
    public void ALoadoutThatTheServerRefusesDoesNotStayChosen()
    {
        var server = new FakeServer(fixture);
        bench.Room.EnterRoom(server.Join<ClientRoom_Anchor>(RoomType.Anchor, refresh: Blob.Of(new AnchorRoomInfo())));
        var selection = Show(LoadoutSelection.Create());
        // Both pickers share the way loadouts are filled in and changed, so both must go back to
        // the worn one after the dialog is closed.
        foreach (var list in new[] { selection.LoadoutDropDown, Show(LoadoutChooser.Create(() => menu)) })
        {
            list.SetLoadoutDropdownOptions(member.GetActiveHero()!);
            var worn = list.Value;
            // This counts as a choice by the player and sends a request; it needs a loadout after
            // the worn one.
            list.Value = worn + 1;
            server.Refuse("[ERROR]");
            bench.Frames();
            Assert.IsType<MessageDialog>(bench.Dialogs.CurrentMenu).OnButtonCancel();
            bench.Frames();
            Assert.Equal(worn, list.Value);
        }
    }

    [Theory]
    [InlineData(0, "7 3, 7 2, 5 9")]
    [InlineData(1, "5 9, 7 3, 7 2")]
    [InlineData(9, "7 3, 7 2, 5 9")]
    public void TheBestMinionStandsFirst(int mode, string expected)
    {
        var list = Show(MinionList.Create());
        var chosen = 0L;
        list.OnMinionSelected = id => chosen = id;
        list.SetData([Minion(1, 5, 9), Minion(2, 7, 2), Minion(3, 7, 3)], menu);
        bench.Frames();
        // Mode 0 puts speed first and breaks ties by cunning, so 7 3 comes before 7 2. Mode 1 goes
        // by cunning. An unknown mode such as 9 sorts like 0 but is still stored in the
        // preferences.
        list.ButtonSort(mode);
        Assert.Equal(expected, string.Join(", ", list.Minions.Select(minion => $"{minion.Speed} {minion.Cunning}")));
        Assert.Equal(mode, UserPreferences.GamePreferences.MinionMissionSorting);
        ((VyrnButton)list.GetActiveCellViewSelectables()[0]!).Click();
        Assert.Equal(list.Minions[0].Id, chosen);

        static MinionDataProgress Minion(long id, int speed, int cunning) =>
            new(500000, 1, 0, id, 0, isResting: false) { Speed = speed, Cunning = cunning };
    }

    [Fact]
    public void SkinsToComeAreShownToThoseWhoHaveThem()
    {
        // On date 100, skin 3 is out while 0 and 7 are still to come.
        var character = new CharacterData
        {
            FileBase = "Paladin_Male", CharacterSkinData = [new() { Id = 3, ReleaseDate = 1 }, new() { Id = 0, ReleaseDate = 200 },
                new() { Id = 7, ReleaseDate = 200 }],
        };
        // Bit 7 marks skin 7 as owned, so it is listed in spite of its date, while skin 0 is left
        // out. The list also has an entry of -1 in front.
        member.ApplyChangeSet(ChangeSet.Of(member.GetDate(), [new ChangeIntSet("SkinsOwned_Paladin_Male0", 1 << 7)]));
        var list = Show(SkinSelectionList.Create());
        var chosen = new List<int>();
        list.OnSkinSelected = chosen.Add;
        list.SetData(character, member, 7, date: 100, null, instant: true);
        // The second round follows a reload in place, after which the cells must still match the
        // data.
        for (var again = 0; again < 2; again++)
        {
            bench.Frames();
            Assert.Equal([-1, 7, 3], list.Data);
            Assert.Equal([-1, 7, 3], list.Scroller.ActiveCells.ToArray().Select(cell => ((SimpleListItemToggle)cell).Toggle.Index));
            list.Scroller.ReloadInPlace();
        }
        var toggles = list.Scroller.ActiveCells.ToArray().Select(cell => ((SimpleListItemToggle)cell).Toggle).ToArray();
        Assert.True(toggles[1].IsOn);
        toggles[2].OnSubmit();
        // Showing skin 7 as chosen was not reported; the submit of skin 3 is the first report.
        Assert.Equal([3], chosen);

        // A character without skins hides the list and takes no input.
        list.SetData(new CharacterData { FileBase = "Paladin_Male" }, member, -1, date: 100, null, instant: true);
        Assert.Equal((0, false), (list.ListCanvasGroupController!.Alpha, list.ListCanvasGroupController.CanvasGroup!.Interactable));
    }

    [Fact]
    public void ARowOfLooksIsFilledByItsIndexAndHasOneChosen()
    {
        var row = new SkinSelectionListEntryGroup { Entries = [NewEntry(), NewEntry()], DataIndex = 4 };
        var chosen = new List<VyrnToggle>();
        row.OnInstantiated((isOn, toggle) => chosen.AddRange(isOn ? [toggle] : []), new ToggleGroup());
        // The row hands over its DataIndex of 4, which lands on the second toggle; the first keeps
        // 0.
        row.RequestRefreshEntries = static (entries, index) => entries[1].Toggle.Index = index;
        row.RefreshCellView();
        // Both are switched on in turn and reported, but the shared group turns the first off
        // again.
        foreach (var entry in row.Entries) entry.Toggle.IsOn = true;
        Assert.Equal([0, 4], chosen.Select(toggle => toggle.Index));
        Assert.Equal([false, true], row.Entries.Select(entry => entry.Toggle.IsOn));

        static SimpleListItemToggle NewEntry()
        {
            var entry = new SimpleListItemToggle { Icon = TWResourceIcon.Create(), Toggle = (VyrnToggle)Kit.NewToggle() };
            _ = new SceneObject("Look", new RectTransform()) { entry, entry.Toggle }.Awaken();
            return entry;
        }
    }

    /// <summary>
    /// Without keeping the world placement, the picker takes its place from the menu. The size
    /// gives lists room for their cells, and the frames let the layout settle.
    /// </summary>
    T Show<T>(T picker) where T : Component
    {
        picker.Object.Transform.SetParent(menu.Transform, keepWorldPlacement: false);
        ((RectTransform)picker.Object.Transform).SizeDelta = new(900, 200);
        bench.Frames(2);
        return picker;
    }
}
