/*
 * Checks how a room controller turns named messages with loosely typed data into server requests.
 * Send hands a message to the bench's room. AssertRequested then takes the request from the fake
 * server and compares name and payload, while AssertSilent checks that the number of requests has
 * not moved. The remaining tests look at mistakes in the data, at dialogs and at menus that are
 * already open.
 */
using Tabletop;

namespace Ostrevan.Client.Tests.Net.RoomControllers;

public sealed class ControllerEventTests(ServerContentFixture fixture) : IDisposable
{
    /// <summary>
    /// Cast from a bare number, so no help menu exists for it until a test registers a template at
    /// its address.
    /// </summary>
    const Tutorials.Id nobodysTutorial = (Tutorials.Id)9999;

    readonly RoomBench bench = new(fixture);

    Member Member => bench.Server.Client.Member!;

    /// <summary>
    /// Each row holds a message, its data, the request's name and its payload. Some messages accept
    /// several shapes: EquipItem takes a slot as an enum value or as the text "EquipSlotTypeRing2",
    /// and "SpellUltimate" becomes slot 4. The order may change on the way: ChangePassword gets new
    /// and old but sends old first, and SendMinionOnMission turns 5 and 6 into 6 and 5. Number
    /// types matter, because 5 and 5L are packed differently.
    /// </summary>
    public static TheoryData<string, object?, string, object[]> Requests { get; } = new()
    {
        { "EquipItem", KeyValuePair.Create(5L, EquipSlotType.Ring2), "Generic_EquipItem", [5L, (int)EquipSlotType.Ring2, -1L] },
        { "EquipItem", (5L, "EquipSlotTypeRing2"), "Generic_EquipItem", [5L, (int)EquipSlotType.Ring2, -1L] },
        { "EquipSpell", KeyValuePair.Create(5L, 2), "Generic_EquipSpell", [5L, 2, -1L] },
        { "EquipSpell", (5L, "Spell2"), "Generic_EquipSpell", [5L, 2, -1L] },
        { "EquipSpell", (5L, "SpellUltimate"), "Generic_EquipSpell", [5L, 4, -1L] },
        { "EquipMinion", Tuple.Create(5L, "EquippedMinion1"), "Generic_EquipMinion", [5L, 1, -1L] },
        { "UnlockChest", 5L, "Generic_ChestUnlock", [5L, true, true] },
        { "UnlockChestWithGems", 5L, "Generic_ChestUnlock", [5L, false, true] },
        { "UnlockChestWithKeys", 5L, "Generic_ChestUnlock", [5L, true, false] },
        { "SendMinionOnMission", KeyValuePair.Create(5L, 6L), "Generic_MissionNew", [6L, 5L] },
        { "MassSalvageSpells", new[] { 5L, 6L }, "Generic_MassSalvageSpell", [new[] { 5L, 6L }] },
        { "ViewMemberDetails", 99L, "Generic_RequestMemberInfo", [99L] },
        { "GetMemberActiveHeroInfo", (99L, true), "Generic_RequestMemberActiveHeroInfo", [99L, true] },
        { "ChangePassword", ("new", "old"), "Generic_MemberPasswordChange", ["old", "new"] },
        { "RestoreAccount", (7L, "token"), "Generic_MemberRestoreCloudSave", [7L, "token", (int)PlatformType.PC, ""] },
        { "InviteToKingdom", "Tusk#12", "Generic_SendKingdomInvite", [0L, "Tusk#12"] },
        { "ReportUser", (7L, ReportReason.ChatSpam, 8L), "Generic_ReportUser", [7L, (int)ReportReason.ChatSpam, 8L] },
        { "SetTutorialComplete", Tutorials.Id.Gear, "Generic_TutorialComplete", [0, (int)Tutorials.Id.Gear, false, false] },
        { "GetNewsData", null, "Generic_GetNewsData", [-1] },
        { "CheckIAPProduct", new ProductPurchaseData("gems"), "Shop_CheckIAPProduct", ["gems", ""] },
        { "SetOffersSeenDate", null, "Shop_SetOffersSeenDate", [] },
        { "AnalyticsUserRatingStore", ("Victory", 4), "Anchor_AnalyticsRateUsStore", ["Victory", 4] },
    };

