namespace Ostrevan;

/// <summary>The names of the kinds of tokens.</summary>
static class TokenType
{
    public const string EOL = nameof(EOL);
    public const string Whitespace = nameof(Whitespace);
    public const string String = nameof(String);
    public const string PointyL = nameof(PointyL);
    public const string PointyR = nameof(PointyR);
    public const string CurlyL = nameof(CurlyL);
    public const string CurlyR = nameof(CurlyR);
    public const string SquareL = nameof(SquareL);
    public const string SquareR = nameof(SquareR);
    public const string Comma = nameof(Comma);
    public const string Colon = nameof(Colon);
    public const string Float = nameof(Float);
    public const string Int = nameof(Int);
    public const string RecipeSubstitution = nameof(RecipeSubstitution);
    public const string DynamicTypeExpansion = nameof(DynamicTypeExpansion);
    public const string ClassName = nameof(ClassName);
    public const string RoundL = nameof(RoundL);
    public const string RoundR = nameof(RoundR);
    public const string Arrow = nameof(Arrow);
}
