using System.Globalization;
using System.Text;

namespace Ostrevan;

/// <summary>One reward, cost, unlock, check or other change of an account or a kingdom.</summary>
[BlobPack]
public abstract class ResourceChange : ICloneable
{
    /// <summary>Never reset: a clone of an applied change counts as applied too.</summary>
    public bool Applied;

    /// <summary>Follow-on changes, applied after the change's own work.</summary>
    [BlobPack] public ResourceChange[]? Then;

    [TypeScriptLiteralProperty] public string ChangeType => GetType().Name;

    object ICloneable.Clone() => Clone();

    /// <summary>Copies the change with its follow-on changes; whatever else it refers to is shared.</summary>
    public virtual ResourceChange Clone()
    {
        var copy = (ResourceChange)MemberwiseClone();
        if (Then != null) copy.Then = Array.ConvertAll(Then, change => change.Clone());
        return copy;
    }

    public virtual bool IsRandomChange() => false;

    /// <summary>Applies the follow-on changes, once. A kind does its own work first and then calls this with the
    /// resource that they shall act on.</summary>
    public virtual void Apply(ChangeContext context)
    {
        if (!Applied)
            foreach (var change in Then ?? [])
                change.Apply(context);
        Applied = true;
    }

    /// <summary>Whether the change could be applied now; changes nothing.</summary>
    public virtual bool Evaluate(ChangeContext context) =>
        Then == null || Array.TrueForAll(Then, change => change.Evaluate(context));

    public virtual void Flatten()
    {
        foreach (var change in Then ?? []) change.Flatten();
    }

    /// <summary>This change when it is a <typeparamref name="T"/>. A selection answers with its outcome.</summary>
    public virtual T? As<T>() where T : class => this as T;

    // Which kind to build for the class that a sender names.

    public delegate ResourceChange CreateCallback();

    [ThreadStatic] static Dictionary<int, CreateCallback>? _createCallbacks;

    static Dictionary<int, CreateCallback> CreateCallbacks => _createCallbacks ??= ChangeKinds.BuildRegistry();

    /// <summary>Makes the empty change that the binary reader fills.</summary>
    public static ResourceChange BlobPackCreate(int typeHash) => CreateCallbacks[typeHash]();

    // The text and JSON forms.

    protected static readonly CultureInfo Invariant = CultureInfo.InvariantCulture;

    /// <summary>Appends the recipe text.</summary>
    /// <param name="forLogs">Adds details for people, such as the value before the change.</param>
    public virtual void Stringify(StringBuilder sb, bool forLogs) => throw NoWriter();

    /// <summary>Appends the members that follow "ChangeType"; the result is whether "Then" follows them.</summary>
    public virtual bool StringifyJsonInner(StringBuilder stringBuilder) => throw NoWriter();

    public void StringifyJson(StringBuilder stringBuilder)
    {
        stringBuilder.Append(Invariant, $"{{\"ChangeType\":\"{ChangeType}\"");
        if (StringifyJsonInner(stringBuilder))
        {
            stringBuilder.Append(",\"Then\":");
            RecipeParser.StringifyJson(Then, stringBuilder);
        }
        stringBuilder.Append('}');
    }

    public void StringifyThen(StringBuilder sb, bool forLogs) => RecipeParser.Stringify(Then ?? [], sb, forLogs);

    /// <summary>Appends the follow-on changes as a further argument, when there are any to tell of.</summary>
    protected void StringifyNextThen(StringBuilder sb, bool forLogs)
    {
        if (Then == null) return;
        sb.Append(',');
        StringifyThen(sb, forLogs);
    }

    protected static void StringifyIntArray(StringBuilder sb, int[] value) =>
        sb.Append('[').AppendJoin(',', value.Select(number => number.ToString(Invariant))).Append(']');

    protected InvalidOperationException NoWriter() => new($"Inheriting class {ChangeType} needs to implement this!");
}
