using System.Globalization;
using System.Text;
using static Ostrevan.Game.Tests.Changes.ChangeHelpers;

namespace Ostrevan.Game.Tests.Changes;

public class TextFormTests
{
    [Theory]
    [InlineData("{ChangeEmpty, \"\", }")]
    [InlineData("{ChangeGroup, \"\", [{ChangeIntAdd,\"Coin\",5},{ChangeEmpty, \"\", }]}")]
    [InlineData("{ChangeIntAdd,\"Coin\",100}")]
    [InlineData("{ChangeIntRemove,\"Coin\",-50}")]
    [InlineData("{ChangeIntSet,\"Coin\", 7}")]
    [InlineData("{ChangeIntSetIfGreater,\"Coin\", 7}")]
    [InlineData("{ChangeIntFlagAdd,\"Coin\", 4}")]
    [InlineData("{ChangeIntFlagRemove,\"Coin\", 4}")]
    [InlineData("{ChangeLongAdd,\"Experience\",5000000000}")]
    [InlineData("{ChangeLongSet,\"Experience\", -5000000000}")]
    [InlineData("{ChangeStringSet,\"Name\",\"the \\\"old\\\" one, {here}\"}")]
    [InlineData("{ChangeBitArrayFlagAdd,\"CollectedFlags\", 37}")]
    [InlineData("{ChangeBitArrayFlagRemove,\"CollectedFlags\", 5}")]
    [InlineData("{ChangeExperienceAdd,\"Experience\",250}")]
    [InlineData("{ChangeIntAddCrestsToKingdom,\"Crests\",10,5000000000,3}")]
    [InlineData("{ChangeIntAddEnergy,\"EnergyMax\",5}")]
    [InlineData("{ChangeIntAddFollowerCrystal,\"Crystal_Follower\",3}")]
    [InlineData("{ChangeIntAddFollowerCrystal,\"Crystal_Follower\",1,[{ChangeIntAdd,\"Crystal_Fae\",1}]}")]
    [InlineData("{ChangeIntAddSeasonCurrency,\"Winter\",5}")]
    [InlineData("{CheckIntEq,\"Coin\", 1}")]
    [InlineData("{CheckIntGt,\"Coin\", 1}")]
    [InlineData("{CheckIntGte,\"Coin\", 1}")]
    [InlineData("{CheckIntLt,\"Coin\", 1}")]
    [InlineData("{CheckIntLte,\"Coin\", 1}")]
    [InlineData("{CheckIntFlagContains,\"Coin\", 6}")]
    [InlineData("{CheckLongEq,\"Experience\", 5000000000}")]
    [InlineData("{CheckLongGt,\"Experience\", 5000000000}")]
    [InlineData("{CheckLongGte,\"Experience\", 5000000000}")]
    [InlineData("{CheckLongLt,\"Experience\", 5000000000}")]
    [InlineData("{CheckLongLte,\"Experience\", 5000000000}")]
    [InlineData("{CheckBitArrayFlagSet,\"CollectedFlags\", 37}")]
    [InlineData("{CheckBitArrayFlagNotSet,\"CollectedFlags\", 37}")]
    [InlineData("{CheckCollectableOwned,\"\",100001} ")]
    [InlineData("{CheckHasModifier,\"Modifiers\",\"Burn\", \"Enemy\"}")]
    [InlineData("{CheckNot,\"\",[{CheckIntEq,\"Coin\", 1}]} ")]
    [InlineData("{CheckStringArrayContains,\"Modifiers\",\"a \\\"b\\\"\"}")]
    [InlineData("{CheckTimerComplete,\"Timer\", \"\"}")]
    [InlineData("{ChangeObjectAdd,\"Mail\", [{ChangeIntSet,\"MailType\", 1}]}")]
    [InlineData("{ChangeObjectAddCollectable,\"Spell\", []}")]
    [InlineData("{ChangeObjectRemove,\"Mail\", 5000000000}")]
    [InlineData("{ChangeObjectRemovePlatformBlockedByMember,\"\", 5000000000, 2}")]
    [InlineData("{ChangeNavigate,\"%ActiveHero%/Loadout/7\",[{ChangeIntAdd,\"Coin\",1}]}")]
    [InlineData("{ChangeNavigateMemberWeeklyData,\"1700000000\", [{ChangeIntAdd,\"Crests\",1}]}")]
    [InlineData("{ChangeNavigateKingdomMemberSeasonData,\"\",3 5000000000 []}")]
    [InlineData("{ChangeNavigateBattlePass,\"1700000000\", []}")]
    [InlineData("{ChangeNavigateSeasonProgress,\"3\", [{ChangeIntAdd,\"Coin\",1}]}")]
    [InlineData("{ChangeNavigateTourneyProgress,\"5000000000\", []}")]
    [InlineData("{ChangeNavigateTourneyStats, \"Restricted\", []}")]
    [InlineData("{ChangeNpcStandingModify,\"The \\\"Old\\\" One\", []}")]
    [InlineData("{ChangeItemObjectAdd,\"Fire\",[300000,300001],0,-1,-1}")]
    [InlineData("{ChangeItemObjectAdd,\"None\",[300000],300000,5,2}")]
    [InlineData("{ChangeSpellObjectAdd,\"\",[200000],0,5,2}")]
    [InlineData("{ChangeMinionObjectAdd,\"\",[500000],0,5,2}")]
    [InlineData("{ChangeSpellObjectAddDynamic,\"Fire\",[]}")]
    [InlineData("{ChangeMinionObjectAddDynamic,\"None\",[]}")]
    [InlineData("{ChangeHeroSpellObjectAdd,\"\",[]}")]
    [InlineData("{ChangeSkinGroupAdd, \"\", \"Paladin\", 2}")]
    [InlineData("{ChangeSkinGroupAddWithChoice,\"\",7,[{ChangeSkinGroupAdd, \"\", \"Witch\", 1}]}")]
    [InlineData("{ChangeModifierAdd, \"Modifiers\", \"Burn\", \"Enemy\", 2}")]
    [InlineData("{ChangeModifierAddIfUnique, \"Modifiers\", \"Burn\", \"Enemy\", 2}")]
    [InlineData("{ChangeWithChoice,\"\",7, [{ChangeIntAdd,\"Coin\",10}]}")]
    [InlineData("{ChangeWithChoice,\"BazaarPurchases\",7, [],[{ChangeIntAdd,\"Coin\",10}]}")]
    [InlineData("{ChangeIntAddWithChoice,\"Coin\",10,7,[\"Coin\",\"Gem\"],[{ChangeIntAdd,\"Coin\",10}]}")]
    [InlineData("{ChangeItemObjectAddWithChoice,\"\",3,1,7,0,1,[\"Weapon\",\"Ring\"],0,[\"Fire\"],1,[\"Guard\"],[]}")]
    public void TextReadsBack(string text) => Assert.Equal(text, Read(text).Text());

