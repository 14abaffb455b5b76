namespace Ostrevan;

/// <summary>Gives what the player chose. Once applied, its follow-on changes tell what that was, and nothing is on
/// offer any more.</summary>
public abstract class ChangeByChoice<TChoice> : ChangeOffer<TChoice> where TChoice : ResourceChangeChoice
{
    protected ChangeByChoice() { }

    protected ChangeByChoice(ResourceName type) : base(type) { }

    protected virtual string MissingChoice => $"No Member Choice set for {ChangeType}";

    /// <summary>Whether the choice has not been turned into changes yet; the sender may have done so.</summary>
    protected virtual bool IsOpen => Then == null;

    public override void Apply(ChangeContext context)
    {
        if (Choice == null) throw new InvalidOperationException(MissingChoice);
        if (IsOpen)
        {
            Then = CreateResourceChangeWithoutChoice(Choice, context.Date, context.Random)?.ToArray();
            ClearOffer();
        }
        base.Apply(context);
    }

    protected abstract void ClearOffer();
}
