using System.Text;

namespace Ostrevan;

/// <summary>Applies a change that was chosen before. Only the chosen change has follow-ons.</summary>
public class ChangeApplySelected : ResourceChange
{
    [BlobPack] public ResourceChange? ChosenChange { get; set; }

    /// <summary>What to show until the outcome is known.</summary>
    [BlobPack] public ResourceChange? DisplayChange { get; set; }

    public void SetDisplayChange(string? displayType, int displayAmount)
    {
        if (!string.IsNullOrEmpty(displayType)) DisplayChange = new ChangeIntAdd(displayType, displayAmount);
    }

    public override void Apply(ChangeContext context)
    {
        if (ChosenChange == null) throw new InvalidOperationException("No change chosen?!");
        ChosenChange.Apply(context);
        Applied = true;
    }

    public override bool Evaluate(ChangeContext context) => ChosenChange?.Evaluate(context) ?? true;

    public override void Stringify(StringBuilder sb, bool forLogs)
    {
        if (!forLogs) throw new InvalidOperationException("can only stringify random stuff for logs");
        if (ChosenChange == null) throw new InvalidOperationException("can't log unapplied ChangeWeightedRandom");
        ChosenChange.Stringify(sb, forLogs: true);
    }

    /// <summary>Looks through to the outcome, or else to what is shown in its place.</summary>
    public override T? As<T>() where T : class => (ChosenChange ?? DisplayChange)?.As<T>();
}
