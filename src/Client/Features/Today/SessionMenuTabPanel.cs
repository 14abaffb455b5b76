namespace Ostrevan.Client;

/// <summary>A page of what is on today.</summary>
public abstract class SessionMenuTabPanel : VyrnTabPanel
{
    public abstract SessionMenu.TabType TabType { get; }
    public override int TabIndex => (int)TabType;

    public SessionMenu? ParentSessionMenu => ParentTabbedMenu as SessionMenu;

    /// <summary>The day's list has been made anew while one looks at it.</summary>
    public virtual void DailyDataUpdated()
    {
    }

    public override void Activate()
    {
        RefreshData();
        base.Activate();
    }
}
