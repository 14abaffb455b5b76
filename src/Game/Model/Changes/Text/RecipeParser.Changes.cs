using System.Reflection;
using System.Runtime.CompilerServices;

namespace Ostrevan;

// Reading changes, recipes, weighted values and descriptions.
public partial class RecipeParser
{
    public string ExpectClassName(Queue<Token> tokens) => Expect(tokens, TokenType.ClassName).Value;

    public ResourceChange? SoftExpectResourceChange(Queue<Token> tokens)
    {
        if (SoftExpect(tokens, TokenType.CurlyL) == null) return null;

        // Changes hold changes: a text may nest deeper than the stack allows, which could not be caught.
        RuntimeHelpers.EnsureSufficientExecutionStack();
        var change = SoftExpect(tokens, TokenType.RecipeSubstitution) is { } substitution
            ? Substitute(substitution.Value.Trim('%'))
            : ExpectChangeOfClass(tokens);
        Expect(tokens, TokenType.CurlyR);
        return change;
    }

    public ResourceChange ExpectResourceChange(Queue<Token> tokens) =>
        SoftExpectResourceChange(tokens) ?? throw new FormatException("Expected ResourceChange!");

    public ResourceChange[]? SoftExpectResourceChangeArray(Queue<Token> tokens) =>
        SoftExpectArray(tokens, SoftExpectResourceChange);

    public ResourceChange[] ExpectResourceChangeArray(Queue<Token> tokens) =>
        SoftExpectResourceChangeArray(tokens) ?? throw new FormatException("resource change array expected!");

    public ResourceRecipe? SoftExpectRecipe(Queue<Token> tokens)
    {
        if (SoftExpect(tokens, TokenType.PointyL) == null) return null;
        var recipe = new ResourceRecipe(
            ExpectStringWithComma(tokens), WithComma(tokens, ExpectResourceChangeArray),
            ExpectResourceChangeArray(tokens));
        Expect(tokens, TokenType.PointyR);
        if (recipe.Changes is [var change]) substitutionsCache.Add(recipe.Name, change);
        return recipe;
    }

    public ResourceRecipe ExpectRecipe(Queue<Token> tokens) =>
        SoftExpectRecipe(tokens) ?? throw new FormatException("Expected recipie!");

    public ResourceRecipe[]? SoftExpectRecipeArray(Queue<Token> tokens) => SoftExpectArray(tokens, SoftExpectRecipe);

    /// <summary>Forgets the recipes read before.</summary>
    public ResourceRecipe[] ExpectRecipeArray(Queue<Token> tokens)
    {
        (substitutionsCache, typeExpansionCache) = ([], []);
        return SoftExpectRecipeArray(tokens) ?? throw new FormatException("Expected recipe array!");
    }

    public WeightedData<ResourceChange>? SoftExpectWeightedResourceChange(Queue<Token> tokens) =>
        SoftExpectWeighted(tokens, ExpectResourceChange);

    public WeightedData<ResourceChange> ExpectWeightedResourceChange(Queue<Token> tokens) =>
        SoftExpectWeightedResourceChange(tokens) ?? throw new FormatException("Expected WeightedResourceChange!");

    public WeightedData<ResourceChange>[]? SoftExpectWeightedResourceChangeArray(Queue<Token> tokens) =>
        SoftExpectArray(tokens, SoftExpectWeightedResourceChange);

    public WeightedData<ResourceChange>[] ExpectWeightedResourceChangeArray(Queue<Token> tokens) =>
        SoftExpectWeightedResourceChangeArray(tokens)
        ?? throw new FormatException("Expected WeightedResourceChangeArray!");

    public WeightedData<string>? SoftExpectWeightedString(Queue<Token> tokens) =>
        SoftExpectWeighted(tokens, ExpectString);

    public WeightedData<string>[]? SoftExpectWeightedStringArray(Queue<Token> tokens) =>
        SoftExpectArray(tokens, SoftExpectWeightedString);

    public WeightedData<string>[] ExpectWeightedStringArray(Queue<Token> tokens) =>
        SoftExpectWeightedStringArray(tokens) ?? throw new FormatException("Expected WeightedStringArray!");

    public ResourceMinimalDescription? SoftExpectResourceMinimalDescription(Queue<Token> tokens)
    {
        if (SoftExpect(tokens, TokenType.CurlyL) == null) return null;
        var description = new ResourceMinimalDescription(ExpectIntWithComma(tokens));
        ExpectStringWithComma(tokens); // the type, which the hash tells already
        Expect(tokens, TokenType.CurlyL);
        while (SoftExpectString(tokens) is { } key)
        {
            Expect(tokens, TokenType.Colon);
            description.Fields.Add(key, ExpectString(tokens));
            if (SoftExpect(tokens, TokenType.Comma) == null) break;
        }
        Expect(tokens, TokenType.CurlyR);
        Expect(tokens, TokenType.CurlyR);
        return description;
    }

    public ResourceMinimalDescription ExpectResourceMinimalDescription(Queue<Token> tokens) =>
        SoftExpectResourceMinimalDescription(tokens)
        ?? throw new FormatException("Expected ResourceMinimalDescription!");

    WeightedData<T>? SoftExpectWeighted<T>(Queue<Token> tokens, Func<Queue<Token>, T> expect)
    {
        if (SoftExpect(tokens, TokenType.CurlyL) == null) return null;
        var weight = WithComma(tokens, ExpectFloat);
        var data = expect(tokens);
        Expect(tokens, TokenType.CurlyR);
        return new WeightedData<T>(data, weight);
    }

    ResourceChange Substitute(string name) => substitutionsCache.TryGetValue(name, out var change)
        ? change.Clone()
        : throw new FormatException($"Can not find substitute recipe '{name}', it does not exist");

    /// <summary>Reads what the kinds have in common, and leaves the rest to the constructor of the kind.</summary>
    ResourceChange ExpectChangeOfClass(Queue<Token> tokens)
    {
        var name = WithComma(tokens, ExpectClassName);
        var argument = ExpectStringWithComma(tokens);
        var constructor = ClassConstructors[name] ?? throw new FormatException("no constructor found for " + name);
        return (ResourceChange)constructor.Invoke(
            BindingFlags.DoNotWrapExceptions, null, [argument, tokens, this], Invariant);
    }
}