    public void Dispose() => bench.Dispose();

    [Theory]
    [MemberData(nameof(Requests))]
    public void MessagesBecomeRequests(string message, object? data, string request, object[] payload)
    {
        Send(message, data);
        AssertRequested(request, payload);
    }

    [Fact]
    public void OnlyALockThatChangesIsSent()
    {
        var item = Member.Items.First(item => !item.IsLocked());
        Send("LockItem", (item.ResourceId, true));
        // Locking adds bit 0x10 and keeps the other flags, so 0x4 would be sent as 0x14.
        AssertRequested("Generic_UpdateItemFlags", item.ResourceId, item.Flags | 0x10, false);
        // The lock request has not been answered, so the item still counts as unlocked and
        // unlocking it changes nothing.
        AssertSilent("LockItem", (item.ResourceId, false));
        // No item has the id -5, and nothing is sent for it.
        AssertSilent("LockItem", (-5L, true));
    }

    [Fact]
    public void WhatHasBeenTakenApartIsNoLongerImproved()
    {
        var errors = new List<string>();
        void Note(LogLevel level, string message, Exception? cause) => errors.Add(message);
        // The event is static, so the handler has to come off again or it would go on collecting
        // in later tests.
        Log.Written += Note;
        Send("ShowMinionUpgradeMenu", new CollectableUpgradeData(-5, 1, 0, null));
        // Errors of work that runs in later frames are logged only then, so the frames must pass
        // before the handler is removed.
        bench.Frames();
        Log.Written -= Note;
        Assert.Empty(errors);
    }

    [Fact]
    public void OnlyWhatIsNewBecomesSeen()
    {
        var item = Member.Items[0];
        // 0x14 is 0x10 and 0x4 together. Seeing the item clears 0x4 and sends the remaining 0x10;
        // starting from 0x10 there is nothing left to clear.
        SetFlags(item, 0x14);
        Send("SeenItem", item.ResourceId);
        // True when no item of this kind has been seen yet. Kinds are counted from BASE_ITEM_ID,
        // so the first one is bit 0.
        var isFirst = !Member.UniqueSeenItemFlags.IsSet(item.ItemId - ItemData.BASE_ITEM_ID);
        AssertRequested("Generic_UpdateItemFlags", item.ResourceId, 0x10, isFirst);
        SetFlags(item, 0x10);
        AssertSilent("SeenItem", item.ResourceId);
    }

    /// <summary>
    /// The controller must neither throw nor send anything for these, whether it does not know the
    /// message or answers it without the server.
    /// </summary>
    [Theory]
    [InlineData("SomethingElse", null)]
    [InlineData("SendFriendRequest", "Old Pim")]
    [InlineData("SetProductSeen", 5)]
    [InlineData("ShowSettings", null)]
    [InlineData("LeaveSecondaryRoom", RoomType.Friend)]
    public void SomeMessagesAreNotForThisRoom(string message, object? data) => AssertSilent(message, data);

    /// <summary>
    /// The wording differs from message to message. SalvageItem repeats the value it was given,
    /// while ChangePassword names only the type, String, and so keeps "secret" out of the error.
    /// </summary>
    [Theory]
    [InlineData("SalvageItem", 5, "Unknown data passed through with message SalvageItem: 5")]
    [InlineData("MissionSkip", 5, "Unknown data type Int32")]
    [InlineData("AnalyticsUserRatingStore", 5, "Unknown data type for data : Int32")]
    [InlineData("GetSupportId", 5, "[GetSupportId] Unknown data type: Int32")]
    [InlineData("ShowSpellMenu", 5, "[ShowSpellMenu] Unknown data type System.Int32")]
    [InlineData("ChangePassword", "secret", "Unknown data passed through with message ChangePassword: String")]
    public void DataOfAnotherTypeIsAMistakeThatTellsNoPassword(string message, object data, string error) =>
        Assert.Equal(error, Assert.Throws<ArgumentException>(() => Send(message, data)).Message);

