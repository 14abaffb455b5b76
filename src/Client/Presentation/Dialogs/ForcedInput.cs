namespace Ostrevan.Client;

/// <summary>A dialog that the player can answer while every menu is busy.</summary>
public interface IForcesInput
{
    bool ForcesInput { get; }
}

/// <summary>Keeps pointers working as long as such a dialog is up.</summary>
static class ForcedInput
{
    static bool IsWanted =>
        MenuSystem.All.SelectMany(system => system.CurrentMenus).Any(menu => menu.Exists() && menu is IForcesInput { ForcesInput: true });

    /// <summary>Called when one has come or gone.</summary>
    public static void Refresh()
    {
        if (StructureController.Inst is not { } shell) return;
        shell.OnMouseInputChanged -= KeepOn;
        if (!IsWanted)
        {
            shell.ResetInputState();
            return;
        }
        shell.OnMouseInputChanged += KeepOn;
        shell.ForceEnableMouseInput();
    }

    static void KeepOn(bool isOn)
    {
        if (!isOn) Refresh();
    }
}
