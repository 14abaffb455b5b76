/*
 * Pins down the JSON that changes and recipe catalogues are written as. The main theory reads a
 * change from its short text form with Read, calls Json() on it and compares the result with an
 * expected string character by character, so the order of properties and the lack of spaces count
 * as much as the values. Other tests build the change in code, to reach states such as a missing
 * list of follow-ons or a text full of special characters. The last two go through
 * RecipeParser.StringifyJson, which appends to a StringBuilder that the caller supplies. The tests
 * share no state.
 */
using System.Text;
using Newtonsoft.Json.Linq;
using static Ostrevan.Game.Tests.Changes.ChangeHelpers;

namespace Ostrevan.Game.Tests.Changes;

/// <summary>
/// How a value is written depends on the kind of change, so an expectation can't be carried over
/// from one kind to another. The element Fire is the text "Fire" for an item or a spell but the
/// number 2 for a minion, the amount 10 is the text "10" in ChangeIntAddWithChoice, and a
/// ChangeSkinGroupAdd of Witch and 2 shrinks to "Witch_2" inside a choice.
/// </summary>
public class JsonFormTests
{
    /// <summary>
    /// The JSON is no plain copy of the text. Flag 37 of CollectedFlags moves the resource to
    /// CollectedFlags1 while Value stays 37, and 'Sun' becomes the TokenType of the resource
    /// Energy. Some arguments are left out: the last 1 of ChangeIntAddCrestsToKingdom, the 60 of
    /// both timer kinds, and the range 1 to 2 of ChangeIntAddRandomWithQualityByChestLevel, whose
    /// ResourceType is empty and Value 0 because nothing has been drawn yet.
    /// </summary>
    [Theory]
    [InlineData("{ChangeGroup,'',[{ChangeIntAdd,'Coin',5}]}",
        """{"ChangeType":"ChangeGroup","Then":[{"ChangeType":"ChangeIntAdd","ResourceType":"Coin","Value":5}]}""")]
    [InlineData("{ChangeIntSetIfGreater,'Coin',5}",
        """{"ChangeType":"ChangeIntSetIfGreater","ResourceType":"Coin","Value":5}""")]
    [InlineData("{ChangeStringSet,'Name','Ann'}",
        """{"ChangeType":"ChangeStringSet","ResourceType":"Name","Value":"Ann"}""")]
    [InlineData("{ChangeBitArrayFlagAdd,'CollectedFlags',37}",
        """{"ChangeType":"ChangeBitArrayFlagAdd","ResourceType":"CollectedFlags1","Value":37}""")]
    [InlineData("{ChangeExperienceAdd,'',250}",
        """{"ChangeType":"ChangeExperienceAdd","ResourceType":"Experience","Value":250}""")]
    [InlineData("{ChangeIntAddCrestsToKingdom,'',5,7,1}",
        """{"ChangeType":"ChangeIntAddCrestsToKingdom","ResourceType":"Crests","Value":5,"MemberId":7}""")]
    [InlineData("{ChangeIntAddEnergy,'Sun',5}",
        """{"ChangeType":"ChangeIntAddEnergy","ResourceType":"Energy","TokenType":"Sun","Value":5}""")]
    [InlineData("{ChangeIntAddFollowerCrystal,'',2,[]}",
        """{"ChangeType":"ChangeIntAddFollowerCrystal","ResourceType":"Crystal_Follower","Value":2}""")]
    [InlineData("{ChangeIntAddSeasonCurrency,'Winter',5}",
        """{"ChangeType":"ChangeIntAddSeasonCurrency","ResourceType":"SeasonCurrency","SeasonType":"Winter","Value":5}""")]
    [InlineData("{CheckLongGte,'Experience',5}",
        """{"ChangeType":"CheckLongGte","ResourceType":"Experience","Value":5}""")]
    [InlineData("{CheckBitArrayFlagSet,'CollectedFlags',37}",
        """{"ChangeType":"CheckBitArrayFlagSet","ResourceType":"CollectedFlags1","Value":37}""")]
    [InlineData("{CheckCollectableOwned,'',5}", """{"ChangeType":"CheckCollectableOwned","CollectableId":5}""")]
    [InlineData("{CheckHasModifier,'Modifiers','Burn','Enemy'}",
        """{"ChangeType":"CheckHasModifier","ResourceType":"Modifiers","Modifier":"Burn|Enemy"}""")]
    [InlineData("{CheckNot,'',[]}", """{"ChangeType":"CheckNot","Then":[]}""")]
    [InlineData("{CheckObjectExists,'Timer',''}", """{"ChangeType":"CheckObjectExists","ResourceType":"Timer"}""")]
    [InlineData("{CheckStringArrayContains,'Modifiers','a'}",
        """{"ChangeType":"CheckStringArrayContains","ResourceType":"Modifiers","Value":"a"}""")]
    [InlineData("{CheckTimerComplete,'Timer',''}", """{"ChangeType":"CheckTimerComplete","ResourceType":"Timer"}""")]
    [InlineData("{ChangeNavigateBattlePass,'5',[]}", """{"ChangeType":"ChangeNavigateBattlePass","Date":5,"Then":[]}""")]
    [InlineData("{ChangeNavigateSeasonProgress,'5',[]}",
        """{"ChangeType":"ChangeNavigateSeasonProgress","SeasonId":5,"Then":[]}""")]
    [InlineData("{ChangeNavigateTourneyProgress,'5',[]}",
        """{"ChangeType":"ChangeNavigateTourneyProgress","TourneyId":5,"Then":[]}""")]
    [InlineData("{ChangeNavigateTourneyStats,'Elite',[]}",
        """{"ChangeType":"ChangeNavigateTourneyStats","TourneyType":"Elite","Then":[]}""")]
    [InlineData("{ChangeItemObjectAdd,'Fire',[300000],0,5,2}",
        """{"ChangeType":"ChangeItemObjectAdd","ResourceType":"Item","ResourceId":0,"CollectableIds":[300000],"ItemId":0,"Level":"""
            + """5,"Rarity":2,"Element":"Fire","Then":[]}""")]
    [InlineData("{ChangeSpellObjectAddDynamic,'Fire',[]}",
        """{"ChangeType":"ChangeSpellObjectAddDynamic","ResourceType":"Spell","ResourceId":0,"CollectableIds":[],"SpellId":0,"Level":"""
            + """-1,"Rarity":-1,"Element":"Fire","Then":[]}""")]
    [InlineData("{ChangeMinionObjectAddDynamic,'Fire',[]}",
        """{"ChangeType":"ChangeMinionObjectAddDynamic","ResourceType":"Minion","ResourceId":0,"CollectableIds":[],"MinionId":0,"Level":"""
            + """-1,"Rarity":-1,"Element":2,"Then":[]}""")]
    [InlineData("{ChangeSkinGroupAdd,'','Witch',2}",
        """{"ChangeType":"ChangeSkinGroupAdd","ResourceType":"SkinGroup","ProfessionName":"Witch","SkinIndex":2}""")]
    [InlineData("{ChangeSkinGroupAddWithChoice,'',7,[{ChangeSkinGroupAdd,'','Witch',2}]}",
        """{"ChangeType":"ChangeSkinGroupAddWithChoice","ResourceType":"Item","ChoiceKey":"7","PossibleSkins":["Witch_2"],"Then":null}""")]
    [InlineData("{ChangeTimerObjectAdd,'',60}",
        """{"ChangeType":"ChangeTimerObjectAdd","ResourceType":"Timer","ResourceId":0,"Then":[]}""")]
    [InlineData("{ChangeTimerSetDuration,'Timer',60}",
        """{"ChangeType":"ChangeTimerSetDuration","Path":"Timer","Then":null}""")]
    [InlineData("{ChangeModifierAddIfUnique,'Modifiers','Burn','Enemy',2}",
        """{"ChangeType":"ChangeModifierAddIfUnique","ResourceType":"Modifiers","Modifier":"Burn|Enemy|2"}""")]
    [InlineData("{ChangeWithChoice,'',7,[{ChangeGroup,'',[]}]}",
        """{"ChangeType":"ChangeWithChoice","ResourceType":"","ChoiceKey":"7","PossibleChanges":"""
            + """[{"ChangeType":"ChangeGroup","Then":[]}]}""")]
    [InlineData("{ChangeIntAddWithChoice,'Coin',10,7,['Coin','Gem']}",
        """{"ChangeType":"ChangeIntAddWithChoice","ResourceType":"Coin","Value":"10","ChoiceKey":"7","Possible"""
            + """Resources":["Coin","Gem"]}""")]
    [InlineData("{ChangeItemObjectAddWithChoice,'',3,1,7,0,1,['Weapon'],0,['Fire'],1,['Guard']}",
        """{"ChangeType":"ChangeItemObjectAddWithChoice","ResourceType":"Item","ChoiceKey":"7","Level":3,"Rarity":1,"AllowNonCraftables":"""
            + """0,"CanChooseGearType":1,"PossibleGearTypes":["Weapon"],"CanChooseElement":0,"PossibleElements":"""
            + """["Fire"],"CanChooseGearSet":1,"PossibleGearSets":["Guard"],"Then":null}""")]
    [InlineData("{ChangeWeightedRandom,'',[{0.5,{ChangeGroup,'',[]}}]}",
        """{"ChangeType":"ChangeWeightedRandom","PossibleChanges":[{"Weight":0.5,"Data":{"ChangeType":"ChangeGroup","Then":[]}}]}""")]
    [InlineData("{ChangeWeightedRandomByChestLevel,'',[]}",
        """{"ChangeType":"ChangeWeightedRandomByChestLevel","ChestLevel":0,"PossibleChanges":[]}""")]
    [InlineData("{ChangeByGreaterThanOrEqualToChestLevel,'',[]}",
        """{"ChangeType":"ChangeByGreaterThanOrEqualToChestLevel","PossibleChanges":[],"ChestLevel":0}""")]
    [InlineData("{ChangeIntAddRandomWithQualityByChestLevel,'Rune',1,2}",
        """{"ChangeType":"ChangeIntAddRandomWithQualityByChestLevel","ResourceType":"","Value":0}""")]
    [InlineData("{ChangeIntAddRandomFromPool,'Coin',2,[{0.5,'Gem'}]}",
        """{"ChangeType":"ChangeIntAddRandomFromPool","ResourceType":"Coin","Value":2,"PossibleResources":"""
            + """[{"Weight":0.5,"Data":"Gem"}]}""")]
    public void AChangeIsAnObject(string text, string json) => Assert.Equal(json, Read(text).Json());