    [Fact]
    public void ACheatNamesItsNumbersByKind()
    {
        ((ClientRoom)bench.Server.Client.PrimaryRoom!).Do_Cheat("Level", 5);
        // After the cheat's name come three arrays, for ints, strings and longs. The 5 lands in
        // the first, and the other two are sent empty rather than left out.
        AssertRequested("Generic_Cheat", "Level", new[] { 5 }, Array.Empty<string>(), Array.Empty<long>());
    }

    [Fact]
    public void ASlotThatDoesNotExistIsNamed()
    {
        // The text has the form of a valid slot name, but no slot is called Tail.
        var error = Assert.Throws<ArgumentException>(() => Send("EquipItem", (5L, "EquipSlotTypeTail")));
        Assert.Equal("Unknown Item EquipSlot EquipSlotTypeTail", error.Message);
    }

    [Fact]
    public void HelpThatIsNotWrittenYetSaysSoAndIsNotTakenForRead()
    {
        // Silence matters here: a request would mean that the tutorial had been reported as
        // complete.
        AssertSilent("ShowHelp", ("", nobodysTutorial));
        Assert.Equal("[SCREEN_LATER]", bench.ReadDialog());
    }

    [Fact]
    public void AnOpenMenuShowsNewDataInsteadOfASecondOne()
    {
        List<object?> shown = [];
        // The template makes the help menu loadable for this id, and shown collects the data each
        // time the menu receives some.
        bench.Templates.Register(AssetAddressUtility.HowToPlayMenu(nobodysTutorial), () => ShowingMenu.Build(shown));
        foreach (var skips in new[] { false, true })
        {
            Send("ShowPagedTutorial", new HowToPagedMenu.InitData(nobodysTutorial, skips));
            // The first menu must have finished opening before the second message, or there would
            // be no open menu to take the new data.
            bench.Frames();
        }
        // One menu on the layer but two sets of data in order: the second message reached the menu
        // that was already open.
        Assert.Single(MenuSystem.Get(MenuSystem.LayerType.Popup)!.CurrentMenus);
        Assert.Equal([false, true], shown.Select(data => ((HowToPagedMenu.InitData)data!).SkipTransitions));
    }

    void Send(string message, object? data) => bench.Room.OnControllerEvent(null, message, data);

    /// <summary>
    /// Compares the count before and after, so requests made earlier in the test do no harm.
    /// </summary>
    void AssertSilent(string message, object? data)
    {
        var requests = bench.Server.RequestCount;
        Send(message, data);
        Assert.Equal(requests, bench.Server.RequestCount);
    }

    /// <summary>
    /// Names travel as hashes and are compared as such. The payload is packed again and compared
    /// byte by byte, so order, number and type of the values must all match.
    /// </summary>
    void AssertRequested(string name, params object[] payload)
    {
        var sent = bench.Server.Requested(out var nameHash);
        Assert.Equal(Crypto.DumbHash(name), nameHash);
        Assert.Equal(Bytes(Blob.Of(payload)), Bytes(sent));
    }

    /// <summary>
    /// Cuts the buffer to the blob's size, so that spare room behind the content does not count as
    /// a difference.
    /// </summary>
    static byte[] Bytes(Blob blob) => blob.GetBuffer()[..blob.GetSize()];

    /// <summary>
    /// The change goes through a change set: ChangeNavigate finds the item by its id and
    /// ChangeIntSet replaces its flags as a whole, without merging them with the old ones.
    /// </summary>
    void SetFlags(ItemResource item, int flags) =>
        Member.ApplyChangeSet(ChangeSet.Of(0, new ChangeNavigate(item.ResourceId, new ChangeIntSet("Flags", flags))));
}
