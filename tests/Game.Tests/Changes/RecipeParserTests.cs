using static Ostrevan.Game.Tests.Changes.ChangeHelpers;

namespace Ostrevan.Game.Tests.Changes;

public class RecipeParserTests
{
    readonly RecipeParser parser = new();

    [Theory]
    [InlineData(" \r\n\t", "")]
    [InlineData("< > { }", "PointyL:< PointyR:> CurlyL:{ CurlyR:}")]
    [InlineData("[],:()->", "SquareL:[ SquareR:] Comma:, Colon:: RoundL:( RoundR:) Arrow:->")]
    [InlineData("+1 -2.50 3", "Int:+1 Float:-2.50 Int:3")]
    [InlineData("%a_1% @B2@", "RecipeSubstitution:%a_1% DynamicTypeExpansion:@B2@")]
    [InlineData("ChangeIntAddEnergy", "ClassName:ChangeIntAddEnergy")]
    [InlineData(""" 'a"b' "c'd" "e\"f" "" """, """String:a"b String:c'd String:e\"f String:""")]
    [InlineData("""'a\' 5""", """String:a\ Int:5""")]
    public void ATextIsSplitIntoTokens(string text, string tokens) => Assert.Equal(
        tokens, string.Join(' ', parser.Tokenize(text).Select(token => $"{token.Type}:{token.Value}")));

    [Theory]
    [InlineData("#", "Unknown token at (0,0) \"#...\"")]
    [InlineData("{\n  #abcdefghijklmnopqrstuvw", "Unknown token at (1,2) \"#abcdefghijklmnopqrs...\"")]
    public void AnUnknownTokenIsNamedWithItsPlace(string text, string message) =>
        Assert.Equal(message, Assert.Throws<FormatException>(() => parser.Tokenize(text)).Message);

    [Theory]
    [InlineData("", "Expected ResourceChange!")]
    [InlineData("{", "unexpected token")]
    [InlineData("{ChangeIntAdd,5,5}", "Expected string!")]
    [InlineData("{ChangeIntAdd,'Coin',5.5}", "unexpected token")]
    [InlineData("{ChangeIntAdd,'Coin',5", "unexpected token")]
    [InlineData("{ChangeLongRemove,'Experience',-5}", "no constructor found for ChangeLongRemove")]
    [InlineData("{ChangeIntRemoveFlux,'FluxRare',-5}", "no constructor found for ChangeIntRemoveFlux")]
    [InlineData("{%gold%}", "Can not find substitute recipe 'gold', it does not exist")]
    [InlineData("%gold%", "Expected ResourceChange!")]
    [InlineData("{ChangeGroup,'',5}", "resource change array expected!")]
    public void ABrokenChangeSaysWhatIsWrong(string text, string message) =>
        Assert.Equal(message, Assert.Throws<FormatException>(() => Read(text)).Message);

    [Fact]
    public void ANumberMustFit()
    {
        Assert.Throws<OverflowException>(() => Read("{ChangeIntAdd,'Coin',3000000000}"));
        Assert.Throws<KeyNotFoundException>(() => Read("{ChangeIntAdd,'Moonshine',1}"));
    }

    [Fact]
    public void ATextThatNestsTooDeepIsAnError()
    {
        var text = string.Concat(Enumerable.Repeat("{ChangeGroup,'',[", 100_000));
        Assert.Throws<InsufficientExecutionStackException>(() => Read(text));
    }

    [Theory]
    [InlineData("[1,-2,+3,]", new[] { 1, -2, 3 })]
    [InlineData("[]", new int[0])]
    [InlineData("[1,3000000000]", new[] { 1 })]
    public void AnIntListEndsAtItsBracketOrATooLargeNumber(string text, int[] numbers) =>
        Assert.Equal(numbers, parser.ExpectIntArray(parser.Tokenize(text)));

    [Fact]
    public void ListsMayEndWithAComma() => Assert.Equal(
        2, parser.ExpectResourceChangeArray(parser.Tokenize("[{ChangeEmpty,'',},{ChangeEmpty,'',},]")).Length);

    [Fact]
    public void WeightsAreWholeOrDecimal()
    {
        var changes = parser.ExpectWeightedResourceChangeArray(
            parser.Tokenize("[{1,{ChangeEmpty,'',}},{0.25,{ChangeEmpty,'',}}]"));
        Assert.Equal([1, 0.25f], changes.Select(change => change.Weight));
        var names = parser.ExpectWeightedStringArray(parser.Tokenize("[{2,'Coin'}]"));
        Assert.Equal((2, "Coin"), (names[0].Weight, names[0].Data));
    }

    [Fact]
    public void ALaterRecipeMayNameAnEarlierOne()
    {
        const string Recipes =
            "[<'gold',[],[{ChangeIntAdd,'Coin',5}]>,<'both',[{CheckIntEq,'Coin',1}],[{%gold%},{%gold%}]>]";
        for (var time = 0; time < 2; time++)
        {
            var recipes = parser.ExpectRecipeArray(parser.Tokenize(Recipes));
            Assert.Equal(["{ChangeIntAdd,\"Coin\",5}", "{ChangeIntAdd,\"Coin\",5}"],
                recipes[1].Changes.Select(change => change.Text()));
            Assert.Equal(3, recipes.SelectMany(recipe => recipe.Changes).Distinct().Count());
            Assert.Single(recipes[1].Requirements!);
        }
    }

    [Fact]
    public void AFamilyNameStandsForItsNames()
    {
        var names = parser.ExpectStringArray(parser.Tokenize("[@Rune3@]"));
        Assert.Equal(["Rune3_00", "Rune3_01", "Rune3_02", "Rune3_03", "Rune3_04"], names);
        Assert.Equal(
            "Can not create expanded type list for 'Coin'!",
            Assert.Throws<FormatException>(() => parser.ExpectStringArray(parser.Tokenize("[@Coin@]"))).Message);
    }
}
