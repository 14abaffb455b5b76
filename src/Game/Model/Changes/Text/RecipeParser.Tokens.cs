namespace Ostrevan;

// Splitting a text into tokens, and taking them one by one.
public partial class RecipeParser
{
    const int QuotedLength = 20;

    public Queue<Token> Tokenize(string source)
    {
        var tokens = new Queue<Token>();
        var position = 0;
        var line = 0;
        var column = 0;
        while (position < source.Length)
        {
            var (type, length) = Match(source, position);
            if (type == null) throw UnknownToken(source, position, line, column);

            if (type is not (TokenType.EOL or TokenType.Whitespace))
                tokens.Enqueue(new Token(type, Value(type, source.Substring(position, length)), line, column));
            (line, column) = type == TokenType.EOL ? (line + 1, 0) : (line, column + length);
            position += length;
        }
        return tokens;
    }

    public Token? Peek(Queue<Token> tokens) => tokens.TryPeek(out var token) ? token : null;

    public Token Pop(Queue<Token> tokens) =>
        tokens.TryDequeue(out var token) ? token : throw new FormatException("no tokens left!");

    /// <summary>Takes the next token when it is of the type, otherwise none.</summary>
    public Token? SoftExpect(Queue<Token> tokens, string tokenType) =>
        Peek(tokens)?.Type == tokenType ? tokens.Dequeue() : null;

    public Token Expect(Queue<Token> tokens, string tokenType) =>
        SoftExpect(tokens, tokenType) ?? throw new FormatException("unexpected token");

    static (string? Type, int Length) Match(string source, int position)
    {
        foreach (var definition in TokenDefinitions)
            if (definition.MatchLength(source, position) is > 0 and var length)
                return (definition.Type, length);
        return (null, 0);
    }

    static string Value(string type, string text) => type == TokenType.String ? text[1..^1] : text;

    static FormatException UnknownToken(string source, int position, int line, int column)
    {
        var text = source.Substring(position, Math.Min(QuotedLength, source.Length - position));
        return new FormatException($"Unknown token at ({line},{column}) \"{text}...\"");
    }
}
