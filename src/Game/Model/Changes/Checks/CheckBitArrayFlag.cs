using System.Text;

namespace Ostrevan;

/// <summary>Tests one flag of a bit array. Follow-on changes are not looked at.</summary>
public abstract class CheckBitArrayFlag : NamedChange
{
    /// <summary>The number of the flag, counted from the start of the whole array.</summary>
    [BlobPack] public int Value;

    protected CheckBitArrayFlag() { }

    protected CheckBitArrayFlag(string key, int flag) : base(BitArrayFlag.WordName(key, flag)) => Value = flag;

    protected CheckBitArrayFlag(int hash, int flag) : base(hash) => Value = flag;

    protected CheckBitArrayFlag(string key, Queue<Token> tokens, RecipeParser parser)
        : this(key, parser.ExpectInt(tokens)) { }

    /// <summary>The name of the array, as long as the word index has one digit.</summary>
    public string ResourceTypeNoIndex => ResourceType[..^1];

    public override void Stringify(StringBuilder sb, bool forLogs) =>
        sb.Append(Invariant, $"{{{ChangeType},\"{BitArrayFlag.Key(ResourceType, Value)}\", {Value}}}");

    public override bool StringifyJsonInner(StringBuilder stringBuilder)
    {
        stringBuilder.Append(Invariant, $",\"ResourceType\":\"{ResourceType}\",\"Value\":{Value}");
        return false;
    }

    protected bool IsSet(WrappedResource owner) => (owner.GetInt(Hash) & BitArrayFlag.Mask(Value)) != 0;
}
