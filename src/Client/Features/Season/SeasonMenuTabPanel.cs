namespace Ostrevan.Client;

/// <summary>One page of a season. Its tab tells how things stand there.</summary>
public abstract class SeasonMenuTabPanel(SeasonMenu.TabType tab) : VyrnTabPanel
{
    public override int TabIndex => (int)tab;

    /// <summary>The second line of the tab.</summary>
    public Label StateLabel { get; } = Kit.Note("");

    protected SeasonMenu ParentSeasonMenu => (SeasonMenu)ParentTabbedMenu!;
    protected SeasonData SeasonData => ParentSeasonMenu.SeasonData;
    protected SeasonProgressResource SeasonProgress => ParentSeasonMenu.SeasonProgress;

    /// <summary>What can be done or collected there now.</summary>
    public virtual int News => 0;

    /// <summary>Those whom the guide tells about.</summary>
    public virtual int[] GetEnemyIds() => Constants.EMPTY_ARRAY_INT;

    /// <summary>Also while another page shows.</summary>
    public abstract void RefreshState();

    public override void OnEnter()
    {
        RefreshData();
        base.OnEnter();
    }
}
