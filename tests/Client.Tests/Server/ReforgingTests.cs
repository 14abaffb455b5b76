/*
 * Follows one helmet through reforging at the armorer. A random reforge happens in two requests:
 * the first takes payment and keeps a draw on the item, the second confirms it or turns it down,
 * and until then the item is unchanged. Naming an element is a single request with no
 * confirmation. Each test calls EnterForge first, since it makes the helmet and the smith, and
 * compares items by the text from Describe. ReforgeConfirmationMenu.InitData.Find shows what a
 * waiting draw looks like to the player.
 */
namespace Ostrevan.Client.Tests.Server;

/// <summary>Gear that is reforged: the old is gone when the player has chosen the new, and not before.</summary>
public sealed class ReforgingTests(ServerContentFixture fixture) : CitadelVisit(fixture)
{
    /// <summary>
    /// Given to the item when it is added, so the tests can name it in requests and find it again.
    /// </summary>
    const long Helm = 9000;
    const int GuardHelm = 300025;

    static readonly int armorer = ResourceCache.TypeHash["Armorer"];

    /// <summary>
    /// Looked up at each use, so it shows the present account, also after a request or a return has
    /// changed it.
    /// </summary>
    ItemResource Item => Member.GetItem(Helm)!;

    void EnterForge()
    {
        // Epic with element 2 and two attributes. The tests below build on these: 2 is the element
        // that cannot be selected again, and the third attribute is still missing.
        EnterCitadel(new ChangeObjectAdd("Item",
        [
            new ChangeIntSet("ItemId", GuardHelm), new ChangeIntSet("Level", 20), new ChangeIntSet("CurrentRarity", (int)RarityType.Epic),
            new ChangeIntSet("Element", 2), new ChangeStringSet("Attribute0", "Vitality"), new ChangeStringSet("Attribute1", "Armor"),
        ]) { ResourceId = Helm });
        Grow("Armorer", 50, 5);
    }

