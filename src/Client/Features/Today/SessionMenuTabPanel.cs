namespace Ostrevan.Client;

/// <summary>A page of what is on today.</summary>
public abstract class SessionMenuTabPanel : VyrnTabPanel
{
    public abstract SessionMenu.TabType TabType { get; }
    public override int TabIndex => (int)TabType;

    public SessionMenu? ParentSessionMenu => ParentTabbedMenu as SessionMenu;

    /// <summary>An entry of the day's list has changed after the list was made.</summary>
    public virtual void DailyDataUpdated()
    {
    }

    public override void Activate()
    {
        RefreshData();
        base.Activate();
    }
}
