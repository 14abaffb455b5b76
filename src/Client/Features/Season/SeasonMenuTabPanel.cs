namespace Ostrevan.Client;

/// <summary>One page of a season.</summary>
public abstract class SeasonMenuTabPanel(SeasonMenu.TabType tab) : StateTabPanel((int)tab)
{
    protected SeasonMenu ParentSeasonMenu => (SeasonMenu)ParentTabbedMenu!;
    protected SeasonData SeasonData => ParentSeasonMenu.SeasonData;
    protected SeasonProgressResource SeasonProgress => ParentSeasonMenu.SeasonProgress;
}