    [Theory]
    [InlineData("{ChangeIntAdd,\"Coin\",100(,-7)}")]
    [InlineData("{ChangeIntSet,\"Coin\", 7(,3)}")]
    [InlineData("{ChangeLongSet,\"Experience\", 7(,5000000000)}")]
    [InlineData("{ChangeStringSet,\"Name\",\"Ann\"(,\"the \\\"old\\\" one\")}")]
    [InlineData("{ChangeExperienceAdd,\"Experience\",250(,100,5000000000,150,7)}")]
    [InlineData("{ChangeIntAddCrestsToKingdom,\"Crests\",10,7,3(,2)}")]
    [InlineData("{ChangeIntAddSeasonCurrency,\"Winter\",5(,2)}")]
    [InlineData("{ChangeObjectAdd,\"Mail\", [](,77)}")]
    [InlineData("{ChangeNavigateTourneyStats, \"Restricted\", [](,77)}")]
    [InlineData("{ChangeNavigateKingdomMemberSeasonData,\"\",3 5000000000 [](,77)}")]
    public void LogTextReadsBack(string text) => Assert.Equal(text, Read(text).Text(forLogs: true));

    [Fact]
    public void ALogShowsTheFlagThatWas()
    {
        var pass = Record("BattlePass");
        var add = new ChangeBitArrayFlagAdd("CollectedFlags", 5);
        Assert.Equal("{ChangeBitArrayFlagAdd,\"CollectedFlags\", 5(,0)}", add.ApplyTo(pass).Text(forLogs: true));
        Assert.Equal("{ChangeBitArrayFlagAdd,\"CollectedFlags\", 5(,1)}", add.ApplyTo(pass).Text(forLogs: true));
    }

    [Fact]
    public void ATwoDigitWordIndexIsNoPartOfTheKey() => Assert.Equal(
        "{ChangeBitArrayFlagAdd,\"UniqueSpellSeen\", 320}", new ChangeBitArrayFlagAdd("UniqueSpellSeen", 320).Text());

    [Fact]
    public void ATimerIsWrittenAsThePlainKind()
    {
        Assert.Equal("{ChangeObjectAdd,\"Timer\", []}", new ChangeTimerObjectAdd(60).Text());
        Assert.Equal("{ChangeNavigate,\"Timer\",[]}", new ChangeTimerSetDuration(60).Text());
    }

