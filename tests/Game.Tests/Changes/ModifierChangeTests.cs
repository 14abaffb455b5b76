/*
 * Checks how a battle modifier is added to a list of texts of the form name|target|number, in
 * which the number may be missing. A change is read from text and applied to a record that holds
 * the list, then the list and the change's From are compared. The parser for stored texts and the
 * case of a missing list are checked for their errors.
 */
using static Ostrevan.Game.Tests.Changes.ChangeHelpers;

namespace Ostrevan.Game.Tests.Changes;

public class ModifierChangeTests
{
    /// <summary>
    /// Name and target must both match, and only the first match grows: 3 + 2 = 5, while a later
    /// Burn|Enemy|1 stays. A missing number counts as 1, hence 1 + 2 = 3. From keeps the replaced
    /// text and is null when the entry was appended or, for the unique kind, already present.
    /// </summary>
    [Theory]
    [InlineData("ChangeModifierAdd", "Burn|Enemy|3", "Burn|Enemy|5", "Burn|Enemy|3")]
    [InlineData("ChangeModifierAdd", "Burn|Enemy", "Burn|Enemy|3", "Burn|Enemy")]
    [InlineData("ChangeModifierAdd", "Burn|Player|3", "Burn|Player|3 Burn|Enemy|2", null)]
    [InlineData("ChangeModifierAdd", "Chill|Both|1 Burn|Enemy|3 Burn|Enemy|1", "Chill|Both|1 Burn|Enemy|5 Burn|Enemy|1",
        "Burn|Enemy|3")]
    [InlineData("ChangeModifierAddIfUnique", "Burn|Enemy|3", "Burn|Enemy|3", null)]
    [InlineData("ChangeModifierAddIfUnique", "Burn|Player|3", "Burn|Player|3 Burn|Enemy|2", null)]
    public void AModifierJoinsTheList(string kind, string before, string after, string? from)
    {
        var adventure = Record("AdventureProgress");
        var field = adventure.CreateStringArrayField(ResourceCache.TypeHash["Modifiers"], before.Split(' '));

        var change = (ChangeModifierAdd)Read($"{{{kind},'Modifiers','Burn','Enemy',2}}").ApplyTo(adventure);

        Assert.Equal(after.Split(' '), field.Value);
        // Applied is true even where ChangeModifierAddIfUnique left the list alone.
        Assert.Equal((from, true), (change.From, change.Applied));
    }

    [Theory]
    [InlineData("Burn", "Unknown BattleMod string: Burn")]
    [InlineData("Burn|Enemy|3|4", "Unknown BattleMod string: Burn|Enemy|3|4")]
    [InlineData("Burn|Foe", "Invalid target type string: Foe")]
    [InlineData("Burn|Enemy|x", "Invalid int string: x")]
    public void AStoredTextMustBeAModifier(string text, string message) => Assert.Equal(
        message, Assert.Throws<FormatException>(() => BattleData.BattleMod.FromString(text)).Message);

    /// <summary>
    /// The list is not created on demand, and the message names the member to help find the
    /// account.
    /// </summary>
    [Fact]
    public void WithoutAListThereIsNothingToJoin()
    {
        var change = Read("{ChangeModifierAdd,'Modifiers','Burn','Enemy',2}");
        Assert.Equal(
            "[MID 7] Modifiers String Array does not exist!",
            Assert.Throws<InvalidOperationException>(
                () => change.ApplyTo(Record("AdventureProgress"), new Member(false) { MemberId = 7 })).Message);
    }
}
