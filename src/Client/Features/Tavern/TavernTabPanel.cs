namespace Ostrevan.Client;

/// <summary>A page of the citadel.</summary>
public abstract class TavernTabPanel(TavernMenu.TavernTabType tab) : VyrnTabPanel
{
    public TavernMenu.TavernTabType TavernTab { get; } = tab;
    public override int TabIndex => (int)TavernTab;
}
