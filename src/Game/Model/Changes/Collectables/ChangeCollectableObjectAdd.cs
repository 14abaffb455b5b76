using System.Text;

namespace Ostrevan;

/// <summary>Adds one of several collectables. Which one is drawn when the change is applied; from then on its follow-on
/// changes describe it, and nothing is drawn again.</summary>
public abstract class ChangeCollectableObjectAdd : ChangeObjectAdd
{
    readonly string collectableType;

    /// <summary>For kinds that find their candidates when they are applied.</summary>
    protected ChangeCollectableObjectAdd(string type) : base(type, []) =>
        (collectableType, CollectableIds) = (type, []);

    protected ChangeCollectableObjectAdd(string type, int[] collectableIds, Predicate<int> isIdOfType) : this(type)
    {
        if (collectableIds is []) throw new ArgumentException($"expected at least one {type} id!");
        foreach (var id in collectableIds)
            if (!isIdOfType(id))
                throw new ArgumentException(string.Create(Invariant, $"invalid {type.ToLowerInvariant()} id! {id}"));
        CollectableIds = collectableIds;
    }

    /// <summary>The candidates.</summary>
    public int[] CollectableIds { get; set; }

    /// <summary>-1 for none; but the change cannot be applied without one.</summary>
    public int Level { get; set; } = -1;

    /// <inheritdoc cref="Level"/>
    public int Rarity { get; set; } = -1;

    /// <summary>0 until it is drawn.</summary>
    protected int ChosenId { get; set; }

    /// <summary>What messages call the collectable.</summary>
    protected virtual string Noun => "item";

    protected virtual int HighestLevel => GameVariables.Inst.MaxCollectableLevel;

    protected virtual bool IsLevelLimitedByRarity => true;

    /// <summary>Whether the candidates are found when the change is applied.</summary>
    protected virtual bool IsDynamic => false;

    public override void Apply(ChangeContext context)
    {
        if (IsDynamic && !Applied) CollectableIds = FindIds(context.Member!, context.Date);
        CheckType();
        if (Then is null or [])
        {
            CheckLevel();
            var candidates = FindAvailable(context.Member!, context.Date);
            if (candidates is []) throw new InvalidOperationException($"No available {Noun}s to create");
            ChosenId = candidates[context.Random!.Range(0, candidates.Length)];
            Then = Describe(context.Random);
        }
        base.Apply(context);
    }

    /// <summary>Tells of a collectable that is not drawn yet as much as is certain.</summary>
    public override void GetCollectableVariables(
        out int level, out int rarity, out int element, out int collectableId, out int flags)
    {
        base.GetCollectableVariables(out level, out rarity, out element, out collectableId, out flags);
        if (level == 0 && Level != -1) level = Level;
        if (rarity == 0 && Rarity != -1) rarity = Rarity;
        if (collectableId == 0) collectableId = CollectableIds is [var only] ? only : ChosenId;
    }

    /// <summary>Players only see the follow-on changes. Not for a change that is to be applied: nothing is drawn any more.</summary>
    public void Foretell()
    {
        if (Then is { Length: > 0 }) return;
        GetCollectableVariables(out var level, out var rarity, out _, out var id, out _);
        Then = [new ChangeIntSet("CurrentRarity", rarity), new ChangeIntSet("Level", level), new ChangeIntSet(collectableType + "Id", id)];
    }

    /// <summary>The candidates that may be drawn for the member.</summary>
    public int[] FindAvailable(Member member, long date) => Array.FindAll(CollectableIds, id => IsAvailable(id, member, date));

    protected virtual int[] FindIds(Member member, long date) => CollectableIds;

    protected abstract bool IsAvailable(int id, Member member, long date);

    /// <summary>The changes that make the new object the chosen collectable.</summary>
    protected virtual ResourceChange[] Describe(RNGoddess rng) =>
    [
        new ChangeIntSet("CurrentRarity", Rarity), new ChangeIntSet("Level", Level),
        new ChangeIntSet(collectableType + "Id", ChosenId),
        new ChangeIntFlagAdd("Flags", CollectableUtility.FlagTypes.New),
    ];

    void CheckType()
    {
        if (Hash == ResourceCache.TypeHash[collectableType]) return;
        var expected = collectableType == "Item" ? "an Item" : "a " + collectableType;
        throw new InvalidOperationException(string.Create(
            Invariant, $"Invalid hash: {Hash}. (Type: {ResourceType}). Expecting {expected} Hash"));
    }

    void CheckLevel()
    {
        if (Level < 1 || Level > HighestLevel) throw Fault($"Invalid level when attempting to create {Noun}", Level);
        if (Rarity < 0) throw Fault($"Invalid rarity when attempting to create {Noun}", Rarity);
        var highestOfRarity = GameVariables.Inst.CollectableMaxLevelPerRarity.ElementAtOrDefault(Rarity);
        if (IsLevelLimitedByRarity && Level > highestOfRarity)
            throw Fault("Level is too high for given rarity", Rarity);

        static InvalidOperationException Fault(string fault, int value) =>
            new(string.Create(Invariant, $"{fault}: {value}"));
    }

    // The text and JSON forms.

    /// <summary>The first argument of the text.</summary>
    protected virtual string ElementText => "";

    public override void Stringify(StringBuilder sb, bool forLogs)
    {
        if (forLogs)
        {
            base.Stringify(sb, forLogs);
            return;
        }
        CheckWritable();
        sb.Append(Invariant, $"{{{ChangeType},\"{ElementText}\",");
        StringifyIntArray(sb, CollectableIds);
        if (!IsDynamic) sb.Append(Invariant, $",{ChosenId},{Level},{Rarity}");
        sb.Append('}');
    }

    public override bool StringifyJsonInner(StringBuilder stringBuilder)
    {
        CheckWritable();
        base.StringifyJsonInner(stringBuilder);
        stringBuilder.Append(",\"CollectableIds\":");
        StringifyIntArray(stringBuilder, CollectableIds);
        stringBuilder.Append(
            Invariant, $",\"{collectableType}Id\":{ChosenId},\"Level\":{Level},\"Rarity\":{Rarity}");
        return true;
    }

    /// <summary>An unknown name is read as the first element.</summary>
    protected static ElementType ReadElement(string name)
    {
        if (name == "") return ElementType.None;
        Enum.TryParse(name, out ElementType element);
        return element;
    }

    /// <summary>Reads what was drawn or given already, when the text tells it.</summary>
    protected void ReadDescription(Queue<Token> tokens, RecipeParser parser)
    {
        if (parser.SoftExpect(tokens, TokenType.Comma) == null) return;
        ChosenId = parser.ExpectIntWithComma(tokens);
        Level = parser.ExpectIntWithComma(tokens);
        Rarity = parser.ExpectInt(tokens);
    }

    protected static void ExpectNoIds(Queue<Token> tokens, RecipeParser parser)
    {
        if (parser.ExpectIntArray(tokens) is not [])
            throw new FormatException("should never happen, will be overidden in Apply, probably");
    }

    /// <summary>The text of a dynamic kind would not tell what was drawn.</summary>
    void CheckWritable()
    {
        if (IsDynamic && Applied) throw new InvalidOperationException("let's not");
    }
}
