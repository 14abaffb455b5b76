namespace Ostrevan;

/// <summary>One reward, cost, unlock, check or other change of an account or a kingdom.</summary>
[BlobPack]
public abstract partial class ResourceChange : ICloneable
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
    /// <param name="member">None when a kingdom is changed.</param>
    /// <param name="kingdom">None when an account is changed.</param>
    /// <param name="date">The time of the change set, in seconds.</param>
    /// <param name="capResource">Whether additions stop at the owner's caps.</param>
    /// <param name="sneakyObject">Handed to the persistence hooks of everything that is written.</param>
    public virtual void Apply(
        Member? member, Kingdom? kingdom, WrappedResource parentWrappedResource, RNGoddess? rng, long date,
        bool capResource, object? sneakyObject)
    {
        if (!Applied)
            foreach (var change in Then ?? [])
                change.Apply(member, kingdom, parentWrappedResource, rng, date, capResource, sneakyObject);
        Applied = true;
    }

    /// <summary>Whether the change could be applied now; changes nothing.</summary>
    public virtual bool Evaluate(
        Member? member, Kingdom? kingdom, WrappedResource parentWrappedResource, long date) =>
        Then == null || Array.TrueForAll(Then, change =>
            change.Evaluate(member, kingdom, parentWrappedResource, date));

    public virtual void Flatten()
    {
        foreach (var change in Then ?? []) change.Flatten();
    }

    /// <summary>This change when it is a <typeparamref name="T"/>. A selection answers with its outcome.</summary>
    public virtual T? As<T>() where T : class => this as T;
}
