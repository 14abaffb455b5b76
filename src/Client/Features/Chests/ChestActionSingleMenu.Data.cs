namespace Ostrevan.Client;

public partial class ChestActionSingleMenu : VyrnMenu
{
    public enum ResultType { Invalid = -1, Stored, Unlocked, Salvaged, Count }

    /// <param name="originatingChestIconRectTransform">Where the chest flies in from.</param>
    /// <param name="mustBeActioned">The chest is new: it can only be stored where there is room.</param>
    public sealed class InitData(
        ChestResource chest, Action<ResultType>? onActioned, Tutorials.StepId runChestActionTutorial,
        RectTransform? originatingChestIconRectTransform, string backgroundAddressOverride, bool closeOnActioned = true,
        bool mustBeActioned = true) : MenuData
    {
        public ChestResource Chest { get; } = chest;
        public Action<ResultType>? OnActioned { get; } = onActioned;
        public Tutorials.StepId RunChestActionTutorial { get; } = runChestActionTutorial;
        public RectTransform? OriginatingChestIconRectTransform { get; } = originatingChestIconRectTransform;
        public string BackgroundAddressOverride { get; } = backgroundAddressOverride;
        public bool CloseOnActioned { get; } = closeOnActioned;
        public bool MustBeActioned { get; } = mustBeActioned;
    }
}
