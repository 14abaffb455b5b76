namespace Ostrevan.Adventure;

/// <summary>A step of a node: a battle, a talk, a merchant and so on.</summary>
public abstract class NodeStep
{
    public int EnergyCost;

    /// <summary>Keys of the step's texts; without them they follow from the kind of step.</summary>
    public string? NameTextTag;
    public string? DescriptionTextTag;

    public virtual bool CanCompleteGenerically => false;

    /// <summary>May be played again while it is the current step.</summary>
    public virtual bool CanRepeatStep => false;
    public virtual bool IsPreviewable => false;
    public virtual bool IsInvisible => false;

    public virtual bool CanCompleteInvisibly(Member member, IAdventureContainerData containerData) => false;

    public virtual string GetName() => GetType().Name["NodeStep".Length..];

    public virtual string GetTitleTextCode() =>
        string.IsNullOrEmpty(NameTextTag) ? $"{TextCodeBase}_NAME_HEADER]" : NameTextTag;

    public virtual string GetDesciptionTextCode() =>
        string.IsNullOrEmpty(DescriptionTextTag) ? $"{TextCodeBase}_DESC]" : DescriptionTextTag;

    protected virtual string TextCodeBase => $"[ADVENTURE_STEP_{GetName().ToUpperInvariant()}";
}

public interface IEnvironmentStep
{
    int GetEnvironmentId();
}
