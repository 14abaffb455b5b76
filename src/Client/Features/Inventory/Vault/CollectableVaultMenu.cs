using System.Numerics;

namespace Ostrevan.Client;

/// <summary>A screen for a vault.</summary>
public abstract class CollectableVaultMenu<T> : EnvironmentMenu where T : class, ICollectable
{
    protected abstract CollectableVaultPanel<T> Panel { get; }

    public override void LoadData(MenuData? menuData)
    {
        Panel.Initialise(menuData as InitData, this);
        base.LoadData(menuData);
    }

    public override void OnEnter()
    {
        Panel.OnEnter();
        base.OnEnter();
        ExplainMassSalvage();
    }

    public override void OnPop()
    {
        Panel.OnExit();
        base.OnPop();
    }

    public override bool OnControllerEvent(string message, object? data)
    {
        // What the player has seen is told also while the menu is busy.
        if (message == Panel.Kind.Messages.See.Name) return false;
        if (Panel.Kind.Messages.Lock.TryRead(message, data, out var wanted)) Panel.MarkLocked(wanted.Id, wanted.IsLocked);
        if (message != ControllerEvent_Back || InputBlocked || !Panel.IsMassSelectionActive) return base.OnControllerEvent(message, data);
        Panel.ToggleMassSalvageModeActive(false);
        return true;
    }

    /// <summary>Back to the screen that the player came from, also past the inventory of the hub.</summary>
    public void ButtonCloseMenuWithInventoryMenu()
    {
        CloseToNextPrimaryMenu();
        if (Owner is not { Layer: not MenuSystem.LayerType.Anchor } owner || !owner.TryGetMenu<IHomeMenu>(out var hub)) return;
        if (hub.TryGetEmbeddedMenu<InventoryMenu>(out var inventory)) inventory.CloseMenu();
    }

    /// <summary>Once there is so much that the way one by one is a long one. Behind a chest the list is not in sight.</summary>
    void ExplainMassSalvage()
    {
        if (TutorialMenu.TutorialActive || Panel.MassSalvageModeToggle is not { Object.ActiveInHierarchy: true } toggle
            || Panel.ShownCount < GameVariables.Inst.Tutorial.MassSalvageCollectableAmount) return;
        if (NetMember!.HasCompletedTutorial(Tutorials.Id.MassSalvage) || !NetMember.HasCompletedTutorial(Tutorials.Id.CollectableSalvage))
            return;
        var place = Rectangle!.TransformWorldPositionToLocalSpace(toggle.Rectangle!.Position);
        TutorialMenu.ShowHighlightTutorial(
            Tutorials.StepId.MassSalvage, [toggle.Object], new Vector3(0, place.Y - toggle.Rectangle.Height, place.Z),
            TutorialMenu.HorizontalAlignments.Left,
            TutorialMenu.VerticalAlignments.Below, showArrow: true, tutorialDismissButtons: [toggle],
            onTutorialClose: () => Send(MenuMessages.CompleteLesson,
                new Tutorials.UpdateData(Tutorials.StepId.MassSalvage, Tutorials.Id.MassSalvage, initial: false, mandatory: false)));
    }

    /// <param name="resourceId">What the vault opens at; −1 for nothing.</param>
    /// <param name="elementFilterFlags">In place of those that the player has chosen; 0 leaves them.</param>
    public class InitData(long resourceId = -1, CollectableVaultMode mode = CollectableVaultMode.Equip, int elementFilterFlags = 0,
        bool showBestUpgradeOnEnter = false) : MenuData
    {
        public long ResourceId { get; } = resourceId;
        public CollectableVaultMode Mode { get; } = mode;
        public int ElementFilterFlags { get; } = elementFilterFlags;
        public bool ShowBestUpgradeOnEnter { get; } = showBestUpgradeOnEnter;
    }
}
