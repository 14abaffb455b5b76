namespace Ostrevan.Client;

public partial class HowToPagedMenu : HowToMenu
{
    /// <param name="skipTransitions">All is there at once.</param>
    public new sealed class InitData(Tutorials.Id tutorialId, bool skipTransitions = false) : HowToMenu.InitData(tutorialId)
    {
        public bool SkipTransitions { get; } = skipTransitions;

        /// <summary>The menu shrinks when it closes.</summary>
        public bool ShrinkOnPop { get; init; }

        /// <summary>Where the closing menu's trail flies to.</summary>
        public RectTransform? CloseEffectTargetTransform { get; init; }
    }
}
