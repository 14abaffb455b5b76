/*
 * Exercises an item offer whose gear type, element and gear set are each either chosen by the
 * player or left to the draw. NewOffer takes these as three pairs, a 1 or 0 for whether the player
 * chooses and then the options. The offer combines the choice with its options, searches the small
 * item table below and ends in one ChangeItemObjectAdd with a fixed id. Tests apply the offer or
 * convert it directly, and use Drawing to control what is drawn.
 */
using static Ostrevan.Game.Tests.Changes.ChangeHelpers;

namespace Ostrevan.Game.Tests.Changes;

[Collection(GameServicesCollection.Name)]
public sealed class ItemChoiceTests : IDisposable
{
    /// <summary>
    /// Items 300003 and 300004 agree in type and set, which makes that choice ambiguous. Item
    /// 300005 is not craftable and 300006 has no release date, so neither is a match.
    /// </summary>
    readonly OwnTable<ItemData> items = new(new ItemDataManager(), """
        [
          { "Id": 300000, "Type": "Weapon", "GearSet": "Guard", "ReleaseDate": 1, "Craftable": true },
          { "Id": 300001, "Type": "Shield", "GearSet": "Guard", "ReleaseDate": 1, "Craftable": true },
          { "Id": 300002, "Type": "Weapon", "GearSet": "Royal", "ReleaseDate": 1, "Craftable": true },
          { "Id": 300003, "Type": "Shield", "GearSet": "Royal", "ReleaseDate": 1, "Craftable": true },
          { "Id": 300004, "Type": "Shield", "GearSet": "Royal", "ReleaseDate": 1, "Craftable": true },
          { "Id": 300005, "Type": "Helm", "GearSet": "Guard", "ReleaseDate": 1, "Craftable": false },
          { "Id": 300006, "Type": "Belt", "GearSet": "Guard", "Craftable": true }
        ]
        """);

    public void Dispose() => items.Dispose();

    /// <summary>
    /// Each failing row misses in one part only: type, element or gear set. The set is compared
    /// with regard to case, so "guard" is not "Guard".
    /// </summary>
    [Theory]
    [InlineData("Weapon", "Fire", "Guard", true)]
    [InlineData("Helm", "Fire", "Guard", false)]
    [InlineData("Weapon", "Dark", "Guard", false)]
    [InlineData("Weapon", "Fire", "guard", false)]
    public void AChoiceIsAmongTheOptions(string type, string element, string gearSet, bool fits)
    {
        var offer = NewOffer("1,['Weapon','Shield'],1,['Fire','Ice'],1,['Guard','Royal']");
        Assert.Equal(fits, offer.SetAndValidateChoiceData(NewChoice(type, element, gearSet)));
        // This passes the choice held by the offer, not the one built above, so it shows what the
        // offer kept after its check.
        Assert.Equal(fits, offer.CreateResourceChangeWithoutChoice(offer.Choice, Date, Drawing(0)) != null);
    }

    /// <summary>What is not chosen is drawn: first the element, then the item.</summary>
    [Theory]
    [InlineData("1,['Weapon','Shield'],1,['Fire','Ice'],1,['Guard','Royal']", 0.9f, 300000, "Fire", 1)]
    [InlineData("1,['Weapon','Shield'],0,['Fire','Ice'],1,['Guard','Royal']", 0.9f, 300000, "Ice", 2)]
    [InlineData("0,['Weapon'],1,['Fire','Ice'],0,['Guard','Royal']", 0.9f, 300002, "Fire", 1)]
    [InlineData("1,['Shield'],1,['Ice'],1,['Guard']", 0, 300001, "Ice", 1)]
    public void TheChoiceBecomesAnItem(string options, float draw, int itemId, string element, int draws)
    {
        var rng = Drawing(draw);
        var seeds = rng.GetSeedCount();
        // The same choice is used for all rows. Where a part is marked 0 it is ignored, so the
        // third row may give a Royal weapon. In the last row it fits neither the type nor the
        // element, and the sole option of each is taken.
        var choice = NewChoice("Weapon", "Fire", "Guard");
        var changes = NewOffer(options).CreateResourceChangeWithoutChoice(choice, Date, rng);
        // The chosen item stands both as the only candidate and as the drawn id, followed by the
        // offer's level 3 and rarity 1.
        Assert.Equal(
            $"{{ChangeItemObjectAdd,\"{element}\",[{itemId}],{itemId},3,1}}", Assert.Single(changes!).Text());
        // The item costs one draw even when a single one matches; an element left open costs
        // another, as in the second row.
        Assert.Equal(draws, rng.GetSeedCount() - seeds);
    }

    /// <summary>
    /// Two Royal shields match in the first row. In the second no item does, since the helm is not
    /// craftable and the belt has no release date. Too many and none give the same error.
    /// </summary>
    [Theory]
    [InlineData("1,['Weapon','Shield'],1,['Fire'],1,['Guard','Royal']", "Shield", "Royal")]
    [InlineData("0,['Helm','Belt'],1,['Fire'],0,['Guard']", "Helm", "Guard")]
    public void WithoutASingleMatchItFails(string options, string type, string gearSet)
    {
        var offer = NewOffer(options);
        offer.SetAndValidateChoiceData(NewChoice(type, "Fire", gearSet));
        AssertError(
            "Invalid number of matching items ChangeItemObjectAddWithChoice: 7",
            () => offer.ApplyTo(Record("Root"), rng: Drawing(0)));
    }

    /// <summary>
    /// The offer leaves nothing to the player, yet a choice must still be set before it can be
    /// applied.
    /// </summary>
    [Fact]
    public void WithoutAChoiceNothingIsGiven() => AssertError(
        "No choice data set for ChangeItemObjectAddWithChoice: 7",
        () => NewOffer("0,[],0,[],0,[]").ApplyTo(Record("Root")));

    /// <summary>
    /// Shield and Ring are both accessories, so they share a category; Weapon and Shield do not.
    /// </summary>
    [Theory]
    [InlineData("'Weapon'", GearCategory.Weapon, true)]
    [InlineData("'Weapon','Shield'", GearCategory.Weapon, false)]
    [InlineData("'Shield','Ring'", GearCategory.Accessory, true)]
    public void GearTypesMayShareACategory(string types, GearCategory category, bool isShared)
    {
        Assert.Equal(isShared, NewOffer($"1,[{types}],0,[],0,[]").HasSingleCategory(out var first));
        // The category of the first type is handed out even when the answer is false.
        Assert.Equal(category, first);
        AssertError(
            "'PossibleGearTypes' must have at least one type!",
            () => NewOffer("1,[],0,[],0,[]").HasSingleCategory(out _));
    }

    /// <summary>
    /// The 7 is the number that appears in the error messages, and 3 and 1 are the level and rarity
    /// of the resulting item.
    /// </summary>
    static ChangeItemObjectAddWithChoice NewOffer(string options) =>
        (ChangeItemObjectAddWithChoice)Read($"{{ChangeItemObjectAddWithChoice,'',3,1,7,0,{options}}}");

    /// <summary>
    /// Enum.Parse throws on a name it does not know, so a type or element must exist even in rows
    /// that expect a refusal. The gear set is plain text and reaches the offer as written.
    /// </summary>
    static ChangeItemObjectAddWithChoice.ChangeChoice NewChoice(string type, string element, string gearSet) => new()
    {
        GearType = Enum.Parse<GearType>(type), Element = Enum.Parse<ElementType>(element), GearSet = gearSet,
    };

    static void AssertError(string message, Action act) =>
        Assert.Equal(message, Assert.Throws<InvalidOperationException>(act).Message);
}