    /// <summary>
    /// A kind decides for itself whether its JSON has a Then property, whatever the change holds.
    /// </summary>
    [Fact]
    public void FollowOnsAreWrittenOnlyByKindsThatSaySo()
    {
        // The follow-on is really there, yet ChangeIntAdd drops it without an error, so a reader
        // of the JSON can't learn of it.
        Assert.DoesNotContain("Then", new ChangeIntAdd("Coin", 5) { Then = [new ChangeEmpty()] }.Json());
        // A list that was not given is written as null, while an empty one, as in new
        // ChangeGroup([]), is written as []. The two must stay distinct.
        Assert.EndsWith(",\"Then\":null}", new ChangeGroup().Json());
    }

    /// <summary>
    /// Text from outside goes into the JSON, so it has to be escaped. Parsing the result and
    /// comparing the value leaves open which of the valid escapes is used.
    /// </summary>
    [Fact]
    public void AnyTextIsValidJson()
    {
        // Holds what would break a string that is pasted in unescaped: quotes, a backslash and a
        // line break. The braces and the comma-free blanks must come through unchanged.
        const string Odd = "a \"b\" \\ \n {c}";
        Assert.Equal(Odd, JObject.Parse(new ChangeStringSet("Name", Odd).Json())["Value"]);
        Assert.Equal(Odd, JObject.Parse(new CheckStringArrayContains("Modifiers", Odd).Json())["Value"]);
    }