    [Theory]
    [InlineData("", ElementType.None)]
    [InlineData("4", ElementType.Dark)]
    [InlineData("fire", ElementType.Ice)]
    public void AnUnknownElementIsReadAsTheFirst(string text, ElementType element) => Assert.Equal(
        element, ((ChangeItemObjectAdd)Read($"{{ChangeItemObjectAdd,'{text}',[300000]}}")).Element);

    [Fact]
    public void FluxIsWrittenAsAPlainPrice() => Assert.Equal(
        "{ChangeIntRemove,\"FluxRare\",-1}",
        new ChangeIntRemoveFlux { Hash = ResourceCache.TypeHash["FluxRare"], Value = -1 }.Text());

    [Fact]
    public void SomeKindsHaveNoText()
    {
        ResourceChange[] changes = [new ChangeLongRemove("Experience", -1), new CheckObjectExists("Timer")];
        foreach (var change in changes)
            Assert.Equal(
                $"Inheriting class {change.ChangeType} needs to implement this!",
                Assert.Throws<InvalidOperationException>(() => change.Text()).Message);
    }

    [Theory]
    [InlineData(-1, "[{ChangeEmpty, \"\", },{ChangeEmpty, \"\", }]")]
    [InlineData(0, "[\n\t{ChangeEmpty, \"\", },\n\t{ChangeEmpty, \"\", }\n]")]
    [InlineData(1, "\t[\n\t\t{ChangeEmpty, \"\", },\n\t\t{ChangeEmpty, \"\", }\n\t]")]
    public void AListIsLaidOut(int tabDepth, string text) => Assert.Equal(text, Written(sb =>
        RecipeParser.Stringify(new ResourceChange[] { new ChangeEmpty(), new ChangeEmpty() }, sb, tabDepth: tabDepth)));

    [Theory]
    [InlineData(-1, "<\"r\",[],[{ChangeEmpty, \"\", }]>")]
    [InlineData(0, "<\n\t\"r\",\n\t[\n\t],\n\t[\n\t\t{ChangeEmpty, \"\", }\n\t]\n>")]
    public void ARecipeIsLaidOut(int tabDepth, string text) => Assert.Equal(text, Written(sb =>
        new ResourceRecipe("r", [], [new ChangeEmpty()]).Stringify(sb, tabDepth)));

    [Theory]
    [InlineData(0.5f, "[{0.5, {ChangeEmpty, \"\", }}]")]
    [InlineData(1f / 3, "[{0.3333333, {ChangeEmpty, \"\", }}]")]
    [InlineData(0.00001f, "[{0.00001, {ChangeEmpty, \"\", }}]")]
    [InlineData(100f, "[{100, {ChangeEmpty, \"\", }}]")]
    public void AWeightIsAPlainDecimalEverywhere(float weight, string text)
    {
        var before = CultureInfo.CurrentCulture;
        CultureInfo.CurrentCulture = new CultureInfo("de-DE");
        try
        {
            WeightedData<ResourceChange>[] list = [new(new ChangeEmpty(), weight)];
            Assert.Equal(text, Written(sb => RecipeParser.Stringify((Array)list, sb)));
        }
        finally
        {
            CultureInfo.CurrentCulture = before;
        }
    }

    [Fact]
    public void AMixedListHoldsNumbersAndRecipes()
    {
        var recipe = new ResourceRecipe("r", [], []);
        Assert.Equal("[1,<\"r\",[],[]>]", Written(sb => RecipeParser.Stringify((Array)new object[] { 1, recipe }, sb)));
        Assert.Equal("[\n1,\n-2\n]", Written(sb => RecipeParser.Stringify(new[] { 1, -2 }, sb, tabDepth: 0)));
        var error = Assert.Throws<InvalidOperationException>(
            () => Written(sb => RecipeParser.Stringify(new[] { 1L }, sb)));
        Assert.Equal("Unknown type! System.Int64", error.Message);
    }

    [Fact]
    public void ADescriptionReadsBack()
    {
        var description = new ResourceMinimalDescription(NameHash.Coin)
        {
            Id = 7, Fields = { ["a"] = "1", ["b"] = "\"2\"" },
        };
        var text = Written(sb => description.Stringify(sb, forLogs: true));
        Assert.Equal($"{{{NameHash.Coin},\"Coin\",{{\"a\":\"1\",\"b\":\"\\\"2\\\"\"}}}}", text);

        var parser = new RecipeParser();
        var read = parser.ExpectResourceMinimalDescription(parser.Tokenize(text));
        Assert.Equal((description.Hash, 0, null), (read.Hash, read.Id, read.Description));
        Assert.Equal(description.Fields, read.Fields);
        Assert.Throws<InvalidOperationException>(() => description.Stringify(new StringBuilder(), forLogs: false));
    }

    static string Written(Action<StringBuilder> write)
    {
        var text = new StringBuilder();
        write(text);
        return text.ToString();
    }
}
