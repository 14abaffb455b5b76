using System.Text;

namespace Ostrevan;

/// <summary>Adds a child resource; the follow-on changes fill it.</summary>
public class ChangeObjectAdd : NamedChange
{
    /// <summary>The created resource, once applied.</summary>
    public ResourceMinimalDescription? ResourceMinimalDescription;

    /// <inheritdoc cref="ResourceMinimalDescription"/>
    public WrappedResource? Field;

    public ChangeObjectAdd() { }

    public ChangeObjectAdd(ResourceName type, ResourceChange[]? then) : base(type) => Then = then;

    public ChangeObjectAdd(string type, Queue<Token> tokens, RecipeParser parser)
        : this(type, parser.ExpectResourceChangeArray(tokens)) =>
        ResourceId = parser.SoftExpectLogPart(tokens, parser.ExpectLong);

    /// <summary>The id that the new resource gets; below 1 for none. Once applied, the id that it has.</summary>
    [BlobPack] public long ResourceId { get; set; }

    /// <summary>Does nothing, and stays unapplied, when the resource exists and may exist only once.</summary>
    public override void Apply(ChangeContext context)
    {
        if (!ResourceCache.HashDefinition[Hash].Multiplex && context.Parent.GetResource(Hash) != null) return;

        Field = context.Parent.CreateChild(Hash, ResourceId, context.Storage);
        ResourceId = Field.ResourceId;
        context.Parent.Complete(
            Field, context.Storage,
            () => base.Apply(context.At(Field)),
            () => Field.OnAdd(context.Member, context.Kingdom, recursive: false, context.Parent));
        ResourceMinimalDescription = new ResourceMinimalDescription(Field);
    }

    public override void Stringify(StringBuilder sb, bool forLogs) => StringifyAs(nameof(ChangeObjectAdd), sb, forLogs);

    public override bool StringifyJsonInner(StringBuilder stringBuilder)
    {
        stringBuilder.Append(Invariant, $",\"ResourceType\":\"{ResourceType}\",\"ResourceId\":{ResourceId}");
        return true;
    }

    /// <summary>What a collectable will be, as far as the change tells. An element of -1 is none.</summary>
    public virtual void GetCollectableVariables(
        out int level, out int rarity, out int element, out int collectableId, out int flags)
    {
        level = 0;
        rarity = 0;
        element = -1;
        collectableId = 0;
        flags = 0;
        if (!ResourceCache.IsCollectableHash(Hash)) return;

        var idField = ResourceType + "Id";
        foreach (var set in (Then ?? []).OfType<ChangeIntSet>())
        {
            var field = set.ResourceType;
            if (field == "Level") level = set.Value;
            else if (field == "CurrentRarity") rarity = set.Value;
            else if (field == "Element") element = set.Value;
            else if (field == "Flags") flags = set.Value;
            else if (field == idField) collectableId = set.Value;
        }
    }

    protected void StringifyAs(string name, StringBuilder sb, bool forLogs)
    {
        sb.Append(Invariant, $"{{{name},\"{ResourceType}\", ");
        StringifyThen(sb, forLogs);
        if (forLogs) sb.Append(Invariant, $"(,{ResourceId})");
        sb.Append('}');
    }
}
