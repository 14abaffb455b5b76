namespace Ostrevan.Client;

public partial class TourneyRewardsMenu : VyrnMenu
{
    public sealed class InitData(long tourneyId) : MenuData
    {
        public long TourneyId { get; } = tourneyId;
    }
}
