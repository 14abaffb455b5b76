using System.Reflection;
using System.Text.RegularExpressions;

namespace Ostrevan;

/// <summary>Reads the text form of changes and recipes, and writes their text and JSON. A parser remembers the recipes
/// that it has read, so that later ones can name them; share one parser among texts, but not among threads.</summary>
public partial class RecipeParser
{
    static readonly Type[] allResourceChangeTypes =
    [
        .. typeof(ResourceChange).Assembly.GetTypes()
            .Where(type => type is { IsPublic: true, IsAbstract: false } && type.IsSubclassOf(typeof(ResourceChange))),
    ];

    /// <summary>How each kind of change reads its own part of a text; none for kinds that have no text.</summary>
    static readonly Dictionary<string, ConstructorInfo?> ClassConstructors = allResourceChangeTypes.ToDictionary(
        type => type.Name,
        type => type.GetConstructor([typeof(string), typeof(Queue<Token>), typeof(RecipeParser)]));

    /// <summary>In the order in which they are tried.</summary>
    static readonly TokenDefinition[] TokenDefinitions =
    [
        new(TokenType.EOL, EolPattern()),
        new(TokenType.Whitespace, WhitespacePattern()),
        new(TokenType.String, StringPattern()),
        new(TokenType.PointyL, '<'),
        new(TokenType.PointyR, '>'),
        new(TokenType.CurlyL, '{'),
        new(TokenType.CurlyR, '}'),
        new(TokenType.SquareL, '['),
        new(TokenType.SquareR, ']'),
        new(TokenType.Comma, ','),
        new(TokenType.Colon, ':'),
        new(TokenType.Float, FloatPattern()),
        new(TokenType.Int, IntPattern()),
        new(TokenType.RecipeSubstitution, RecipeSubstitutionPattern()),
        new(TokenType.DynamicTypeExpansion, DynamicTypeExpansionPattern()),
        new(TokenType.ClassName, ClassNamePattern()),
        new(TokenType.RoundL, '('),
        new(TokenType.RoundR, ')'),
        new(TokenType.Arrow, ArrowPattern()),
    ];

    /// <summary>The only change of each recipe that has just one.</summary>
    Dictionary<string, ResourceChange> substitutionsCache = [];

    Dictionary<string, string[]> typeExpansionCache = [];

    // The longest name first, or "ChangeIntAddEnergy" would be read as "ChangeIntAdd".
    static Regex ClassNamePattern() => new(
        $@"\G(?:{string.Join('|', ClassConstructors.Keys.OrderByDescending(name => name.Length))})",
        RegexOptions.Compiled | RegexOptions.CultureInvariant);

    [GeneratedRegex(@"\G(?:\r\n|\r|\n)")] private static partial Regex EolPattern();

    [GeneratedRegex(@"\G\s+")] private static partial Regex WhitespacePattern();

    [GeneratedRegex(@"\G([""'])(?:\\\1|.)*?\1", RegexOptions.Singleline)] private static partial Regex StringPattern();

    [GeneratedRegex(@"\G[+-]?[0-9]+\.[0-9]+")] private static partial Regex FloatPattern();

    [GeneratedRegex(@"\G[+-]?[0-9]+")] private static partial Regex IntPattern();

    [GeneratedRegex(@"\G%[A-Za-z0-9_]+%")] private static partial Regex RecipeSubstitutionPattern();

    [GeneratedRegex(@"\G@[A-Za-z0-9_]+@")] private static partial Regex DynamicTypeExpansionPattern();

    [GeneratedRegex(@"\G->")] private static partial Regex ArrowPattern();
}
