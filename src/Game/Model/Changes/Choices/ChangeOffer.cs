namespace Ostrevan;

/// <summary>Lets the player choose among what it offers.</summary>
public abstract class ChangeOffer<TChoice> : NamedChange, IResourceChangeWithChoice where TChoice : ResourceChangeChoice
{
    [BlobPack] public int ChoiceKey;
    [BlobPack] public TChoice? Choice;

    protected ChangeOffer() { }

    protected ChangeOffer(ResourceName type) : base(type) { }

    public override string ResourceType => Hash == 0 ? "" : base.ResourceType;

    public int GetChoiceKey => ChoiceKey;

    public void InvalidateChoice() => Choice = null;

    public bool ValidateChoiceData(ResourceChangeChoice? choiceData) => choiceData is TChoice choice && Fits(choice);

    public bool SetAndValidateChoiceData(ResourceChangeChoice? choiceData)
    {
        if (ValidateChoiceData(choiceData)) Choice = (TChoice)choiceData!;
        return Choice != null;
    }

    public virtual List<ResourceChange>? CreateResourceChangeWithoutChoice(
        ResourceChangeChoice? choiceData, long date, RNGoddess? rng) =>
        ValidateChoiceData(choiceData) ? CreateChanges((TChoice)choiceData!, date, rng) : null;

    protected abstract bool Fits(TChoice choice);

    protected abstract List<ResourceChange> CreateChanges(TChoice choice, long date, RNGoddess? rng);
}