    [Theory]
    [InlineData(false, false)]
    [InlineData(false, true)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void TheOldStaysUntilTheNewIsChosen(bool isElement, bool takesNew)
    {
        EnterForge();
        var old = Describe(Item);
        // Both are functions because each call must send a new request; the test draws twice and
        // chooses three times.
        SyncInfo<ItemDataProgress> Draw() => Connection.Await(
            isElement ? Room.Do_FollowerReforgeElement(armorer, Helm, false) : Room.Do_FollowerReforgeAttributes(armorer, Helm, false));
        SyncInfo Choose() => isElement ? Room.Do_FollowerReforgeElementConfirm(Helm, takesNew)
            : Room.Do_FollowerReforgeAttributesConfirm(Helm, takesNew);

        // Nothing has been drawn yet, so there is nothing to confirm.
        AssertRefused("[ERROR_OUT_OF_DATE]", Choose());
        var gems = Member.Gems;
        var drawn = Draw();
        Assert.False(drawn.GetError(), drawn.GetResult() as string);
        // Payment is due at the draw and not at the choice, while the item keeps its old values.
        Assert.True(Member.Gems < gems);
        Assert.Equal(old, Describe(Item));
        // What is paid for once more replaces what was drawn before.
        drawn = Draw();
        AssertDone(Choose());
        // Compared with the second draw, since that one has replaced the first. Turning it down
        // leaves the item as it was before both.
        Assert.Equal(takesNew ? Describe(drawn.Result) : old, Describe(Item));
        // Either answer uses up the draw, so the same confirmation is refused afterwards.
        AssertRefused("[ERROR_OUT_OF_DATE]", Choose());
        AssertSameOnServer();
    }

    /// <summary>What was paid for waits, also when the server has been stopped in between. It can be had once.</summary>
    [Theory]
    [InlineData(false, true)]
    [InlineData(true, true)]
    [InlineData(true, false)]
    public void TheDrawWaitsForThePlayer(bool isElement, bool takesNew)
    {
        EnterForge();
        var old = Describe(Item);
        // Kept before the draw, to come back with the same account afterwards.
        var account = Remember();
        var drawn = Connection.Await(
            isElement ? Room.Do_FollowerReforgeElement(armorer, Helm, false) : Room.Do_FollowerReforgeAttributes(armorer, Helm, false));
        ReturnTo(account);
        Assert.Equal(old, Describe(Item));
        GoToCitadel();
        // The client has to find the draw from the account alone, as it has kept nothing from the
        // request made before the return.
        var waiting = ReforgeConfirmationMenu.InitData.Find(Member)!;
        Assert.Equal(
            ("Armorer", Helm, Describe(drawn.Result)), (waiting.Smith, waiting.ItemResourceId, Describe(waiting.ReforgedProgress)));
        SyncInfo Choose() => isElement ? Room.Do_FollowerReforgeElementConfirm(Helm, takesNew)
            : Room.Do_FollowerReforgeAttributesConfirm(Helm, takesNew);
        AssertDone(Choose());
        Assert.Equal(takesNew ? Describe(drawn.Result) : old, Describe(Item));
        // Once answered, the draw must be gone from the account, or the menu would offer it again.
        Assert.Null(ReforgeConfirmationMenu.InitData.Find(Member));
        AssertRefused("[ERROR_OUT_OF_DATE]", Choose());
        AssertSameOnServer();
    }

    /// <summary>It has one attribute more, and none twice. The player is shown what he gets.</summary>
    [Fact]
    public void TheDrawFitsWhatHasBecomeRarerSince()
    {
        EnterForge();
        AssertDone(Room.Do_FollowerReforgeAttributes(armorer, Helm, false));
        // Read before confirming, because these names are compared with the finished item at the
        // end.
        var drawn = Item.GetDrawnAttributes();
        // Candidates for the third attribute that the helmet does not wear yet. The draw was made
        // for two attributes, so the rarer item has one place more than was drawn.
        var names = Item.GetPossibleAttributes(2).Where(name => !Item.GetAttributes().Contains(name));
        Give(new ChangeNavigate(Helm, new ChangeStringSet("Attribute2", names.First())));
        // What the menu would show once the item has changed; the confirmed item must equal this
        // and not the draw as it was first made.
        var shown = Describe(ReforgeConfirmationMenu.InitData.Find(Member)!.ReforgedProgress);
        AssertDone(Room.Do_FollowerReforgeAttributesConfirm(Helm, true));
        Assert.Equal(shown, Describe(Item));
        Assert.Equal(3, Item.GetAttributes().Distinct().Count());
        // The first set is the one that has to contain the other: all drawn attributes must be
        // among the three that the item ends up with.
        Assert.Subset(Item.GetAttributes().ToHashSet(), drawn.ToHashSet());
        AssertSameOnServer();
    }

    /// <summary>The rarest piece has nearly all attributes that there are for its kind.</summary>
    [Fact]
    public void NobodyPaysForTheSameAttributesInAnotherOrder()
    {
        EnterForge();
        // Attribute0 is still Vitality from EnterForge, which makes four in all. With so few left
        // over, a careless draw could easily return the same four.
        Give(new ChangeNavigate(Helm, new ChangeIntSet("CurrentRarity", (int)RarityType.Mythic),
            new ChangeStringSet("Attribute1", "EliteDamageProtection"), new ChangeStringSet("Attribute2", "Resistance"),
            new ChangeStringSet("Attribute3", "Armor")));
        // Repeated because the draw is random. None is confirmed, so each is measured against the
        // same four attributes.
        for (var draw = 0; draw < 30; draw++)
        {
            AssertDone(Room.Do_FollowerReforgeAttributes(armorer, Helm, false));
            Assert.Contains(Item.GetDrawnAttributes(), name => !Item.GetAttributes().Contains(name));
        }
    }

    [Fact]
    public void AnElementThatIsNamedIsTakenAtOnce()
    {
        EnterForge();
        // 2 is the element the helmet has already; -1 and 5 are refused as well, while 4 is
        // granted below.
        foreach (var wrong in new[] { 2, -1, 5 }) AssertRefused("[ERROR]", Room.Do_FollowerSelectElement(armorer, Helm, wrong));
        // The element is the one that succeeds below, so the refusal here is due to the smith: the
        // artisan does not work on helmets.
        AssertRefused("[ERROR]", Room.Do_FollowerSelectElement(ResourceCache.TypeHash["Artisan"], Helm, 4));
        AssertDone(Room.Do_FollowerSelectElement(armorer, Helm, 4));
        Assert.Equal(4, Item.Element);
        // Shows that rarity matters: the same request is granted in other tests while the helmet
        // is epic.
        Give(new ChangeNavigate(Helm, new ChangeIntSet("CurrentRarity", (int)RarityType.Rare)));
        AssertRefused("[ERROR]", Room.Do_FollowerReforgeAttributes(armorer, Helm, false));
        AssertSameOnServer();
    }

    static string Describe(ItemResource item) => Describe(item.GetProgress(0, disableItemAbilities: false));

    /// <summary>
    /// Attributes are sorted, so two items with the same ones in different places give the same
    /// text. Vitality and Armor read "Armor, Vitality" in either order.
    /// </summary>
    static string Describe(ItemDataProgress item) =>
        $"{item.ItemElement}: {string.Join(", ", item.Attributes!.Keys.Order(StringComparer.Ordinal))}";
}
