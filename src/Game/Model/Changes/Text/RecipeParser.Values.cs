using System.Globalization;
using System.Numerics;

namespace Ostrevan;

// Reading texts, numbers and lists of them.
public partial class RecipeParser
{
    static readonly CultureInfo Invariant = CultureInfo.InvariantCulture;

    public string? SoftExpectString(Queue<Token> tokens) =>
        SoftExpect(tokens, TokenType.String)?.Value.Replace("\\\"", "\"", StringComparison.Ordinal);

    public string ExpectString(Queue<Token> tokens) =>
        SoftExpectString(tokens) ?? throw new FormatException("Expected string!");

    public string ExpectStringWithComma(Queue<Token> tokens) => WithComma(tokens, ExpectString);

    /// <summary>Reads a list of texts, or the name of a family that stands for the names in it.</summary>
    public string[]? SoftExpectStringArray(Queue<Token> tokens)
    {
        if (SoftExpect(tokens, TokenType.SquareL) == null) return null;
        if (SoftExpect(tokens, TokenType.DynamicTypeExpansion) is not { } expansion)
            return ExpectItems(tokens, SoftExpectString);
        var names = ExpandType(expansion.Value.Trim('@'));
        Expect(tokens, TokenType.SquareR);
        return names;
    }

    public string[] ExpectStringArray(Queue<Token> tokens) =>
        SoftExpectStringArray(tokens) ?? throw new FormatException("Expected string array!");

    public string[] ExpectStringArrayWithComma(Queue<Token> tokens) => WithComma(tokens, ExpectStringArray);

    public int ExpectInt(Queue<Token> tokens) => int.Parse(Expect(tokens, TokenType.Int).Value, Invariant);

    public int ExpectIntWithComma(Queue<Token> tokens) => WithComma(tokens, ExpectInt);

    public long ExpectLong(Queue<Token> tokens) => long.Parse(Expect(tokens, TokenType.Int).Value, Invariant);

    public long ExpectLongWithComma(Queue<Token> tokens) => WithComma(tokens, ExpectLong);

    public float ExpectFloat(Queue<Token> tokens) =>
        float.Parse((SoftExpect(tokens, TokenType.Float) ?? Expect(tokens, TokenType.Int)).Value, Invariant);

    public int[]? SoftExpectIntArray(Queue<Token> tokens) => SoftExpectNumbers<int>(tokens);

    public int[] ExpectIntArray(Queue<Token> tokens) =>
        SoftExpectIntArray(tokens) ?? throw new FormatException("Expected int array!");

    public long[]? SoftExpectLongArray(Queue<Token> tokens) => SoftExpectNumbers<long>(tokens);

    public long[] ExpectLongArray(Queue<Token> tokens) =>
        SoftExpectLongArray(tokens) ?? throw new FormatException("Expected long array!");

    /// <summary>Reads what a log text adds to a change, "(," and a value and ")", when it comes next.</summary>
    public T? SoftExpectLogPart<T>(Queue<Token> tokens, Func<Queue<Token>, T> expect)
    {
        if (SoftExpect(tokens, TokenType.RoundL) == null) return default;
        Expect(tokens, TokenType.Comma);
        var value = expect(tokens);
        Expect(tokens, TokenType.RoundR);
        return value;
    }

    /// <summary>Reads a further argument when a comma announces one.</summary>
    public T? SoftExpectNext<T>(Queue<Token> tokens, Func<Queue<Token>, T> expect) where T : class =>
        SoftExpect(tokens, TokenType.Comma) == null ? null : expect(tokens);

    T WithComma<T>(Queue<Token> tokens, Func<Queue<Token>, T> expect)
    {
        var value = expect(tokens);
        Expect(tokens, TokenType.Comma);
        return value;
    }

    T[]? SoftExpectArray<T>(Queue<Token> tokens, Func<Queue<Token>, T?> softExpect) where T : class =>
        SoftExpect(tokens, TokenType.SquareL) == null ? null : ExpectItems(tokens, softExpect);

    /// <summary>Reads the rest of a list after its opening bracket.</summary>
    T[] ExpectItems<T>(Queue<Token> tokens, Func<Queue<Token>, T?> softExpect) where T : class
    {
        var items = new List<T>();
        while (softExpect(tokens) is { } item)
        {
            items.Add(item);
            if (SoftExpect(tokens, TokenType.Comma) == null) break;
        }
        Expect(tokens, TokenType.SquareR);
        return [.. items];
    }

    /// <summary>A number that does not fit is dropped and ends the list.</summary>
    T[]? SoftExpectNumbers<T>(Queue<Token> tokens) where T : struct, INumber<T>
    {
        if (SoftExpect(tokens, TokenType.SquareL) == null) return null;
        var numbers = new List<T>();
        while (SoftExpect(tokens, TokenType.Int) is { } token
            && T.TryParse(token.Value, NumberStyles.AllowLeadingSign, Invariant, out var number))
        {
            numbers.Add(number);
            if (SoftExpect(tokens, TokenType.Comma) == null) break;
        }
        Expect(tokens, TokenType.SquareR);
        return [.. numbers];
    }

    string[] ExpandType(string name)
    {
        if (typeExpansionCache.TryGetValue(name, out var known)) return known;
        string[] names = [.. ResourceUtility.BuildDynamicNameListForType(name) ?? []];
        if (names.Length == 0) throw new FormatException($"Can not create expanded type list for '{name}'!");
        return typeExpansionCache[name] = names;
    }
}
