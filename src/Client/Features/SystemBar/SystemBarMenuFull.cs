namespace Ostrevan.Client;

/// <summary>The hub's bar: who plays, what they own, and the ways to mail and menu.</summary>
public sealed partial class SystemBarMenuFull : SystemBarMenu
{
    /// <param name="incomingResourceChanges">Gains that are still to fly into the counters.</param>
    public sealed class InitData(IReadOnlyList<ResourceChange> incomingResourceChanges) : MenuData
    {
        public IReadOnlyList<ResourceChange> IncomingResourceChanges { get; } = incomingResourceChanges;
    }
}