    /// <summary>
    /// Kinds without a JSON form of their own must fail loudly instead of writing something
    /// incomplete. A related kind may well have one: ChangeNavigateBattlePass is written,
    /// ChangeNavigateMemberWeeklyData is not.
    /// </summary>
    [Fact]
    public void SomeKindsHaveNoJson()
    {
        ResourceChange[] changes =
        [
            new ChangeEmpty(), new ChangeIntFlagRemove("Coin", 1), new ChangeLongRemove("Experience", -1),
            new ChangeNavigateMemberWeeklyData(5, []), new ChangeNpcStandingModify("X", 1), new ChangeApplySelected(),
        ];
        // The message carries the ChangeType of the change at hand, which tells a maintainer which
        // class lacks the form. Assert.Throws accepts exactly InvalidOperationException, not a
        // type derived from it.
        foreach (var change in changes)
            Assert.Equal(
                $"Inheriting class {change.ChangeType} needs to implement this!",
                Assert.Throws<InvalidOperationException>(() => change.Json()).Message);
    }

    /// <summary>
    /// A catalogue is an object of objects: its name, then the recipe's key, then the recipe.
    /// </summary>
    [Fact]
    public void ACatalogueNamesItsRecipes()
    {
        // The null stands for missing requirements and has to appear as "Requirements":null, not
        // as an empty list.
        var recipe = new ResourceRecipe("r", null, [new ChangeGroup([])]);
        var json = new StringBuilder();
        RecipeParser.StringifyJson(
            new Dictionary<string, IReadOnlyDictionary<string, ResourceRecipe>>
            {
                ["a\"b"] = new Dictionary<string, ResourceRecipe> { ["r"] = recipe },
                ["none"] = new Dictionary<string, ResourceRecipe>(),
            },
            json);
        // The quote in the key a"b shows that keys are escaped like values, and a catalogue
        // without recipes still appears, as {}. The expectation also relies on the entries coming
        // out in the order they were added.
        Assert.Equal(
            """{"a\"b":{"r":{"Name":"r","Requirements":null,"Changes":[{"ChangeType":"ChangeGroup","Then":[]}]}},"none":{}}""",
            json.ToString());
    }

    /// <summary>
    /// An array may mix plain values with weighted changes, and each element is written by its own
    /// type.
    /// </summary>
    [Fact]
    public void AMixedListHoldsNumbersAndWeightedChanges()
    {
        // The cast makes the compiler choose an overload for Array rather than one for object[].
        // The weight 0.5 has an exact binary form, so no rounding digits can turn up in the text.
        var json = new StringBuilder();
        RecipeParser.StringifyJson(
            (Array)new object[] { 1, new WeightedData<ResourceChange>(new ChangeGroup([]), 0.5f) }, json);
        Assert.Equal("""[1,{"Weight":0.5,"Data":{"ChangeType":"ChangeGroup","Then":[]}}]""", json.ToString());
    }
}
