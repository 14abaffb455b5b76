using System.Text;

namespace Ostrevan;

/// <summary>Applies a change that was chosen before.</summary>
public class ChangeApplySelected : ResourceChange
{
    [BlobPack] public ResourceChange? ChosenChange { get; set; }

    /// <summary>What to show until the outcome is known.</summary>
    [BlobPack] public ResourceChange? DisplayChange { get; set; }

    public void SetDisplayChange(string? displayType, int displayAmount)
    {
        if (!string.IsNullOrEmpty(displayType)) DisplayChange = new ChangeIntAdd(displayType, displayAmount);
    }

    public override void Apply(
        Member? member, Kingdom? kingdom, WrappedResource parentWrappedResource, RNGoddess? rng, long date,
        bool capResource, object? sneakyObject) => throw new NotImplementedException();

    public override bool Evaluate(
        Member? member, Kingdom? kingdom, WrappedResource parentWrappedResource, long date) =>
        throw new NotImplementedException();

    public override void Stringify(StringBuilder sb, bool forLogs) => throw new NotImplementedException();

    /// <summary>Looks through to the outcome, or else to what is shown in its place.</summary>
    public override T? As<T>() where T : class => (ChosenChange ?? DisplayChange)?.As<T>();
}
