using System.Text;

namespace Ostrevan;

/// <summary>Changes one flag of a bit array: a run of int fields named by a key and the index of the word.</summary>
public abstract class ChangeBitArrayFlag : NamedChange
{
    /// <summary>The number of the flag, counted from the start of the whole array.</summary>
    [BlobPack] public int Value;

    /// <summary>The whole word just before the change was last applied.</summary>
    public int From;

    protected ChangeBitArrayFlag() { }

    protected ChangeBitArrayFlag(string key, int flag) : base(BitArrayFlag.WordName(key, flag)) => Value = flag;

    protected ChangeBitArrayFlag(int hash, int flag) : base(hash) => Value = flag;

    protected ChangeBitArrayFlag(string key, Queue<Token> tokens, RecipeParser parser)
        : this(key, parser.ExpectInt(tokens)) => From = parser.SoftExpectLogPart(tokens, parser.ExpectInt);

    public override void Apply(ChangeContext context)
    {
        var field = context.Parent.GetIntField(Hash);
        From = field?.Value ?? 0;
        var word = NewWord(From, BitArrayFlag.Mask(Value));
        if (field == null) field = context.Parent.CreateIntField(Hash, word);
        else field.Value = word;
        field.SneakySave(context.Storage);
        base.Apply(context);
    }

    public override void Stringify(StringBuilder sb, bool forLogs)
    {
        sb.Append(Invariant, $"{{{ChangeType},\"{BitArrayFlag.Key(ResourceType, Value)}\", {Value}");
        if (forLogs) sb.Append((From & BitArrayFlag.Mask(Value)) == 0 ? "(,0)" : "(,1)");
        sb.Append('}');
    }

    public override bool StringifyJsonInner(StringBuilder stringBuilder)
    {
        stringBuilder.Append(Invariant, $",\"ResourceType\":\"{ResourceType}\",\"Value\":{Value}");
        return false;
    }

    protected abstract int NewWord(int word, int mask);
}
